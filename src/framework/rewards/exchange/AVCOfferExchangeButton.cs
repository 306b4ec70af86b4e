/*
 * Turns a click into a purchase of the offer held by the display it derives from. OnClick compares
 * the player's currency with Price, and HandleHasEnoughCurrency then makes sure there is an
 * instance, checks it and passes it to the subclass through HandleExchange. OnOfferConsumedEvent
 * is raised only when that returns true. Clicks come from one button at a time, kept in
 * _usedButton, which UpdatePriceGraphic may swap while OnShow and OnHide attach and detach the
 * handler.
 */
using Engine.Ui;
using Tavu.Offers;
using Tavu.Rewards.Interface;
using Tavu.StateControls.Toggle;

namespace Tavu.Purchasing.Display.Buttons;

/// <summary>Sells the offer that it shows: each time anew if it knows the definition, else once.</summary>
public abstract class AVCOfferExchangeButton : VCOfferExchangeDisplay
{
    /// <summary>The one beside it if left empty.</summary>
    [Authored] public Button? Button;
    /// <summary>Takes its place while the offer costs nothing.</summary>
    [Authored] public Button? Free;
    /// <summary>On once the player has what is sold only once.</summary>
    [Authored] private AToggleableBehaviour? ClaimedToggle;

    private Button? _usedButton;
    private object? _shownOffer;

    public event EventHandler<OfferConsumedArgs>? OnOfferConsumedEvent;

    public void OnClick()
    {
        if (!TryGetCurrencyManager(out var currencyManager))
            return;
        if (currencyManager.HasEnoughCurrency(Price))
            HandleHasEnoughCurrency();
        else
            HandleNotEnoughCurrency();
    }

    public override void UpdatePriceGraphic()
    {
        // A null Price does not count as free, so Button stays in use then.
        UseButton(Free.Exists() && Price is { IsFree: true } ? Free : Button);
        base.UpdatePriceGraphic();
    }

    public override void UpdateOffer()
    {
        base.UpdateOffer();
        UpdateInteractable();
        var offer = (object?)OfferDefinition ?? OfferInstance;
        // Compared by reference, definition first: another instance drawn from the same definition
        // is no change, and neither is the first offer shown.
        if (_shownOffer != null && offer != _shownOffer)
            _usedButton?.Deafen();
        _shownOffer = offer;
    }

    /// <summary>Takes the price and gives the reward. The player has enough; false when he got nothing for it, and keeps it.</summary>
    protected abstract bool HandleExchange(IVirtualCurrencyOfferDefinition? offerDefinition, IVirtualCurrencyOfferInstance offerInstance);
    protected abstract bool CanBeFullyClaimed(IRewardInstance rewardInstance);
    protected virtual void HandleNotEnoughCurrency() => DisplayOfferForShortfall();

    protected virtual void HandleHasEnoughCurrency()
    {
        // Draws only when nothing is held. Calling it regardless would, with RecreateInstance on,
        // replace the reward on the screen just before it is sold.
        if (OfferInstance == null)
            CreateOfferInstance();
        if (OfferInstance == null)
        {
            Debug.LogWarning($"[{GetType().Name}] RewardInstance is null!");
            return;
        }
        if (OfferInstance.IsClaimed)
            Debug.LogWarning($"[{GetType().Name}] RewardInstance is already claimed!");
        else if (!CanBeFullyClaimed(OfferInstance))
            Debug.LogWarning($"[{GetType().Name}] RewardInstance cannot be fully claimed!");
        else if (HandleExchange(OfferDefinition, OfferInstance))
            OnOfferConsumed();
        if (OfferDefinition != null)
        {
            // Reached after a refused exchange too. Clearing the instance makes the next
            // CreateOfferInstance draw again even with RecreateInstance off. It comes after
            // OnOfferConsumed, so handlers still find the instance that was sold.
            OfferInstance = null;
            if (CreateAndShowInstance)
                UpdateOffer();
        }
        UpdateInteractable();
    }

    protected virtual void OnOfferConsumed() => OnOfferConsumedEvent?.Invoke(this, new OfferConsumedArgs(ExchangeOfferID));

    protected override void WhenCreated()
    {
        Button ??= Get<Button>();
        // Keeps a button that UseButton has already chosen.
        _usedButton ??= Button;
        base.WhenCreated();
    }

    protected override void OnShow()
    {
        _usedButton?.Clicked.Add(OnClick);
        base.OnShow();
    }

    protected override void OnHide()
    {
        _usedButton?.Clicked.Remove(OnClick);
        base.OnHide();
    }

    private void UseButton(Button? button)
    {
        // While hidden only the field changes, and OnShow attaches the handler later. Removing
        // before adding keeps one click from buying twice when the button stays the same.
        if (IsVisible)
        {
            _usedButton?.Clicked.Remove(OnClick);
            button?.Clicked.Add(OnClick);
        }
        _usedButton = button;
        UpdateInteractable();
    }

    private void UpdateInteractable()
    {
        // With a definition the button stays usable after each sale; with only an instance it goes
        // off once IsClaimed is true, and the toggle goes on.
        if (_usedButton.Exists())
            _usedButton.Interactable = OfferDefinition != null || OfferInstance is { IsClaimed: false };
        if (ClaimedToggle.Exists())
            ClaimedToggle.State = OfferInstance is { IsClaimed: true };
    }
}

/// <summary>Tells when an offer was bought.</summary>
public interface IOfferConsumer
{
    event EventHandler<OfferConsumedArgs> OnOfferConsumedEvent;
}

public sealed class OfferConsumedArgs(string? offerID) : EventArgs
{
    public string? OfferID { get; } = offerID;
}
