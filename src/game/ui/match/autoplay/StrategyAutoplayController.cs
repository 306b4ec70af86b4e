/*
 * Draws the autoplay buttons from the manager's state and turns clicks into changes of its mode.
 * WhenCreated hooks up the buttons and waits for the manager, whose change event then leads to
 * UpdateState each time. A click only calls the manager; the buttons follow when it reports back.
 * No state of autoplay is kept here apart from the switch that forces the buttons away.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.StateControls.Toggle;
using AutoplayModeType = UI.LevelUI.AStrategyAutoplayManager.AutoplayModeType;

namespace UI.LevelUI;

/// <summary>
/// The buttons of autoplay in a match: who plays, go on until I say stop, play this turn. They show while the player could use
/// them or has handed over his turns.
/// </summary>
public sealed class StrategyAutoplayController : ParentViewBehaviour
{
    [Authored] private RectTransform _RootTransform = null!;
    /// <summary>Opens the choice of brains.</summary>
    [Authored] private Button? _MainButton;
    /// <summary>The picture of who is chosen.</summary>
    [Authored] private Image? _MainButtonIcon;
    [Authored] private AToggleableBehaviour? _MainButtonActiveToggle;
    [Authored] private Sprite? _LockedAutoplaySprite;
    [Authored] private Button? _AutoplayButton;
    [Authored] private AToggleableBehaviour? _AutoplayActiveToggle;
    [Authored] private Button? _OneTurnButton;
    [Authored] private AToggleableBehaviour? _OneTurnActiveToggle;
    /// <summary>
    /// Checked first in UpdateState, so while it is set no change of the manager brings the buttons
    /// back.
    /// </summary>
    [Authored] private bool _forceDisabled;

    private AStrategyAutoplayManager? _autoplayManager;

    /// <summary>Hides the buttons at once. They come back with the next change.</summary>
    public bool ForceDisabled
    {
        get => _forceDisabled;
        set
        {
            _forceDisabled = value;
            if (value)
                _RootTransform.SceneObject.SetActive(false);
        }
    }

    public void UpdateState()
    {
        // During a rival's turn IsBrainPlaying is false, but a continuous request keeps the
        // buttons up so that it can still be called off.
        if (_forceDisabled || _autoplayManager is not { IsUnlockable: true } manager || !(manager.IsBrainPlaying || manager.IsAutoplayRequested))
        {
            _RootTransform.SceneObject.SetActive(false);
            return;
        }
        // Taken from what the brain does, not from AutoplayMode, which keeps its value after the
        // turn. Continuous play switched off in mid-turn also counts as one turn: active is true,
        // requested is false, and the computer finishes what it began.
        var isOneTurn = (manager.IsAutoplayActive || manager.IsOneTurnAwaited) && !manager.IsAutoplayRequested;
        var isContinuous = manager.IsAutoplayRequested;
        // The two modes exclude each other, so once unlocked at least one button remains; with
        // neither mode on, both show.
        Show(_AutoplayButton, manager.IsUnlocked && !isOneTurn);
        Show(_OneTurnButton, manager.IsUnlocked && !isContinuous, isInteractable: !manager.IsAutoplayActive);
        // Shown even while autoplay is locked, since the window behind it is where it gets
        // unlocked. It is dead while the computer plays, because SelectBrain throws when the brain
        // to be replaced is at work.
        Show(_MainButton, true, isInteractable: !manager.IsAutoplayActive);
        _RootTransform.SceneObject.SetActive(true);

        var brain = manager.SelectedBrain.OrNull();
        // With no sprite to show, the picture keeps the one it had.
        if (_MainButtonIcon != null && (manager.IsUnlocked ? brain?.Icon : _LockedAutoplaySprite) is { } icon)
            _MainButtonIcon.Sprite = icon;
        Set(_MainButtonActiveToggle, brain != null);
        Set(_AutoplayActiveToggle, isContinuous);
        Set(_OneTurnActiveToggle, isOneTurn);
    }

    public void OnMainButtonClicked()
    {
        // The icon's place is converted to screen coordinates through its canvas camera. If there
        // is no icon or camera, null is passed and the window is not moved.
        if (_autoplayManager != null)
            _autoplayManager.ShowSelectionWindow(_MainButtonIcon?.Transform is RectTransform icon && icon.TryGetCanvasCamera(out var camera) ? camera.WorldToScreen(icon.Position) : null);
    }

    /// <summary>
    /// Decided by the request and not by whether a turn is running: pressed in mid-turn of
    /// continuous play, it stops the turns after this one.
    /// </summary>
    public void OnAutoplayClicked() => _autoplayManager?.SetAutoplayMode(_autoplayManager.IsAutoplayRequested ? AutoplayModeType.TurnedOff : AutoplayModeType.Continuous);
    /// <summary>Another turn each time, since the mode outlasts the one before. A second click takes back what has not begun.</summary>
    public void OnOneTurnClicked() => _autoplayManager?.SetAutoplayMode(_autoplayManager.IsOneTurnAwaited ? AutoplayModeType.TurnedOff : AutoplayModeType.OneTurn);

    public void OnAutoplayManagerAvailable(AStrategyAutoplayManager manager)
    {
        _autoplayManager = manager;
        manager.OnChangeEvent += HandleAutoplayChangeEvent;
        // The manager may have changed before this subscription, so its present state is drawn at
        // once.
        UpdateState();
    }

    public void HandleAutoplayChangeEvent(AStrategyAutoplayManager manager) => UpdateState();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AGame.AddOnServiceCallback<AStrategyAutoplayManager>(OnAutoplayManagerAvailable);
        _MainButton?.Clicked.Add(OnMainButtonClicked);
        _AutoplayButton?.Clicked.Add(OnAutoplayClicked);
        _OneTurnButton?.Clicked.Add(OnOneTurnClicked);
        UpdateState();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        if (AGame.HasInstance)
            AGame.RemoveOnServiceCallback<AStrategyAutoplayManager>(OnAutoplayManagerAvailable);
        // Ends the subscription made in OnAutoplayManagerAvailable; the manager would otherwise
        // call a destroyed view.
        if (_autoplayManager != null)
            _autoplayManager.OnChangeEvent -= HandleAutoplayChangeEvent;
        _autoplayManager = null;
        _MainButton?.Clicked.Remove(OnMainButtonClicked);
        _AutoplayButton?.Clicked.Remove(OnAutoplayClicked);
        _OneTurnButton?.Clicked.Remove(OnOneTurnClicked);
    }

    /// <summary>
    /// Sets both values on each call, so a button that was made dead earlier comes back to life
    /// without a separate step.
    /// </summary>
    private static void Show(Button? button, bool isShown, bool isInteractable = true)
    {
        if (button == null)
            return;
        button.SceneObject.SetActive(isShown);
        button.Interactable = isInteractable;
    }

    private static void Set(AToggleableBehaviour? toggle, bool state) => toggle?.State = state;
}
