using Newtonsoft.Json;

namespace Tavu.Modules;

/// <summary>Changes a whole number, such as a unit's attack.</summary>
public abstract class AIntStatEffect : AEffect
{
    public abstract int ApplyEffectToValue(int value);

    /// <summary>What it adds to the given value.</summary>
    public abstract int GetEffectDiff(int value);
}

public abstract class ATriggerEffect : AEffect, ITriggerEffect
{
    /// <summary>When the effect does its work.</summary>
    [Authored, JsonProperty("Trigs")] private List<EffectTriggerDefinition>? TriggerDefinitions;

    public virtual List<EffectTriggerDefinition>? Triggers => TriggerDefinitions;
    public virtual bool HasTriggers => TriggerDefinitions is { Count: > 0 };

    public abstract void OnEffectTriggered(EffectTriggerDefinition triggerDefinition, object? target, object? param);

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is ATriggerEffect target && TriggerDefinitions != null)
            target.TriggerDefinitions = [.. TriggerDefinitions];
    }
}

/// <summary>Names a moment at which effects do their work, such as the end of a turn.</summary>
public sealed class EffectTriggerDefinition : SavedDefinition;

public enum StatusEffectType { Neutral, Positive, Negative }

/// <summary>What the player is told about an effect.</summary>
public record struct StatusEffect(StatusEffectType EffectType, int UsesLeft, int TurnsLeft);
