/*
 * Acts as a currency skin by passing each call on to the one that the game's skin holds for this
 * reference. The base class resolves that skin once and keeps the result, so later calls go to the
 * same object.
 */
using Engine.Rendering;
using Tavu.Currency;

namespace Tavu.Modules;

/// <summary>As the skin of a currency, it makes the currency follow the game's theme.</summary>
public sealed class VivaRudizuzCurrencySkinReference : AVivaRudizuzSkinReference<VivaRudizuzSkin, ABaseCurrencySkin>, ICurrencySkin
{
    public string CurrencyTitle => Skin.CurrencyTitle;
    public string CurrencyDescription => Skin.CurrencyDescription;
    public string IncreasedSound => Skin.IncreasedSound;
    public string DecreasedSound => Skin.DecreasedSound;
    public Sprite? DefaultSprite => Skin.DefaultSprite;

    /// <summary>
    /// Throws when nothing was found, and so do the TryGet methods below: their false means that
    /// the currency skin lacks the entry, not that the currency skin itself is missing.
    /// </summary>
    private ABaseCurrencySkin Skin => Current ?? throw new InvalidOperationException($"The game's skin has no currency skin for '{AssetName}'");

    public bool TryGetSprite(CurrencySpriteID? spriteID, [NotNullWhen(true)] out Sprite? sprite) => Skin.TryGetSprite(spriteID, out sprite);
    public bool TryGetColor(CurrencyColorID? colorID, out Color color) => Skin.TryGetColor(colorID, out color);
    public bool TryGetSpriteName(CurrencySpriteNameID? spriteNameID, [NotNullWhen(true)] out string? spriteName) => Skin.TryGetSpriteName(spriteNameID, out spriteName);
    public Sprite? GetSprite(CurrencySpriteID? spriteID) => Skin.GetSprite(spriteID);
    public Color GetColor(CurrencyColorID? colorID) => Skin.GetColor(colorID);
    public string GetSpriteName(CurrencySpriteNameID? spriteNameID) => Skin.GetSpriteName(spriteNameID);
}
