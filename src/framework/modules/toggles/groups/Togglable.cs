/*
 * Changes the visibility, sprite style and colour style of one target object when its state is
 * written. SetState stores the state, makes sure the image and text have been looked up, and runs
 * UpdateState. Visibility goes first there, because a side that hides the target ends the update
 * before any style is applied.
 */
using Engine.Ui;
using Tavu.Presets;

namespace Tavu.StateControls.Toggle;

public enum VisibilityChange
{
    /// <summary>
    /// First in the enum and so the default: a side left unset keeps the visibility as it is.
    /// </summary>
    Ignore,
    /// <summary>The object.</summary>
    Activate,
    Deactivate,
    /// <summary>Its image and text.</summary>
    Enable,
    Disable,
}

/// <summary>One object of a <see cref="ToggleList"/> with what changes on it.</summary>
public sealed class Togglable : IToggleable
{
    [Authored] private SceneObject? _target;
    private Image? _targetImage;
    private Text? _targetText;
    private bool _state;

    [Authored] public bool ChangeVisibility;
    [Authored] public VisibilityChange OnStateSet;
    [Authored] public VisibilityChange OffStateSet;
    [Authored] public bool ChangeSprite;
    [Authored] public SpriteStylePreset? OnSprite;
    [Authored] public SpriteStylePreset? OffSprite;
    [Authored] public bool ChangeColor;
    [Authored] public ColorStylePreset? OnColor;
    [Authored] public ColorStylePreset? OffColor;

    public SceneObject? Target { get => _target; set => UpdateTarget(value); }
    public bool State { get => _state; set => SetState(value); }

    public void UpdateTarget(SceneObject? target)
    {
        _target = target;
        _targetImage = target?.Get<Image>();
        _targetText = target?.Get<Text>();
    }

    public void SetState(bool state)
    {
        _state = state;
        // A target authored into the field has not passed through UpdateTarget, so its image and
        // text are looked up here. One of the two is enough to stop further lookups.
        if (_targetImage == null && _targetText == null)
            UpdateTarget(_target);
        UpdateState();
    }

    private void UpdateState()
    {
        // With OffStateSet at Disable, writing false disables image and text, gets false back and
        // returns, so OffSprite and OffColor are not applied.
        if (ChangeVisibility && !UpdateVisibility(_state ? OnStateSet : OffStateSet))
            return;
        if (ChangeSprite)
            _targetImage?.ApplyStyle(_state ? OnSprite : OffSprite);
        if (!ChangeColor)
            return;
        _targetImage?.ApplyStyle(_state ? OnColor : OffColor);
        _targetText?.ApplyStyle(_state ? OnColor : OffColor);
    }

    /// <summary>False when nothing is left to be seen.</summary>
    private bool UpdateVisibility(VisibilityChange change)
    {
        switch (change)
        {
            case VisibilityChange.Ignore:
                return true;
            case VisibilityChange.Activate or VisibilityChange.Deactivate:
                _target?.SetActive(change == VisibilityChange.Activate);
                return change == VisibilityChange.Activate;
            // Only the image and text are touched, so Enable does not bring back an object that
            // Deactivate switched off.
            case VisibilityChange.Enable or VisibilityChange.Disable:
                if (_targetImage != null)
                    _targetImage.IsEnabled = change == VisibilityChange.Enable;
                if (_targetText != null)
                    _targetText.IsEnabled = change == VisibilityChange.Enable;
                return change == VisibilityChange.Enable;
            default:
                throw new ArgumentOutOfRangeException(nameof(change), change, null);
        }
    }
}
