using Newtonsoft.Json;

namespace Tavu.Modules;

/// <summary>How an effect changes a whole number.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class AIntModification
{
    public abstract int ApplyToValue(int toValue);

    /// <summary>What it adds to the value.</summary>
    public abstract int GetValueDiff(int baseValue);
    public abstract AIntModification GetCopy();
}

[JsonTypeName("IntModAdd")]
public sealed class IntModificationAdd : AIntModification
{
    /// <summary>Added; negative takes away.</summary>
    [Authored, JsonProperty("V")] public int Value;

    public override int ApplyToValue(int toValue) => toValue + Value;
    public override int GetValueDiff(int baseValue) => Value;
    public override AIntModification GetCopy() => new IntModificationAdd { Value = Value };
}

[JsonTypeName("IntModMult")]
public sealed class IntModificationMultiply : AIntModification
{
    /// <summary>Factor; 1.2 adds a fifth.</summary>
    [Authored, JsonProperty("V")] public float Value;

    /// <summary>How the added part becomes a whole number. The value as a whole is always cut off.</summary>
    [Authored, JsonProperty("RM")] public MathHelper.RoundingMode RoundingMode;

    public override int ApplyToValue(int toValue) => Maths.ToInt(Value * toValue);
    public override int GetValueDiff(int baseValue) => MathHelper.RoundToInt(Value * baseValue - baseValue, RoundingMode);

    /// <summary>The copy rounds down, whatever this one does.</summary>
    public override AIntModification GetCopy() => new IntModificationMultiply { Value = Value };
}
