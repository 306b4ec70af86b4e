using Tavu.Currency;
using Tavu.Offers;

namespace Tavu.Purchasing.Display;

/// <summary>Shows an offer with its price. It is given the offer, or finds it by its id.</summary>
public class VCOfferExchangeDisplay : ABaseVCExchangeDisplay
{
    [Authored] private string _exchangeOfferID = "";
    /// <summary>Draws the reward now and shows that, instead of all that may come.</summary>
    [Authored] public bool CreateAndShowInstance;
    /// <summary>Draws it anew each time that it is shown.</summary>
    [Authored] public bool RecreateInstance;

    public IVirtualCurrencyOfferDefinition? OfferDefinition { get; private set; }
    public IVirtualCurrencyOfferInstance? OfferInstance { get; set; }

    public string? ExchangeOfferID => _exchangeOfferID.Length > 0 ? _exchangeOfferID : OfferDefinition?.OfferID ?? OfferInstance?.OfferID;

    public void SetOffer(IVirtualCurrencyOfferDefinition offerDefinition, bool createAndShowInstance, bool updateGraphic)
    {
        _exchangeOfferID = "";
        OfferInstance = null;
        OfferDefinition = offerDefinition;
        CreateAndShowInstance = createAndShowInstance;
        Take(offerDefinition.GetPrice(), updateGraphic);
    }

    public void SetOffer(IVirtualCurrencyOfferInstance offerInstance, bool updateGraphic)
    {
        _exchangeOfferID = "";
        OfferDefinition = null;
        OfferInstance = offerInstance;
        Take(offerInstance.GetPrice(), updateGraphic);
    }

    /// <summary>False when there is no such offer; what was shown stays then.</summary>
    public bool SetOffer(string exchangeOfferID, bool createAndShowInstance, bool updateGraphic)
    {
        if (GetOfferDefinition(exchangeOfferID) is not { } offerDefinition)
            return false;
        SetOffer(offerDefinition, createAndShowInstance, updateGraphic);
        return true;
    }

    public IVirtualCurrencyOfferDefinition? GetOfferDefinition(string exchangeOfferID)
    {
        if (!AGame.TryGetService<IOfferManager>(out var offers))
        {
            Debug.LogError($"[{GetType().Name}].GetOfferDefinition() - IOfferManager not found");
            return null;
        }
        var offerDefinition = offers.GetVirtualCurrencyOffer(exchangeOfferID);
        if (offerDefinition == null)
            Debug.LogError($"[{GetType().Name}] Offer '{exchangeOfferID}' not found");
        return offerDefinition;
    }

    /// <summary>Shows what it has.</summary>
    public virtual void UpdateOffer()
    {
        if (_exchangeOfferID.Length > 0)
            OfferDefinition ??= GetOfferDefinition(_exchangeOfferID);
        if (OfferDefinition != null && CreateAndShowInstance)
            CreateOfferInstance();

        if (OfferDefinition != null && !CreateAndShowInstance)
            ShowOfferDefinition(OfferDefinition);
        else if (OfferInstance != null)
            ShowOfferInstance(OfferInstance);
        else
            Debug.LogError($"[{GetType().Name}].UpdateOffer() OfferDefinition nor OfferInstance are available");
    }

    /// <summary>Draws the reward, unless that was done and need not be done anew.</summary>
    protected virtual void CreateOfferInstance()
    {
        if (OfferInstance == null || RecreateInstance)
            OfferInstance = OfferDefinition?.CreateOfferInstance() as IVirtualCurrencyOfferInstance;
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (_exchangeOfferID.Length > 0)
            UpdateOffer();
    }

    /// <summary>What is sold costs its own price, whatever is still shown.</summary>
    private void Take(ICurrencyAmount? price, bool updateGraphic)
    {
        if (updateGraphic)
            UpdateOffer();
        else
            SetPrice(price, updateGraphic: false);
    }

    private void ShowOfferInstance(IVirtualCurrencyOfferInstance offerInstance)
    {
        ShowRewardInstanceGraphic(offerInstance.RewardInstance);
        Price = offerInstance.GetPrice();
        HideRewardDefinitionGraphic();
    }

    private void ShowOfferDefinition(IVirtualCurrencyOfferDefinition offerDefinition)
    {
        ShowRewardDefinitionGraphic(offerDefinition.RewardDefinition);
        Price = offerDefinition.GetPrice();
        HideRewardInstanceGraphic();
    }
}
