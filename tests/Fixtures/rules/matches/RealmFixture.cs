using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>
/// Base of tests on a small map of their own, which play all players by player actions. Player 1 begins, sees the whole map and has 200 coins
/// more than usual.
/// </summary>
public abstract class RealmFixture : PlayedMatchFixture
{
    /// <param name="isKnown">Player 1 sees the whole map.</param>
    protected void Play(PlainMap map, string saveName = "match", bool isKnown = true)
    {
        var match = map.Make(saveName, coins: 200);
        match.CurrentPlayerNumber = 1;
        match.TurnNumber = Math.Max(1, match.TurnNumber);
        Open(match);
        foreach (var cell in World.Cells)
            if (isKnown)
                cell.SetRevealedForPlayer(1, true);
        Game.StartGame();
        World.SetObserver(1);
        Settle();
    }

    protected HexCell At(int x, int y) => World.TryGetCell(new Position2D(x, y), out HexCell? cell) ? cell : throw new ArgumentException($"No cell at {x}, {y}");
    protected HexCity CityAt(int x, int y) => At(x, y).GetMapEntityOnCell<HexCity>()!;
    protected BaseHexUnit UnitAt(int x, int y) => At(x, y).GetMapEntityOnCell<BaseHexUnit>()!;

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
        Assert.True(Host.StepUntil(() => World.CurrentPlayerNumber != player && Rules.GameState is AITurnState or WaitingForInputState, 60), "The next player never comes to the helm");
        Settle();
    }

    /// <summary>Until the human's next turn.</summary>
    protected void EndRound()
    {
        do
            EndTurn();
        while (World.CurrentPlayerNumber != 1);
    }

    protected void Walk(BaseHexUnit unit, int x, int y)
    {
        Assert.True(HexPathfinding.TryFindPath(unit, At(x, y), World, 1, false, out var path));
        Do(new UnitCompoundMovePAEvent(unit, path, unit.GetOwnerPlayer()!, DirectMoveByPlayer: true, Rotate: true));
    }
}
