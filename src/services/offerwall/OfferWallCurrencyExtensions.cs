using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;

namespace Tavu.Adverts.OfferWallUtils;

/// <summary>Makes a reward of what a report calls new, for who doesn't ask whether it was paid before; <see cref="IOfferWallManager"/> does.</summary>
public static class OfferWallCurrencyExtensions
{
    /// <summary>False unless each entry of the report brings something.</summary>
    public static bool TryGetReward(this OfferWallCurrencyUpdate[]? offerWallCurrencyUpdate, out IRewardInstance? rewardInstance)
    {
        rewardInstance = null;
        if (offerWallCurrencyUpdate == null)
            return false;
        if (AGame.TryGetService(out IOfferWallManager? manager))
            return ToReward(offerWallCurrencyUpdate.Select(update => update.GetCurrencyRewardInstance(manager, update.Change)), out rewardInstance);
        Debug.LogError($"[{nameof(OfferWallCurrencyExtensions)}].ToReward - IOfferWallCurrencyTranslator service not found");
        return false;
    }

    /// <summary>Null when there is nothing to pay, or nobody knows the money.</summary>
    internal static IRewardInstance? GetCurrencyRewardInstance(this OfferWallCurrencyUpdate update, IOfferWallManager manager, long amount)
    {
        if (manager.TranslateId(update.CurrencyID) is { } currency)
            return amount > 0 ? CurrencyRewardsExtensionMethods.CreateCurrencyRewardInstance(currency, (int)Math.Min(amount, int.MaxValue)) : null;
        Debug.LogError($"[{nameof(OfferWallCurrencyExtensions)}].ToReward - IOfferWallCurrencyTranslator was unable to translate '{update.CurrencyID}' to CurrencyDefinition");
        return null;
    }

    internal static bool ToReward(IEnumerable<IRewardInstance?> parts, out IRewardInstance? reward)
    {
        var all = parts.ToList();
        List<IRewardInstance> rewards = [.. all.OfType<IRewardInstance>()];
        reward = rewards.Count > 0 ? new MultiRewardInstance(rewards).FlattenRewardInstance() : null;
        return reward != null && rewards.Count == all.Count;
    }
}
