/*
 * Base classes for conditions that read one value and hold it against an authored setting. A
 * subclass only supplies the value; Evaluate here does the comparing, for booleans, texts and
 * ordered types.
 */
using Newtonsoft.Json;

namespace Tavu.Modules;

/// <summary>Asks whether something is so, or is not.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class ABoolCondition : ICondition
{
    [Authored, JsonProperty] protected BoolActivationRule activationRule;

    /// <summary>
    /// Every rule other than IsTrue inverts the value.
    /// </summary>
    public bool Evaluate() => activationRule == BoolActivationRule.IsTrue ? GetValue() : !GetValue();

    protected abstract bool GetValue();
}

/// <summary>Asks whether a text is the wanted one.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class AStringCondition : ICondition
{
    [Authored, JsonProperty] protected string? ActivationVal;

    /// <summary>
    /// Compares ordinally, so case matters; null equals null but not an empty text.
    /// </summary>
    public bool Evaluate() => GetValue() == ActivationVal;
    public bool Evaluate(object? context) => Evaluate();

    protected abstract string? GetValue();
}

/// <summary>Compares a value. Not met while there is none.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class AComparingCondition<T> : ICondition where T : IComparable<T>
{
    [Authored, JsonProperty] protected ComparisonActivationRule activationRule;

    protected abstract T ActivationValue { get; }

    /// <summary>
    /// When TryGetValue returns false, the rule is not consulted at all, so even LessThan is not
    /// met by a missing value.
    /// </summary>
    public bool Evaluate() => TryGetValue(out var value) && activationRule.IsMet(value, ActivationValue);

    protected abstract bool TryGetValue([MaybeNullWhen(false)] out T value);
}

public abstract class AConstComparingCondition<T> : AComparingCondition<T> where T : IComparable<T>
{
    /// <summary>
    /// Starts as the default of T: 0 for int, null for a reference type.
    /// </summary>
    [Authored, JsonProperty] protected T activationVal = default!;

    protected override T ActivationValue => activationVal;
}

public abstract class AIntCondition : AConstComparingCondition<int>;
