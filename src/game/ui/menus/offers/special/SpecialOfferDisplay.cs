/*
 * Fills a panel with one special offer and passes on the news of its purchase. The shop and the
 * offer window call SetOffer: rewards and discount come from the pack, name and description from
 * the definition that the manager finds under its OfferID. The purchase button sells on its own,
 * and its consumed event goes out again as ResultSignal, on which the owner refreshes or closes.
 */
using Engine.Ui;
using Tavu.SpecialOffers.Core;
using Tavu.Timer.View;
using UI.Menu;

namespace Tavu.SpecialOffers.Impl.Display;

/// <summary>Shows a special offer with the time that it stays, and sells it.</summary>
public sealed class SpecialOfferDisplay : ParentViewBehaviour
{
    [Authored] private RewardAmounts RewardInstanceDisplay = null!;
    [Authored] private TimerView TimerView = null!;
    [Authored] private Text OfferName = null!;
    [Authored] private Text DiscountPercentageDisplay = null!;
    [Authored] private ASpecialOfferRewardsDisplay? Picture;
    [Authored] private Text? Description;
    [Authored] private SpecialOfferPurchaseButton PurchaseButton = null!;

    /// <summary>The offer was bought.</summary>
    public Signal<bool> ResultSignal { get; } = new();

    private static ASpecialOffersManager Offers => AGame.Service<ASpecialOffersManager>();

    public void SetOffer(ISpecialOfferRewardPack pack)
    {
        RewardInstanceDisplay.Show(pack.RewardInstance);
        DiscountPercentageDisplay.Value = $"-{pack.PercentDiscount}%".InLanguage();
        Picture.OrNull()?.SetRewardPack(pack);
        if (Offers.TryGetOfferByID(pack.OfferID, out var definition))
            OfferName.Value = definition.OfferName;
        // A definition of another type gives null here, and the text is emptied so that the
        // previous offer's description does not stay.
        Description.OrNull()?.Value = (definition as MarketSpecialOfferDefinition)?.Description ?? "";
        // Runs on every SetOffer, also when the same pack is set again, as the shop does when it
        // refreshes.
        Offers.RegisterSpecialOfferShown(pack.OfferID);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // The signal carries true each time. The shop and the window react to the dispatch itself
        // and ignore the value.
        PurchaseButton.OnOfferConsumedEvent += (_, _) => ResultSignal.Dispatch(true);
    }

    protected override void OnShow()
    {
        base.OnShow();
        TimerView.BaseTimerController = Offers.SpecialOfferTimer;
    }
}

/// <summary>Shows what a special offer is about.</summary>
public abstract class ASpecialOfferRewardsDisplay : Component
{
    public abstract void SetRewardPack(ISpecialOfferRewardPack pack);
}

/// <summary>Shows the picture that the offer was given.</summary>
[Requires(typeof(Image))]
public sealed class SpecialOfferPicture : ASpecialOfferRewardsDisplay
{
    public override void SetRewardPack(ISpecialOfferRewardPack pack)
    {
        if (AGame.Service<ASpecialOffersManager>().TryGetOfferByID(pack.OfferID, out var definition) && definition is MarketSpecialOfferDefinition { Picture: { } picture })
            Require<Image>().Sprite = picture;
    }
}
