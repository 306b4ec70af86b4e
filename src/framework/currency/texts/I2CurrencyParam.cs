using Engine.Ui;
using Tavu.Currency;

namespace Tavu.I2Utils.UniversalTranslation.CurrencySystem;

/// <summary>Gives the translated text beside it an amount of a currency.</summary>
public sealed class I2CurrencyParam : Component, IParameterProvider
{
    /// <summary>Answers only to its own <see cref="ParamName"/>.</summary>
    [Authored] public bool CheckParamName;
    [Authored] public string ParamName = "";
    [Authored] public UTCurrencyAmountParamSOPreset DisplayPreset = null!;
    private CurrencyAmountInt _currencyAmount = new();
    private string? _paramValue;

    public CurrencyAmountInt CurrencyAmount
    {
        get => _currencyAmount;
        set
        {
            _currencyAmount = value;
            _paramValue = null;
            Get<LocalizedText>()?.Localize();
        }
    }

    public string? GetParameterValue(string name) =>
        CheckParamName && name != ParamName ? null : _paramValue ??= DisplayPreset.GetParamValue(_currencyAmount);
}
