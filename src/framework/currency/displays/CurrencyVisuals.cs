using Engine.Ui;

namespace Tavu.Currency;

public static class CurrencyVisuals
{
    /// <summary>Gives the parts of a display the currency's colours and pictures. What the skin does not have stays as it is.</summary>
    public static void Dress(this ABaseCurrencyDefinition currency, List<CurrencyVisualSwitchPreset<Graphic, CurrencyColorID>> colors,
        List<CurrencyVisualSwitchPreset<Image, CurrencySpriteID>> sprites)
    {
        foreach (var part in colors)
            if (part.Enabled && part.UpdatedObject.Exists() && currency.TryGetColor(part.VisualId, out var color))
                part.UpdatedObject.Color = color;
        foreach (var part in sprites)
            if (part.Enabled && part.UpdatedObject.Exists() && currency.TryGetSprite(part.VisualId, out var sprite))
                part.UpdatedObject.Sprite = sprite;
    }
}
