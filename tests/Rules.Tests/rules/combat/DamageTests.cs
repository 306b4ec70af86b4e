/*
 * Checks the arithmetic of a blow, its forecast, and the replacement of its numbers by a remote
 * file. Some tests use the game's own combat system, others make a fresh one so that they can set
 * its factors without touching the shared asset. GetAttackResult and GetAttackData only reckon,
 * whereas Strike and TryDealDamage take hit points, so forecasts have to be read before the blow.
 */
using InventorySystem;
using Larkmere.Tests.Modules;
using Map.Rules;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Rules;

public sealed class DamageTests : CombatFixture
{
    /// <summary>
    /// The rows fit this reckoning: strength times its bonuses, rounded, is multiplied by the
    /// attacker's share of the two forces, each weighed by health. A wounded attacker gets 10 * 5 /
    /// (5 + 10) = 3.3, so 3. Against a weak type 11.5 becomes 12, and 12 * 12 / 22 = 6.5 gives 7.
    /// Halves go to the even number, and 1 is the least.
    /// </summary>
    [Theory]
    [InlineData("full strength against equal defence", 10, 10, 1f, 1f, 1f, 0f, 5)]
    [InlineData("from behind", 10, 10, 1f, 1f, 1f, 0.5f, 9)]
    [InlineData("against a weak type", 10, 10, 1f, 1f, 1.15f, 0f, 7)]
    [InlineData("against a strong type", 10, 10, 1f, 1f, 0.85f, 0f, 4)]
    [InlineData("a half goes to the even number below", 5, 5, 1f, 1f, 1f, 0f, 2)]
    [InlineData("or above", 7, 7, 1f, 1f, 1f, 0f, 4)]
    [InlineData("a wounded attacker", 10, 10, 0.5f, 1f, 1f, 0f, 3)]
    [InlineData("a wounded target", 10, 10, 1f, 0.5f, 1f, 0f, 7)]
    [InlineData("no strength at all", 0, 10, 1f, 1f, 1f, 0f, 1)]
    [InlineData("a target without defence", 10, 0, 1f, 1f, 1f, 0f, 10)]
    public void Strength_and_health_stand_against_defence_and_health(string what, int strength, int defence, float attackerHealth, float targetHealth, float typeFactor, float fromBehind, int expected)
    {
        var combat = DataAsset.Make<ClassicCombatSystem>("CombatTest");
        (combat.DamageBonusMultiplier, combat.AttackFromBackBonus) = (typeFactor, fromBehind);
        // The pair counts as a bonus in every row, so a type factor of 1 is what switches it off.
        combat.AttackBonuses = [new(TypeOf("Swordsman"), [TypeOf("Spearman")], null)];
        var attacker = Put("Swordsman", 3, 1, 1, hitPoints: (int)(20 * attackerHealth));
        // Facing north, the target has its back to the attacker in the south. The bonus from
        // behind thus applies in each row, and 0 leaves it without effect.
        var target = Put("Spearman", 3, 2, 2, Direction.N, (int)(18 * targetHealth));
        // The effect is added to the Spearman's own defence of 8: 10 needs +2 and 0 needs -8.
        target.ApplyStatusEffect(Add<UnitDefenseEffect>(defence - 8));

        Assert.True(expected == combat.GetAttackResult(target, attacker, Damage.Melee(strength)).Damage.Amount, what);
    }

    [Fact]
    public void Whoever_holds_high_ground_stands_firmer()
    {
        var attacker = Put("Axeman", 3, 1, 1);
        var target = Put("Axeman", 3, 2, 2, Direction.S);
        var plain = Strike();
        target.DefensiveStanceActive = true;
        var stance = Strike();
        target.Bonuses.Add(Assets.Load<UnitBonusStatsTechnologyPreset>("TechHillGuard")!);

        Assert.True(plain > stance && stance > Strike(), $"{plain}, {stance}, {Strike()}");

        // Reckons without hurting anybody, so the calls differ by stance and technology alone. A
        // strength of 40 keeps the differences from vanishing in the rounding.
        int Strike() => Combat.GetAttackResult(target, attacker, Damage.Melee(40)).Damage.Amount;
    }

    [Fact]
    public void The_forecast_of_a_blow_comes_true()
    {
        var attacker = Put("Swordsman", 3, 1, 1);
        var target = Put("Axeman", 3, 2, 2, Direction.S);
        var forecast = Combat.GetAttackData(attacker, target, isRetaliate: false);
        Assert.Equal((false, true), (forecast.KillingBlow, forecast.TargetUnitWillCounter));
        Assert.Equal(forecast.MainAttackResult!.Damage, Combat.GetAttackData(new CombatParticipant(attacker.BaseData, World.Players[1], CellAt(World, 3, 1), attacker.EntityID), target, false).MainAttackResult!.Damage);

        Assert.Equal(forecast.TotalDamage, Strike(attacker, target));

        Assert.Equal(18 - forecast.TotalDamage, target.HexData.HitPoints);
        // The target is left with just as many hit points as the blow takes. That already counts
        // as a kill, and whoever dies does not counter.
        target.HexData.SetHitPoints(Combat.GetTotalDamage(target, attacker, false), notify: false);
        forecast = Combat.GetAttackData(attacker, target, isRetaliate: false);
        Assert.Equal((true, false), (forecast.KillingBlow, forecast.TargetUnitWillCounter));
    }

    [Fact]
    public void A_blow_out_of_reach_or_against_a_friend_does_nothing()
    {
        var attacker = Put("Swordsman", 3, 1, 1);
        // The first target is an enemy two cells away, the second a neighbour of the same player.
        foreach (var target in new[] { Put("Axeman", 3, 3, 2), Put("Axeman", 3, 2, 1) })
        {
            Assert.False(Combat.TryDealDamage(target, attacker, isRetaliate: false, out HexAttackResult? result));
            Assert.Null(result);
            Assert.Equal(18, target.HexData.HitPoints);
        }
    }

    [Fact]
    public void Only_sound_numbers_replace_those_of_the_game()
    {
        var combat = DataAsset.Make<ClassicCombatSystem>("CombatTest");
        combat.RemoteStats.RemoteId = "combat";
        RemoteFile.Deliver("""
            { "combat": { "damageBonusMultiplier": 1.5, "damageWeaknessMultiplier": -1,
                          "bonusesMatrix": [{ "AttackingUnit": "TypeWarrior", "BonusDamageUnits": ["TypeArcher"] }] } }
            """);

        combat.OnRemoteUpdate();

        // The 1.5 is taken over. The -1 is refused, so 0.85 stays, and the bonus from behind is
        // not in the file and keeps its 0.5.
        Assert.Equal((1.5f, 0.85f, 0.5f), (combat.DamageBonusMultiplier, combat.DamageWeaknessMultiplier, combat.AttackFromBackBonus));
        Assert.Equal(1.5f, combat.GetBonusDamageMultiplier(Assets.Load<HexUnitPreset>("UnitAxeman"), Assets.Load<HexUnitPreset>("UnitBowman")));
    }

    /// <summary>
    /// Goes from the unit's preset to its item in the card registry and takes the type from there.
    /// A kind without such an item ends in a NullReferenceException.
    /// </summary>
    private static ItemTypeDefinition TypeOf(string kind) =>
        CardRegistries.Items.GetUnitItemWithPreset(Assets.Load<HexUnitPreset>("Unit" + kind))!.Type!;
}
