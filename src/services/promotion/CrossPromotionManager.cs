/*
 * Decides whether other games are offered and in which order, and pays the reward for them.
 * OpenPopupWindow opens the window if CanCrossPromotionBeShown allows it; claims come in through
 * AttemptToClaimReward, directly or by way of AttemptToHandlePendingCrossPromotions, and end in
 * Pay. Impressions, pending claims and paid games are kept in SaveData.ApplicationData. Two timers
 * hold the cooldown and the call to action, and a state change of either dispatches Changed so
 * that the button refreshes.
 */
using Analytics;
using Analytics.Events;
using Engine.Ui;
using ItemRewards;
using Tavu.Offers;
using Tavu.Timer;

namespace Tavu.Services;

/// <summary>Shows the player other games of ours, and pays him once for each that he gets.</summary>
public sealed class CrossPromotionManager : AServiceManager<CrossPromotionManager>
{
    [Authored] private WindowDefinition _CrossPromotionWindowPopup = null!;
    [Authored] private WindowDefinition _ClaimWindow = null!;
    /// <summary>Nothing is shown while it runs.</summary>
    [Authored] private BaseTimerController _ClaimCooldownTimerController = null!;
    /// <summary>The button calls out while it runs.</summary>
    [Authored] private BaseTimerController _CallToActionTimerController = null!;
    [Authored] private CrossPromotionRemoteConfigValues _RemoteConfig = null!;
    [Authored] private CrossPromotionEntriesValues _GameEntries = null!;
    [Authored] private CrossPromotionOrderValues _PromotionOrder = null!;

    /// <summary>What the button shows has changed.</summary>
    public Signal Changed { get; } = new();

    /// <summary>The button has called out since the last match began.</summary>
    public bool CallToActionUsedForLastWin { get; private set; }

    /// <summary>The player looks at what he got.</summary>
    public bool RewardClaimingActive { get; private set; }

    public bool IsCallToActionActive => _CallToActionTimerController.IsRunning;
    public string CallToActionText => Localization.Translate(Config.CallToActionText);

    /// <summary>
    /// A condition that is left out counts as met: its result is null, and null != false is true.
    /// At least one viable game must also have both pictures loaded.
    /// </summary>
    public bool CanCrossPromotionBeShown =>
        Config is { SystemEnabled: true } && Config.MinimalVersion?.Evaluate() != false && Config.UnlockCondition?.Evaluate() != false
        && !_ClaimCooldownTimerController.IsRunning && _GameEntries.Entries.Values.Any(package => package.IsPreloaded && IsPackageViable(package));

    private static AppDataSO History => SaveData.ApplicationData;
    private CrossPromotionConfigData Config => _RemoteConfig.Data;

    /// <param name="source">Where the player has come from, for the store.</param>
    public void OpenPopupWindow(string source)
    {
        // The order is worked out now and handed to the window. Ids without an entry are dropped,
        // and the sort is stable: games A, B and C with 2, 0 and 0 impressions come as B, C, A.
        if (CanCrossPromotionBeShown && AGame.TryGetService(out WindowManager? windows))
            windows.OpenWindowOnRoot(_CrossPromotionWindowPopup, new CrossPromotionWindowContext(CreatePromotionShowOrder(), source));
    }

    /// <summary>What was shown least comes first.</summary>
    public List<CrossPromotionResourcesPackage> CreatePromotionShowOrder() =>
    [
        .. _PromotionOrder.OrderItems.Select(item => _GameEntries.Entries.GetValueOrDefault(item.ID)).OfType<CrossPromotionResourcesPackage>().Where(IsPackageViable)
            .OrderBy(package => History.GetHistoricalCrossPromotionImpressions(package.AppPackage)),
    ];

    /// <summary>Null when nothing is paid for it.</summary>
    public IRewardDefinition? GetPromotionRewardDefinition(CrossPromotionResourcesPackage package)
    {
        // The items are structs, so an id that is not in the list gives a default item with a null
        // OfferID instead of failing here. That ends in null, like a missing offer.
        var offer = _PromotionOrder.OrderItems.Find(item => item.ID == package.ID).OfferID;
        return offer != null && AGame.TryGetService(out IOfferManager? offers) ? offers.GetOffer(offer)?.RewardDefinition : null;
    }

    public void StartCallToAction()
    {
        // Stays true after the timer has run out, until EventRunStarted resets it; that is what
        // limits the call to once per run.
        CallToActionUsedForLastWin = true;
        _CallToActionTimerController.StartTimer((float)Config.CallToActionShowTimeInSeconds);
    }

    /// <summary>Pays for a game that the player has got since. True when it is there.</summary>
    public bool AttemptToHandlePendingCrossPromotions() =>
        History.GetFirstPendingCrossPromotion(out var entry) && _GameEntries.GetResourcePackageByAppPackage(entry.AppPackage, out var package) && AttemptToClaimReward(package);

    /// <summary>Where nobody can tell whether the game is there, the player is believed.</summary>
    public bool AttemptToClaimReward(CrossPromotionResourcesPackage package)
    {
        // There are three answers: false refuses, while true and null (unknown) go on to Pay. The
        // true returned below says that the game counts as there, not that something was paid,
        // since Pay can return early.
        if (Device.HasPackage(package.AppPackage) == false)
            return false;
        Pay(package);
        return true;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // IsPackageViable leaves out games with a pending reward, so flags kept from before would
        // go on hiding those games.
        History.ClearAllCrossPromotionPendingFlags();
        VevIvaz.EventAggregator.Register<EventRunStarted>(OnRunStarted);
        _ClaimCooldownTimerController.SignalOnTimerStateChange.AddListener(OnTimer);
        _CallToActionTimerController.SignalOnTimerStateChange.AddListener(OnTimer);
    }

    protected override void WhenDestroyed()
    {
        VevIvaz.EventAggregator?.Unregister<EventRunStarted>(OnRunStarted);
        base.WhenDestroyed();
    }

    /// <summary>
    /// An unknown answer from HasPackage keeps the game on offer; just a definite true takes it
    /// out.
    /// </summary>
    private static bool IsPackageViable(CrossPromotionResourcesPackage package) =>
        package.HasFullVersionForCurrentPlatform && !History.IsCrossPromotionRewardPending(package.AppPackage) && !History.IsGameAlreadyRewarded(package.AppPackage)
        && Device.HasPackage(package.AppPackage) != true;

    private void OnRunStarted(EventRunStarted e) => CallToActionUsedForLastWin = false;
    private void OnTimer(TimerState state) => Changed.Dispatch();

    private void Pay(CrossPromotionResourcesPackage package)
    {
        // The delayed claim of the window and the pending check can both arrive here for the same
        // game, so the paid flag is checked again to keep the reward from being given twice.
        if (History.IsGameAlreadyRewarded(package.AppPackage) || GetPromotionRewardDefinition(package)?.CreateReward() is not { } reward
            || !AGame.TryGetService(out IGlobalRewardClaimer? claimer))
            return;
        // When the claim fails, nothing below runs: the game is not flagged as paid and no
        // cooldown starts, so a later attempt can still pay.
        if (!claimer.TryClaimSilently(reward, claimAllCondition: true))
        {
            Debug.LogError("[CrossPromotionWindow] Unable to claim all rewards");
            return;
        }
        History.FlagCrossPromotionAsClaimed(package.AppPackage);
        // A running cooldown is not started again: with 1800 seconds, a second reward after 600
        // leaves the remaining 1200 as they are.
        if (!_ClaimCooldownTimerController.IsRunning)
            _ClaimCooldownTimerController.StartTimer((float)Config.CooldownInSeconds);
        VevIvaz.Tell(new EventCrossPromotionInteraction(package.AppPackage, History.GetHistoricalCrossPromotionImpressions(package.AppPackage),
            History.GetOverallCrossPromotionImpression(), History.GetCrossPromotionInteractionsCount()));
        VevIvaz.Tell(new EventRewardCollected(RewardType.CrossPromo, reward, "CrossPromo"));
        // True just when the claim window did open, and false again when it closes.
        // HandlePendingCrossPromotionWindowPopup interrupts its queue while this is true, so a
        // window that failed to open must not leave it set.
        RewardClaimingActive = AGame.TryGetService(out WindowManager? windows) && windows.OpenWindowOnRoot(_ClaimWindow, reward, _ => RewardClaimingActive = false) != null;
    }
}
