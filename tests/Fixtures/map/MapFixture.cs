/*
 * Sets up a fresh match, event aggregator and sequencer for a test and turns saved records into a
 * live world. NewWorld creates the records and hands them to Load, which a test can also call
 * itself with a match opened by name. The lookups at the end then reach into the loaded world.
 */
namespace Larkmere.Tests.Map;

/// <summary>Base of tests that play on a map: 6 by 5 cells and three players, each with one unit, on rows 0, 1 and 3.</summary>
public abstract class MapFixture : GameFixture
{
    protected MapFixture()
    {
        // The list is static and outlives a test, so entries of the test before would otherwise
        // still be in it.
        TestUnit.Calls.Clear();
        Match = new NewMatch();
    }

    protected NewMatch Match { get; }
    protected MapEventAggregator Events { get; } = new();
    protected MapSequencer Sequencer { get; } = new();

    protected TestWorld NewWorld(HexGridType gridType = HexGridType.even_q) => Load(Match.Create("match", 6, 5, 3, gridType));

    protected TestWorld Load(TestMapData match)
    {
        var world = new SceneObject("World").Add<TestWorld>();
        world.LoadWorld([match, Events, Sequencer]);
        return world;
    }

    protected static TestCell CellAt(TestWorld world, int x, int y) => world.TryGetCell(new Position2D(x, y), out TestCell? cell) ? cell : throw new ArgumentException($"No cell at {x}, {y}");
    protected int Coins(TestPlayer player) => player.Wallet.GetCurrencyPocket<int>(Match.Settings.Settings.MainCurrency)!.Value;
    /// <summary>
    /// Takes a place in the player list. Create numbers the players from 0 in list order, so place
    /// and number agree.
    /// </summary>
    protected static TestUnit UnitOf(TestWorld world, int player) => world.Players[player].GetFirstOwnedEntityOfType<TestUnit>()!;
}
