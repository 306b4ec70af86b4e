/*
 * Checks how HexShipTransportTechnologyPreset plans a change from land unit to ship and back. The
 * constructor lays out three cells in a row, each the southern neighbour of the one before, and
 * puts one swordsman of known points on the first. xUnit makes a new instance for every test, so
 * each starts from that same board. The tests pass a unit, a target cell and a starting cell to
 * _boats and look at the planned form, its cost and the real unit.
 */
using Larkmere.Tests.Map;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Technologies;

/// <summary>A swordsman stands on a plain. South of him lies shallow water, beyond it hills.</summary>
public class ShipTransportTests : CityFixture
{
    private readonly TestCell _coast, _sea, _hills;
    private readonly TestUnit _unit;
    private readonly HexShipTransportTechnologyPreset _boats;

    public ShipTransportTests()
    {
        _boats = Assets.Load<HexShipTransportTechnologyPreset>("TechBoats")!;
        _coast = CellAt(World, 4, 3);
        _sea = (TestCell)_coast.Neighbors!.S!;
        _hills = (TestCell)_sea.Neighbors!.S!;
        // Entities go first, so that nothing from the generated map stands on the three cells when
        // the terrain is replaced.
        foreach (var (cell, terrain) in new[] { (_coast, "TerrainPlain"), (_sea, "TerrainShallows"), (_hills, "TerrainHills") })
        {
            cell.RemoveEntitiesFromGameWorld();
            cell.Data.TerrainTilePreset = Assets.Load<TerrainTilePreset>(terrain);
        }
        // Fixed points make the expected tuples readable: 2 movement points, 1 movement action, 1
        // action, in the order that Points returns them.
        _unit = (TestUnit)World.CreateNewUnit(Assets.Load<BaseUnitPreset>("UnitSwordsman")!, _coast, Player, Direction.N);
        (_unit.BaseData.MovementPoints, _unit.BaseData.MovementActionPoints, _unit.BaseData.ActionPoints) = ((Fixed64)2, 1, 1);
    }

    [Fact]
    public void A_unit_boards_and_lands_again_in_its_plans_while_it_stands_where_it_was()
    {
        Assert.True(_boats.TryGetMovableTransformation(_unit, _sea, _coast, World, out var ship, out var cost));
        Assert.Equal((Fixed64)1, cost);
        // The planned ship, not the swordsman, is the input of the second step. Boarding costs 1
        // and landing on the hills 1.5, written as 1500 thousandths.
        Assert.True(_boats.TryGetMovableTransformation(ship, _hills, _sea, World, out var ashore, out cost));
        Assert.Equal(Fixed64.FromThousands(1500), cost);

        Assert.Equal("UnitShipRaft", ((TransformedMovableShip)ship).BaseData.BaseUnitPersistentData.UnitPreset!.AssetName);
        Assert.Same(_unit, ((TransformedMovableLandUnit)ashore).OriginalUnit);
        // The landed plan keeps its 2 movement points but has no actions left, while the real unit
        // still holds all of its own.
        Assert.Equal(((Fixed64)2, 0, 0), Points(((TransformedMovableUnit)ashore).BaseData));
        Assert.Equal(((Fixed64)2, 1, 1), Points(_unit.BaseData));
        Assert.Equal(0, _coast.Data.Count - 1);
    }

    [Theory]
    [InlineData(false, false, 0, 0)]
    [InlineData(true, false, 1, 0)]
    [InlineData(false, true, 0, 1)]
    [InlineData(true, true, 1, 1)]
    public void Boarding_ends_the_turn_unless_an_effect_frees_it(bool freeMove, bool freeAction, int moves, int actions)
    {
        var effects = new Tavu.Modules.EffectContainer();
        // Two effects each carry one of the flags, so the row with both set passes only if the
        // flags of several effects are combined.
        effects.AddEffect(new FreeEmbarkDisembarkEffect { FreeEmbarkMoveAction = freeMove, FreeEmbarkAction = false });
        effects.AddEffect(new FreeEmbarkDisembarkEffect { FreeEmbarkMoveAction = false, FreeEmbarkAction = freeAction });
        _unit.TestData.EffectContainerGroup.AddEffectContainer(effects);

        _boats.TryGetMovableTransformation(_unit, _sea, _coast, World, out var ship, out _);

        Assert.Equal(((Fixed64)2, moves, actions), Points(((TransformedMovableUnit)ship!).BaseData));
    }

    [Fact]
    public void Only_a_step_over_the_water_s_edge_changes_the_form()
    {
        // Plain to hills is land to land: the call fails and still sets its out values, to null
        // and zero.
        Assert.False(_boats.TryGetMovableTransformation(_unit, _hills, _coast, World, out var form, out var cost));
        Assert.Equal((null, Fixed64.Zero), (form, cost));
        Assert.False(_boats.TryGetTransformationMovementCost(_unit, _coast, _sea, World, out _));
        Assert.True(_boats.TryGetEmbarkTransformation(_unit, _sea, _coast, World, out var ship, out cost));
        Assert.Equal(("UnitShipRaft", (Fixed64)1), (ship.AssetName, cost));
        // Stepping onto water is no landing, so this fails with zero cost where the embark call
        // for the same cells succeeded.
        Assert.False(_boats.TryGetDisembarkTransformation(_unit, _sea, _coast, World, out cost));
        Assert.Equal(Fixed64.Zero, cost);
        Assert.False(_boats.TryGetEmbarkTransformation(null, _sea, _coast, World, out _, out _));
    }

    [Fact]
    public void Boats_stay_out_of_deep_water_until_their_player_knows_the_way()
    {
        var swordsman = _unit.Data.UnitPreset!;
        Assert.True(_boats.AllowMovementToCell(swordsman, _sea, Player));
        Assert.False(_boats.AllowMovementToCell(swordsman, _coast, Player));

        // The same cell changes its terrain under the same preset, which shows that the answer
        // follows the present terrain and what the player is allowed at the time of the call.
        _sea.Data.TerrainTilePreset = Assets.Load<TerrainTilePreset>("TerrainDeep");
        Assert.False(_boats.AllowMovementToCell(swordsman, _sea, Player));
        Player.AllowUnitMovementOn(TerrainTag.Ocean);
        Assert.True(_boats.AllowMovementToCell(swordsman, _sea, Player));
    }

    [Fact]
    public void Planning_leaves_nobody_behind_who_listens_to_the_player_s_effects()
    {
        _boats.TryGetMovableTransformation(_unit, _sea, _coast, World, out var ship, out _);
        // The counter hangs on the planned ship's own effect group. It must stay at 0 when the
        // player gains an effect, yet the group must find that effect when asked. A plan that
        // subscribed to the player would leave a handler behind for each step considered.
        var told = 0;
        ((ITechUnitData)((TransformedMovableShip)ship!).BaseData).EffectContainerGroup.OnEffectsUpdatedEvent += _ => told++;

        Player.AddResearchEffect(_boats, new FreeEmbarkDisembarkEffect());

        Assert.Equal(0, told);
        Assert.True(((ITechUnitData)((TransformedMovableShip)ship).BaseData).EffectContainerGroup.ContainsEffect<FreeEmbarkDisembarkEffect>());
    }

    private static (Fixed64, int, int) Points(IBaseUnitData data) => (data.MovementPoints, data.MovementActionPoints, data.ActionPoints);
}
