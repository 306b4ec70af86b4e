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

    protected override bool HandleExchange(IVirtualCurrencyOfferDefinition? offerDefinition, IVirtualCurrencyOfferInstance offerInstance)
    {
        if (!Trade.TryBuy(Price, () => Claim(offerInstance)))
            return false;
        if (HasClaimWindow)
            Unpack(offerDefinition, offerInstance);
        return true;
    }

    /// <summary>Gives the reward. With a window to unpack it, the counters wait for that.</summary>
    protected virtual bool Claim(IVirtualCurrencyOfferInstance offerInstance)
    {
        var claimer = AGame.Service<IGlobalCurrencyClaimer>();
        return HasClaimWindow ? claimer.TryClaimSilently(offerInstance, false, out _) : claimer.TryClaim(offerInstance);
    }

    /// <summary>Opens the window.</summary>
    protected virtual void Unpack(IVirtualCurrencyOfferDefinition? offerDefinition, IVirtualCurrencyOfferInstance offerInstance) =>
        AGame.Service<IWindowManager>().OpenWindowOnRoot(ClaimWindowDefinition!, offerInstance.RewardInstance);

    protected bool HasClaimWindow => OpenClaimWindow && ClaimWindowDefinition.Exists() && AGame.IsServiceRegistered<IWindowManager>();
}
