using Tavu.Modules;

namespace Tavu.TurnBasedGame.Research;

/// <summary>
/// Lets planned forms share the effects of a player or a kind of unit, which would keep every one of them alive if they listened
/// for changes.
/// </summary>
public sealed class UnheardEffects(IReadonlyEffectContainer effects) : IReadonlyEffectContainer
{
    public event Action<IReadonlyEffectContainer>? OnEffectsUpdatedEvent { add { } remove { } }

    public bool HasEffects => effects.HasEffects;
    public PriorityList<IEffect> GetEffects(PriorityList<IEffect>? destList = null) => effects.GetEffects(destList);
    public bool ContainsEffect<T>() where T : class, IEffect => effects.ContainsEffect<T>();
    public PriorityList<T> GetFilteredEffects<T>(PriorityList<T>? destList = null) where T : class, IEffect => effects.GetFilteredEffects(destList);

    public PriorityList<TCast> CastFilteredEffects<T, TCast>(PriorityList<TCast>? destList = null) where T : class, IEffect where TCast : class, IEffect =>
        effects.CastFilteredEffects<T, TCast>(destList);

    public PriorityList<ITriggerEffect> GetFilteredTriggerEffects<T>(EffectTriggerDefinition triggerDefinition, PriorityList<ITriggerEffect>? destList = null)
        where T : class, IEffect => effects.GetFilteredTriggerEffects<T>(triggerDefinition, destList);
}
