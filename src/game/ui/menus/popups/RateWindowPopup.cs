using Tavu.Timer;

namespace UI.Menu;

/// <summary>Asks a player who has just won for his stars, and again after longer and longer pauses, until he has given them all.</summary>
public sealed class RateWindowPopup : AWindowPopupTask
{
    private const float SecondsSinceStart = 360;
    private const int MostOffers = 10, FewestLevels = 15;
    private static readonly int[] PauseHours = [1, 2, 6, 24, 48];

    [Authored] private WindowDefinition Window = null!;
    [Authored] private string RateOfferTimerID = "RateOffer";
    /// <summary>May hold another number of levels.</summary>
    [Authored] private GeneralRemoteConfigValues? GeneralRemoteConfigValues;
    [Authored] private string RateWindowMatchesVariableName = "";

    private static AppDataSO Data => SaveData.ApplicationData;

    private int LevelsNeeded =>
        GeneralRemoteConfigValues.Exists() ? GeneralRemoteConfigValues.RemoteConfig.GetValueOrDefault(RateWindowMatchesVariableName, FewestLevels) : FewestLevels;

    protected override bool TryOpenWindow()
    {
        if (Clock.RealTime <= SecondsSinceStart || !LevelManager.WonLastPlayedLevelInSession || Data.RatedApp || Data.RateWindowOfferedTimes >= MostOffers
            || SaveData.WorldData.GetTotalLevelsCompletedAcrossWorlds() < LevelsNeeded)
            return false;
        var timers = AGame.Service<ITimerManager>();
        if (Data.RateWindowOfferedTimes > 0 && !timers.IsTimerExpired(RateOfferTimerID))
        {
            // Whoever was asked with a gift in the hand has his first pause, too.
            if (!timers.IsTimerDefined(RateOfferTimerID))
                StartPause(timers);
            return false;
        }
        Data.RateWindowOfferedTimes++;
        StartPause(timers);
        return TryOpen(Window);
    }

    private void StartPause(ITimerManager timers) =>
        timers.CreateTimer(RateOfferTimerID, TimeSpan.FromHours(PauseHours[Math.Min(Data.RateWindowOfferedTimes, PauseHours.Length) - 1]));
}
