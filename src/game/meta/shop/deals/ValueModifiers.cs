/*
 * Changes a float by a series of steps from the data, each adding or multiplying. The extension
 * method hands one running value by reference from modifier to modifier, so each works on the
 * result of the one before.
 */
using Newtonsoft.Json;

namespace Utils.Modifiers;

/// <summary>Changes a value.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class BaseValueModifier<T>
{
    public abstract void Modify(ref T value);
}

public abstract class AFloatValueModifier : BaseValueModifier<float>;

[JsonTypeName("FloatAddMod")]
public sealed class FloatAddModifier(float value) : AFloatValueModifier
{
    [Authored, JsonProperty("value")] private float _value = value;

    /// <summary>
    /// Adding 0 changes nothing, so a modifier without a value in its data has no effect.
    /// </summary>
    public FloatAddModifier() : this(0) { }

    public override void Modify(ref float value) => value += _value;
}

[JsonTypeName("FloatMulMod")]
public sealed class FloatMultiplyModifier(float value) : AFloatValueModifier
{
    [Authored, JsonProperty("value")] private float _value = value;

    /// <summary>
    /// The neutral value here is 1; 0 would wipe out the weight.
    /// </summary>
    public FloatMultiplyModifier() : this(1) { }

    public override void Modify(ref float value) => value *= _value;
}

public static class ValueModifierExtensions
{
    /// <summary>The value after all modifiers, in their order.</summary>
    public static float Modify(this IEnumerable<AFloatValueModifier> modifiers, float value)
    {
        foreach (var modifier in modifiers)
            modifier.Modify(ref value);
        return value;
    }
}
