using Tavu.Currency;

namespace Tavu.I2Utils.UniversalTranslation.CurrencySystem;

/// <summary>How an amount of a currency looks inside a text.</summary>
public interface IUTCurrencyAmountParamPreset
{
    string GetParamValue(CurrencyAmount<int> amount);
}

/// <summary>Authored look of amounts: the number in the currency's colour, followed by its icon.</summary>
public sealed class UTCurrencyAmountParamSOPreset : DataAsset, IUTCurrencyAmountParamPreset
{
    [Authored] private bool _boldText;
    /// <summary>Writes a plus before positive numbers.</summary>
    [Authored] private bool _showNumberSign;
    [Authored] private bool _changeTextColor = true;
    [Authored] private CurrencyColorID? _textColorID;
    /// <summary>Without one no icon follows.</summary>
    [Authored] private CurrencySpriteNameID? _spriteNameID;
    [Authored] private bool _changeIconColor = true;
    [Authored] private CurrencyColorID? _iconColorID;

    public string GetParamValue(CurrencyAmount<int> amount)
    {
        if (amount.CurrencyDefinition.OrNull() is not { } currency)
            return amount.Value.ToString();

        var number = amount.Value.ToString(_showNumberSign ? "+#;-#;0" : "");
        var builder = RichTextBuilder.CachedBuilder.Reset();
        if (_boldText)
            builder.BeginBold();
        if (_changeTextColor && _textColorID != null)
            builder.BeginColorRGB(currency.GetColor(_textColorID)).AddText(number).EndColor();
        else
            builder.AddText(number);
        if (_boldText)
            builder.EndBold();

        if (_spriteNameID != null)
        {
            var sprite = currency.GetSpriteName(_spriteNameID);
            if (_changeIconColor && _iconColorID != null)
                builder.AddColoredRGBSprite(sprite, currency.GetColor(_iconColorID));
            else
                builder.AddSprite(sprite);
        }
        return builder.Export(true);
    }
}
