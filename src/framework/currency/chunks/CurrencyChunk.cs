/*
 * Carries the visuals of one flying or falling piece: its number, its picture and the group
 * through which it fades. The managers dress it before use, with an amount and then either a
 * currency or a plain sprite.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.ExtensionMethods;

namespace Tavu.Currency;

/// <summary>A piece of an amount that flies to its counter or falls from it.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class CurrencyChunk : Component
{
    [Authored] public Text? valueText;
    [Authored] public Image? icon;
    [Authored] private List<CurrencyVisualSwitchPreset<Graphic, CurrencyColorID>> updatedGraphicColors = [];
    [Authored] private List<CurrencyVisualSwitchPreset<Image, CurrencySpriteID>> updatedImageSprites = [];

    public Text? ValueText => valueText;
    public Image? CurrencyImage => icon;
    /// <summary>
    /// The required component on the same object; falls tween its alpha to 0.
    /// </summary>
    public CanvasGroup Group => Require<CanvasGroup>();

    public void SetCurrency(ABaseCurrencyDefinition currencyDefinition) => currencyDefinition.Dress(updatedGraphicColors, updatedImageSprites);

    /// <summary>
    /// Does nothing on a chunk that has no text.
    /// </summary>
    public void SetAmount(int value)
    {
        if (valueText.Exists())
            valueText.Value = value.ToString();
    }

    /// <summary>Shows something else than a currency.</summary>
    public void SetSprite(Sprite sprite) => icon.OrNull()?.SetSprite(sprite);
}
