/*
 * Turns each told number of buyable researches into the state of the badge, the toggles and the
 * hint bubble. Initialize has to come first, since it sets the controller and subscribes to the
 * events of the map. One set of subscriptions lasts as long as the component, the other only as
 * long as a bubble. A tap, the end of the fade, a change of state and a count of 0 all end the
 * bubble through HideHint.
 */
using Engine.Animation;
using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace Tavu.TurnBasedGame.Research;

/// <summary>
/// Shows on the button of the research tree how many researches can be bought. From the second turn on a bubble hints at them,
/// until the player has opened the tree once.
/// </summary>
public sealed class ResearchButtonController : Component
{
    private const float FadeTime = 0.5f;
    private const float HintTime = 2;

    /// <summary>On while something can be bought.</summary>
    [Authored] public ToggleList ResearchAvailableToggleList = null!;
    [Authored] public Text? NotificationText;
    /// <summary>The badge with the number.</summary>
    [Authored] public SceneObject? NotificationGO;
    [Authored] public Button? ResearchTreeButton;

    [Authored] public SceneObject HintBubbleGO = null!;
    [Authored] public CanvasGroup? HintBubbleCanvasGroup;
    /// <summary>A tap on the bubble closes it.</summary>
    [Authored] public Button? HintBubbleButton;

    private readonly EventSubscriptions _subscriptions = new();
    /// <summary>
    /// Kept by player, so that on a shared device one player's visit to the tree leaves the hints
    /// of the others alone.
    /// </summary>
    private readonly HashSet<ABasePlayer> _playersOpenedResearchTree = [];
    /// <summary>While the bubble is there.</summary>
    private readonly EventSubscriptions _hintSubscriptions = new();
    private AGameStateController? _gameStateController;

    public void Initialize(AGameStateController gameStateController)
    {
        _gameStateController = gameStateController;
        _subscriptions.Add<AvailableResearchChangedEvent>(_gameStateController.MapEventAggregator, HandleAvailableResearchChanged);
        _subscriptions.Add<ShowResearchTreeUIEvent>(_gameStateController.MapEventAggregator, HandleShowResearchTree);
        // Has to come after the controller is set, as HideHint returns at once without one.
        HideHint();
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        HintBubbleButton?.Clicked.Add(HideHint);
    }

    protected override void WhenDestroyed()
    {
        HintBubbleButton?.Clicked.Remove(HideHint);
        // Done here and not through HideHint, which does nothing once the controller is gone.
        KillHintTweens();
        _subscriptions.End();
        _hintSubscriptions.End();
        base.WhenDestroyed();
    }

    private void HandleAvailableResearchChanged(AvailableResearchChangedEvent change)
    {
        if (NotificationText == null || NotificationGO == null)
        {
            Debug.LogWarning($"[{SceneObject.Name}] Notification not setup", this);
            return;
        }
        var isAnyAvailable = change.AvailableResearchCount > 0;
        // With a count of 3, turn 1 shows only the badge, turn 2 the bubble too; a count of 0
        // takes both away.
        if (!isAnyAvailable)
            HideHint();
        else if (_gameStateController!.World.TurnNumber > 1)
            ShowHint();
        if (isAnyAvailable)
            NotificationText.Value = change.AvailableResearchCount.ToString();
        NotificationGO.SetActive(isAnyAvailable);
        ResearchAvailableToggleList.State = isAnyAvailable;
    }

    private void HandleShowResearchTree(ShowResearchTreeUIEvent show) => _playersOpenedResearchTree.Add(show.TargetPlayer);

    private void ShowHint()
    {
        if (!SceneObject.Active || HintBubbleCanvasGroup == null || _playersOpenedResearchTree.Contains(_gameStateController!.World.CurrentPlayer!))
            return;
        // Ends a bubble that still runs, so that a new count starts the fade afresh instead of
        // adding a second sequence and subscription.
        HideHint();
        HintBubbleGO.SetActive(true);
        _hintSubscriptions.Add<GameStateChangedEvent>(_gameStateController.MapEventAggregator, HandleGameStateChanged);
        HintBubbleCanvasGroup.Alpha = 0;
        // Lasts 0.5 + 2 + 0.5 = 3 in all, and is bound to the canvas group so that KillHintTweens
        // can find it.
        new TweenSequence()
            .Append(HintBubbleCanvasGroup.TweenAlpha(1, FadeTime))
            .Append(HintBubbleCanvasGroup.TweenAlpha(0, FadeTime).Delay(HintTime))
            .OnComplete(HideHint)
            .On(HintBubbleCanvasGroup);
    }

    private void HideHint()
    {
        if (!_gameStateController.Exists())
            return;
        _hintSubscriptions.End();
        KillHintTweens();
        HintBubbleGO.SetActive(false);
    }

    private void HandleGameStateChanged(GameStateChangedEvent change)
    {
        if (change.CurrentState is not WaitingForInputState)
            HideHint();
    }

    private void KillHintTweens()
    {
        if (HintBubbleCanvasGroup.Exists())
            Tweens.KillAll(HintBubbleCanvasGroup);
    }
}
