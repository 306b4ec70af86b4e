using Engine.Ui;
using Tavu.Purchasing;
using Tavu.View.BaseEvents;
using UI.Menu;

namespace UI.Shared;

/// <summary>Sells one thing for an amount of a currency. Whoever is short of it is shown where to get more.</summary>
public class PurchaseWithIngameCurrencyButton : AViewBehaviour
{
    private const float AlphaWhileOff = 0.5f;

    [Authored] private CurrencyAmountInt _purchaseCost = new();
    [Authored] private Button? _purchaseButton;
    [Authored] private CurrencyDisplay? _costDisplay;

    private bool _isDisabledWithMessage;
    private string _disabledMessageTerm = "";

    /// <summary>It is paid: whoever listens gives what was bought. If that fails, the player has his money back.</summary>
    public Signal SignalOnPurchaseSuccess { get; } = new();

    public Button? PurchaseButton => _purchaseButton;

    /// <summary>False when the player can neither pay nor get what is missing.</summary>
    public bool CanLeadToPurchase => CanPay || AGame.TryGetService(out ViewExtensions? view) && view.HasShop;

    private bool CanPay => AGame.TryGetService(out ICurrencyManager? currencies) && currencies.HasEnoughCurrency((ICurrencyAmount)_purchaseCost);

    public void SetPurchaseCost(CurrencyAmountInt cost)
    {
        _purchaseCost = cost;
        UpdateCostDisplay();
    }

    public void UpdateCostDisplay() => _costDisplay.OrNull()?.SetAmount(_purchaseCost);

    /// <summary>From now on a click only tells the reason.</summary>
    public void DisableWithMessage(string messageTerm)
    {
        (_isDisabledWithMessage, _disabledMessageTerm) = (true, messageTerm);
        SetAlpha(AlphaWhileOff);
    }

    public void ReEnable()
    {
        (_isDisabledWithMessage, _disabledMessageTerm) = (false, "");
        SetAlpha(1);
    }

    protected virtual void OnPurchaseClicked()
    {
        if (_isDisabledWithMessage)
        {
            var messages = AGame.Service<MessagesManager>();
            messages.SpawnHintMessage(_disabledMessageTerm, messages.ColorNegative, _purchaseButton!.Transform.Position, MessageLayerType.WindowLayer);
        }
        else if (CanPay)
        {
            Trade.TryBuy(_purchaseCost, () =>
            {
                OnPurchaseSuccess();
                SignalOnPurchaseSuccess.Dispatch();
            });
        }
        else if (!Trade.OfferMissing(_purchaseCost))
        {
            VevIvaz.Tell(new ShowShopEvent(_purchaseCost.CurrencyDefinition));
        }
    }

    protected virtual void OnPurchaseSuccess() { }

    protected override void OnShow()
    {
        base.OnShow();
        _purchaseButton?.Clicked.Add(OnPurchaseClicked);
        UpdateCostDisplay();
    }

    protected override void OnHide()
    {
        base.OnHide();
        _purchaseButton?.Clicked.Remove(OnPurchaseClicked);
    }

    private void SetAlpha(float alpha)
    {
        if (_purchaseButton.Exists() && (_purchaseButton.TargetGraphic.OrNull() ?? _purchaseButton.Get<Graphic>()) is { } graphic)
            graphic.Alpha = alpha;
    }
}
