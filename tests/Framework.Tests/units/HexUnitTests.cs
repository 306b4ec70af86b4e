/*
 * Checks the turn, fight and ownership rules of units on a small board. Most tests put one unit on
 * a cell, call the turn methods by hand and read the unit's data; the fixture supplies the world,
 * its players and the event bus. Where a rule depends on the turn, World.TurnNumber is set before
 * OnStartMyTurn, because that call works out the flags the tests read. The note classes at the end
 * record calls, so that a test can compare the whole sequence.
 */
using Map.Presentation;
using Xunit;

namespace Larkmere.Tests.Units;

public sealed class HexUnitTests : HexUnitFixture
{
    [Theory]
    [InlineData(Direction.N, true)]
    [InlineData(Direction.NE, true)]
    [InlineData(Direction.NW, true)]
    [InlineData(Direction.SE, false)]
    [InlineData(Direction.S, false)]
    [InlineData(Direction.Undefined, false)]
    public void A_unit_is_struck_from_behind_when_it_looks_away(Direction facing, bool isFromBehind)
    {
        var attacker = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 3, 1), World.Players[1]);
        var target = Put<HumanoidHexUnit>("Bowman", CellAt(World, 3, 2), World.Players[2]);
        // Confirms that the blow goes N, on which the rows rest: a target facing N or one step to
        // either side has its back to the attacker. Undefined counts as not turned away.
        Assert.Equal(Direction.N, CellAt(World, 3, 1).GetClosestDirectionBetween(CellAt(World, 3, 2)));

        target.HexData.HexUnitPersistentData.Direction = facing;

        Assert.Equal(isFromBehind, attacker.IsTargetBackwards(target));
    }

    [Fact]
    public void A_place_is_discovered_from_the_turn_after_the_arrival_on()
    {
        var cell = CellAt(World, 3, 2);
        var preset = Assets.Load<InteractableWRewardMOPreset>("PlaceShrine")!;
        var place = (IInteractableMO)World.CreateNewBuildableMapObject(preset, cell, World, null, Direction.N, null);
        var unit = Put<HumanoidHexUnit>("Swordsman", cell, World.Players[1]);

        // Arrival in turn 5 does not allow discovery in turn 5, only from 6 on.
        place.SetDiscoveryTurn(5);
        Assert.False(unit.CanDiscoverMapObjectThisTurn(5));
        Assert.True(unit.CanDiscoverMapObjectThisTurn(6));

        World.TurnNumber = 6;
        unit.OnStartMyTurn(World);
        Assert.True(unit.UnitData.CanDiscoverInteractibleNow);
        // Spending the action point takes the chance away at once, within the same turn.
        unit.SpendActionPoint();
        Assert.False(unit.UnitData.CanDiscoverInteractibleNow);
    }

    [Fact]
    public void A_soldier_captures_a_city_that_was_besieged_before_unless_he_moves()
    {
        var cell = CellAt(World, 3, 2);
        var city = World.CreateNewCity(Match.CityPreset, cell, 0, World.Players[2], Direction.N);
        var soldier = Put<HumanoidHexUnit>("Swordsman", cell, World.Players[1]);
        // A siege begun in turn 4 allows the capture in turn 5 but not yet in 4.
        city.PersistentData.SiegeTurn = 4;
        // The direct questions below come before any turn has started, so the soldier needs his
        // action points now.
        soldier.ResetActionPoints();

        Assert.Equal((false, true), (soldier.CanCaptureCityThisTurn(4), soldier.CanCaptureCityThisTurn(5)));
        World.TurnNumber = 5;
        soldier.OnStartMyTurn(World);
        Assert.True(soldier.CanCaptureCity);

        // Merely starting and ending a move costs him the capture, even though he still stands on
        // the cell.
        soldier.IsMoving = true;
        soldier.IsMoving = false;
        Assert.False(soldier.CanCaptureCity);

        // Once the city belongs to the soldier's own player there is nothing to capture, although
        // the turn would fit.
        World.Players[1].RegisterOwnedEntity(city, includingPersistentLayer: true, silently: false);
        Assert.False(soldier.CanCaptureCityThisTurn(5));
    }

    [Fact]
    public void Resting_heals_a_tenth_of_what_is_missing_and_twice_that_at_home()
    {
        var unit = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 4, 2), World.Players[1], hitPoints: 5);
        unit.OnStartMyTurn(World);
        unit.OnEndMyTurn(World);
        // The first rest brings 2, from 5 to 7. On land of an own city the next brings 4, from 7
        // to 11, exactly double.
        Assert.Equal(7, unit.HexData.HitPoints);

        World.AddLand(World.CreateNewCity(Match.CityPreset, CellAt(World, 5, 2), 0, World.Players[1], Direction.N), CellAt(World, 4, 2));
        unit.OnEndMyTurn(World);
        Assert.Equal(11, unit.HexData.HitPoints);

        // A unit that has acted does not rest, so its hit points stay at 11.
        unit.SpendActionPoint();
        unit.OnEndMyTurn(World);
        Assert.Equal(11, unit.HexData.HitPoints);
    }

    [Fact]
    public void A_new_rank_heals_and_brings_more_counterattacks()
    {
        var unit = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 4, 2), World.Players[1], hitPoints: 5);
        // Three kills, of which the promotion uses two: one remains in KillCount, and that is too
        // few for a second rank.
        for (var kill = 0; kill < 3; kill++)
            unit.HexData.AddKill();

        Assert.True(unit.LevelUp());
        // The turn starts before the check, so RetaliatePoints is read as it stands after the new
        // rank has met a turn start.
        unit.OnStartTurn(World);

        Assert.Equal((1, 20, 1, 2), (unit.HexData.Level, unit.HexData.HitPoints, unit.HexData.KillCount, unit.HexData.RetaliatePoints));
        Assert.False(unit.LevelUp());
    }

    [Fact]
    public void Effects_at_the_turn_do_their_work_on_the_unit_that_has_them()
    {
        var triggers = Assets.Load<EffectTriggerDefinitions>("EffectTriggerDefinitions")!;
        var unit = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 4, 2), World.Players[1]);
        // The effect listens only to the start of the turn. Both start and end are played, so a
        // single target in the list shows that the end did not trigger it.
        var effect = new NoteEffect([triggers.OnTurnStartTrigger!]);
        unit.ApplyStatusEffect(effect);

        unit.OnStartMyTurn(World);
        unit.OnEndMyTurn(World);

        Assert.Equal([unit], effect.Targets);
    }

    [Fact]
    public void Passing_a_unit_on_shows_its_new_player_the_land_around()
    {
        var unit = Put<HexLandUnit>("Scout", CellAt(World, 4, 2), World.Players[1]);
        // The bus is registered after the unit was placed, so that only what follows from the
        // change of owner is recorded.
        AGame.RegisterService<IMapEventAggregator>(Events);
        var revealed = new List<RevealCellsInRadiusEvent>();
        Events.Register<RevealCellsInRadiusEvent>(revealed.Add);
        var player = new SceneObject("Player").Add<HexPlayer>();
        HexPlayerTests.Initialize(player, HexPlayerTests.NewRecord(default));

        player.RegisterOwnedEntity(unit, includingPersistentLayer: true, silently: false);

        // Exactly one event is expected, centred on the unit's cell and carrying the number of the
        // new player.
        Assert.Equal([new(CellAt(World, 4, 2).CubeCoord, 3, player.PlayerNumber)], revealed);
    }

    [Fact]
    public void Sending_a_unit_home_returns_half_of_its_price()
    {
        var player = new SceneObject("Player").Add<HexPlayer>();
        // The talent of 10 makes units cheaper for this player, so the refund is half of what he
        // would pay and not half of the listed price.
        HexPlayerTests.Initialize(player, HexPlayerTests.NewRecord(new(0, 0, 10, 0, 0, 0)));
        var unit = Put<HumanoidHexUnit>("Bowman", CellAt(World, 4, 2), player);
        unit.OnStartMyTurn(World);
        Assert.False(unit.CanBeDisbanded());

        // The permission is read from the player at each question, so the unit that was refused a
        // moment ago may now be sent home.
        player.CanDisbandUnits = true;

        Assert.True(unit.CanBeDisbanded());
        Assert.Equal(8, unit.GetDisbandValue().Value); // 17 less 10 %, up to 16
        // A unit without movement points can no longer be disbanded, even with the permission.
        unit.HexData.MovementPoints = Fixed64.Zero;
        Assert.False(unit.CanBeDisbanded());
    }

    [Fact]
    public void A_unit_dies_of_its_wounds_whoever_fails_to_hear_of_them()
    {
        var unit = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 4, 2), World.Players[1]);
        AGame.RegisterService<IMapEventAggregator>(Events);
        var deaths = new List<ABaseUnit>();
        Events.Register<UnitDeathEvent>(death => deaths.Add(death.Unit));
        // Three kinds of listener throw here: on the bus, on the hit points and on the unit. None
        // may keep the damage or the later death from being carried through.
        Events.Register<UnitAttackedEvent>(_ => throw new InvalidOperationException("deaf"));
        unit.HexData.OnHitPointsChanged += (_, _) => throw new InvalidOperationException("deaf");
        unit.OnDamageTaken += _ => throw new InvalidOperationException("deaf");
        Host.Expect("deaf");

        // The first blow of 15 leaves the unit alive and the second kills it. The third hits a
        // unit already dead and must not report another death.
        unit.TakeDamage(new AttackResult(unit, null, Damage.Melee(15), false, false), dispatchDeathEvents: true);
        Assert.Empty(deaths);
        unit.TakeDamage(new AttackResult(unit, null, Damage.Melee(15), false, false), dispatchDeathEvents: true);
        unit.TakeDamage(new AttackResult(unit, null, Damage.Melee(15), false, false), dispatchDeathEvents: true);

        Assert.Equal([unit], deaths);
    }

    [Fact]
    public void Effects_show_on_the_unit_until_they_run_out()
    {
        var unit = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 4, 2), World.Players[1]);
        var graphic = new NoteGraphic();
        // The graphic is attached before the effect is applied, so the first "+sting" comes from
        // ApplyStatusEffect and the second from ShowVisualEffects.
        unit.SetGraphic(graphic);
        unit.ApplyStatusEffect(new StingEffect { ExpirationMods = [new TurnsEffectExpiration(1)] });
        unit.ShowVisualEffects(); // A model that was made anew.

        // The effect lasts one turn, so the end of this turn uses it up and the graphic is told to
        // remove it.
        unit.OnEndMyTurn(World);

        Assert.Equal(["+sting", "+sting", "-sting"], graphic.Calls);
    }

    private sealed class StingEffect : AEffect, IVisualStatusEffect
    {
        /// <summary>
        /// Made once for each effect object. A copy gets a display of its own, but with the same
        /// EffectID, which is the text the graphic writes down.
        /// </summary>
        public UnitBuffDebuffEffectPreset? VisualEffectPreset { get; } = MakeDisplay();
        public override IEffect GetCopy() => new StingEffect();

        private static UnitBuffDebuffEffectPreset MakeDisplay()
        {
            var display = DataAsset.Make<UnitBuffDebuffEffectPreset>("StatusTest");
            display.EffectID = "sting";
            return display;
        }
    }

    private sealed class NoteGraphic : AMapEntityGraphic, IStatusEffectGraphic
    {
        public List<string> Calls { get; } = [];
        public void AddEffect(string id, SceneObject? effectObject) => Calls.Add("+" + id);
        public void RemoveEffect(string id) => Calls.Add("-" + id);
        public override void UpdateState(IVisualMapEntity visualMapEntity) { }
    }

    private sealed class NoteEffect(List<EffectTriggerDefinition> triggers) : ATriggerEffect
    {
        public List<object?> Targets { get; } = [];
        public override List<EffectTriggerDefinition> Triggers => triggers;
        public override bool HasTriggers => true;
        /// <summary>
        /// Returns itself and not a copy, so that the Targets list the test holds is the one that
        /// gets filled, even if the effect is copied when it is applied.
        /// </summary>
        public override IEffect GetCopy() => this;
        public override void OnEffectTriggered(EffectTriggerDefinition triggerDefinition, object? target, object? param) => Targets.Add(target);
    }
}
