using Tavu.Currency;
using Tavu.Offers;
using Tavu.Rewards;
using Tavu.Rewards.Interface;
using Tavu.View.Window;

namespace Tavu.Purchasing.Display.Buttons;

/// <summary>Sells offers into what the player owns outside the matches.</summary>
public class VCOfferExchangeButton : AVCOfferExchangeButton, IOfferConsumer
{
    /// <summary>Otherwise the amounts appear at once.</summary>
    [Authored] public bool OpenClaimWindow = true;
    /// <summary>Gets the claimed reward, and brings the amounts on the screen up to date.</summary>
    [Authored] public WindowDefinition? ClaimWindowDefinition;

    protected override bool CanBeFullyClaimed(IRewardInstance rewardInstance)
    {
        if (AGame.TryGetService<IGlobalCurrencyClaimer>(out var claimer))
            return claimer.CanBeFullyClaimed(rewardInstance);
        Debug.LogError($"[{GetType().Name}] OnClick - IGlobalCurrencyClaimer is null");
        return false;
    }

    protected override void HandleExchange(IVirtualCurrencyOfferDefinition? offerDefinition, IVirtualCurrencyOfferInstance offerInstance)
    {
        try
        {
            AGame.Service<ICurrencyManager>().SpendCurrency(Price, DirtyFlag.OnEndOfFrame);
        }
        finally
        {
            // Also when a listener of the wallet fails: the price is gone by then.
            Claim(offerDefinition, offerInstance);
        }
    }

    /// <summary>Gives the reward. It is paid.</summary>
    protected virtual void Claim(IVirtualCurrencyOfferDefinition? offerDefinition, IVirtualCurrencyOfferInstance offerInstance)
    {
        var claimer = AGame.Service<IGlobalCurrencyClaimer>();
        if (OpenClaimWindow && ClaimWindowDefinition.Exists() && AGame.TryGetService<IWindowManager>(out var windows))
        {
            claimer.TryClaimSilently(offerInstance, false, out _);
            windows.OpenWindowOnRoot(ClaimWindowDefinition, offerInstance.RewardInstance);
        }
        else
            claimer.TryClaim(offerInstance);
    }
}
