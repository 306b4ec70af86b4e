/*
 * Counters that decide when an effect has run out, one for turns and one for uses. An effect looks
 * them up by type and counts down only the one that fits what happened, so the two run
 * independently and whichever reaches zero first ends the effect.
 */
using Newtonsoft.Json;

namespace Tavu.Modules;

/// <summary>One way in which an effect runs out.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class AEffectExpiration
{
    public abstract bool IsExpired { get; }
    public abstract AEffectExpiration GetCopy();
    internal abstract void CountDown();
}

[JsonTypeName("EffExpirTurn")]
public sealed class TurnsEffectExpiration : AEffectExpiration
{
    /// <summary>Turns of its owner.</summary>
    [Authored, JsonProperty("RT")] public short RemainingTurns;

    /// <summary>
    /// Leaves the counter at 0, which already counts as expired until a value is filled in.
    /// </summary>
    public TurnsEffectExpiration() { }
    public TurnsEffectExpiration(int remainingTurns) => RemainingTurns = (short)remainingTurns;

    /// <summary>
    /// Below 1 and not exactly 0, so a counter that goes on to -1 stays expired.
    /// </summary>
    public override bool IsExpired => RemainingTurns < 1;
    public override AEffectExpiration GetCopy() => new TurnsEffectExpiration(RemainingTurns);
    internal override void CountDown() => RemainingTurns--;
}

[JsonTypeName("EffExpirUse")]
public sealed class UseCountEffectExpiration : AEffectExpiration
{
    /// <summary>How often the effect can still work.</summary>
    [Authored, JsonProperty("RT")] public short RemainingUses;

    public UseCountEffectExpiration() { }
    public UseCountEffectExpiration(int remainingUses) => RemainingUses = (short)remainingUses;

    public override bool IsExpired => RemainingUses < 1;
    /// <summary>
    /// Carries over the uses that are left, not the number it began with.
    /// </summary>
    public override AEffectExpiration GetCopy() => new UseCountEffectExpiration(RemainingUses);
    internal override void CountDown() => RemainingUses--;
}
