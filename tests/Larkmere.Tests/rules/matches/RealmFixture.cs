/*
 * Starts a match on a plain map and lets tests act on it by player action events. Play has to come
 * first, since it sets Match, Rules and Game, on which the other helpers rest. Do and EndTurn
 * trigger an event on the world's aggregator and then call Settle, which steps the host while map
 * events play, so that a test reads a world at rest.
 */
using Larkmere.Tests.World;
using Map.Rules;
using Map.World;
using Xunit;

namespace Larkmere.Tests.Rules;

using Tavu.Core.Events;

/// <summary>Base of tests that play a small match by player actions alone. Player 1 begins, sees the whole map and has 200 coins more than usual.</summary>
public abstract class RealmFixture : WorldFixture
{
    protected SinglePlayerMapData Match { get; private set; } = null!;
    protected ClassicGameStateController Rules { get; private set; } = null!;
    protected PlayedMatchController Game { get; private set; } = null!;

    protected override float FrameSeconds => 1;
    protected GameWorld World => Rules.GameWorld;
    protected HexPlayer Human => World.Players[1];
    protected HexPlayer Rival => World.Players[2];
    protected int Coins => CoinsOf(Human);

    protected void Play(PlainMap map, string saveName = "match")
    {
        Match = map.Make(saveName, coins: 200);
        Match.CurrentPlayerNumber = 1;
        // A map at turn 0 is lifted to turn 1, while a later turn stays as it is.
        Match.TurnNumber = Math.Max(1, Match.TurnNumber);
        Rules = EngineObject.Copy(Assets.Load<SceneObject>("match/Rules")!).Require<ClassicGameStateController>();
        Game = Rules.SceneObject.Add<PlayedMatchController>();
        Game.InitializeGame(Match);
        Host.Step();
        // Revealed before StartGame, so that the match already begins with the whole map known to
        // player 1.
        foreach (var cell in World.Cells)
            cell.SetRevealedForPlayer(1, true);
        Game.StartGame();
        World.SetObserver(1);
        Settle();
    }

    protected int CoinsOf(HexPlayer player) => player.Wallet.GetCurrencyPocket<int>(Match.MainCurrency)!.Value;
    protected HexCell At(int x, int y) => World.TryGetCell(new Position2D(x, y), out HexCell? cell) ? cell : throw new ArgumentException($"No cell at {x}, {y}");
    protected HexCity CityAt(int x, int y) => At(x, y).GetMapEntityOnCell<HexCity>()!;
    protected BaseHexUnit UnitAt(int x, int y) => At(x, y).GetMapEntityOnCell<BaseHexUnit>()!;

    /// <summary>All events of one kind from now on.</summary>
    protected List<T> Watch<T>() where T : IEvent
    {
        // The list goes on filling after it is returned, so a test may read or clear it between
        // actions.
        List<T> events = [];
        World.MapEventAggregator.Register<T>(events.Add);
        return events;
    }

    /// <summary>A player does something, and everything that follows happens.</summary>
    protected void Do<T>(T action) where T : IPlayerActionEvent
    {
        World.MapEventAggregator.Trigger(action);
        Settle();
    }

    protected void EndTurn()
    {
        var player = World.CurrentPlayerNumber;
        World.MapEventAggregator.Trigger(new EndTurnPAEvent(player));
        // A new number alone is not enough: the state must also be one in which the AI or the
        // human can act.
        Assert.True(Host.StepUntil(() => World.CurrentPlayerNumber != player && Rules.GameState is AITurnState or WaitingForInputState, 60), "The next player never comes to the helm");
        Settle();
    }

    /// <summary>Until the human's next turn.</summary>
    protected void EndRound()
    {
        // Ends at least one turn even if player 1 is at the helm: with two players it goes from 1
        // to 2 and back to 1.
        do
            EndTurn();
        while (World.CurrentPlayerNumber != 1);
    }

    protected void Walk(BaseHexUnit unit, int x, int y)
    {
        Assert.True(HexPathfinding.TryFindPath(unit, At(x, y), World, 1, false, out var path));
        Do(new UnitCompoundMovePAEvent(unit, path, unit.GetOwnerPlayer()!, DirectMoveByPlayer: true, Rotate: true));
    }

    protected void Settle()
    {
        // The first steps let new events reach the sequencer, which could otherwise look idle too
        // early.
        Host.Step(3);
        Host.StepUntil(() => !World.MapSequencer.IsMapEventPlaying, 60);
        Host.Step(3);
    }
}
