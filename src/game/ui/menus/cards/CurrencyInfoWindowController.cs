/*
 * Fills a window about one currency. The context brings the currency and the amount read by
 * whoever opened the window, and Prepare copies both into the image and the texts. That amount is
 * a snapshot: Prepare subscribes to nothing, so later changes do not reach it.
 */
using Engine.Ui;

namespace UI.Menu.EquipView;

public sealed record CurrencyInfoContext(CurrencyDefinitionInt Currency, int Amount);

/// <summary>Tells what a material is for.</summary>
public sealed class CurrencyInfoWindowController : WindowControllerExtended<CurrencyInfoContext>
{
    [Authored] private Image currencyImage = null!;
    [Authored] private CurrencySpriteID Look = null!;
    [Authored] private Text nameText = null!;
    [Authored] private Text descriptionText = null!;
    [Authored] private Text amountText = null!;

    protected override void Prepare(CurrencyInfoContext context)
    {
        currencyImage.Sprite = context.Currency.GetSprite(Look);
        nameText.Value = context.Currency.CurrencyTitle;
        descriptionText.Value = context.Currency.CurrencyDescription;
        amountText.Value = context.Amount.InLanguage();
    }
}
