namespace Map.World;

/// <summary>How the effects of an attacker take part in its attack.</summary>
public static class CombatEffectExtensions
{
    public static List<AttackResult>? GetAttackResults(this IReadOnlyList<ICombatEffect>? combatEffects, ABaseUnit targetUnit, ABaseUnit attackerUnit,
        AttackResult mainAttackResult, List<AttackResult>? destList)
    {
        foreach (var effect in combatEffects ?? [])
            destList = effect.GetAttackResult(targetUnit, attackerUnit, mainAttackResult, destList);
        return destList;
    }

    /// <summary>
    /// Further damage. Each is done right after the action that plays now, so the last one comes first. By then the attack has ended, and nobody else
    /// would notice that one of them was the last blow for somebody.
    /// </summary>
    public static void ApplyAttackResults(IReadOnlyList<AttackResult> damageResults)
    {
        if (!AGame.TryGetService(out IMapSequencer? sequencer))
            return;
        foreach (var result in damageResults)
            sequencer.PrependMapEvent(() => result.Target.OrNull()?.TakeDamage(result, dispatchDeathEvents: true), afterPlayingAction: true);
    }

    /// <summary>Counts one use of each, whether it has done anything or not.</summary>
    public static void IncrementEffectUse(this IReadOnlyList<ICombatEffect>? combatEffects)
    {
        foreach (var effect in combatEffects ?? [])
            effect.OnEffectApplied();
    }
}
