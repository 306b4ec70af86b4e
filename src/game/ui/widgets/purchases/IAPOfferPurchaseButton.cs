using Engine.Ui;
using Tavu.Offers;
using Tavu.Purchasing.Display.Buttons;
using Tavu.Rewards;

namespace Shop;

/// <summary>Sells an offer for money.</summary>
public class IAPOfferPurchaseButton : AViewBehaviour, IOfferConsumer
{
    /// <summary>The one beside it if left empty.</summary>
    [Authored] private Button? Button;
    /// <summary>What is sold, for buttons that always sell the same.</summary>
    [Authored] private ARewardDefinitionDisplayController? Reward;
    [Authored] private Image? Picture;

    public event EventHandler<OfferConsumedArgs>? OnOfferConsumedEvent;

    /// <summary>Names the offer that is sold.</summary>
    [Authored] public string PurchaseID { get; private set; } = "";

    private static IOfferManager Offers => AGame.Service<IOfferManager>();

    public void SetPurchaseID(string offerID) => PurchaseID = offerID;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        (Button ?? Require<Button>()).Clicked.Add(Purchase);
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (!Reward.Exists() || Offers.GetOffer(PurchaseID) is not IAPOfferDefinition offer)
            return;
        Reward.SetRewardDefinition(offer.RewardDefinition);
        Picture.OrNull()?.Sprite = offer.OfferSprite;
    }

    /// <summary>Offers that no generator lists are sold in their own way.</summary>
    protected virtual void StartPurchase(PurchaseManager counter, Action<bool> whenDone)
    {
        if (Offers.GetOffer(PurchaseID) is { } offer)
            counter.Purchase(offer, whenDone);
        else
            Debug.LogError($"[{GetType().Name}] There is no offer '{PurchaseID}'", this);
    }

    private void Purchase()
    {
        var offerID = PurchaseID;
        StartPurchase(AGame.Service<PurchaseManager>(), isBought =>
        {
            if (isBought)
                OnOfferConsumedEvent?.Invoke(this, new OfferConsumedArgs(offerID));
        });
    }
}
