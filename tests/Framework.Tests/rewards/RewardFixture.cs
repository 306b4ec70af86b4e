using Larkmere.Tests.Currency;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;

namespace Larkmere.Tests.Rewards;

/// <summary>Base of tests with rewards of gold, wood and ale, and with one that no wallet takes.</summary>
public abstract class RewardFixture : CurrencyFixture
{
    protected CurrencyIntRewardInstance GoldReward(int value) => new(Gold, value);
    protected CurrencyIntRewardInstance WoodReward(int value) => new(Wood, value);
    protected CurrencyIntRewardDefinition GoldFor(float probability, RandomMode mode) => new(Gold, 1, mode, probability);

    protected static MultiRewardInstance Joined(params List<IRewardInstance> rewards) => new(rewards);

    /// <summary>What a reward holds, such as "17 gold, Sword, 3 wood"; joined rewards stand in brackets.</summary>
    protected static string Say(IRewardInstance? reward) => reward switch
    {
        ICurrencyRewardInstance currency => $"{currency.CurrencyAmount.GetFormattedValue(false)} {currency.CurrencyDefinition!.UniqueID}",
        IMultiRewardInstance multi => $"[{Say(multi.Rewards)}]",
        _ => reward?.GetType().Name ?? "-",
    };

    protected static string Say(IEnumerable<IRewardInstance?> rewards) => string.Join(", ", rewards.Select(Say));

    protected sealed class Sword : ARewardInstance
    {
        public override IRewardInstance GetCopy(bool deepCopy) => new Sword();
    }
}
