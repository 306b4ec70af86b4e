/*
 * Takes units and cities from a player, asks the rules whether he is defeated, and checks who has
 * won once the turn is over. A defeat is noted at once, but the match ends only with EndTurn, so
 * the order of removal, check and end of turn matters. Other tests set MaxTurnsLimit before Start
 * and play up to it.
 */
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
        RemoveUnits(Rival);
        // Without units but with a city the rival is still in the match; both have to be gone.
        Assert.False(Rules.CheckPlayerDefeat(Rival, Human));
        RemoveCities(Rival);
        Assert.True(Rules.CheckPlayerDefeat(Rival, Human));
        Assert.True(Rival.BaseData.IsDefeated && Rules.IsThereAWinnerTeam);
        Assert.Equal((Rival, Human.TeamNumber), (defeats.Single().Player, winners.Single().TeamNumber));
        Assert.Equal(250, Human.GetScore(Rules.ScoreManager!.EnemyPlayerEliminated));
        Assert.False(Rules.GameEnded, "The turn is still to be played out");
        EndTurn();
        Assert.True(Rules.GameEnded && HasWon);
    }

    [Fact]
    public void Whoever_starves_has_been_beaten_by_nobody()
    {
        Start();
        RemoveUnits(Rival);
        RemoveCities(Rival);
        // With null there is no victor: the rival is out all the same, but nobody gets the 250
        // points or is chosen as winner.
        Assert.True(Rules.CheckPlayerDefeat(Rival, null));
        Assert.False(Rules.IsThereAWinnerTeam);
        Assert.Equal(0, Human.GetScore(Rules.ScoreManager!.EnemyPlayerEliminated));
    }

    [Fact]
    public void Without_anything_left_the_human_has_lost()
    {
        Start();
        RemoveUnits(Human);
        RemoveCities(Human);
        Rules.CheckPlayerDefeat(Human, Rival);
        EndTurn();
        Assert.True(Rules.GameEnded);
        Assert.False(HasWon);
    }

    [Fact]
    public void The_last_turn_is_announced_and_after_it_the_match_is_lost()
    {
        Match.MaxTurnsLimit = 3;
        Start();
        EndTurn();
        Assert.False(Rules.IsLastTurn);
        EndTurn();
        Assert.True(Rules.IsLastTurn);
        EndTurn();
        Assert.True(Rules.GameEnded);
        // With a limit of 3 the match ends as turn 4 begins, at player 0, before the human could
        // act in it.
        Assert.Equal((4, 0, false), (World.TurnNumber, World.CurrentPlayerNumber, HasWon));
    }

    [Fact]
    public void Without_nature_nobody_gets_a_turn_too_many_either()
    {
        Match.MaxTurnsLimit = 2;
        Start();
        // Player 0 is passed over, so the end can't wait for his turn; still no turn beyond 2 may
        // be started for anyone.
        World.Players[0].BaseData.IsDefeated = true;
        List<int> turns = [];
        Rules.OnNextTurnStarted += _ => turns.Add(World.TurnNumber);
        EndTurn();
        EndTurn();
        Assert.True(Rules.GameEnded);
        Assert.Equal(2, turns.Max());
    }

    [Fact]
    public void A_victory_in_the_last_turn_is_one()
    {
        Match.MaxTurnsLimit = 1;
        Start();
        RemoveUnits(Rival);
        RemoveCities(Rival);
        Rules.CheckPlayerDefeat(Rival, Human);
        EndTurn();
        Assert.True(Rules.GameEnded && HasWon);
    }

    /// <summary>
    /// Asks the game mode from the local player's side, and only says something about the result
    /// once the match has ended.
    /// </summary>
    private bool HasWon => GlobalData.Get<GameMode>().IsLocalPlayerWinner(Rules, localSurrender: false);

    private static void RemoveUnits(HexPlayer player) => player.GetOwnedEntitiesOfType<ABaseUnit>()!.ForEach(unit => unit.RemoveFromGameWorld());
    private static void RemoveCities(HexPlayer player) => player.GetOwnedEntitiesOfType<BaseCity>()!.ForEach(city => city.RemoveFromGameWorld());
}
