/*
 * Keeps an amount as finished text for a translation to insert. The preset is asked only when an
 * amount is set, so a later change to the preset needs another call of SetCurrencyAmount.
 */
using Tavu.Currency;

namespace Tavu.I2Utils.UniversalTranslation.CurrencySystem;

/// <summary>An amount of a currency as a parameter of a translation.</summary>
public sealed class CurrencyAmountLocalizeParam : ILocalizeParam
{
    private string _value = "";

    public CurrencyAmountLocalizeParam(string paramName, CurrencyAmount<int> currencyAmount, IUTCurrencyAmountParamPreset displayPreset)
    {
        ParamName = paramName;
        SetCurrencyAmount(currencyAmount, displayPreset);
    }

    public string ParamName { get; set; }
    /// <summary>
    /// The preset's text can contain colour and sprite tags.
    /// </summary>
    public bool IsRichText => true;
    public string GetParamValue() => _value;

    public void SetCurrencyAmount(CurrencyAmount<int> currencyAmount, IUTCurrencyAmountParamPreset displayPreset) =>
        _value = displayPreset.GetParamValue(currencyAmount);
}
