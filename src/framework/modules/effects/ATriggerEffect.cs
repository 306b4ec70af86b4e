/*
 * Adds to an effect the list of triggers on which it works; the container queries read HasTriggers
 * first and then look in Triggers.
 */
using Newtonsoft.Json;

namespace Tavu.Modules;

public abstract class ATriggerEffect : AEffect, ITriggerEffect
{
    /// <summary>When the effect does its work.</summary>
    [Authored, JsonProperty("Trigs")] private List<EffectTriggerDefinition>? TriggerDefinitions;

    public virtual List<EffectTriggerDefinition>? Triggers => TriggerDefinitions;
    /// <summary>
    /// Reads the field and not Triggers, so a subclass that overrides one must keep the other in
    /// step.
    /// </summary>
    public virtual bool HasTriggers => TriggerDefinitions is { Count: > 0 };

    public abstract void OnEffectTriggered(EffectTriggerDefinition triggerDefinition, object? target, object? param);

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        // The copy gets its own list, but the definitions in it are shared.
        if (targetEffect is ATriggerEffect target && TriggerDefinitions != null)
            target.TriggerDefinitions = [.. TriggerDefinitions];
    }
}
