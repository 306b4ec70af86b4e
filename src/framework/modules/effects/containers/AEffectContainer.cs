/*
 * Base for containers that own a list of effects, while subclasses decide where that list is
 * stored. Adding an effect also subscribes to its events, so that an effect which expires or is
 * disposed removes itself through RemoveEffect. Every change ends in one update event, unless the
 * caller suppresses it. Lists that were filled without AddEffect need FollowAll, or their effects
 * would never be dropped.
 */
namespace Tavu.Modules;

/// <summary>Lets go of effects that have run out or were disposed, and tells when what it holds has changed.</summary>
public abstract class AEffectContainer : IEffectContainer
{
    public event Action<IReadonlyEffectContainer>? OnEffectsUpdatedEvent;

    public bool HasEffects => EffectList is { Count: > 0 };

    /// <summary>Made when the first effect comes.</summary>
    protected abstract List<IEffect>? EffectList { get; set; }

    /// <summary>
    /// Pass false for dispatchChangeEvent when adding several, and let the last one tell the
    /// listeners.
    /// </summary>
    public void AddEffect(IEffect effect, bool dispatchChangeEvent = true)
    {
        (EffectList ??= []).Add(effect);
        Follow(effect);
        if (dispatchChangeEvent)
            DispatchUpdated();
    }

    public bool RemoveEffect(IEffect effect, bool dispatchChangeEvent = true)
    {
        var isRemoved = EffectList?.Remove(effect) ?? false;
        // Harmless for an effect that was not followed, since removing an absent handler does
        // nothing.
        Unfollow(effect);
        // Listeners are told only after the list has changed, and not at all if the effect was not
        // in it.
        if (isRemoved && dispatchChangeEvent)
            DispatchUpdated();
        return isRemoved;
    }

    public PriorityList<IEffect> GetEffects(PriorityList<IEffect>? destList = null) => GetFilteredEffects(destList);
    public bool ContainsEffect<T>() where T : class, IEffect => EffectList.ContainsEffect<T>();
    public PriorityList<T> GetFilteredEffects<T>(PriorityList<T>? destList = null) where T : class, IEffect => EffectList.GetFilteredEffects(destList);

    public PriorityList<TCast> CastFilteredEffects<T, TCast>(PriorityList<TCast>? destList = null) where T : class, IEffect where TCast : class, IEffect =>
        EffectList.CastFilteredEffects<T, TCast>(destList);

    public PriorityList<ITriggerEffect> GetFilteredTriggerEffects<T>(EffectTriggerDefinition triggerDefinition, PriorityList<ITriggerEffect>? destList = null)
        where T : class, IEffect => EffectList.GetFilteredTriggerEffects<T>(triggerDefinition, destList);

    /// <summary>For effects that came with a saved match.</summary>
    protected void FollowAll() => EffectList?.ForEach(Follow);

    private void Follow(IEffect effect)
    {
        // Unsubscribing first keeps it at one subscription, however often the same effect is
        // followed.
        Unfollow(effect);
        effect.OnDisposeEvent += OnEffectEnded;
        effect.OnExpiredEvent += OnEffectEnded;
        effect.OnEffectChanged += OnEffectChanged;
    }

    private void Unfollow(IEffect effect)
    {
        effect.OnDisposeEvent -= OnEffectEnded;
        effect.OnExpiredEvent -= OnEffectEnded;
        effect.OnEffectChanged -= OnEffectChanged;
    }

    /// <summary>
    /// Runs while the effect is still raising its event, often in the middle of a count, so the
    /// list can shrink during any call that counts turns or uses.
    /// </summary>
    private void OnEffectEnded(IEffect effect) => RemoveEffect(effect);
    private void OnEffectChanged(IEffect effect) => DispatchUpdated();
    private void DispatchUpdated() => OnEffectsUpdatedEvent?.Invoke(this);
}
