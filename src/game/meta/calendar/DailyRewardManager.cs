using Analytics;
using Analytics.Events;
using ChestRewards;
using ItemRewards;
using Tavu.Rewards;
using Tavu.Services;
using Tavu.Timer;

namespace Shop;

/// <summary>A gift for each day on which the player comes. A day that he misses waits for him.</summary>
public sealed class DailyRewardManager : AServiceManager<DailyRewardManager>
{
    [Authored] private DailyRewardsDefinition rewardsDefinition = null!;
    [Authored] private GlobalNotificationHolder notification = null!;
    /// <summary>Runs until the next gift.</summary>
    [Authored] private BaseTimerController dailyTimer = null!;
    /// <summary>Seconds from the first start of the game to the first gift.</summary>
    [Authored] private float initialTimerDuration = 900;

    /// <summary>A gift has come or was taken.</summary>
    public Signal ClaimStateChanged { get; } = new();

    public BaseTimerController DailyTimer => dailyTimer;
    public IReadOnlyList<IRewardDefinition> DailyRewards => rewardsDefinition.DailyRewards;

    /// <summary>The calendar is for everybody.</summary>
    public bool RewardsAvailable => true;

    public bool CanClaimReward => CurrentDailyRewardIndex >= 0 && dailyTimer.State is not (TimerState.Running or TimerState.Undefined);

    /// <summary>The day that is given next, from 0 on and without end.</summary>
    public int CurrentDailyRewardIndex { get => SaveData.ApplicationData.CurrentDailyRewardIndex; private set => SaveData.ApplicationData.CurrentDailyRewardIndex = value; }

    public IRewardDefinition GetRewardForDay(int day) => rewardsDefinition.GetRewardForDay(day);

    /// <summary>Pays at once. Null when nothing waits, or it cannot be paid.</summary>
    /// <param name="doubledReward">The bard has sung for it.</param>
    public DailyGift? TryClaimCurrentReward(bool doubledReward)
    {
        if (!CanClaimReward)
            return null;
        var (day, claimer) = (CurrentDailyRewardIndex, AGame.Service<IGlobalRewardClaimer>());
        var definition = GetRewardForDay(day);
        var ofOneDay = definition.CreateReward();
        // A chest stays whole, so that it can be opened.
        var reward = new MultiRewardInstance(doubledReward ? [ofOneDay, definition.CreateReward()] : [ofOneDay]);
        if (!claimer.CanBeFullyClaimed(reward) || !claimer.TryClaimSilently(reward, claimAllCondition: false, out var currencies, out var items))
        {
            Debug.LogError($"[{nameof(DailyRewardManager)}] Unable to claim all rewards", this);
            return null;
        }
        CurrentDailyRewardIndex = day + 1;
        SaveData.ApplicationData.DailyRewardOpenedTicks = dailyTimer.GetCurrentLocalDateTime().Ticks;
        dailyTimer.StartTimerUntilMidnight();
        VevIvaz.Tell(new EventRewardCollected(RewardType.DailyReward, ofOneDay, $"Day {day + 1}", IsClaimedWithMultiplier: doubledReward, Multiplier: 2));
        return new DailyGift(reward, definition is ChestRewardDefinition, currencies ?? [], items ?? []);
    }

    /// <summary>The next gift is there.</summary>
    public void ResetDailyTimer() => dailyTimer.ExpireTimer(unpause: true, expireImmediately: false);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        dailyTimer.SignalOnTimerStateChange.AddListener(OnTimerChanged);
        if (CurrentDailyRewardIndex < 0)
        {
            dailyTimer.StartTimer(initialTimerDuration);
            CurrentDailyRewardIndex = 0;
        }
        OnTimerChanged(dailyTimer.State);
    }

    protected override void WhenDestroyed()
    {
        dailyTimer.SignalOnTimerStateChange.RemoveListener(OnTimerChanged);
        base.WhenDestroyed();
    }

    private void OnTimerChanged(TimerState state)
    {
        notification.OwnNotificationEnabled = CanClaimReward;
        ClaimStateChanged.Dispatch();
    }
}

/// <summary>What the player has just got. Its counters and cards have still to be shown.</summary>
/// <param name="IsChest">It wants to be opened.</param>
public sealed record DailyGift(IRewardInstance Reward, bool IsChest, IReadOnlyList<IUpdateCurrencyDisplayValue> Currencies, IReadOnlyList<IUpdateItemDisplayValue> Items);
