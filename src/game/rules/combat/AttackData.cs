namespace Map.Rules;

/// <summary>What an attack would do.</summary>
/// <param name="TotalDamage">With everything that the attack brings along.</param>
/// <param name="AttackRotation">From the target to its attacker; all zero when the target stands on no cell.</param>
public readonly record struct AttackData(HexAttackResult? MainAttackResult, int TotalDamage, Quaternion AttackRotation, bool KillingBlow, bool TargetUnitWillCounter);

/// <summary>What the attack of somebody would do who is only counted with, as in the plans of rivals.</summary>
public readonly record struct BaseAttackData(
    ParticipantAttackResult? MainAttackResult, int TotalDamage, Quaternion AttackRotation, bool KillingBlow, bool TargetUnitWillCounter);

/// <summary>The blow itself.</summary>
public sealed class HexAttackResult(ABaseUnit? target, ABaseUnit? attacker, Damage damage, bool isImmune, bool isCritical)
    : AttackResult(target, attacker, damage, isImmune, isCritical)
{
    public bool IsAttackFromBack { get; set; }

    /// <summary>What the types of the two units make of it.</summary>
    public float BonusDamageMultiplier { get; set; }
}
