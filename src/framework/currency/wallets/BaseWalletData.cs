/*
 * Holds the saved records behind a wallet's pockets, found by currency ID. Wallet looks here
 * before it makes a pocket, and adds the record of each pocket it had to make.
 */
using Newtonsoft.Json;

namespace Tavu.Currency;

/// <summary>The saved pockets of one wallet, at most one for each currency.</summary>
public interface IWalletData
{
    List<ACurrencyPocketSO> CurrencyPocketSOs { get; }
    void AddCurrencyPocketSO(ACurrencyPocketSO currencyPocketSO);
}

[JsonObject(MemberSerialization.OptIn)]
public class BaseWalletData : IWalletData
{
    /// <summary>
    /// Wallet also replaces elements in place when loading gives a pocket another record.
    /// </summary>
    [JsonProperty("CItms")] public List<ACurrencyPocketSO> CurrencyPocketSOs { get; private set; } = [];

    public virtual void AddCurrencyPocketSO(ACurrencyPocketSO currencyPocketSO)
    {
        // Lookups stop at the first match, so a second record would be saved but never read.
        if (Find(CurrencyPocketSOs, currencyPocketSO.CurrencyID) != null)
            throw new System.Data.DataException($"[WalletSO] already contains definition for currency '{currencyPocketSO.CurrencyID}'");
        CurrencyPocketSOs.Add(currencyPocketSO);
    }

    /// <summary>
    /// Puts a new list in place; whoever kept the old one no longer sees this wallet's records.
    /// </summary>
    public virtual void WriteDefaults() => CurrencyPocketSOs = [];

    /// <summary>Gives the target the amounts of other records; a currency that it lacks comes with the record itself.</summary>
    public static List<ACurrencyPocketSO> OverrideCurrencyPockets(List<ACurrencyPocketSO> targetCurrencyPocketSOs, IEnumerable<ACurrencyPocketSO> pocketsToOverride)
    {
        foreach (var record in pocketsToOverride)
        {
            if (Find(targetCurrencyPocketSOs, record.CurrencyID) is { } target)
                target.OverrideWith(record);
            else
                targetCurrencyPocketSOs.Add(record);
        }
        // The same list that was passed in, changed in place.
        return targetCurrencyPocketSOs;
    }

    private static ACurrencyPocketSO? Find(List<ACurrencyPocketSO> records, string currencyID) => records.Find(record => record.CurrencyID == currencyID);
}
