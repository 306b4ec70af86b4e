/*
 * Answers requests for sprites, colours and sprite names from tables that a derived class
 * supplies. Each TryGet method reports a gap with false and stays silent. Each Get method calls
 * its virtual TryGet counterpart first, so an override that adds a fallback there changes both,
 * and only when that fails does it log a warning and return the default.
 */
using Engine.Rendering;

namespace Tavu.Currency;

/// <summary>Looks up the uses of colours and pictures in tables.</summary>
public abstract class ABaseCurrencySkin : DataAsset, ICurrencySkin
{
    public abstract string CurrencyTitle { get; }
    public abstract string CurrencyDescription { get; }
    public abstract string IncreasedSound { get; }
    public abstract string DecreasedSound { get; }
    /// <summary>
    /// May be null, which makes GetSprite the one Get method here whose result callers have to
    /// check.
    /// </summary>
    public abstract Sprite? DefaultSprite { get; }
    protected abstract Color DefaultColor { get; }
    protected abstract string DefaultSpriteName { get; }
    protected abstract IDictionary<CurrencyColorID, Color> Colors { get; }
    protected abstract IDictionary<CurrencySpriteID, Sprite> Sprites { get; }
    protected abstract IDictionary<CurrencySpriteNameID, string> SpriteNames { get; }

    public virtual bool TryGetSprite(CurrencySpriteID? spriteID, [NotNullWhen(true)] out Sprite? sprite) => TryGet(Sprites, spriteID, out sprite);
    public virtual bool TryGetColor(CurrencyColorID? colorID, out Color color) => TryGet(Colors, colorID, out color);
    public virtual bool TryGetSpriteName(CurrencySpriteNameID? spriteNameID, [NotNullWhen(true)] out string? spriteName) =>
        TryGet(SpriteNames, spriteNameID, out spriteName);

    public virtual Sprite? GetSprite(CurrencySpriteID? spriteID)
    {
        if (TryGetSprite(spriteID, out var sprite))
            return sprite;
        // Both a null ID and an ID without a value end up here; the message tells them apart, and
        // the null test also keeps AssetName from being read on null.
        Warn(spriteID == null ? "spriteID is null - returning default value" : $"Sprite is not defined for {spriteID.AssetName} returning default value");
        return DefaultSprite;
    }

    public virtual Color GetColor(CurrencyColorID? colorID)
    {
        if (TryGetColor(colorID, out var color))
            return color;
        Warn(colorID == null ? "colorID is null - returning default value" : $"Color is not defined for {colorID.AssetName} - returning default value");
        return DefaultColor;
    }

    public virtual string GetSpriteName(CurrencySpriteNameID? spriteNameID)
    {
        if (TryGetSpriteName(spriteNameID, out var spriteName))
            return spriteName;
        Warn(spriteNameID == null ? "spriteNameID is null - returning default value" : $"SpriteName is not defined for {spriteNameID.AssetName} returning default value");
        return DefaultSpriteName;
    }

    private static bool TryGet<TKey, TValue>(IDictionary<TKey, TValue> table, TKey? id, [MaybeNullWhen(false)] out TValue value) where TKey : ABaseVisualID
    {
        // Assigned first because a null ID skips the lookup, and the out value must be set on that
        // path too.
        value = default;
        return id != null && table.TryGetValue(id, out value);
    }

    /// <summary>
    /// Names the concrete class and the asset, and passes the asset along, so that the incomplete
    /// skin can be found from the log.
    /// </summary>
    private void Warn(string message) => Debug.LogWarning($"[{GetType().Name}]({AssetName}) {message}", this);
}
