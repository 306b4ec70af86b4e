/*
 * Two components that follow the campaign mode held by WorldManager. ModeSwitch passes a click on
 * to SwitchMode and changes its own look only when GameModeChanged comes back;
 * GameModeBackgroundFader crossfades two grounds on the same signal. Both listen from creation to
 * destruction, and both apply the present mode by hand at creation.
 */
using Engine.Animation;
using Engine.Ui;
using Tavu.StateControls.StateChange;

namespace UI.Menu;

/// <summary>Switches between the two campaigns, as soon as there is a second one.</summary>
public sealed class ModeSwitch : Component
{
    [Authored] private SceneObject? contentRoot;
    [Authored] private Button switchButton = null!;
    [Authored] private AMultiStateBehaviour? multiStateBehaviour;

    private WorldManager _worldManager = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _worldManager = AGame.Service<WorldManager>();
        switchButton.Clicked.Add(_worldManager.SwitchMode);
        _worldManager.WorldDataChanged.AddListener(UpdateEnabledState);
        _worldManager.GameModeChanged.AddListener(UpdateState);
        UpdateState(_worldManager.CurrentModeDiff);
        UpdateEnabledState();
    }

    protected override void WhenDestroyed()
    {
        _worldManager.WorldDataChanged.RemoveListener(UpdateEnabledState);
        _worldManager.GameModeChanged.RemoveListener(UpdateState);
        base.WhenDestroyed();
    }

    private void UpdateState(WorldModeDiffType mode) => multiStateBehaviour.OrNull()?.ApplyState(mode);

    /// <summary>
    /// The first test keeps the switch visible to a player who is in the hard campaign, whatever
    /// ModeUnlocked says, so that the way back stays open.
    /// </summary>
    private void UpdateEnabledState() =>
        contentRoot?.SetActive(_worldManager.CurrentModeDiff == WorldModeDiffType.Hard || _worldManager.ModeUnlocked(WorldModeDiffType.Hard));
}

/// <summary>Lets one ground fade into the other when the campaign changes.</summary>
public sealed class GameModeBackgroundFader : Component
{
    [Authored] private CanvasGroup? normalModeBackground;
    [Authored] private CanvasGroup? hardModeBackground;
    [Authored] private AMultiStateBehaviour? multiStateBehaviour;
    /// <summary>Seconds.</summary>
    [Authored] private float tweenTime = 0.2f;
    [Authored] private Ease tweenEase = Ease.InOutQuad;

    private TweenSequence? _fadeTweener;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        var worlds = AGame.Service<WorldManager>();
        worlds.GameModeChanged.AddListener(OnGameModeChanged);
        // At creation there is no earlier ground to fade from, so the right one is set at once.
        Show(worlds.CurrentModeDiff, immediate: true);
    }

    protected override void WhenDestroyed()
    {
        if (AGame.TryGetService(out WorldManager? worlds))
            worlds.GameModeChanged.RemoveListener(OnGameModeChanged);
        base.WhenDestroyed();
    }

    private void OnGameModeChanged(WorldModeDiffType mode) => Show(mode, immediate: false);

    private void Show(WorldModeDiffType mode, bool immediate)
    {
        if (mode == WorldModeDiffType.Hard)
            Fade(hardModeBackground, normalModeBackground, immediate);
        else if (mode == WorldModeDiffType.Normal)
            Fade(normalModeBackground, hardModeBackground, immediate);
        multiStateBehaviour.OrNull()?.ApplyState(mode);
    }

    private void Fade(CanvasGroup? shown, CanvasGroup? hidden, bool immediate)
    {
        // A crossfade needs both grounds. If one is missing, neither is touched.
        if (!shown.Exists() || !hidden.Exists())
            return;
        // An older fade would go on moving both alphas, and its completion would switch off the
        // ground now wanted. With 0.2 seconds, going to Hard and back after 0.1 would otherwise
        // hide the normal ground 0.1 seconds later.
        _fadeTweener?.Kill();
        shown.SceneObject.SetActive(true);
        if (immediate)
        {
            (shown.Alpha, hidden.Alpha) = (1, 0);
            hidden.SceneObject.SetActive(false);
            return;
        }
        hidden.SceneObject.SetActive(true);
        _fadeTweener = new TweenSequence();
        // Both tweens are inserted at 0, so they run side by side and the sequence lasts
        // tweenTime, not twice that.
        _fadeTweener.Insert(0, shown.TweenAlpha(1, tweenTime).Eased(tweenEase));
        _fadeTweener.Insert(0, hidden.TweenAlpha(0, tweenTime).Eased(tweenEase));
        // Switched off only at the end, because the old ground must stay active to be seen fading.
        _fadeTweener.OnComplete(() => hidden.SceneObject.SetActive(false));
    }
}
