namespace Tavu.TurnBasedGame.Units;

/// <summary>
/// Turns attacks into damage. The attacker is a unit on the map, or one that is known only by its numbers and a cell that it has
/// yet to reach.
/// </summary>
public interface ICombatSystem
{
    /// <summary>What becomes of one piece of damage.</summary>
    AttackResult GetAttackResult(ABaseUnit targetUnit, ABaseUnit attackerUnit, Damage originalDamage);

    /// <summary>The blow itself, without what an attack brings along.</summary>
    /// <param name="isRetaliate">The attacker strikes back.</param>
    AttackResult GetMainAttackResult(ABaseUnit targetUnit, ABaseUnit attackerUnit, bool isRetaliate);

    /// <summary>Carries the attack out, if it is possible.</summary>
    bool TryDealDamage(ABaseUnit targetUnit, ABaseUnit attackerUnit, bool isRetaliate, [NotNullWhen(true)] out AttackResult? attackResult);
    int GetTotalDamage(ABaseUnit targetUnit, ABaseUnit attackerUnit, bool isRetaliate);
    int GetTotalDamage(ABaseUnit targetUnit, ABaseUnit attackerUnit, AttackResult mainAttackResult);

    ParticipantAttackResult GetAttackResult(CombatParticipant attacker, ABaseUnit targetUnit, Damage originalDamage);
    BaseAttackResult GetMainAttackResult(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate);
    bool TryDealDamage(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate, [NotNullWhen(true)] out BaseAttackResult? attackResult);
    int GetTotalDamage(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate);
    int GetTotalDamage(CombatParticipant attacker, ABaseUnit targetUnit, BaseAttackResult mainAttackResult);
}

/// <summary>The combat rules of a game mode.</summary>
public abstract class ACombatSystem : DataAsset, ICombatSystem
{
    public abstract AttackResult GetAttackResult(ABaseUnit targetUnit, ABaseUnit attackerUnit, Damage originalDamage);
    public abstract AttackResult GetMainAttackResult(ABaseUnit targetUnit, ABaseUnit attackerUnit, bool isRetaliate);
    public abstract bool TryDealDamage(ABaseUnit targetUnit, ABaseUnit attackerUnit, bool isRetaliate, [NotNullWhen(true)] out AttackResult? attackResult);
    public abstract int GetTotalDamage(ABaseUnit targetUnit, ABaseUnit attackerUnit, bool isRetaliate);
    public abstract int GetTotalDamage(ABaseUnit targetUnit, ABaseUnit attackerUnit, AttackResult mainAttackResult);

    public abstract ParticipantAttackResult GetAttackResult(CombatParticipant attacker, ABaseUnit targetUnit, Damage originalDamage);
    public abstract BaseAttackResult GetMainAttackResult(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate);
    public abstract bool TryDealDamage(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate, [NotNullWhen(true)] out BaseAttackResult? attackResult);
    public abstract int GetTotalDamage(CombatParticipant attacker, ABaseUnit targetUnit, bool isRetaliate);
    public abstract int GetTotalDamage(CombatParticipant attacker, ABaseUnit targetUnit, BaseAttackResult mainAttackResult);
}
