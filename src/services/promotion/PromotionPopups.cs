using UI.Menu;

namespace Tavu.Services;

// What greets the player on the isles while there are other games of ours; otherwise both have nothing to do.

/// <summary>Pays for a game that the player has got since. Then a new run begins.</summary>
public sealed class HandlePendingCrossPromotionWindowPopup : AQueueableTask
{
    public override void Execute()
    {
        AGame.TryGetService(out CrossPromotionManager? promotion);
        if (promotion is { RewardClaimingActive: false })
            promotion.AttemptToHandlePendingCrossPromotions();
        (promotion is { RewardClaimingActive: true } ? InterruptQueueSignal : TaskFinished).Dispatch();
    }
}

/// <summary>Lets the button for other games call out, once after each victory.</summary>
public sealed class CrossPromotionButtonCallToActionActivation : AQueueableTask
{
    public override void Execute()
    {
        if (LevelManager.WonLastPlayedLevelInSession && AGame.TryGetService(out CrossPromotionManager? promotion)
            && promotion is { CallToActionUsedForLastWin: false, IsCallToActionActive: false, CanCrossPromotionBeShown: true })
            promotion.StartCallToAction();
        TaskFinished.Dispatch();
    }
}
