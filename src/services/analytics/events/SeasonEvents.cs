using Questboard;

namespace Analytics.Events
{
    /// <summary>What the player did in the season.</summary>
    public enum EventType { Claim, Skip }
}

namespace Analytics
{
    /// <summary>The player has taken a gift of the season, or skipped a step of it.</summary>
    /// <param name="CurrencySpent">None for gifts.</param>
    public readonly record struct EventBattlePass(string? SeasonID, PremiumRewardType BpType, IRewardInstance? RewardAmount, Events.EventType EType,
        string Tier, CurrencyAmountInt? CurrencySpent) : IEvent;
}
