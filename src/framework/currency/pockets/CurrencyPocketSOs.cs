using Newtonsoft.Json;

namespace Tavu.Currency;

/// <summary>The saved amount of one currency in a wallet.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class ACurrencyPocketSO
{
    protected ACurrencyPocketSO() { }
    protected ACurrencyPocketSO(string currencyID) => CurrencyID = currencyID;

    [JsonProperty("id")] public string CurrencyID { get; private set; } = "";

    /// <summary>Takes over another record's value but not its currency. A record of another kind is refused with an error.</summary>
    public abstract bool OverrideWith(ACurrencyPocketSO? targetPocketSO);
}

public abstract class ACurrencyPocketSO<T> : ACurrencyPocketSO
{
    protected ACurrencyPocketSO() { }
    protected ACurrencyPocketSO(string currencyID, T value) : base(currencyID) => ProtectedValue = value;

    public abstract T ProtectedValue { get; set; }

    public override bool OverrideWith(ACurrencyPocketSO? targetPocketSO)
    {
        if (targetPocketSO is not ACurrencyPocketSO<T> other)
        {
            Debug.LogError($"[{GetType().Name}] Trying to override by incompatible ACurrencyPocketSO");
            return false;
        }
        ProtectedValue = other.ProtectedValue;
        return true;
    }
}

[JsonTypeName("_CInt")]
public class CurrencyPocketIntSO : ACurrencyPocketSO<int>
{
    public CurrencyPocketIntSO() { }
    public CurrencyPocketIntSO(string currencyID, int value) : base(currencyID, value) { }

    [JsonProperty("V")] public override int ProtectedValue { get; set; }
}

/// <summary>Keeps the parts of the number apart, as whole numbers, so that it is read back exactly.</summary>
[JsonTypeName("_CDbl")]
public sealed class CurrencyPocketDoubleSO : ACurrencyPocketSO<double>
{
    private const int FractionBits = 52;
    private const long FractionMask = (1L << FractionBits) - 1;

    /// <summary>The fraction.</summary>
    [JsonProperty] private long P1;

    /// <summary>The exponent.</summary>
    [JsonProperty] private long P2;

    /// <summary>The side of zero: true below it.</summary>
    [JsonProperty("S")] private bool Side;

    public CurrencyPocketDoubleSO() { }
    public CurrencyPocketDoubleSO(string currencyID, double value) : base(currencyID, value) { }

    public override double ProtectedValue
    {
        get => BitConverter.Int64BitsToDouble(P1 & FractionMask | (P2 & 0x7FF) << FractionBits | (Side ? long.MinValue : 0));
        set
        {
            var bits = BitConverter.DoubleToInt64Bits(value);
            P1 = bits & FractionMask;
            P2 = bits >> FractionBits & 0x7FF;
            Side = bits < 0;
        }
    }
}
