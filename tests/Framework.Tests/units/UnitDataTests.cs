/*
 * Checks how the numbers in a unit's HexData follow its effects, its owner, its saved record and
 * their limits. Tests put a swordsman on the map, give effects to the unit with ApplyStatusEffect
 * or to a whole player with GiveAll, and read the totals. Effects made with a number of turns run
 * down when the unit's OnEndMyTurn is called, so tests call it by hand to let them end.
 */
using Xunit;

namespace Larkmere.Tests.Units;

/// <summary>A swordsman has 20 hit points, attack 10 and defence 8.</summary>
public sealed class UnitDataTests : HexUnitFixture
{
    [Fact]
    public void Hit_points_move_with_their_maximum()
    {
        var unit = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 4, 2), World.Players[1], hitPoints: 12);

        unit.ApplyStatusEffect(Add<UnitMaxHealthEffect>(5, turns: 1));
        // Current and maximum hit points rise together, from 12 of 20 to 17 of 25, so the unit
        // still lacks 8.
        Assert.Equal((17, 25), (unit.HexData.HitPoints, unit.HexData.MaxHitPoints));

        unit.OnEndMyTurn(World);
        // The effect had one turn, so this turn end takes the 5 from both numbers again.
        Assert.Equal((12, 20), (unit.HexData.HitPoints, unit.HexData.MaxHitPoints));
    }

    [Fact]
    public void An_effect_that_ends_kills_nobody()
    {
        var unit = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 4, 2), World.Players[1]);
        unit.ApplyStatusEffect(Add<UnitMaxHealthEffect>(5, turns: 1));
        // With 2 left, losing the 5 again would give -3; the loss stops at 1.
        unit.HexData.SetHitPoints(2, notify: true);

        unit.OnEndMyTurn(World);

        Assert.Equal(1, unit.HexData.HitPoints);
    }

    [Fact]
    public void The_effects_of_a_player_reach_its_units_as_long_as_they_are_its_own()
    {
        var unit = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 4, 2), World.Players[1]);
        var (attacks, defences) = (new List<int>(), new List<int>());
        // Subscribed after the unit is placed, so the lists hold only later changes.
        unit.HexData.OnAttackChanged += (value, _) => attacks.Add(value);
        unit.HexData.OnDefenceChanged += (value, _) => defences.Add(value);

        GiveAll(World.Players[1], Add<UnitMeleeAttackEffect>(3));
        // Does nothing to the unit yet, as it belongs to player 1; the defence list gets its
        // single entry when the owner changes.
        GiveAll(World.Players[2], Add<UnitDefenseEffect>(-9));
        World.Players[2].RegisterOwnedEntity(unit, includingPersistentLayer: true, silently: false);

        // Attack goes 10 + 3 = 13, then back to 10 with the new owner. Defence would be 8 - 9 = -1
        // and is told as 0.
        Assert.Equal([13, 10], attacks);
        Assert.Equal([0], defences);
    }

    [Fact]
    public void A_unit_counts_down_its_own_effects_and_not_those_of_its_player()
    {
        var shared = Add<UnitMeleeAttackEffect>(1, turns: 2);
        GiveAll(World.Players[1], shared);
        var units = new[] { Put<HumanoidHexUnit>("Swordsman", CellAt(World, 4, 2), World.Players[1]), Put<HumanoidHexUnit>("Axeman", CellAt(World, 5, 2), World.Players[1]) };
        units[0].ApplyStatusEffect(Add<UnitMeleeAttackEffect>(5, turns: 2));

        foreach (var unit in units)
            unit.OnEndMyTurn(World);

        // The swordsman has 10 + 1 + 5 = 16. The axeman's 13 includes the shared 1.
        Assert.Equal((16, 13), (units[0].HexData.AttackFactor, units[1].HexData.AttackFactor));
        units[0].OnEndMyTurn(World);
        // The second turn end removes the swordsman's own 5 and leaves 10 + 1.
        Assert.Equal(11, units[0].HexData.AttackFactor);
        // Three turn ends of units have passed, and the player's effect still has both turns.
        Assert.Equal(2, ((TurnsEffectExpiration)shared.ExpirationMods![0]).RemainingTurns);
    }

    [Fact]
    public void Defence_in_stance_counts_only_in_stance()
    {
        var unit = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 4, 2), World.Players[1]);
        // The 4 is held back while the unit is out of stance; in stance it makes 8 + 4 = 12.
        unit.ApplyStatusEffect(Add<UnitBonusDefensiveStanceEffect>(4));
        Assert.Equal(8, unit.HexData.DefenceFactor);

        unit.DefensiveStanceActive = true;

        Assert.Equal(12, unit.HexData.DefenceFactor);
    }

    [Fact]
    public void A_saved_unit_comes_back_with_the_points_and_effects_that_it_had()
    {
        // Given before the unit is placed, so the swordsman starts with a full 24 and not with 20
        // of 24.
        GiveAll(World.Players[1], Add<UnitMaxHealthEffect>(4));
        var unit = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 4, 2), World.Players[1]);
        Assert.Equal(24, unit.HexData.HitPoints);
        unit.ApplyStatusEffect(Add<UnitMeleeAttackEffect>(5, turns: 1));
        unit.HexData.SetHitPoints(9, notify: true);
        // Half a point shows that fractions survive the save.
        unit.HexData.MovementPoints = Fixed64.One / (Fixed64)2;
        var text = JsonNetDataStorageUtils.Serialize(unit.HexData.HexUnitPersistentData, Match.Presets);
        // The first unit has to go before its record comes to life on the same cell.
        DestroyNow(unit);

        JsonNetDataStorageUtils.TryDeserialize(text, out HexUnitPersistentData? record, Match.Presets);
        var again = Live<HumanoidHexUnit>(record!, CellAt(World, 4, 2), World.Players[1]);
        again.HexData.RestoreSavedPoints();

        // The player's effect counts once, 20 + 4 = 24 and not 28, while the unit's own 5 came
        // back with the record.
        Assert.Equal((9, 24, 15), (again.HexData.HitPoints, again.HexData.MaxHitPoints, again.HexData.AttackFactor));
        Assert.Equal(Fixed64.One / (Fixed64)2, again.HexData.MovementPoints);
        again.OnEndMyTurn(World);
        // The remaining turn was saved too, so one turn end brings attack back to 10.
        Assert.Equal(10, again.HexData.AttackFactor);
    }

    [Fact]
    public void A_unit_that_is_gone_leaves_nothing_behind()
    {
        var unit = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 4, 2), World.Players[1]);
        // Kept from before the unit is destroyed, to see that a later effect on its former owner
        // no longer reaches it: attack stays 10, not 13.
        var data = unit.HexData;
        DestroyNow(unit);

        GiveAll(World.Players[1], Add<UnitMeleeAttackEffect>(3));

        Assert.Equal(10, data.AttackFactor);
    }

    [Fact]
    public void Points_stay_within_their_limits()
    {
        var data = Put<HumanoidHexUnit>("Swordsman", CellAt(World, 4, 2), World.Players[1], hitPoints: 3).HexData;
        var changes = new List<int>();
        data.OnHitPointsChanged += (_, delta) => changes.Add(delta);

        // Setting the value it already has gives 0. Taking 10 from 5 stops at zero and gives the
        // real change, -5; taking 1 more gives 0.
        Assert.Equal((5, 0, -5, 0), (data.SetHitPoints(5, notify: false), data.SetHitPoints(5, notify: true), data.ChangeHitPointsBy(-10, notify: true), data.ChangeHitPointsBy(-1, notify: true)));
        // The first change was made with notify off, and the calls that changed nothing raise no
        // event.
        Assert.Equal([-5], changes);
        data.ActionPoints = 7;
        data.MovementPoints = (Fixed64)9;
        // Values above the swordsman's limits are cut down to 1 action point and 2 movement
        // points.
        Assert.Equal((1, (Fixed64)2), (data.ActionPoints, data.MovementPoints));
    }

    private static void DestroyNow(BaseHexUnit unit) => EngineObject.DestroyNow(unit.SceneObject);
}
