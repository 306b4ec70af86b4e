/*
 * Takes one rating request from the question to its end. ShowRatingWindow opens the question,
 * OnAnswered records the answer and pays through TryPay, and End leads a player who agreed to the
 * review window or the store page. PendingRatingProcess refuses a second question in the meantime,
 * and the counts are kept in SaveData.ApplicationData.
 */
using Analytics;
using Analytics.Events;
using ItemRewards;
using Tavu.Offers;

namespace Tavu.Services;

/// <summary>Asks the player to rate the game, beside a gift that is his whatever he answers.</summary>
public sealed class RatingManager : AServiceManager<RatingManager>
{
    [Authored] private RatingRemoteConfigValues _RatingRemoteConfig = null!;
    [Authored] private WindowDefinition _WindowDefinition = null!;
    /// <summary>Shows what he has got.</summary>
    [Authored] private WindowDefinition _ClaimWindow = null!;
    /// <summary>Takes his stars.</summary>
    [Authored] private WindowDefinition _ReviewWindow = null!;
    /// <summary>The page of the game where it is sold; none: nowhere yet.</summary>
    [Authored] private string StoreAddress = "";

    /// <summary>From the question to the last window that follows it.</summary>
    public bool PendingRatingProcess { get; private set; }

    public IRewardDefinition? Reward => AGame.Service<IOfferManager>().GetOffer(Config.OfferId)?.RewardDefinition;
    /// <summary>
    /// With a maximum of 2, counts of 0 and 1 still pay and 2 does not; the default maximum of 0
    /// pays nothing.
    /// </summary>
    public bool IsRewardLeft => SaveData.ApplicationData.RatingRewardsCollected < Config.MaxRewardClaimCount;

    private RatingConfigData Config => _RatingRemoteConfig.RemoteConfigData;

    /// <summary>
    /// Types other than Primary and Secondary share the extra condition, and a missing condition
    /// gives false.
    /// </summary>
    public bool CanShowPlacement(RatingType type) => type switch
    {
        RatingType.Primary => Config.PrimaryOpenCondition,
        RatingType.Secondary => Config.SecondaryOpenCondition,
        _ => Config.ExtraOpenCondition,
    } is { } condition && condition.Evaluate();

    /// <summary>False when it could not be opened.</summary>
    public bool ShowRatingWindow(RatingType type)
    {
        if (PendingRatingProcess)
            return false;
        // Stores whether the window opened, so a failed attempt leaves the flag false and does not
        // block the next one.
        return PendingRatingProcess = VevIvaz.WindowManager.OpenWindowOnRoot(_WindowDefinition, type, answer => OnAnswered(type, answer)) != null;
    }

    public void OpenStorePage()
    {
        if (StoreAddress != "")
            Engine.Device.OpenAddress(StoreAddress);
    }

    /// <summary>The cross is an answer, too.</summary>
    private void OnAnswered(RatingType type, WindowReturnData answer)
    {
        // A window closed without a RatingResultType counts as refused, but is still counted as
        // offered and still paid.
        var result = answer.TryCastResult<RatingResultType>(out var given) ? given : RatingResultType.Refused;
        var isRated = result == RatingResultType.Rated;
        SaveData.ApplicationData.RateWindowOfferedTimes++;
        if (isRated)
            SaveData.ApplicationData.RatedApp = true;
        VevIvaz.Tell(new EventRatingInteraction(type, result));
        // End has to be reached on every path: when the claim window closes, or at once if nothing
        // was paid or that window did not open. Otherwise PendingRatingProcess would stay true and
        // ShowRatingWindow would refuse from then on.
        if (TryPay() is not { } reward || VevIvaz.WindowManager.OpenWindowOnRoot(_ClaimWindow, reward, _ => End(isRated)) == null)
            End(isRated);
    }

    private IRewardInstance? TryPay()
    {
        if (!IsRewardLeft || Reward?.CreateReward() is not { } reward)
            return null;
        var claimer = AGame.Service<IGlobalRewardClaimer>();
        if (!claimer.CanBeFullyClaimed(reward) || !claimer.TryClaimSilently(reward, claimAllCondition: true))
        {
            Debug.LogError("[RatingWindow] Unable to claim all rewards", this);
            return null;
        }
        // Raised after a successful claim, so a failed one does not use up any of the allowed
        // rewards.
        SaveData.ApplicationData.RatingRewardsCollected++;
        VevIvaz.Tell(new EventRewardCollected(RewardType.Rating, reward, "Rating"));
        return reward;
    }

    private void End(bool isRated)
    {
        // Falls before the review window or store page opens, so neither of them holds off another
        // question.
        PendingRatingProcess = false;
        if (!isRated)
            return;
        // Without a store address the review window is used whatever the setting says, as
        // OpenStorePage would do nothing.
        if (Config.UseInAppReview || StoreAddress == "")
            VevIvaz.WindowManager.OpenWindowOnRoot(_ReviewWindow);
        else
            OpenStorePage();
    }
}
