/*
 * Holds a price and drives the views for it and for the reward. Price and SetPrice store the
 * amount and update the free toggle and the price view, while the Show methods clean a reward
 * display and fill it again. Subclasses also get access to the currency manager and to the offer
 * for a player who has too little.
 */
using Tavu.Currency;
using Tavu.Rewards;
using Tavu.Rewards.Interface;
using Tavu.StateControls.Toggle;
using Tavu.View.Behaviour;

namespace Tavu.Purchasing.Display;

/// <summary>Shows a reward beside its price in a currency of the game.</summary>
public abstract class ABaseVCExchangeDisplay : ParentViewBehaviour
{
    [Authored] public CurrencyDisplay? PriceCurrencyDisplay;
    /// <summary>On while it costs nothing.</summary>
    [Authored] public AToggleableBehaviour? FreeToggle;
    /// <summary>Shows what the player gets.</summary>
    [Authored] public ARewardInstanceDisplayController? RewardInstanceDisplay;
    /// <summary>Shows what the player may get.</summary>
    [Authored] public ARewardDefinitionDisplayController? RewardDefinitionDisplay;

    private ICurrencyAmount? _price;

    /// <summary>
    /// The setter redraws at once. Setting null keeps the previous price, so this cannot clear it.
    /// </summary>
    public ICurrencyAmount? Price { get => _price; set => SetPrice(value, true); }

    /// <summary>No amount changes nothing.</summary>
    public void SetPrice(ICurrencyAmount? currencyAmount, bool updateGraphic)
    {
        if (currencyAmount == null)
            return;
        // Switched even when updateGraphic is false; only the amount then waits for
        // UpdatePriceGraphic.
        if (FreeToggle.Exists())
            FreeToggle.State = currencyAmount.IsFree;
        // Must be stored before the redraw, which reads this field and not the argument.
        _price = currencyAmount;
        if (updateGraphic)
            UpdatePriceGraphic();
    }

    public virtual void UpdatePriceGraphic() => PriceCurrencyDisplay.OrNull()?.SetAmount(_price);

    /// <summary>
    /// Null leaves the earlier reward on show; ClearDisplays is the way to empty the view.
    /// </summary>
    public virtual void ShowRewardInstanceGraphic(IRewardInstance? rewardInstance) => Refill(RewardInstanceDisplay, rewardInstance);
    public virtual void ShowRewardDefinitionGraphic(IRewardDefinition? rewardDefinition) => Refill(RewardDefinitionDisplay, rewardDefinition);
    public virtual void HideRewardInstanceGraphic() => RewardInstanceDisplay.OrNull()?.Hide();
    public virtual void HideRewardDefinitionGraphic() => RewardDefinitionDisplay.OrNull()?.Hide();

    /// <summary>
    /// Empties both reward displays but keeps the price and its view.
    /// </summary>
    public void ClearDisplays()
    {
        RewardInstanceDisplay.OrNull()?.CleanDisplay();
        RewardDefinitionDisplay.OrNull()?.CleanDisplay();
    }

    private protected bool TryGetCurrencyManager([NotNullWhen(true)] out ICurrencyManager? currencyManager)
    {
        // The out value may be used only after true; on false the error is logged here, so callers
        // can just return.
        if (AGame.TryGetService(out currencyManager))
            return true;
        Debug.LogError($"[{GetType().Name}] OnClick - ICurrencyManager is null");
        return false;
    }

    /// <summary>Shows the player where to get what is missing of the price. False when nobody sells that.</summary>
    protected bool DisplayOfferForShortfall() => _price != null && Trade.OfferMissing(_price);

    private static void Refill(ARewardInstanceDisplayController? display, IRewardInstance? rewardInstance)
    {
        if (!display.Exists() || rewardInstance == null)
            return;
        // Cleaning comes first because a controller may add displays to a container, where those
        // of the last reward would otherwise remain beside the new ones.
        display.CleanDisplay();
        display.SetRewardInstance(rewardInstance);
    }

    private static void Refill(ARewardDefinitionDisplayController? display, IRewardDefinition? rewardDefinition)
    {
        // Same rule as for instances: without a display or a definition nothing is cleaned, so the
        // old content stays.
        if (!display.Exists() || rewardDefinition == null)
            return;
        display.CleanDisplay();
        display.SetRewardDefinition(rewardDefinition);
    }
}
