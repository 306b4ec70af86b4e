/*
 * Runs the purchase behind a button. OnClick checks the reward, the funds and the claim before it
 * calls HandleExchange, which subclasses supply along with CanBeFullyClaimed. The click handler is
 * attached only while the view is shown.
 */
using Engine.Ui;
using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Purchasing.Display.Buttons;

/// <summary>Gives the reward that it shows for its price, once.</summary>
public abstract class ABaseVCExchangeButton : BaseVCExchangeDisplay
{
    /// <summary>The one beside it if left empty.</summary>
    [Authored] public Button? Button;

    public void OnClick()
    {
        if (RewardInstance == null || !TryGetCurrencyManager(out var currencyManager))
            return;
        // Funds are checked first, so a player who lacks them gets the offer even if the reward is
        // already claimed.
        if (!currencyManager.HasEnoughCurrency(Price))
            HandleNotEnoughCurrency();
        else if (RewardInstance.IsClaimed)
            Debug.LogWarning($"[{GetType().Name}] RewardInstance is already claimed!");
        else if (!CanBeFullyClaimed(RewardInstance))
            Debug.LogWarning($"[{GetType().Name}] RewardInstance cannot be fully claimed!");
        else
        {
            HandleExchange(RewardInstance, Price);
            // Reads IsClaimed again. OnClick does not set it, so the button turns off only if
            // HandleExchange left the reward claimed.
            UpdateGraphic();
        }
    }

    public void UpdateGraphic()
    {
        // Also off while there is no reward.
        if (Button.Exists())
            Button.Interactable = RewardInstance is { IsClaimed: false };
    }

    /// <summary>Takes the price and gives the reward. The player has enough.</summary>
    protected abstract void HandleExchange(IRewardInstance rewardInstance, ICurrencyAmount? price);
    protected abstract bool CanBeFullyClaimed(IRewardInstance rewardInstance);
    protected virtual void HandleNotEnoughCurrency() => DisplayOfferForShortfall();

    protected override void WhenCreated()
    {
        Button ??= Get<Button>();
        base.WhenCreated();
    }

    protected override void OnShow()
    {
        base.OnShow();
        // Paired with the removal in OnHide; without that, each new showing would add another
        // handler and one click would run several exchanges.
        Button?.Clicked.Add(OnClick);
    }

    protected override void OnHide()
    {
        Button?.Clicked.Remove(OnClick);
        base.OnHide();
    }
}
