using Engine.Rendering;

namespace Tavu.Currency;

/// <summary>How a currency is called, sounds and looks. What is missing has a default, which is given with a warning.</summary>
public interface ICurrencySkin
{
    string CurrencyTitle { get; }
    string CurrencyDescription { get; }
    string IncreasedSound { get; }
    string DecreasedSound { get; }

    /// <summary>The picture that stands for the currency where no special one is asked for.</summary>
    Sprite? DefaultSprite { get; }

    bool TryGetSprite(CurrencySpriteID? spriteID, [NotNullWhen(true)] out Sprite? sprite);
    bool TryGetColor(CurrencyColorID? colorID, out Color color);
    bool TryGetSpriteName(CurrencySpriteNameID? spriteNameID, [NotNullWhen(true)] out string? spriteName);

    Sprite? GetSprite(CurrencySpriteID? spriteID);
    Color GetColor(CurrencyColorID? colorID);
    string GetSpriteName(CurrencySpriteNameID? spriteNameID);
}
