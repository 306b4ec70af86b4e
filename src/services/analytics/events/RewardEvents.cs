using Analytics.Events;

namespace Analytics.Events
{
    /// <summary>Where the player was given something. The numbers stand in the statistics.</summary>
    public enum RewardType
    {
        DailyReward, ShopChestReward, StageChest, TimeReward, EventChest, EnergyRegen, VendorReward, PooledAdBonus, OfflineEarnings, FloatingSpirit,
        SingleLuckyWheel, Rating, CrossPromo,
    }
}

namespace Analytics
{
    /// <summary>The player was given something that cost nothing.</summary>
    /// <param name="TimeToClaim">Seconds for which it lay ready, where somebody knows.</param>
    public readonly record struct EventRewardCollected(
        RewardType Type,
        IRewardInstance? Rewards,
        string RewardName,
        int? TimeToClaim = null,
        bool IsClaimedWithMultiplier = false,
        int Multiplier = 1) : IEvent;
}
