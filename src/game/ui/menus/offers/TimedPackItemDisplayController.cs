using Engine.Ui;
using UI.Menu;

namespace Shop;

/// <summary>Shows an offer of a pack that stays for a day or a week, and sells it.</summary>
public sealed class TimedPackItemDisplayController : ParentViewBehaviour
{
    [Authored] private Image Picture = null!;
    [Authored] private CurrencySpriteID PictureOfCurrency = null!;
    [Authored] private RewardAmounts Things = null!;
    /// <summary>How many times the usual it is.</summary>
    [Authored] private Text Worth = null!;
    [Authored, Term] private string WorthTerm = "";
    [Authored] private TimedPackPurchaseButton Button = null!;

    public void SetOffer(TimedOfferDefinition offer)
    {
        Picture.Sprite = offer.GetPicture(PictureOfCurrency);
        Things.Show(offer.RewardDefinition);
        Worth.SceneObject.SetActive(offer.InfoValueMultiplier > 1);
        Worth.Value = Localization.TranslateWith(WorthTerm, ("Times", $"{offer.InfoValueMultiplier}"));
        Button.SetOffer(offer);
    }
}
