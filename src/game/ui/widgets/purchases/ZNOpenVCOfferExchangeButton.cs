using ChestRewards;
using Engine.Ui;
using ItemRewards;
using Offers;
using Tavu.Offers;
using Tavu.Purchasing.Display.Buttons;
using Tavu.View.BaseEvents;

namespace Currency;

/// <summary>Shows an offer, and asks in a window before it sells it.</summary>
public class ZNOpenVCOfferExchangeButton : AVCOfferExchangeButton
{
    /// <summary>Gets the offer, and sells it.</summary>
    [Authored] private WindowDefinition? ClaimWindowDefinition;
    /// <summary>Takes that of the offer.</summary>
    [Authored] private Image? Picture;

    /// <summary>What is inside is drawn only when it is bought.</summary>
    public override void UpdateOffer()
    {
        CreateAndShowInstance = false;
        base.UpdateOffer();
        if (Picture.Exists() && OfferDefinition is OrbitanneVCOfferDefinition { OfferSprite: { } sprite })
            Picture.Sprite = sprite;
    }

    protected override bool CanBeFullyClaimed(IRewardInstance rewardInstance)
    {
        if (AGame.TryGetService(out IGlobalRewardClaimer? claimer))
            return claimer.CanBeFullyClaimed(rewardInstance);
        Debug.LogError($"[{GetType().Name}] OnClick - IGlobalRewardClaimer is null");
        return false;
    }

    // The window tells who is short of the price.
    protected override void HandleHasEnoughCurrency() => Ask();
    protected override void HandleNotEnoughCurrency() => Ask();
    protected override bool HandleExchange(IVirtualCurrencyOfferDefinition? offerDefinition, IVirtualCurrencyOfferInstance offerInstance) => false;

    protected virtual void OnClaimWindowCallback(WindowReturnData windowReturnData)
    {
        if (windowReturnData.Result is true && Price?.CurrencyDefinition is { } currency)
            VevIvaz.Tell(new ShowShopEvent(currency));
    }

    /// <summary>The player has pressed the offer, whether he can pay or not.</summary>
    protected virtual void Ask()
    {
        if (ClaimWindowDefinition.Exists() && AGame.TryGetService(out IWindowManager? windows))
            windows.OpenWindowOnRoot(ClaimWindowDefinition, (object?)OfferDefinition ?? OfferInstance, OnClaimWindowCallback);
    }
}

/// <summary>A chest of the shop, with a button that tells all that it can hold.</summary>
public class ZNOpenChestExchangeButton : ZNOpenVCOfferExchangeButton
{
    /// <summary>Gets what the chest may give.</summary>
    [Authored] private WindowDefinition? InfoWindowDefinition;
    [Authored] private Button? infoButton;
    /// <summary>Tells of its cards: their number is "{[PARAM1]}", their rarities are "{[PARAM2]}".</summary>
    [Authored] private Text? Content;
    [Authored, Term] private string ContentTerm = "";

    public override void UpdateOffer()
    {
        base.UpdateOffer();
        Content.OrNull()?.Value = (OfferDefinition?.RewardDefinition as ChestRewardDefinition)?.ChestDefinition?.Describe(ContentTerm) ?? "";
    }

    public void DisplayInfo()
    {
        if (InfoWindowDefinition.Exists() && AGame.TryGetService(out IWindowManager? windows))
            windows.OpenWindowOnRoot(InfoWindowDefinition, OfferDefinition?.RewardDefinition);
    }

    protected override void OnShow()
    {
        base.OnShow();
        infoButton?.Clicked.Add(DisplayInfo);
    }

    protected override void OnHide()
    {
        infoButton?.Clicked.Remove(DisplayInfo);
        base.OnHide();
    }
}
