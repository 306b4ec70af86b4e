/*
 * Presents several containers as one. It holds no effects itself: each query walks the containers
 * and lets them add to one shared priority list, which merges their effects by priority. It
 * subscribes to each container and passes every update on as its own, so listeners need to know
 * only the group. Being a readable container too, a group can be put into another group.
 */
namespace Tavu.Modules;

/// <summary>All effects that reach one unit or player, wherever they are kept.</summary>
public sealed class EffectContainerGroup : IEffectContainerGroup
{
    private readonly List<IReadonlyEffectContainer> _containers = [];

    public event Action<IReadonlyEffectContainer>? OnEffectsUpdatedEvent;

    public bool HasEffects => _containers.Exists(container => container.HasEffects);

    /// <summary>
    /// Does not look for duplicates: a container added twice is asked twice, its effects are found
    /// twice, and it takes two removals to be rid of it.
    /// </summary>
    public void AddEffectContainer(IReadonlyEffectContainer readonlyEffectContainer, bool dispatchChangeEvent = true)
    {
        _containers.Add(readonlyEffectContainer);
        readonlyEffectContainer.OnEffectsUpdatedEvent += OnContainerUpdated;
        if (dispatchChangeEvent)
            OnContainerUpdated(readonlyEffectContainer);
    }

    public bool RemoveEffectContainer(IReadonlyEffectContainer readonlyEffectContainer, bool dispatchChangeEvent = true)
    {
        // Stops here for an unknown container, so that nobody is told of a change that did not
        // happen.
        if (!_containers.Remove(readonlyEffectContainer))
            return false;
        readonlyEffectContainer.OnEffectsUpdatedEvent -= OnContainerUpdated;
        if (dispatchChangeEvent)
            OnContainerUpdated(readonlyEffectContainer);
        return true;
    }

    /// <summary>Lets go of all containers without telling anybody: those of authored assets live on when a match ends.</summary>
    public void Clear()
    {
        // Must come before the list is emptied, or the containers would keep the group alive and
        // go on calling it.
        foreach (var container in _containers)
            container.OnEffectsUpdatedEvent -= OnContainerUpdated;
        _containers.Clear();
    }

    public PriorityList<IEffect> GetEffects(PriorityList<IEffect>? destList = null) => GetFilteredEffects(destList);
    public bool ContainsEffect<T>() where T : class, IEffect => _containers.Exists(container => container.ContainsEffect<T>());

    public PriorityList<T> GetFilteredEffects<T>(PriorityList<T>? destList = null) where T : class, IEffect
    {
        // Made once here, because with null each container would fill a new list of its own and
        // the results would be lost.
        destList ??= [];
        foreach (var container in _containers)
            container.GetFilteredEffects(destList);
        return destList;
    }

    public PriorityList<TCast> CastFilteredEffects<T, TCast>(PriorityList<TCast>? destList = null) where T : class, IEffect where TCast : class, IEffect
    {
        destList ??= [];
        foreach (var container in _containers)
            container.CastFilteredEffects<T, TCast>(destList);
        return destList;
    }

    public PriorityList<ITriggerEffect> GetFilteredTriggerEffects<T>(EffectTriggerDefinition triggerDefinition, PriorityList<ITriggerEffect>? destList = null)
        where T : class, IEffect
    {
        destList ??= [];
        foreach (var container in _containers)
            container.GetFilteredTriggerEffects<T>(triggerDefinition, destList);
        return destList;
    }

    /// <summary>Lets every effect of kind T that listens to the trigger do its work, which counts as one use of it.</summary>
    public void ActivateTriggerEffects<T>(EffectTriggerDefinition triggerDefinition, object? target, object? param) where T : class, IEffect
    {
        // The hits are collected first, since an effect that runs out leaves its container during
        // the loop. An effect on its last use works, counts to 0, raises its expired event and is
        // removed, while this list stays whole. It also means that an effect removed by an earlier
        // one still has its turn in this pass. The list is released when the method ends, so it
        // must not be kept.
        using var effects = TempPriorityList<ITriggerEffect>.GetList();
        GetFilteredTriggerEffects<T>(triggerDefinition, effects);
        foreach (var effect in effects)
        {
            effect.OnEffectTriggered(triggerDefinition, target, param);
            // Counted after the work, so the last use still takes effect; if the work throws,
            // neither this use nor the remaining effects are handled.
            effect.OnEffectApplied();
        }
    }

    /// <summary>
    /// Hands on the group and not the container that changed, so listeners have to ask again for
    /// what they need.
    /// </summary>
    private void OnContainerUpdated(IReadonlyEffectContainer container) => OnEffectsUpdatedEvent?.Invoke(this);
}
