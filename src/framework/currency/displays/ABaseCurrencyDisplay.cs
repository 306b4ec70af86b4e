/*
 * Writes a currency's title and description and dresses the listed graphics and images from its
 * skin. This happens on each show; a subclass supplies the currency and calls UpdateVisual when it
 * changes while visible.
 */
using Engine.Ui;
using Tavu.View.Behaviour;

namespace Tavu.Currency;

/// <summary>Shows how a currency is called and takes colours and pictures from its skin.</summary>
public abstract class ABaseCurrencyDisplay : AViewBehaviour
{
    private const string UNKNOWN_TEXT = "N/A";

    [Authored] private Text? titleText;
    [Authored] private Text? descriptionText;
    [Authored] private List<CurrencyVisualSwitchPreset<Graphic, CurrencyColorID>> updatedGraphicColors = [];
    [Authored] private List<CurrencyVisualSwitchPreset<Image, CurrencySpriteID>> updatedImageSprites = [];

    public abstract ABaseCurrencyDefinition? CurrencyDefinition { get; set; }

    public virtual void UpdateVisual()
    {
        var currency = CurrencyDefinition.OrNull();
        currency?.Dress(updatedGraphicColors, updatedImageSprites);
        // Without a currency the text reads N/A, while one without a skin gives an empty title.
        Write(titleText, currency?.CurrencyTitle ?? UNKNOWN_TEXT);
        Write(descriptionText, currency?.CurrencyDescription ?? UNKNOWN_TEXT);
    }

    protected override void OnShow()
    {
        base.OnShow();
        UpdateVisual();
    }

    /// <summary>
    /// A text that is not assigned is skipped.
    /// </summary>
    protected static void Write(Text? text, string value)
    {
        if (text.Exists())
            text.Value = value;
    }
}
