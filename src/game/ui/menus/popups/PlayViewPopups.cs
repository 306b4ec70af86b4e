using Analytics;
using Shop;
using Tavu.Services;

namespace UI.Menu;

// What greets the player on the play view, each in its turn.

/// <summary>Offers to play on with the match that waited when the game was started. Who has left one since then knows of it.</summary>
public sealed class ResumeProgressPopup : AWindowPopupTask
{
    [Authored] private WindowDefinition Window = null!;

    private bool _hasLooked;

    protected override bool TryOpenWindow()
    {
        var (isFirst, levels) = (!_hasLooked, AGame.Service<LevelManager>());
        _hasLooked = true;
        return isFirst && levels.HasSavedMap && TryOpen(Window, new ResumeProgressContext(levels.CurrentLevelContext, IsWarning: false));
    }

    /// <summary>The window itself gives the match up; its cross leaves it waiting.</summary>
    protected override void OnWindowClosed(WindowReturnData answer)
    {
        if (answer.Result is true)
        {
            AGame.Service<LevelManager>().ResumeCurrentLevel();
            InterruptQueueSignal.Dispatch();
        }
        else
        {
            base.OnWindowClosed(answer);
        }
    }
}

/// <summary>Shows what has gathered to a player who was away for long. Then a new run begins.</summary>
public sealed class OfflineRewardsPopup : AQueueableTask
{
    public override void Execute() => (AGame.Service<OfflineEarningsManager>().TriggerAutoOpen() ? InterruptQueueSignal : TaskFinished).Dispatch();
}

/// <summary>Opens the calendar when a gift waits, once after each start of the game.</summary>
public sealed class DailyRewardsPopup : AWindowPopupTask
{
    [Authored] private WindowDefinition Window = null!;

    private bool _wasOpened;

    /// <summary>Who comes straight from his first match looks at the isles before anything else.</summary>
    private static bool IsNewcomer => SaveData.PlayerProfileData.RunStartCount == 0 && LevelManager.WonLastPlayedLevelInSession;

    protected override bool TryOpenWindow() => !_wasOpened && !IsNewcomer && AGame.Service<DailyRewardManager>().CanClaimReward && (_wasOpened = TryOpen(Window));
}

/// <summary>Asks a player who has just won to rate the game. Then a new run begins.</summary>
public sealed class RatingRewardWindowPopup : AQueueableTask
{
    /// <summary>Nobody is asked in the first moments of a visit.</summary>
    private const float SecondsSinceStart = 60;

    [Authored] private RatingType _RatingType;

    public override void Execute() => (TryOpenWindow() ? InterruptQueueSignal : TaskFinished).Dispatch();

    private bool TryOpenWindow() => Clock.RealTime > SecondsSinceStart && LevelManager.WonLastPlayedLevelInSession && !SaveData.ApplicationData.RatedApp
        && AGame.Service<RatingManager>() is var rating && rating.CanShowPlacement(_RatingType) && rating.ShowRatingWindow(_RatingType);
}

/// <summary>Tells once that the card is there which was promised to those who asked for the game before it came out.</summary>
public sealed class PreregBonusNotifPopup : AWindowPopupTask
{
    [Authored] private WindowDefinition preregWindowDef = null!;

    protected override bool TryOpenWindow()
    {
        var data = SaveData.ApplicationData;
        if (!data.PreregRewardReceived || data.PreregRewardNotificationShown || !TryOpen(preregWindowDef))
            return false;
        data.PreregRewardNotificationShown = true;
        data.SetDirty(DirtyFlag.OnEndOfFrame);
        return true;
    }
}
