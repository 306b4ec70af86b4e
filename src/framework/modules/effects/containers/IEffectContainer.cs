namespace Tavu.Modules;

/// <summary>
/// Effects that can be asked for. Each query adds into the list that it is given, or into a new one, and the list keeps
/// them in the order of their priority.
/// </summary>
public interface IReadonlyEffectContainer
{
    bool HasEffects { get; }
    event Action<IReadonlyEffectContainer>? OnEffectsUpdatedEvent;

    PriorityList<IEffect> GetEffects(PriorityList<IEffect>? destList = null);
    bool ContainsEffect<T>() where T : class, IEffect;
    PriorityList<T> GetFilteredEffects<T>(PriorityList<T>? destList = null) where T : class, IEffect;

    /// <summary>Finds by T, adds as TCast. Every T must be a TCast.</summary>
    PriorityList<TCast> CastFilteredEffects<T, TCast>(PriorityList<TCast>? destList = null) where T : class, IEffect where TCast : class, IEffect;

    /// <summary>Those of kind T that listen to the trigger.</summary>
    PriorityList<ITriggerEffect> GetFilteredTriggerEffects<T>(EffectTriggerDefinition triggerDefinition, PriorityList<ITriggerEffect>? destList = null)
        where T : class, IEffect;
}

public interface IEffectContainer : IReadonlyEffectContainer
{
    void AddEffect(IEffect effect, bool dispatchChangeEvent = true);
    bool RemoveEffect(IEffect effect, bool dispatchChangeEvent = true);
}

public interface IEffectContainerGroup : IReadonlyEffectContainer
{
    void AddEffectContainer(IReadonlyEffectContainer readonlyEffectContainer, bool dispatchChangeEvent = true);
    bool RemoveEffectContainer(IReadonlyEffectContainer readonlyEffectContainer, bool dispatchChangeEvent = true);
}

/// <summary>A saved record that keeps effects.</summary>
public interface IEffectDataContainer
{
    List<IEffect>? EffectsData { get; set; }
}

public interface IHasReadonlyEffectContainer
{
    IReadonlyEffectContainer GetEffectContainer { get; }
}

public interface IHasEffectContainer
{
    IEffectContainer GetEffectContainer { get; }
}
