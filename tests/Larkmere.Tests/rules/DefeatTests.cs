/*
 * Checks when a player is defeated, who gets the credit and when the match ends. Most of it works
 * by taking units and cities away after Start and asking CheckPlayerDefeat for the verdict. The
 * verdict alone does not close the match: the turn has to be ended first, and then HasWon tells
 * how the human fared.
 */
using Map.World;
using Xunit;

namespace Larkmere.Tests.Rules;

public class DefeatTests : RulesFixture
{
    [Fact]
    public void A_player_is_out_with_the_last_city_and_the_last_unit()
    {
        Start();
        var defeats = Watch<PlayerDefeatedEvent>();
        var winners = Watch<WinnerTeamPreSelected>();
        // The units go first, to show that a city alone keeps a player in the match.
        RemoveUnits(Rival);
        Assert.False(Controller.CheckPlayerDefeat(Rival, Human));
        RemoveCities(Rival);
        Assert.True(Controller.CheckPlayerDefeat(Rival, Human));
        Assert.True(Rival.BaseData.IsDefeated && Controller.IsThereAWinnerTeam);
        Assert.Equal((Rival, Human.TeamNumber), (defeats.Single().Player, winners.Single().TeamNumber));
        // The one named as conqueror gets 250 points for the elimination.
        Assert.Equal(250, Human.GetScore(Controller.ScoreManager!.EnemyPlayerEliminated));
        Assert.False(Controller.GameEnded, "The turn is still to be played out");
        EndTurn();
        Assert.True(Controller.GameEnded && HasWon);
    }

    [Fact]
    public void Whoever_starves_has_been_beaten_by_nobody()
    {
        Start();
        RemoveUnits(Rival);
        RemoveCities(Rival);
        // With null for the conqueror the player is still defeated, but no team is chosen as
        // winner and nobody gets points.
        Assert.True(Controller.CheckPlayerDefeat(Rival, null));
        Assert.False(Controller.IsThereAWinnerTeam);
        Assert.Equal(0, Human.GetScore(Controller.ScoreManager!.EnemyPlayerEliminated));
    }

    [Fact]
    public void Without_anything_left_the_human_has_lost()
    {
        Start();
        RemoveUnits(Human);
        RemoveCities(Human);
        Controller.CheckPlayerDefeat(Human, Rival);
        EndTurn();
        Assert.True(Controller.GameEnded);
        Assert.False(HasWon);
    }

    [Fact]
    public void The_last_turn_is_announced_and_after_it_the_match_is_lost()
    {
        // With a limit of 3, two ended turns lead from turn 1 to turn 3, the last one; the third
        // ends the match.
        Match.MaxTurnsLimit = 3;
        Start();
        EndTurn();
        Assert.False(Controller.IsLastTurn);
        EndTurn();
        Assert.True(Controller.IsLastTurn);
        EndTurn();
        Assert.True(Controller.GameEnded);
        // Turn 4 has just begun with player 0, who comes before the human, so the match ends
        // before the human can move again.
        Assert.Equal((4, 0, false), (World.TurnNumber, World.CurrentPlayerNumber, HasWon));
    }

    private bool HasWon => GlobalData.Get<GameMode>().IsLocalPlayerWinner(Controller, localSurrender: false);

    /// <summary>
    /// Takes the units away without a fight, so the tests name the conqueror themselves when they
    /// ask for the verdict.
    /// </summary>
    private static void RemoveUnits(HexPlayer player) => player.GetOwnedEntitiesOfType<ABaseUnit>()!.ForEach(unit => unit.RemoveFromGameWorld());
    private static void RemoveCities(HexPlayer player) => player.GetOwnedEntitiesOfType<BaseCity>()!.ForEach(city => city.RemoveFromGameWorld());
}
