/*
 * Plays turns whose course is not thought out by the brain under test: a human's opening, a turn
 * against a beaten human and a replay of recorded actions. Each test works on its own copy or
 * instance of a brain. Events are watched before Play, because a reveal or an end of turn has to
 * be counted exactly once.
 */
using Larkmere.Tests.Rules;
using Map.Rules;
using Tavu.TurnBasedGame.AI;
using Xunit;

namespace Larkmere.Tests.AI;

/// <summary>Brains that leave the thinking to others: to the human, or to whoever has recorded a turn.</summary>
public class HelmTests : ThinkingFixture
{
    [Theory]
    [InlineData("BrainNewcomer")]
    [InlineData("BrainPlayer")]
    public void The_first_turn_of_a_human_opens_with_the_map_that_appears(string brainName)
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2));
        var reveals = Watch<DoSpiralRevealEvent>();
        var brain = EngineObject.Copy(Assets.Load<PlayerBrain>(brainName)!);
        brain.Play(Rules, 1, null);
        Assert.Equal((CityAt(3, 4).BaseCell as AHexagonCell)!.CubeCoord, Assert.Single(reveals).CubeCoordinates);
        // Stopping and playing again must not reveal the map a second time; the count stays at one
        // and the human is simply asked for input.
        brain.Stop();
        Settle();
        brain.Play(Rules, 1, null);
        Assert.Single(reveals);
        Assert.IsType<WaitingForInputState>(Rules.GameState);
    }

    [Fact]
    public void Nobody_plays_on_before_humans_who_are_beaten()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2).Unit("Axeman", 8, 4, 2));
        // The turn has to pass to player 2 before the human is marked as beaten, so that BrainKeen
        // plays in its own turn. It then ends that turn without moving its axeman.
        EndTurn();
        Human.BaseData.IsDefeated = true;
        var (unit, ends) = (UnitAt(8, 4), Watch<EndTurnPAEvent>());
        var brain = EngineObject.Copy(Assets.Load<PlayerBrain>("BrainKeen")!);
        brain.Initialize(null);
        brain.Play(Rules, 2, Chance);
        Host.Step(3);
        Assert.Equal((2, false), (Assert.Single(ends).SourcePlayerNumber, brain.IsPlaying));
        Assert.Same(unit, UnitAt(8, 4));
    }

    [Fact]
    public void A_recorded_turn_is_played_as_far_as_it_is_known_and_ends_once()
    {
        Host.Expect("Unable to deserialize event UnknownAction");
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2).Unit("Swordsman", 4, 4, 1));
        EndRound();
        var (unit, ends) = (UnitAt(4, 4), Watch<EndTurnPAEvent>());
        Assert.True(HexPathfinding.TryFindPath(unit, At(5, 4), World, 1, false, out var path));
        // The unknown action comes first on purpose: the replay must report it, pass over it and
        // still carry out the move behind it.
        var record = new RecordedActions([new UnknownAction(), new UnitCompoundMovePAEvent(unit, path, Human, DirectMoveByPlayer: true, Rotate: true).Serialize()]);
        var brain = DataAsset.Make<ActionReplayBrain>("Replay");
        brain.ActionContainer = record;
        brain.Play(Rules, 1, null);
        Settle();
        Assert.Same(unit, UnitAt(5, 4));
        // Running out of actions does not end a replayed turn; the brain waits for more.
        Assert.True(brain.WaitingForAction);

        // Added to the container the brain is already playing from, so the waiting replay picks it
        // up and ends the turn.
        record.Add(new EndTurnPAEvent(1).Serialize());
        Host.Step(2);
        Assert.Single(ends);
        Assert.False(brain.IsPlaying);
    }

    private sealed class UnknownAction : ISerializedEvent
    {
        /// <summary>
        /// The assignment sets the out parameter to null, and comparing its result with null gives
        /// false: the event can never be read.
        /// </summary>
        public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt) => (evt = null) != null;
    }
}
