using Newtonsoft.Json;

namespace Tavu.Currency;

[JsonTypeName("_CRInt")]
public sealed class CurrencyPocketRegenIntSO : CurrencyPocketIntSO
{
    public CurrencyPocketRegenIntSO() { }
    public CurrencyPocketRegenIntSO(string currencyID, int value, int initialDeposit) : base(currencyID, value) => ProtectedInitialDeposit = initialDeposit;

    /// <summary>The start amount that the balance was last adjusted to; 0 for none yet.</summary>
    [JsonProperty("i")] public int ProtectedInitialDeposit { get; set; }

    /// <summary>When the next unit comes, in milliseconds since 1970 of the local clock; 0 for never.</summary>
    [JsonProperty("r")] public long NextRegenTimeProtected { get; set; }
}
