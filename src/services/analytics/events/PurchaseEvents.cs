using Analytics.AnalyticsEvent;

namespace Analytics;

/// <summary>Something was bought with a currency of the game.</summary>
/// <param name="CurrencySpent">None when it was paid in another kind.</param>
/// <param name="RewardAmount">What the player got, if it is a reward.</param>
public readonly record struct EventPurchaseCompleted(
    string PurchaseName,
    PurchaseType Type,
    CurrencyAmountInt? CurrencySpent,
    IRewardInstance? RewardAmount = null,
    bool IsClaimedWithMultiplier = false,
    int Multiplier = 1) : IEvent;
