using UI.Menu;

namespace Shop;

public enum LuckyWheelRewardType
{
    /// <summary>Coins of the match.</summary>
    LevelCurrency = 0,
    /// <summary>Gold or gems.</summary>
    MetaCurrency = 1,
    UnitSpawn = 2,
    Research = 3,
}

/// <summary>One field: <see cref="CurrencyReward"/> for what the player owns outside the matches, <see cref="IngameReward"/> for help in the present one.</summary>
public readonly record struct SingleLuckyWheelPoolMember
{
    [Authored] public LuckyWheelRewardType RewardType { get; init; }
    [Authored] public ABaseIngameReward? IngameReward { get; init; }
    [Authored] public CurrencyAmountInt? CurrencyReward { get; init; }
}

/// <summary>What can be won on a wheel, field by field, clockwise from the top. Each field is as likely as the others.</summary>
public sealed class SingleLuckyWheelPoolRewards : DataAsset
{
    [Authored] public List<SingleLuckyWheelPoolMember> RewardsPool = [];
}

/// <summary>The wheel before a match.</summary>
public sealed record LuckyWheelContext(ABasePlayer Player);

/// <summary>The wheel of a place.</summary>
/// <param name="InstanceName">Names the place where the bard sings.</param>
public sealed record SingleLuckyWheelContext(ABasePlayer Player, SingleLuckyWheelPoolRewards RewardsPool, string InstanceName);

/// <summary>What was won in currencies, with which a wheel asks its window to close.</summary>
public sealed record WheelRewardHolderContext(IReadOnlyList<IUpdateCurrencyDisplayValue> Currencies)
{
    /// <summary>To the counters.</summary>
    public void Fly(Transform? from)
    {
        if (AGame.TryGetService(out ViewExtensions? view))
            view.PerformCurrencyFlyIn(Currencies, from);
    }
}
