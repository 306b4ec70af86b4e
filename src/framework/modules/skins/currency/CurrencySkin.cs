/*
 * Fills the tables and defaults of the base class from authored fields, and puts a general
 * fallback between them. A request goes to the table first, then to the one icon or colour of the
 * currency, and only then counts as missing. Because the fallbacks sit in the TryGet overrides,
 * the Get methods of the base class use them as well and warn only when both are empty or the ID
 * is null.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Tavu.Currency;

public class CurrencySkin : ABaseCurrencySkin
{
    [Authored] private LocalizedString _currencyTitle;
    [Authored] private LocalizedString _currencyDescription;

    /// <summary>Names of sound groups.</summary>
    [Authored] private string _increasedSound = "";
    [Authored] private string _decreasedSound = "";

    /// <summary>The picture for every use, also inside texts, that the tables below leave out.</summary>
    [Authored] private Sprite? _icon;

    /// <summary>The colour for every use that the table below leaves out.</summary>
    [Authored] private Color? _color;

    [Authored] private SerializableDictionary<CurrencyColorID, Color> colors = [];
    [Authored] private SerializableDictionary<CurrencySpriteID, Sprite> sprites = [];

    /// <summary>Names of sprites inside texts.</summary>
    [Authored] private SerializableDictionary<CurrencySpriteNameID, string> _spriteNames = [];

    /// <summary>
    /// Magenta, returned by GetColor only for a null ID or when neither the table nor _color has a
    /// value.
    /// </summary>
    [Authored] private Color _defaultColor = new(1, 0, 1);
    [Authored] private Sprite? _defaultSprite;
    [Authored] private string _defaultSpriteName = "missing";

    public override string CurrencyTitle => _currencyTitle;
    public override string CurrencyDescription => _currencyDescription;
    public override string IncreasedSound => _increasedSound;
    public override string DecreasedSound => _decreasedSound;
    protected override Color DefaultColor => _defaultColor;
    /// <summary>
    /// The authored default wins; the icon steps in only when there is none.
    /// </summary>
    public override Sprite? DefaultSprite => _defaultSprite ?? _icon;
    protected override string DefaultSpriteName => _defaultSpriteName;
    protected override IDictionary<CurrencyColorID, Color> Colors => colors;
    protected override IDictionary<CurrencySpriteID, Sprite> Sprites => sprites;
    protected override IDictionary<CurrencySpriteNameID, string> SpriteNames => _spriteNames;

    public override bool TryGetColor(CurrencyColorID? colorID, out Color color)
    {
        if (base.TryGetColor(colorID, out color))
            return true;
        color = _color ?? default;
        // The ID is tested again, since a null ID must stay a failure even when _color is set:
        // GetColor(null) then warns and returns _defaultColor, not _color.
        return colorID != null && _color != null;
    }

    /// <summary>
    /// The assignment inside the condition replaces the null left by the failed lookup, and its
    /// result decides whether the call succeeds.
    /// </summary>
    public override bool TryGetSprite(CurrencySpriteID? spriteID, [NotNullWhen(true)] out Sprite? sprite) =>
        base.TryGetSprite(spriteID, out sprite) || spriteID != null && (sprite = _icon) != null;

    /// <summary>
    /// The fallback is the name of the icon itself, so that name must also be known as a sprite
    /// inside texts.
    /// </summary>
    public override bool TryGetSpriteName(CurrencySpriteNameID? spriteNameID, [NotNullWhen(true)] out string? spriteName) =>
        base.TryGetSpriteName(spriteNameID, out spriteName) || spriteNameID != null && (spriteName = _icon?.Name) != null;
}
