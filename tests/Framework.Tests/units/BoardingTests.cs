/*
 * Plays the embark and disembark actions through the sequencer and checks where unit, boat and
 * cells end up. The constructor starts a match, prepares a shore and a water cell, supplies a
 * factory for ships and records three kinds of events. PutUnit and PutBoat set the scene, and Play
 * runs an action for some simulated seconds, completes it if it is still going and steps once
 * more. The outcome must be the same whether an action runs through or is cut short.
 */
using Larkmere.Tests.Flow;
using Larkmere.Tests.Map;
using Tavu.TurnBasedGame.Map.GameActions;
using Tavu.TurnBasedGame.Map.Graphics;
using Tavu_Local.TurnBasedGame.Map.GameActions;
using Xunit;

namespace Larkmere.Tests.Units;

/// <summary>A step between the shore at 3, 1 and the water at 3, 2.</summary>
public sealed class BoardingTests : MatchFixture
{
    private readonly TestCell _shore;
    private readonly TestCell _water;
    private readonly List<IEvent> _events = [];

    public BoardingTests()
    {
        StartMatch();
        (_shore, _water) = (CellAt(World, 3, 1), CellAt(World, 3, 2));
        _shore.Data.TerrainTilePreset = Assets.Load<TerrainTilePreset>("TerrainPlain");
        _water.Data.TerrainTilePreset = Assets.Load<TerrainTilePreset>("TerrainShallows");
        // Put expects the name without its prefix, so UnitShipRaft becomes ShipRaft. The direction
        // is set afterwards because Put does not take one.
        World.MakeShip = (preset, cell, owner, direction) =>
        {
            var ship = World.Put<ShipHexUnit>(preset.AssetName["Unit".Length..], cell, owner, 0);
            ship.PersistentData.Direction = direction;
            return ship;
        };
        Events.Register<UnitLeftCellEvent>(left => _events.Add(left));
        Events.Register<UnitEnteredCellEvent>(entered => _events.Add(entered));
        Events.Register<RevealCellsInCellRadiusEvent>(revealed => _events.Add(revealed));
    }

    /// <param name="seconds">When the player skips the rest.</param>
    [Theory]
    [InlineData(true, 20)]
    [InlineData(false, 20)]
    [InlineData(true, 0)]
    [InlineData(true, 0.1f)]
    [InlineData(true, 0.6f)]
    public void Boarding_makes_a_boat_and_costs_the_step_once(bool isRevealed, float seconds)
    {
        // The rows cover cells the player sees and cells he does not, and different moments of
        // skipping: 0 completes the action before the host has stepped, 0.1 and 0.6 cut in on the
        // way.
        _shore.IsRevealed = _water.IsRevealed = isRevealed;
        var sailor = PutUnit("Sailor");
        // The boat comes from the override in the unit's own preset, so the test relies on the
        // sailor having one; otherwise null is passed on.
        var action = new EmbarkUnitMoveAction(Controller, sailor, sailor.HexData.Preset is LandHexUnitPreset { WaterUnitOverride: { } boat } ? boat : null!, Fixed64.One, _water, rotate: true);

        Play(action, seconds);

        var ship = Assert.IsType<ShipHexUnit>(_water.Units![0]);
        Assert.Equal((sailor, false, false), (ship.TransportedUnit, _shore.IsTaken, sailor.IsMoving));
        // The step costs 1, and both must have exactly 1 left. Charging it again on completion
        // would leave less.
        Assert.Equal((Fixed64.One, Fixed64.One), (ship.MovementPoints, sailor.MovementPoints));
        Assert.Equal(Direction.N, ship.PersistentData.Direction);
        // A skip must not announce the departure or the reveal a second time.
        Assert.Single(_events.OfType<UnitLeftCellEvent>());
        Assert.Single(_events.OfType<RevealCellsInCellRadiusEvent>());
    }

    [Theory]
    [InlineData(true, 20)]
    [InlineData(false, 20)]
    [InlineData(true, 0)]
    [InlineData(true, 0.3f)]
    [InlineData(true, 1)]
    public void Landing_gives_the_crew_back_and_ends_the_boat(bool isRevealed, float seconds)
    {
        _shore.IsRevealed = _water.IsRevealed = isRevealed;
        var (ship, sailor) = PutBoat("Sailor");

        Play(new DisembarkUnitMoveAction(Controller, ship, Fixed64.One, _shore, rotate: true), seconds);

        Assert.Equal((_shore, false, false), (sailor.ContainerLocation, _water.IsTaken, ship.Exists()));
        // The sailor faces S, the way back from the water, where boarding made the boat face N.
        Assert.Equal((Fixed64.One, Direction.S), (sailor.MovementPoints, sailor.PersistentData.Direction));
        Assert.Equal(_shore.GetUnitPosition().X, sailor.Transform.LocalPosition.X);
        Assert.Single(_events.OfType<UnitEnteredCellEvent>());
    }

    [Fact]
    public void A_boat_that_cannot_land_its_crew_keeps_it()
    {
        var (ship, sailor) = PutBoat("Sailor");
        // The crew is put ashore elsewhere beforehand, so the action finds the boat empty. It must
        // then keep the boat, leave the sailor where he is and leave the shore free.
        ship.TransportContainer.TryDisembarkUnit(CellAt(World, 4, 1), out _);
        // The expected message is announced before the action runs, since that is when it is
        // logged.
        Host.Expect("Nobody can land");

        Play(new DisembarkUnitMoveAction(Controller, ship, Fixed64.One, _shore, rotate: true), 20);

        Assert.Equal((true, CellAt(World, 4, 1), false), (ship.Exists(), sailor.ContainerLocation, _shore.IsTaken));
    }

    [Fact]
    public void A_listener_that_skips_the_rest_changes_nothing()
    {
        var sailor = PutUnit("Sailor");
        var boarding = new EmbarkUnitMoveAction(Controller, sailor, Assets.Load<BaseUnitPreset>("UnitShipRaft")!, Fixed64.One, _water, rotate: true);
        // The listener completes the action from inside an event that the action itself raises, so
        // completion has to bear being entered again. A boat made twice would fail the Single
        // check below.
        Events.Register<RevealCellsInCellRadiusEvent>(_ => boarding.Complete());
        Play(boarding, 20);
        var ship = Assert.IsType<ShipHexUnit>(Assert.Single(_water.Units!));
        Assert.Equal(sailor, ship.TransportedUnit);

        var landing = new DisembarkUnitMoveAction(Controller, ship, Fixed64.One, _shore, rotate: true);
        // The earlier listener stays registered, so a reveal during the landing also calls
        // Complete on the boarding that is already over.
        Events.Register<RevealCellsInCellRadiusEvent>(_ => landing.Complete());
        Play(landing, 20);
        Assert.Equal((sailor, false), (_shore.Units![0], ship.Exists()));
        Assert.Single(_events.OfType<UnitEnteredCellEvent>());
    }

    [Fact]
    public void Nobody_sails_the_boat_of_a_unit_that_is_gone()
    {
        _shore.IsRevealed = _water.IsRevealed = true;
        var sailor = PutUnit("Sailor");
        // Appended directly, because Play would complete the action and leave no moment at which
        // to remove the sailor.
        Sequencer.AppendMapEvent(new EmbarkUnitMoveAction(Controller, sailor, Assets.Load<BaseUnitPreset>("UnitShipRaft")!, Fixed64.One, _water, rotate: true));
        Host.StepSeconds(0.1f);
        Assert.True(_water.IsTaken);

        // The boat already occupies the water when its sailor disappears. The action must take the
        // boat away and still finish, or the sequencer would stay busy.
        sailor.RemoveFromGameWorld();
        Host.StepSeconds(5);

        Assert.Equal((false, false), (_water.IsTaken, Sequencer.IsMapEventPlaying));
    }

    private HumanoidHexUnit PutUnit(string kind)
    {
        var unit = World.Put<HumanoidHexUnit>(kind, _shore, World.Players[1], 0);
        // The turn is started by hand so that the unit has its points for the turn before an
        // action spends them.
        unit.OnStartMyTurn(World);
        return unit;
    }

    private (ShipHexUnit Ship, HumanoidHexUnit Crew) PutBoat(string kind)
    {
        // The crew stands on the shore first and is then taken aboard, which must free the shore
        // for the landing.
        var crew = PutUnit(kind);
        var ship = World.Put<ShipHexUnit>("ShipRaft", _water, World.Players[1], 0);
        ship.TransportContainer.EmbarkUnit(crew);
        return (ship, crew);
    }

    private void Play(ABaseMoveAction action, float seconds)
    {
        Sequencer.AppendMapEvent(action);
        // Zero skips the stepping altogether, so Complete meets an action that is only queued.
        if (seconds > 0)
            Host.StepSeconds(seconds);
        if (!action.IsCompleted)
            action.Complete();
        // One more step lets the host react to the completion before the test looks at the result.
        Host.Step();
    }
}
