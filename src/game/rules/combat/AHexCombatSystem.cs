using System.Runtime.CompilerServices;

namespace Map.Rules;

/// <summary>
/// How attacks between the units of this game become damage. What is known of all units comes in through the overrides and goes on
/// to the forms for units of this game. Mind that results are asked for with the target first, forecasts with the attacker.
/// </summary>
public abstract class AHexCombatSystem : ACombatSystem
{
    public abstract HexAttackResult GetAttackResult(BaseHexUnit targetUnit, BaseHexUnit attackerUnit, Damage originalDamage);

    /// <summary>The blow itself, without what an attack brings along.</summary>
    /// <param name="isRetaliate">The attacker strikes back.</param>
    public abstract HexAttackResult GetMainAttackResult(BaseHexUnit targetUnit, BaseHexUnit attackerUnit, bool isRetaliate);

    /// <summary>Carries the attack out, if it is possible. The death of the target is left to whoever has called.</summary>
    public abstract bool TryDealDamage(BaseHexUnit targetUnit, BaseHexUnit attackerUnit, bool isRetaliate, [NotNullWhen(true)] out HexAttackResult? attackResult);

    public abstract int GetTotalDamage(BaseHexUnit targetUnit, BaseHexUnit attackerUnit, bool isRetaliate);
    public abstract int GetTotalDamage(BaseHexUnit targetUnit, BaseHexUnit attackerUnit, HexAttackResult mainAttackResult);

    /// <summary>What an attack would do, told before it is made.</summary>
    public abstract AttackData GetAttackData(BaseHexUnit attackerUnit, BaseHexUnit targetUnit, bool isRetaliate);

    /// <param name="attackedFromCell">Only turns the mark of the attack; the damage is that from where the attacker stands.</param>
    public abstract AttackData GetAttackDataFromPosition(BaseHexUnit attackerUnit, BaseHexUnit targetUnit, AHexagonCell attackedFromCell, bool isRetaliate);

    /// <summary>What the blow alone would do of an attacker that is only counted with.</summary>
    public abstract BaseAttackData GetAttackData(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate);

    public override AttackResult GetAttackResult(ABaseUnit targetUnit, ABaseUnit attackerUnit, Damage originalDamage) =>
        GetAttackResult(Hex(targetUnit), Hex(attackerUnit), originalDamage);

    public override AttackResult GetMainAttackResult(ABaseUnit targetUnit, ABaseUnit attackerUnit, bool isRetaliate) =>
        GetMainAttackResult(Hex(targetUnit), Hex(attackerUnit), isRetaliate);

    public override bool TryDealDamage(ABaseUnit targetUnit, ABaseUnit attackerUnit, bool isRetaliate, [NotNullWhen(true)] out AttackResult? attackResult)
    {
        var isDealt = TryDealDamage(Hex(targetUnit), Hex(attackerUnit), isRetaliate, out HexAttackResult? result);
        attackResult = result;
        return isDealt;
    }

    public override int GetTotalDamage(ABaseUnit targetUnit, ABaseUnit attackerUnit, bool isRetaliate) => GetTotalDamage(Hex(targetUnit), Hex(attackerUnit), isRetaliate);

    public override int GetTotalDamage(ABaseUnit targetUnit, ABaseUnit attackerUnit, AttackResult mainAttackResult) =>
        mainAttackResult is HexAttackResult blow
            ? GetTotalDamage(Hex(targetUnit), Hex(attackerUnit), blow)
            : throw new ArgumentException($"{mainAttackResult} is no blow between two units of this game");

    private BaseHexUnit Hex(ABaseUnit unit, [CallerMemberName] string operation = "") =>
        unit as BaseHexUnit ?? throw new ArgumentException($"[{GetType().Name}] {operation}() attackerUnit is not BaseHexUnit");
}
