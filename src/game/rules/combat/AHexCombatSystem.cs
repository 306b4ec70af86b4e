namespace Map.Rules;

/// <summary>How attacks between the units of this game become damage.</summary>
public abstract class AHexCombatSystem : ACombatSystem
{
    /// <summary>What an attack would do, told before it is made.</summary>
    /// <param name="isRetaliate">The attacker strikes back.</param>
    public abstract AttackData GetAttackData(BaseHexUnit? attackerUnit, BaseHexUnit targetUnit, bool isRetaliate);
}

/// <param name="TotalDamage">With everything that the attack brings along.</param>
/// <param name="AttackRotation">From the attacker to its target; all zero when the target stands on no cell.</param>
public readonly record struct AttackData(HexAttackResult? MainAttackResult, int TotalDamage, Quaternion AttackRotation, bool KillingBlow, bool TargetUnitWillCounter);

/// <summary>The blow itself.</summary>
public sealed class HexAttackResult(ABaseUnit? target, ABaseUnit? attacker, Damage damage, bool isImmune, bool isCritical)
    : AttackResult(target, attacker, damage, isImmune, isCritical)
{
    public bool IsAttackFromBack { get; set; }

    /// <summary>What the types of the two units make of it.</summary>
    public float BonusDamageMultiplier { get; set; }
}
