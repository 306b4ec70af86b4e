/*
 * Lets the player choose between the normal and the hard campaign with two buttons, while a marker
 * slides to the chosen one and the other turns pale. A tap goes through Choose, which asks
 * WorldManager whether that campaign is open, and on to SetMode, which starts the animation and
 * then dispatches ModeSwitched. The owner has to call SetMode for the first choice and
 * UpdateVisualLockedStates for the lock, as neither happens here on creation.
 */
using Engine.Animation;
using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace UI.Menu;

/// <summary>Which campaign's rewards are looked at. It changes nothing else.</summary>
public sealed class StageRewardsModeSwitch : Component
{
    private const float PaleAlpha = 0.65f;

    [Authored] private Button normalModeButton = null!;
    [Authored] private Button hardModeButton = null!;
    /// <summary>Slides below the chosen button.</summary>
    [Authored] private Transform rootButtonVisual = null!;
    [Authored] private CanvasGroup normalButtonVisual = null!;
    [Authored] private CanvasGroup hardButtonVisual = null!;
    /// <summary>Seconds.</summary>
    [Authored] private float tweenTime = 0.2f;
    [Authored] private Ease tweenEase = Ease.InOutQuad;
    /// <summary>On once the hard campaign is open.</summary>
    [Authored] private AToggleableBehaviour lockedToggle = null!;

    /// <summary>
    /// Undefined is neither campaign, so the first SetMode with a real one passes the check even
    /// without force.
    /// </summary>
    private WorldModeDiffType _currentModeDiff = WorldModeDiffType.Undefined;
    private TweenSequence? _tweenSequence;

    public Signal<WorldModeDiffType> ModeSwitched { get; } = new();

    private static WorldManager Worlds => AGame.Service<WorldManager>();

    public void SetMode(WorldModeDiffType mode, bool immediate, bool force)
    {
        if (!force && mode == _currentModeDiff)
            return;
        _currentModeDiff = mode;
        var isHard = mode == WorldModeDiffType.Hard;
        // An earlier slide may still be running; left alive, it would pull the same marker and
        // alphas as the new one.
        _tweenSequence?.Kill();
        _tweenSequence = new TweenSequence();
        var chosen = (isHard ? hardModeButton : normalModeButton).Transform.LocalPosition;
        _tweenSequence.Insert(0, rootButtonVisual.TweenLocalPosition(chosen, tweenTime).Eased(tweenEase));
        _tweenSequence.Insert(0, normalButtonVisual.TweenAlpha(isHard ? PaleAlpha : 1, tweenTime).Eased(tweenEase));
        _tweenSequence.Insert(0, hardButtonVisual.TweenAlpha(isHard ? 1 : PaleAlpha, tweenTime).Eased(tweenEase));
        // Brings marker and alphas to their end values before the listeners hear of the mode.
        if (immediate)
            _tweenSequence.Complete();
        ModeSwitched.Dispatch(mode);
    }

    public void UpdateVisualLockedStates() => lockedToggle.State = Worlds.ModeUnlocked(WorldModeDiffType.Hard);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        normalModeButton.Clicked.Add(() => Choose(WorldModeDiffType.Normal));
        hardModeButton.Clicked.Add(() => Choose(WorldModeDiffType.Hard));
    }

    private void Choose(WorldModeDiffType mode)
    {
        // A tap on a closed campaign does nothing; SetMode itself makes no such check.
        if (Worlds.ModeUnlocked(mode))
            SetMode(mode, immediate: false, force: false);
    }
}
