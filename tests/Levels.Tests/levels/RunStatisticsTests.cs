/*
 * Checks the statistics kept for the current match: kills, deaths, autoplay and gem purchases.
 * Kills are reported through the event aggregator of the match, the rest through the global one by
 * way of Tell. The tests send such events, resume, leave or replace the match, and read the
 * counters again.
 */
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>What is counted while a match is played.</summary>
public class RunStatisticsTests : PlayedLevelFixture
{
    /// <summary>
    /// Looked up on each use, because a restart or a new match changes what the manager returns. It
    /// is null once the match is over.
    /// </summary>
    private static LevelRunAggregativeStats Stats => AGame.Service<AggregativeLevelStatsManager>().GetCurrentAggregativeStats()!;

    [Fact]
    public void The_count_goes_on_when_a_match_is_resumed_and_begins_anew_with_the_next()
    {
        StartLevel("World01", 4);
        Assert.Equal((1, "2 3"), (Stats.LocalPlayerAggStats!.PlayerNumber, string.Join(' ', Stats.EnemyPlayersAggregativeStats.Select(player => player.PlayerNumber))));
        var (own, rival) = (UnitOf(1), UnitOf(2));
        // The first unit is the killer and the second its victim, so these three events give the
        // human two kills and one death. They only report; no fight takes place.
        Match.MapEventAggregator!.Trigger(new UnitAddKillEvent(rival, own));
        Match.MapEventAggregator.Trigger(new UnitAddKillEvent(own, rival));
        Match.MapEventAggregator.Trigger(new UnitAddKillEvent(own, rival));
        Tell(new AutoplayModeChange(true, "steward"));
        EndTurn();
        EndTurn();
        Tell(new AutoplayModeChange(false, "steward"));
        Tell(new MatchGameplayAdPlacementInteraction(MatchGameplayAdInteractionType.GemPurchase, "PrisonAd", 30));
        // Both purchases count in the total of 2, but only the one at PrisonAd enters the prison
        // record with its 30 gems.
        Tell(new MatchGameplayAdPlacementInteraction(MatchGameplayAdInteractionType.GemPurchase, "Elsewhere", 30));

        RestartAndResume("World01", 4);
        Assert.Equal((2, 1), (Stats.LocalPlayerAggStats!.Kills, Stats.LocalPlayerAggStats.Deaths));
        Assert.Equal((1, 2), (Stats.EnemyPlayersAggregativeStats[0].Kills, Stats.EnemyPlayersAggregativeStats[0].Deaths));
        // The name of the last brain stays after autoplay has been switched off.
        Assert.Equal((4, false, "steward"), (Stats.AmountOfTurnsAutoplayEnabled, Stats.AutoplayEnabled, Stats.LastAutoplayBrainUsed));
        Assert.Equal((2, 1, 30), (Stats.AdRewardGemPurchaseShownAmount, Stats.PrisonPlacementRecord.PurchasesWithGems, Stats.PrisonPlacementRecord.TotalGemsSpend));
        Match.MapEventAggregator!.Trigger(new UnitAddKillEvent(UnitOf(1), UnitOf(2)));
        Assert.Equal(3, Stats.LocalPlayerAggStats.Kills);

        VevIvaz.ScreenManager.ChangeScreen("PlayView");
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.NextScreenName == null));
        // Sent outside a match, so the counter must stay at 4.
        Tell(new AutoplaySingleTurnUse());
        Assert.Equal(4, Stats.AmountOfTurnsAutoplayEnabled);
        // A different level starts from zero instead of taking over the counters of the match that
        // was left.
        StartLevel("World01", 0);
        Assert.Equal((0, 0), (Stats.LocalPlayerAggStats!.Kills, Stats.AmountOfTurnsAutoplayEnabled));
    }

    [Fact]
    public void Nothing_is_counted_when_the_match_is_over()
    {
        StartLevel("World01", 0);
        var ended = Levels.CreateEndGameContext(WorldLevelResultType.Surrender);
        VevIvaz.ScreenManager.ChangeScreen("PlayView");
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.NextScreenName == null));
        Levels.DeleteSavedLevel(ended);
        Assert.Null(AGame.Service<AggregativeLevelStatsManager>().GetCurrentAggregativeStats());
        // There are no statistics left to write to. The test passes if the event is taken without
        // an exception.
        Tell(new AutoplaySingleTurnUse());
    }

    private static void Tell<T>(T news) where T : IEvent => VevIvaz.EventAggregator.Trigger(news);
    /// <summary>
    /// Takes the first unit; the player must own at least one.
    /// </summary>
    private static ABaseUnit UnitOf(int player) => Match.GameWorld.Players[player].GetOwnedEntitiesOfType<ABaseUnit>()![0];
}
