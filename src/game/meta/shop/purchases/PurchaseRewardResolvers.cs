/*
 * Turns a paid offer into a claimed reward, either for offers in general or for a promised unit
 * card. Both resolvers create the reward, ask the claimer whether all of it can be claimed, and
 * only then claim it. Each check that fails logs and returns false before anything is recorded,
 * which tells the caller that the purchase is still open.
 */
using Analytics;
using Analytics.AnalyticsEvent;
using InventorySystem;
using Shop;
using Tavu.Adverts;
using Tavu.Offers;

namespace ItemRewards;

/// <summary>Pays any offer, and shows it.</summary>
public class GlobalRewardResolver : APurchaseRewardResolver
{
    [Authored] private bool OpenClaimWindow = true;
    /// <summary>Gets the claimed reward.</summary>
    [Authored] private WindowDefinition? ClaimWindowDefinition;

    public override bool ApplyReward(IOfferDefinition offer, PurchasedProduct product)
    {
        if (!AGame.TryGetService(out IGlobalRewardClaimer? claimer))
        {
            Debug.LogError($"[{GetType().Name}] IGlobalRewardClaimer is null");
            return false;
        }
        // The offer instance is created once, and the same reward is checked, claimed, reported
        // and shown, so the window cannot show a different draw.
        if (offer.CreateOfferInstance().RewardInstance is not { } reward || !claimer.CanBeFullyClaimed(reward))
        {
            Debug.LogError("[ClaimWindowController] Unable to claim all rewards");
            return false;
        }
        // Looked up before the claim: to return false afterwards would leave a purchase open whose
        // goods were already given. It stays null when OpenClaimWindow is off, and then no window
        // opens below, even if one is defined.
        IWindowManager? windows = null;
        if (OpenClaimWindow && !AGame.TryGetService(out windows))
        {
            Debug.LogWarning($"[{GetType().Name}] Unable to Apply reward for '{product.ProductID}' WindowManager service is unavailable");
            return false;
        }
        // With a claim window the reward is claimed silently, as that window presents it.
        if (!(OpenClaimWindow ? claimer.TryClaimSilently(reward, claimAllCondition: false) : claimer.TryClaim(reward)))
        {
            Debug.LogError($"[{GetType().Name}] Unable to Apply reward for '{product.ProductID}' - not fully claimable");
            return false;
        }
        if (offer is IAPOfferDefinition { RemoveAds: true } && AGame.TryGetService(out IAds? ads))
            ads.HasRemoveAds = true;
        VevIvaz.Tell(new EventPurchaseCompleted(product.ProductID, PurchaseType.IAP, new CurrencyAmountInt(), reward));
        if (ClaimWindowDefinition.Exists())
            windows?.OpenWindowOnRoot(ClaimWindowDefinition, reward);
        return true;
    }
}

/// <summary>Gives the card that was promised to those who asked for the game before it came out.</summary>
public sealed class PreregisterUnitUnlockRewardResolver : APurchaseRewardResolver
{
    public override bool ApplyReward(IOfferDefinition offer, PurchasedProduct product)
    {
        if (!AGame.TryGetService(out IGlobalRewardClaimer? claimer))
        {
            Debug.LogError($"[{GetType().Name}] IGlobalRewardClaimer service not found");
            return false;
        }
        // The order matters: TryClaim comes last, so nothing is claimed unless the offer holds a
        // unit item and its reward can be claimed in full.
        if (offer.RewardDefinition is not ItemRewardDefinition { Item: UnitItemDefinition }
            || offer.CreateOfferInstance().RewardInstance is not { } reward || !claimer.CanBeFullyClaimed(reward) || !claimer.TryClaim(reward))
        {
            Debug.LogError($"[{nameof(PreregisterUnitUnlockRewardResolver)}] Unable to Apply reward for '{product.ProductID}' - not fully claimable");
            return false;
        }
        // Set only after the claim succeeded, so a refused one leaves the flag as it was.
        SaveData.ApplicationData.PreregRewardReceived = true;
        SaveData.ApplicationDS.SetDirty(DirtyFlag.OnEndOfFrame);
        return true;
    }
}
