/*
 * Checks the reward that creates a free unit, and what happens to a unit that already stands on
 * the cell: it moves to a neighbour or is disbanded. The constructor places a city, gives the
 * reward its unit preset and starts to record three kinds of events, which the tests read after
 * ApplyReward. Moving and disbanding are recorded at once, while the creation waits for Host.Step.
 */
using System.Reflection;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Map;

/// <summary>A unit is the reward, and somebody may stand where it appears.</summary>
public class SpawnUnitRewardTests : CityFixture
{
    private readonly TestCity _city;
    private readonly TestCell _cell;
    private readonly SpawnUnitReward _reward = DataAsset.Make<SpawnUnitReward>("RewardUnit");
    private readonly List<CreateFreeUnitPAEvent> _created;
    private readonly List<UnitMoveEvent> _moved;
    private readonly List<UnitDisbandedEvent> _disbanded;

    public SpawnUnitRewardTests()
    {
        _city = NewCity(2, 2, Player);
        _cell = CellAt(World, 2, 2);
        // The preset sits in a private field that is found by name, so renaming it fails here at
        // run time. It must be set before a reward is applied.
        typeof(SpawnUnitReward).GetField("_unitPreset", BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(_reward, Match.UnitPreset);
        (_created, _moved, _disbanded) = (Watch<CreateFreeUnitPAEvent>(), Watch<UnitMoveEvent>(), Watch<UnitDisbandedEvent>());
    }

    [Fact]
    public void It_appears_when_all_that_happened_before_was_shown_and_belongs_to_the_city()
    {
        _reward.ApplyReward(Player, _city, null);
        // Nothing is created within the call itself; the event comes with the next step of the
        // host.
        Assert.Empty(_created);
        Host.Step();
        _reward.ApplyReward(Player, UnitOf(World, 2), null);
        Host.Step();

        // The source decides both place and owner: a city becomes the owner of the unit, whereas
        // for a unit as source it is the player.
        Assert.Equal([new(Match.UnitPreset, _cell, _city, 1), new(Match.UnitPreset, (ABaseCell)UnitOf(World, 2).ContainerLocation!, Player, 1)], _created);
        Host.Expect("is not on base cell");
        _reward.ApplyReward(Player, null, null);
    }

    [Fact]
    public void Who_stands_there_steps_aside_to_the_first_free_cell()
    {
        var guard = Guard(_cell);
        // With N taken, the guard goes to NE, the next neighbour in order.
        Guard((TestCell)_cell.Neighbors!.N!);

        _reward.ApplyReward(Player, _city, null);

        var move = Assert.Single(_moved);
        Assert.Equal((guard, _cell, _cell.Neighbors.NE), (move.Unit, move.CellPath.OriginCell, move.CellPath.Path!.Single()));
        Assert.Empty(_disbanded);
    }

    [Fact]
    public void Who_can_not_step_aside_is_lost_without_pay()
    {
        var guard = Guard(_cell);
        // The loop counts on a neighbour on every side, so the city must not be moved to the edge
        // of the map, where one would be null.
        foreach (var neighbour in _cell.Neighbors!)
            Guard((TestCell)neighbour!);

        _reward.ApplyReward(Player, _city, null);
        Host.Step();

        Assert.Equal([new(guard, false)], _disbanded);
        // The new unit comes even though the old one had to be disbanded for it.
        Assert.Single(_created);
    }

    [Fact]
    public void A_change_of_form_may_open_a_way_aside()
    {
        // As a ship the guard finds no cell to go to, although the neighbours were not filled on
        // purpose.
        Guard(_cell).IsShip = true;
        _reward.ApplyReward(Player, _city, null);
        Assert.Single(_disbanded);

        Player.ResearchTree.ResearchItems =
        [
            new() { Data = new ResearchPersistentData(null) { IsUnlocked = true }, Technologies = [new() { Preset = new Landing { Cell = _cell.Neighbors!.S } }] },
        ];
        // The tree is updated after its items are replaced and before the reward relies on the new
        // technology.
        Player.ResearchTree.UpdateResearchAvailability();
        // The disbanding was merely recorded, so the ship still stands there and can move this
        // time. It goes to S, the one cell that Landing allows, and not to the first in order.
        _reward.ApplyReward(Player, _city, null);

        Assert.Same(_cell.Neighbors.S, Assert.Single(_moved).CellPath.Path!.Single());
    }

    /// <summary>
    /// Reuses a unit that already stands on the cell and otherwise creates one for Player, so a
    /// cell does not get a second unit from here.
    /// </summary>
    private TestUnit Guard(TestCell cell) => (TestUnit)(cell.Units?.FirstOrDefault() ?? World.CreateNewUnit(Match.UnitPreset, cell, Player, Direction.N));

    /// <summary>Lets every unit go to one cell.</summary>
    private sealed class Landing : AUnitTransformationTechnologyPreset
    {
        public ABaseCell? Cell { get; init; }

        public override bool AllowMovementToCell(BaseUnitPreset unitPreset, ABaseCell cell, ATechPlayer player) => cell == Cell;

        /// <summary>
        /// This method and the ones below throw, so the test fails if stepping aside asks for more
        /// than AllowMovementToCell.
        /// </summary>
        public override bool TryGetMovableTransformation(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld,
            [NotNullWhen(true)] out ICellTransformedMovable? transformationResult, out Fixed64 moveCost) => throw new NotSupportedException();

        public override bool TryGetTransformationMovementCost(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld, out Fixed64 moveCost) =>
            throw new NotSupportedException();

        public override bool TryGetEmbarkTransformation(ICellTransformedMovable? movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld,
            [NotNullWhen(true)] out BaseUnitPreset? transporterUnitPreset, out Fixed64 moveCost) => throw new NotSupportedException();

        public override bool TryGetDisembarkTransformation(ICellTransformedMovable? movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld, out Fixed64 moveCost) =>
            throw new NotSupportedException();
    }
}
