namespace Tavu.Currency;

/// <summary>One currency of the game with its looks.</summary>
public abstract class ABaseCurrencyDefinition : DataAsset
{
    /// <summary>The skin's colour for a use, or its default colour with a warning.</summary>
    public abstract Color GetColor(CurrencyColorID id);

    /// <summary>The skin's sprite inside texts for a use, or its default one with a warning.</summary>
    public abstract string GetSpriteName(CurrencySpriteNameID id);
}

/// <summary>Names a use of colour that every currency fills in its own way.</summary>
public sealed class CurrencyColorID : DataAsset;

/// <summary>Names a use of a sprite inside texts that every currency fills in its own way.</summary>
public sealed class CurrencySpriteNameID : DataAsset;
