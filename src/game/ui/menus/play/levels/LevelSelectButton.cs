/*
 * Shows one level as a numbered button and reports taps on it. SetLevel gives it number and state
 * and clears the selection, so SetSelected has to come afterwards. The zigzag offset and the pop
 * both act on _parentTransform, which leaves the button's own transform free for the growing that
 * LevelSelectController does.
 */
using Engine.Animation;
using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.StateControls.StateChange;
using Tavu.StateControls.Toggle;

namespace UI.Menu;

/// <summary>A level of the chosen isle: won, open or locked.</summary>
public sealed class LevelSelectButton : BaseParentViewBehaviour, IClickableComponent
{
    private const float PopSeconds = 0.2f, PopSize = 0.1f;

    /// <summary>Moved up and down, so that the levels stand in a zigzag.</summary>
    [Authored] private Transform _parentTransform = null!;
    [Authored] private string _lockedStateID = "locked";
    [Authored] private string _completedStateID = "completed";
    [Authored] private string _unlockedLastStateID = "unlockedLast";
    [Authored] private AMultiStateBehaviour _stateController = null!;
    [Authored] private AToggleableBehaviour _selectedToggle = null!;
    [Authored] private Button _button = null!;
    [Authored] private Text _number = null!;

    private Tween? _selectPopTween;
    private bool _unlocked;

    public event EventHandler? OnClicked;

    /// <param name="number">From 1.</param>
    public void SetLevel(int number, bool unlocked, bool completed)
    {
        _unlocked = unlocked;
        _number.Value = $"{number}";
        // Locked goes before completed: a level that is both shows as locked.
        _stateController.ApplyState(!unlocked ? _lockedStateID : completed ? _completedStateID : _unlockedLastStateID);
        _selectedToggle.State = false;
    }

    public void SetSelected(bool selected)
    {
        _selectedToggle.State = selected;
        // Completing the old pop brings the scale back to rest. A pop begun halfway through
        // another would take a swollen size as its starting point.
        _selectPopTween?.Kill(complete: true);
        if (selected)
            _selectPopTween = _parentTransform.TweenPunchScale(new Vector3(PopSize), PopSeconds, vibrato: 10, elasticity: 1);
    }

    public void SetYOffset(float offset) => _parentTransform.LocalPosition = _parentTransform.LocalPosition with { Y = offset };
    /// <summary>
    /// In world space, unlike the local offset set above, so that marks under other parents can be
    /// placed on it.
    /// </summary>
    public Vector3 GetOffsetPosition() => _parentTransform.Position;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _button.Clicked.Add(OnButtonClicked);
    }

    private void OnButtonClicked()
    {
        // Taps on a locked level end here.
        if (_unlocked)
            OnClicked?.Invoke(this, EventArgs.Empty);
    }
}
