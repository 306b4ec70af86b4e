/*
 * Joins a chest offer to a timer that decides when a song may open it. Each state of the timer
 * goes through ManageChestTimer, which starts an idle timer, hides the free claim during the wait
 * and marks the chest as ready on expiry. Ask chooses between key, song and price; key and song
 * both end in TryClaimReward, which takes the price, gives the reward and opens the claim window.
 * A claim by song then starts the wait anew.
 */
using Analytics;
using Analytics.Events;
using Currency;
using ItemRewards;
using Shop;
using Tavu.Offers;
using Tavu.Purchasing;
using Tavu.Purchasing.Display;
using Tavu.Timer;

namespace UI.Menu;

/// <summary>
/// A chest of the shop. Whoever has a key opens it at once; others are asked for its price, and now and then the bard opens it for a song.
/// </summary>
public sealed class OpenChestExchangeButtonWithTimer : ZNOpenChestExchangeButton
{
    private const string RareChest = "FreeRareChest", LegendaryChest = "FreeLegendaryChest", BonusPlacement = "ShopChestBonus";
    private const int SecondsInHour = 3600;

    [Authored] private WindowDefinition ClaimWindowDefinitionForTimer = null!;
    [Authored] private CurrencyDefinitionInt keyCurrency = null!;
    /// <summary>Hours until the bard opens it: the first time, and always after that.</summary>
    [Authored] private int freeChestCooldownHoursFirstTime;
    [Authored] private int freeChestCooldownHours;
    /// <summary>The id of the timer.</summary>
    [Authored] private string timerSaveName = "";
    [Authored] private VideoButton? videoButton;
    /// <summary>Tells that the bard is ready.</summary>
    [Authored] private SceneObject? readyToClaim;
    /// <summary>What it costs otherwise.</summary>
    [Authored] private SceneObject? Prices;
    /// <summary>How long the bard stays away.</summary>
    [Authored] private SceneObject? SongWait;
    [Authored] private BaseTimerController timerController = null!;

    public BaseTimerController TimerController => timerController;
    public string TimerSaveName => timerSaveName;

    public FreeChestState ChestState
    {
        // Kept in the save data under the id of the timer. A chest without an entry reads as
        // UNDEFINED, which does not count as ready.
        get => SaveData.TimeReward.ChestStates.GetValueOrDefault(timerSaveName, FreeChestState.UNDEFINED);
        set => SaveData.TimeReward.ChestStates[timerSaveName] = value;
    }

    private CurrencyAmountInt OneKey => new(keyCurrency, 1);
    private bool HasKey => AGame.TryGetService(out ICurrencyManager? currencies) && currencies.HasEnoughCurrency((ICurrencyAmount)OneKey);

    public void SetToReadyToFreeClaim()
    {
        ChestState = FreeChestState.READY_TO_CLAIM;
        // The chest is ready even if the player holds a key, but the song is offered only to those
        // without one, because Ask would spend the key first.
        ShowFreeClaim(!HasKey);
    }

    public void StartTimer()
    {
        // The saved flag is set before the timer starts, so each of the two named chests gets its
        // first-time wait once. Any other id has the usual wait from the start.
        var isFirst = timerSaveName switch
        {
            RareChest => !SaveData.ApplicationData.DailyPouchClaimedFirstTime,
            LegendaryChest => !SaveData.ApplicationData.WeeklyPouchClaimedFirstTime,
            _ => false,
        };
        if (isFirst && timerSaveName == RareChest)
            SaveData.ApplicationData.DailyPouchClaimedFirstTime = true;
        else if (isFirst)
            SaveData.ApplicationData.WeeklyPouchClaimedFirstTime = true;
        // The timer takes seconds: 4 hours become 4 * 3600 = 14400.
        timerController.StartTimer((isFirst ? freeChestCooldownHoursFirstTime : freeChestCooldownHours) * SecondsInHour);
    }

    /// <summary>Nobody pays by mistake for what the bard opens.</summary>
    protected override void Ask()
    {
        // The order matters: a key goes before the song, and the price is asked only when neither
        // can be used.
        if (HasKey)
            TryClaimReward(OneKey);
        else if (ChestState == FreeChestState.READY_TO_CLAIM && videoButton is { IsRewardedVideoReady: true })
            videoButton.Button.Clicked.Invoke();
        else
            base.Ask();
        // Spending the last key changes what is on offer, so the look is worked out again. With an
        // expired timer the song now appears.
        ManageChestTimer(timerController.State);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Shows the price until the state of the timer is looked at.
        ShowFreeClaim(false);
        videoButton?.SignalVideoWatched.AddListener(ClaimChestFreeVideo);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        // Listens before the id is set, so that a change raised by setting it is heard.
        timerController.SignalOnTimerStateChange.AddListener(ManageChestTimer);
        timerController.SetTimerID(timerSaveName);
    }

    protected override void OnShow()
    {
        base.OnShow();
        ManageChestTimer(timerController.State);
    }

    private void ManageChestTimer(TimerState state)
    {
        // Shown in every state but Expired, also before the timer has started.
        SongWait.OrNull()?.SetActive(state != TimerState.Expired);
        if (state is TimerState.Running or TimerState.Paused)
            ShowFreeClaim(false);
        else if (state == TimerState.NotRunning)
            StartTimer();
        else if (state == TimerState.Expired)
            SetToReadyToFreeClaim();
    }

    private void ShowFreeClaim(bool isFree)
    {
        videoButton.OrNull()?.SceneObject.SetActive(isFree);
        readyToClaim.OrNull()?.SetActive(isFree);
        Prices.OrNull()?.SetActive(!isFree);
    }

    private void ClaimChestFreeVideo()
    {
        // The state is checked first because TryClaimReward already gives the reward. If the claim
        // fails, the chest stays ready and the timer is left alone.
        if (ChestState != FreeChestState.READY_TO_CLAIM || !TryClaimReward(null))
            return;
        ChestState = FreeChestState.TIMER_RUNNING;
        ShowFreeClaim(false);
        StartTimer();
    }

    /// <summary>Takes the price, if there is one, only for what can be given as a whole.</summary>
    private bool TryClaimReward(CurrencyAmountInt? price)
    {
        // Without an offer instance, a new one is drawn from the definition; if that yields no
        // reward either, nothing is taken.
        var reward = OfferInstance?.RewardInstance ?? (OfferDefinition?.CreateOfferInstance() as IVirtualCurrencyOfferInstance)?.RewardInstance;
        if (reward == null || !CanBeFullyClaimed(reward))
            return false;
        // The claim runs inside the trade, so price and reward go together. A song passes null as
        // its price. When the trade fails, no window opens and no event is told.
        if (!Trade.TryBuy(price, () => AGame.Service<IGlobalRewardClaimer>().TryClaimSilently(reward, claimAllCondition: true)))
            return false;
        VevIvaz.WindowManager.OpenWindowOnRoot(ClaimWindowDefinitionForTimer,
            new ClaimRewardParams(OfferDefinition, true, OneKey, reward, ClaimRewardParams.BonusClaimForAdType.getFromPool, BonusPlacement));
        VevIvaz.Tell(new EventRewardCollected(RewardType.ShopChestReward, reward, ExchangeOfferID ?? ""));
        return true;
    }
}
