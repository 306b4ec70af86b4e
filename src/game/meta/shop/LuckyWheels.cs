using Tavu.Currency;
using Tavu.View.Behaviour;

namespace Shop;

/// <summary>What can be won on a wheel, field by field.</summary>
public abstract class SingleLuckyWheelPoolRewards : DataAsset;

/// <param name="InstanceName">Names the place where the bard sings.</param>
public sealed record SingleLuckyWheelContext(ABasePlayer Player, SingleLuckyWheelPoolRewards? RewardsPool, string InstanceName);

/// <summary>A wheel that turns once, for a song or for gems. It pays by itself, and then asks its window to close with a <see cref="WheelRewardHolderContext"/>.</summary>
public abstract class SingleLuckyWheelController : AViewBehaviour
{
    public abstract void Initialize(SingleLuckyWheelContext context);
}

/// <summary>What was won in currencies, which the window lets fly to their counters.</summary>
public sealed record WheelRewardHolderContext(List<IUpdateCurrencyDisplayValue> Currencies);
