/*
 * Searches a list of effects by type or trigger and adds the hits to a priority list. The other
 * filters for effects end in CastFilteredEffects, while triggers have a loop of their own. A null
 * list counts as empty, and a destination that is passed in is added to, not cleared.
 */
namespace Tavu.Modules;

/// <summary>The queries of the effect containers, over any list of effects. They allocate nothing, since path searches ask them per step.</summary>
public static class EffectContainerExtensionMethods
{
    public static PriorityList<IEffect> GetEffects(this IReadOnlyList<IEffect>? effects, PriorityList<IEffect>? destList = null) =>
        effects.GetFilteredEffects(destList);

    public static bool ContainsEffect<T>(this IReadOnlyList<IEffect>? effects) where T : class, IEffect
    {
        // For a null list the count is null and the comparison false, so the loop does not run.
        // Indexing also avoids the enumerator that foreach would allocate through the interface.
        for (var i = 0; i < effects?.Count; i++)
            if (effects[i] is T)
                return true;
        return false;
    }

    /// <summary>
    /// With T as both types the cast cannot fail.
    /// </summary>
    public static PriorityList<T> GetFilteredEffects<T>(this IReadOnlyList<IEffect>? effects, PriorityList<T>? destList = null) where T : class, IEffect =>
        effects.CastFilteredEffects<T, T>(destList);

    public static PriorityList<TCast> CastFilteredEffects<T, TCast>(this IReadOnlyList<IEffect>? effects, PriorityList<TCast>? destList = null)
        where T : class, IEffect where TCast : class, IEffect
    {
        destList ??= [];
        // An effect that is a T but not a TCast makes the cast throw.
        for (var i = 0; i < effects?.Count; i++)
            if (effects[i] is T)
                destList.Add((TCast)effects[i]);
        return destList;
    }

    public static PriorityList<ITriggerEffect> GetFilteredTriggerEffects<T>(this IReadOnlyList<IEffect>? effects,
        EffectTriggerDefinition triggerDefinition, PriorityList<ITriggerEffect>? destList = null) where T : class, IEffect
    {
        destList ??= [];
        // HasTriggers is tested before Triggers is read, so whoever reports true must also return
        // a list.
        for (var i = 0; i < effects?.Count; i++)
            if (effects[i] is T && effects[i] is ITriggerEffect { HasTriggers: true } trigger && trigger.Triggers!.Contains(triggerDefinition))
                destList.Add(trigger);
        return destList;
    }
}
