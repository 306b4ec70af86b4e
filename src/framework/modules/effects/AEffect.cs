/*
 * Base of effects that run out by turns or by uses. The owner reports each turn and use, the
 * matching expiration counts down, and the expired event tells whoever holds the effect to let go
 * of it. Copies get counters of their own and none of the listeners.
 */
using Newtonsoft.Json;

namespace Tavu.Modules;

[JsonObject(MemberSerialization.OptIn)]
public abstract class AEffect : AIntPriorityItem<IEffect>, IEffect, IDisposable
{
    /// <summary>0 to 255; the lowest works first.</summary>
    [Authored, JsonProperty("Prt")] private byte Priority;

    /// <summary>How long it lasts, in turns, uses or whichever ends first.</summary>
    [Authored, JsonProperty("ExpMods")] public List<AEffectExpiration>? ExpirationMods { get; set; }

    public event Action<IEffect>? OnExpiredEvent;
    public event Action<IEffect>? OnEffectChanged;
    public event Action<IEffect>? OnDisposeEvent;

    public override int ItemPriority => Priority;

    public abstract IEffect GetCopy();

    public bool OnTurnIncrement() => CountDown(GetExpirationMod<TurnsEffectExpiration>());
    public bool OnEffectApplied() => CountDown(GetExpirationMod<UseCountEffectExpiration>());

    public virtual void Dispose()
    {
        // Raised before the listeners are cleared, as holders rely on it to drop the effect.
        OnDisposeEvent?.Invoke(this);
        ExpirationMods = null;
        OnExpiredEvent = OnEffectChanged = OnDisposeEvent = null;
    }

    protected virtual void CopyValuesTo(AEffect targetEffect)
    {
        targetEffect.Priority = Priority;
        // Each expiration is copied, because a shared one would be counted down by both effects.
        if (ExpirationMods != null)
            targetEffect.ExpirationMods = ExpirationMods.ConvertAll(expiration => expiration.GetCopy());
    }

    /// <summary>Fills a new effect of the same kind, for <see cref="GetCopy"/>.</summary>
    protected T CopyTo<T>(T copy) where T : AEffect
    {
        CopyValuesTo(copy);
        return copy;
    }

    /// <summary>
    /// Takes the first of its kind, so a second expiration of the same type is never counted.
    /// </summary>
    internal T? GetExpirationMod<T>() where T : AEffectExpiration => ExpirationMods?.OfType<T>().FirstOrDefault();

    /// <summary>
    /// With one turn left, this counts to 0, raises the expired event and returns true; with two
    /// left it returns false. Without a matching expiration nothing is counted.
    /// </summary>
    private bool CountDown(AEffectExpiration? expiration)
    {
        if (expiration == null)
            return false;
        expiration.CountDown();
        if (expiration.IsExpired)
            OnExpiredEvent?.Invoke(this);
        return expiration.IsExpired;
    }
}
