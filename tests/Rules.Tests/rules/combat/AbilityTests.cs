/*
 * Checks single abilities by striking or boosting on a bare hex map where no match runs. Put
 * places a unit with its points for a new turn, Give lays a copy of an ability's effect on it, and
 * Strike deals one blow without a blow back, steps the host and returns the damage of the main
 * blow alone. Damage depends on the health of both units, so tests that compare two blows restore
 * the target's hit points in between. Turns are played by hand through OnStartMyTurn and
 * OnEndMyTurn.
 */
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>What the abilities of the game's own units do in a fight.</summary>
public sealed class AbilityTests : CombatFixture
{
    /// <summary>
    /// The attacker stands on (3, 1) and the target on (3, 2). So (3, 3) lies straight behind the
    /// target, (3, 4) one cell further, and (4, 2) beside it.
    /// </summary>
    [Theory]
    [InlineData("Pierce", 3, 3, true)]
    [InlineData("Pierce", 4, 2, false)]
    [InlineData("Splash", 4, 2, true)]
    [InlineData("Splash", 3, 3, true)]
    [InlineData("Splash", 3, 4, false)]
    [InlineData("Sweep", 4, 2, true)]
    [InlineData("Sweep", 4, 1, false)]
    [InlineData("Leap", 4, 2, true)]
    [InlineData("Leap", 3, 4, false)]
    public void Some_blows_hurt_others_beside_the_target(string ability, int x, int y, bool isHurt)
    {
        var attacker = Put("Swordsman", 3, 1, 1);
        var friend = Put("Swordsman", 2, 2, 1);
        Give(attacker, ability);
        var other = Put("Axeman", x, y, 2);
        var target = Put("Axeman", 3, 2, 2);

        var blow = Strike(attacker, target);

        // Strike answers the main damage alone, so this also fails if an ability hits its own
        // target a second time, or hurts the friend on the neighbouring cell.
        Assert.Equal((18 - blow, 20, 20), (target.HexData.HitPoints, friend.HexData.HitPoints, attacker.HexData.HitPoints));
        Assert.Equal(isHurt, other.HexData.HitPoints < 18);
    }

    [Fact]
    public void A_shove_moves_the_target_or_hits_harder_where_there_is_no_room()
    {
        var moves = new List<UnitMoveEvent>();
        Events.Register<UnitMoveEvent>(moves.Add);
        var attacker = Put("Swordsman", 3, 1, 1);
        var target = Put("Axeman", 3, 2, 2);
        var plain = Strike(attacker, target);
        // A wounded target takes more damage, so without full health the two blows could not be
        // compared.
        target.HexData.ResetHitPoints(notify: false);
        Give(attacker, "Shove");

        Assert.Equal(plain, Strike(attacker, target));
        var move = Assert.Single(moves);
        // In this fixture the shove shows as an event and the target stays on (3, 2). That is why
        // the next blow from (3, 1) still reaches it and another unit can be put on (3, 3).
        Assert.Equal((target, CellAt(World, 3, 3)), (move.Unit, move.CellPath.DestinationCell));

        target.HexData.ResetHitPoints(notify: false);
        Put("Axeman", 3, 3, 2);
        // With (3, 3) taken there is no second move, and the blow grows by 30 percent instead.
        Assert.Equal(MathHelper.RoundToInt(plain * 1.3f), Strike(attacker, target));
        Assert.Single(moves);
    }

    [Fact]
    public void Rage_grows_with_the_wounds()
    {
        var target = Put("Shieldbearer", 3, 2, 2);
        var attacker = Put("Swordsman", 3, 1, 1, hitPoints: 10);
        // Reckoned without striking, so the target is still unhurt below. The lower health of the
        // attacker is already in this number; Rage at 10 of 20 hit points multiplies it by 1.4.
        var plain = Combat.GetMainAttackResult(target, attacker, false).Damage.Amount;
        Give(attacker, "Rage");
        Assert.Equal(MathHelper.RoundToInt(plain * 1.4f), Strike(attacker, target));
    }

    [Fact]
    public void A_raid_hits_harder_in_cities_only()
    {
        var (attacker, target) = (Put("Swordsman", 3, 1, 1), Put("Shieldbearer", 3, 2, 2));
        Give(attacker, "Raid");
        var plain = Strike(attacker, target);
        target.HexData.ResetHitPoints(notify: false);
        // The city is founded under the target, on its own cell, between two otherwise equal
        // blows.
        World.CreateNewCity(Match.CityPreset, CellAt(World, 3, 2), 0, World.Players[2], Direction.N);
        Assert.Equal(MathHelper.RoundToInt(plain * 1.3f), Strike(attacker, target));
    }

    [Theory]
    [InlineData("Raid")]
    [InlineData("Rage")]
    [InlineData("Shove")]
    public void What_an_ability_makes_of_a_blow_is_told_before(string ability)
    {
        var (attacker, target) = (Put("Swordsman", 3, 1, 1, hitPoints: 10), Put("Shieldbearer", 3, 2, 2));
        World.CreateNewCity(Match.CityPreset, CellAt(World, 3, 2), 0, World.Players[2], Direction.N);
        // The scene meets the condition of each ability at once: a wounded attacker for Rage, a
        // city for Raid and a blocked cell for Shove. The plain damage is taken in the same scene,
        // so the ability alone makes the difference.
        Put("Axeman", 3, 3, 2);
        var plain = Combat.GetTotalDamage(target, attacker, isRetaliate: false);
        Give(attacker, ability);
        var told = Combat.GetAttackData(attacker, target, isRetaliate: false).TotalDamage;
        Assert.True(told > plain);
        Assert.Equal(told, Strike(attacker, target));
    }

    [Fact]
    public void A_sting_hurts_for_three_turns_and_may_kill()
    {
        var deaths = new List<ABaseUnit>();
        Events.Register<UnitDeathEvent>(death => deaths.Add(death.Unit));
        var (attacker, target) = (Put("Bowman", 3, 1, 1), Put("Shieldbearer", 3, 2, 2));
        Give(attacker, "Sting");
        Strike(attacker, target);

        // The sting takes 2 hit points at the start of each of three turns and nothing at the
        // fourth.
        foreach (var expected in new[] { 2, 2, 2, 0 })
        {
            var before = target.HexData.HitPoints;
            target.OnStartMyTurn(World);
            Host.Step();
            Assert.Equal(before - expected, target.HexData.HitPoints);
            target.SpendActionPoint(); // No rest, no healing.
            target.OnEndMyTurn(World);
        }

        Strike(attacker, target);
        // The second strike lays a new sting after the first has run out. Its 2 points are more
        // than the 1 left, and the death is reported once.
        target.HexData.SetHitPoints(1, notify: false);
        target.OnStartMyTurn(World);
        Host.Step();
        Assert.Equal([target], deaths);
    }

    [Fact]
    public void Whoever_falls_under_the_reeds_rises_for_the_other_side()
    {
        var effect = (CombatAddStatusEffect)((EffectHexUnitAbilityPreset)Assets.Load<ABaseHexUnitAbilityPreset>("AbilityReeds")!).Effect!;
        Assert.Equal("UnitReedling", effect.UnitToSpawnPreset!.AssetName);
        var (attacker, target) = (Put("Morwen", 3, 1, 1), Put("Axeman", 3, 2, 2));

        Strike(attacker, target);

        var laid = Assert.Single(target.HexData.HexUnitPersistentData.GetEffectContainer.GetFilteredEffects<SpawnUnitEffect>());
        // The target must carry a copy. The effect in the asset is shared by all who load it, and
        // one target's state would otherwise end up in it.
        Assert.NotSame(effect.Effect, laid);
    }

    [Fact]
    public void Friends_are_healed_and_blessed_and_each_for_what_it_is_worth()
    {
        var healer = Put("Herbalist", 3, 1, 1);
        var friend = Put("Swordsman", 3, 2, 1);
        Assert.False(healer.CanBoostUnit(friend), "It is not hurt");
        friend.HexData.SetHitPoints(5, notify: false);
        Assert.True(healer.ApplyBoost(friend));
        // The healer gives back 7 hit points, from 5 to 12.
        Assert.Equal(12, friend.HexData.HitPoints);

        var chaplain = Put("Chaplain", 4, 2, 1);
        Assert.True(chaplain.ApplyBoost(friend));
        Assert.Equal(13, friend.HexData.AttackFactor);
        // The blessing adds 3 to an attack of 10. It outlasts the first end of a turn and is gone
        // after the second.
        friend.OnEndMyTurn(World);
        Assert.Equal(13, friend.HexData.AttackFactor);
        friend.OnEndMyTurn(World);
        Assert.Equal(10, friend.HexData.AttackFactor);
        Assert.False(chaplain.CanBoostUnit(Put("Axeman", 4, 1, 2)));
    }

    [Fact]
    public void Who_keeps_watch_is_harder_to_hit_until_its_next_turn_is_over()
    {
        var guard = Put("Towerguard", 3, 1, 1);
        Give(guard, "Watch");
        // Several rounds show that the bonus is renewed and not piled up: the factor is 15 after
        // each end of a turn.
        for (var turn = 0; turn < 3; turn++)
        {
            guard.OnEndMyTurn(World);
            Assert.Equal(15, guard.HexData.DefenceFactor);
            guard.OnStartMyTurn(World);
        }
    }

    [Fact]
    public void An_offering_costs_a_friend_and_heals_whoever_takes_it()
    {
        var deaths = new List<ABaseUnit>();
        Events.Register<UnitDeathEvent>(death => deaths.Add(death.Unit));
        var (witch, friend) = (Put("Morwen", 3, 1, 1, hitPoints: 4), Put("Swordsman", 3, 2, 1));
        Assert.False(witch.CanBoostUnit(friend));
        Give(witch, "Offering");
        Assert.True(witch.ApplyBoost(friend));
        Assert.Equal([friend], deaths);
        // The friend's death gives the witch 11 hit points on top of her 4.
        Assert.Equal(4 + 11, witch.HexData.HitPoints);
        witch.HexData.ResetHitPoints(notify: false);
        Assert.False(witch.CanBoostUnit(friend), "She is not hurt");
    }

    [Fact]
    public void A_chain_leaps_from_unit_to_unit_and_never_back()
    {
        var attacker = Put("Swordsman", 3, 0, 1);
        var target = Put("Axeman", 3, 1, 2);
        BaseHexUnit[] row = [Put("Axeman", 3, 2, 2), Put("Axeman", 3, 3, 2), Put("Axeman", 3, 4, 2)];
        var chain = new TargetChainUnitsModifier { MaxChainLength = 5 };

        // The cells come with the farthest first, and those of the attacker and the target are not
        // among them. The chain may have 5 links but ends after 3, for want of further units.
        Assert.Equal(row.Reverse().Select(unit => unit.ContainerLocation), chain.GetTargetCells(target, attacker, null));
    }

    [Theory]
    [InlineData(FanTypeEnum.Close, 2)]
    [InlineData(FanTypeEnum.Middle, 3)]
    [InlineData(FanTypeEnum.Far, 4)]
    public void A_fan_opens_along_the_line_of_attack(FanTypeEnum type, int cells)
    {
        var (attacker, target) = (Put("Swordsman", 3, 0, 1), Put("Axeman", 3, 1, 2));
        var fan = new TargetUnitsInFanModifier { FanType = type };
        // Counted without repeats, as the number of different cells is what matters.
        Assert.Equal(cells, fan.GetTargetCells(target, attacker, null).Distinct().Count());
        // From (3, 0) the cell (4, 3) is neither a neighbour nor straight ahead, so no fan opens.
        Assert.Empty(fan.GetTargetCells(Put("Axeman", 4, 3, 2), attacker, null));
    }

    [Fact]
    public void Damage_around_a_cell_spares_its_middle()
    {
        var (middle, beside) = (Put("Axeman", 3, 2, 1), Put("Axeman", 3, 1, 2));
        // The effects are nested: from the unit to its cell, from there to the cells around, and
        // on each of those 4 damage. The neighbour falls from 18 to 14.
        var effect = new ApplyOnUnitCellEffect { Effect = new AoeCellEffect { Effect = new ApplyDamageOnCellEffect { Damage = Damage.Melee(4) } } };
        effect.Apply(middle, null);
        Host.Step();
        Assert.Equal((18, 14), (middle.HexData.HitPoints, beside.HexData.HitPoints));
    }
}
