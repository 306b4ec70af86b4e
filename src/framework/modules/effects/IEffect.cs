namespace Tavu.Modules;

/// <summary>Something that changes a unit or player until it has run out. Effects work in the order of their priority, lowest first.</summary>
public interface IEffect : IIntPriorityItem<IEffect>
{
    /// <summary>The ways in which it runs out; without any it stays.</summary>
    List<AEffectExpiration>? ExpirationMods { get; set; }

    event Action<IEffect>? OnExpiredEvent;
    event Action<IEffect>? OnEffectChanged;
    event Action<IEffect>? OnDisposeEvent;

    /// <summary>Counts its own turns and uses, so what is put on a unit is always a copy.</summary>
    IEffect GetCopy();

    /// <summary>Counts one use. True when that was the last one.</summary>
    bool OnEffectApplied();

    /// <summary>Counts one turn. True when that was the last one.</summary>
    bool OnTurnIncrement();
}

/// <summary>An effect that does something when the game calls one of its triggers.</summary>
public interface ITriggerEffect : IEffect
{
    List<EffectTriggerDefinition>? Triggers { get; }
    bool HasTriggers { get; }
    void OnEffectTriggered(EffectTriggerDefinition triggerDefinition, object? target, object? param);
}
