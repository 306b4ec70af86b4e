/*
 * Plays short pieces of a generated match through GameWorld and checks which state holds, most
 * often by noting values, calling Reload and comparing. xUnit builds a new instance for each test
 * case, theory rows included, so the constructor gives every case its own match and world, with
 * player 1 to move. The tests act mainly on player 1's first unit and city, and take player 2 as
 * the rival or observer.
 */
using Xunit;

namespace Larkmere.Tests.World;

/// <summary>What changes in a match that is played, saved and taken up again.</summary>
public class WorldPlayTests : WorldFixture
{
    private readonly SinglePlayerMapData _match;
    private readonly GameWorld _world;

    public WorldPlayTests()
    {
        _match = GeneratedMatch.Create("match", "GeneratorVale", 12, 2, bonusCoins: 15);
        _world = GeneratedMatch.Load(_match);
        _world.CurrentPlayerNumber = 1;
    }

    /// <summary>
    /// This lookup and those below run again on every read, so after Reload they give what the
    /// world holds then. A local taken before Reload may still point at an object from the earlier
    /// load.
    /// </summary>
    private HexPlayer Player => _world.Players[1];
    /// <summary>
    /// Indexing throws when player 1 has no units, so a test that removes the soldier must read
    /// what it needs from him first.
    /// </summary>
    private BaseHexUnit Soldier => (BaseHexUnit)_world.GetUnits(1, null)[0];
    private HexCity Capital => _world.TryGetAnyPlayerCity(1, out HexCity? city) ? city : throw new InvalidOperationException("There is no city");
    private int Coins => Player.Wallet.GetCurrencyPocket<int>(_match.MainCurrency)!.Value;

    /// <summary>
    /// With turns left at 0 the effect gets no expiration at all; it does not expire at once.
    /// </summary>
    private static UnitMaxHealthEffect Health(AIntModification change, int turns = 0) => new()
    {
        ModificationType = change,
        ExpirationMods = turns > 0 ? [new TurnsEffectExpiration(turns)] : null,
    };

    /// <summary>
    /// Throws when every neighbouring cell is taken, so a test can place only as many units as
    /// there are free neighbours.
    /// </summary>
    private static HexCell Beside(ABaseCell cell) => cell.GetCachedNeighbours()!.OfType<HexCell>().First(neighbour => !neighbour.IsTaken);

    [Fact]
    public void Coins_that_a_player_brings_are_paid_once()
    {
        var coins = Coins;
        // The lower limit is the bonus of 15 set in the constructor. It proves the bonus was paid
        // at all, without which the comparison after Reload would show nothing.
        Assert.True(coins >= 15);
        _world.Reload();
        Assert.Equal(coins, Coins);
    }

    [Fact]
    public void A_wound_is_not_healed_by_loading_though_the_player_makes_units_tougher()
    {
        Player.AddEffect(Health(new IntModificationAdd { Value = 4 }));
        Soldier.HexData.SetHitPoints(5, notify: true);
        // Read after the effect is added, so it already includes the 4. Applying the effect again
        // on loading would raise it and fail the comparison.
        var maximum = Soldier.HexData.MaxHitPoints;
        // The second pass saves a world that was itself loaded, which catches changes that only
        // build up from one load to the next.
        for (var i = 0; i < 2; i++)
        {
            _world.Reload();
            Assert.Equal((5, maximum), (Soldier.HexData.HitPoints, Soldier.HexData.MaxHitPoints));
        }
    }

    [Fact]
    public void An_effect_of_a_player_lasts_its_turns_however_many_units_there_are()
    {
        // A second unit makes the count matter: if each unit used up a turn of the shared effect,
        // its 2 turns would be gone after the first turn end, where 4 extra points are still
        // expected.
        _world.CreateNewUnit(GeneratedMatch.Unit("Bowman"), Beside(Capital.BaseCell), Capital, Direction.S);
        var maximum = Soldier.HexData.MaxHitPoints;
        Player.AddEffect(Health(new IntModificationAdd { Value = 4 }, turns: 2));
        foreach (var (turn, expected) in new[] { (1, 4), (2, 0), (3, 0) })
        {
            _world.OnTurnEnded();
            Assert.True(maximum + expected == Soldier.HexData.MaxHitPoints, $"after turn {turn}");
        }
        Assert.True(Player.GetEffectContainer.HasEffects, "What the people is born with stays");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    public void A_boat_is_as_tough_as_its_crew(float share)
    {
        // A share of 0 selects the additive case; 0.5 gives a factor of 1.5.
        AIntModification change = share == 0 ? new IntModificationAdd { Value = 2 } : new IntModificationMultiply { Value = 1 + share };
        Player.AddEffect(Health(change));
        // The wound keeps hit points below the maximum, so a boat that simply started at full
        // health would not match.
        Soldier.HexData.ChangeHitPointsBy(-3, notify: false);
        var ship = (ShipHexUnit)_world.CreateNewTransportUnit(GeneratedMatch.Unit("ShipRaft"), Beside(Capital.BaseCell), Capital, 0, Direction.S, Soldier.BaseData);
        Assert.Equal((Soldier.HexData.HitPoints, Soldier.HexData.MaxHitPoints), (ship.HexData.HitPoints, ship.HexData.MaxHitPoints));
        Assert.Same(Capital, ship.Owner);
    }

    [Fact]
    public void Planning_a_boat_takes_no_id_and_places_nothing()
    {
        var (next, units) = (_match.Data.IDCounter, _world.Units.Count);
        _world.CreateTransportUnitData(GeneratedMatch.Unit("ShipRaft"), Capital, 0, Direction.S, Soldier.BaseData);
        Assert.Equal((next, units), (_match.Data.IDCounter, _world.Units.Count));
    }

    [Fact]
    public void Planned_boats_are_forgotten()
    {
        var plans = PlanBoats();
        // The second collection takes what finalizers released after the first.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        // One survivor out of 20 is accepted, so a reference to a single plan passes while a store
        // that grows with each plan fails.
        Assert.InRange(plans.Count(plan => plan.IsAlive), 0, 1);
    }

    /// <summary>
    /// Kept out of line so that no temporary in the test's own frame holds a plan during
    /// collection. The list is filled before returning and holds only weak references.
    /// </summary>
    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    private List<WeakReference> PlanBoats() => [.. Enumerable.Range(0, 20).Select(_ =>
        new WeakReference(_world.CreateTransportUnitData(GeneratedMatch.Unit("ShipRaft"), Capital, 0, Direction.S, Soldier.BaseData)))];

    [Fact]
    public void Carried_units_come_back_inside_their_boat_and_no_enemy_sees_them()
    {
        var cell = Beside(Capital.BaseCell);
        var (crew, before) = (Soldier, _world.Units.Count);
        var ship = (ShipHexUnit)_world.CreateNewTransportUnit(GeneratedMatch.Unit("ShipRaft"), cell, Capital, 0, Direction.S, crew.BaseData);
        Assert.True(ship.TransportContainer.EmbarkUnit(crew));
        // Player 2 must see the cell, or the soldier's absence from the visible list would prove
        // nothing about being carried.
        cell.SetRevealedForPlayer(2, true);
        _world.Reload();

        // The soldier was already counted in before and still counts while aboard, so only the
        // boat adds one.
        Assert.Equal(before + 1, _world.Units.Count);
        var loaded = Assert.Single(_world.Units.OfType<ShipHexUnit>());
        Assert.Equal("UnitSwordsman", loaded.TransportedUnit!.PresetName);
        List<ABaseUnit> seen = [], all = [];
        _world.GetEnemyUnits(2, seen, onlyVisibleEnemies: true);
        _world.GetEnemyUnits(2, all, onlyVisibleEnemies: false);
        Assert.Contains(loaded, seen);
        Assert.DoesNotContain(loaded.TransportedUnit, seen);
        Assert.Contains(loaded.TransportedUnit, all);
    }

    [Fact]
    public void Land_changes_hands_only_when_it_is_meant_to()
    {
        var land = Capital.BaseCell.GetMapEntityOnCell<OwnedLand>()!;
        Assert.True(_world.TryGetAnyPlayerCity(2, out HexCity? rival));
        Assert.False(_world.CreateCityLand(land.BaseCell, rival, overrideExisting: false));
        Assert.Same(Capital, land.Owner);

        Assert.True(_world.CreateCityLand(land.BaseCell, rival, overrideExisting: true));
        Assert.Same(rival, land.Owner);
        var free = _world.Cells.First(cell => !cell.ContainsMapEntity<OwnedLand>());
        Assert.True(_world.CreateCityLand(free, rival, overrideExisting: false));
        _world.Reload();
        Assert.True(_world.TryGetAnyPlayerCity(2, out rival));
        // Nine includes the two cells gained above, the one taken over and the free one.
        Assert.Equal(9, rival.GetCityLandCells<HexCell>().Count);
    }

    [Fact]
    public void Whoever_is_gone_is_gone_after_loading_too()
    {
        var (id, count) = (Soldier.EntityID, _world.Units.Count);
        Soldier.RemoveFromGameWorld();
        Host.Step();
        Assert.Null(_world.GetEntity(id));
        Assert.Equal(count - 1, _world.Units.Count);
        Assert.False(Capital.BaseCell.IsTaken);
        _world.Reload();
        Assert.Null(_world.GetEntity(id));
        // The soldier was player 1's only unit, so the list is now empty.
        Assert.Empty(_world.GetUnits(1, null));
    }

    [Fact]
    public void The_match_ends_with_its_scene_and_lets_its_files_go()
    {
        EngineObject.Destroy(_world.SceneObject);
        Host.Step();
        Assert.Null(_match.MapDS);
        // Opens the same match name as the constructor while the first data object still exists.
        using var again = new SinglePlayerMapData("match");
        Assert.Null(again.MapDS);
    }

    [Theory]
    [InlineData(2, "LoadWorld() - missing data in argument")]
    [InlineData(0, "LoadWorld() - missing MapData in argument")]
    [InlineData(1, "LoadWorld() - missing IMapEventAggregator in argument")]
    [InlineData(3, "LoadWorld() - missing IMapSequencer in argument")]
    public void A_match_needs_its_data_its_bus_and_its_sequencer(int fault, string message)
    {
        // Each case spoils one argument by putting a string in its place, except 2, which leaves
        // the last one out.
        object[] args = fault switch
        {
            0 => ["", new MapEventAggregator(), new MapSequencer()],
            1 => [_match, "", new MapSequencer()],
            2 => [_match, new MapEventAggregator()],
            _ => [_match, new MapEventAggregator(), ""],
        };
        // The message is compared whole, so passing a parameter name to the exception would break
        // this, as would throwing a derived type.
        Assert.Equal(message, Assert.Throws<ArgumentException>(() => _world.LoadWorld(args)).Message);
    }
}
