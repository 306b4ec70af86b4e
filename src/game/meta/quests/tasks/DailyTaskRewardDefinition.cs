using Newtonsoft.Json;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;

namespace Questboard;

/// <summary>What daily tasks pay, by how far the player has come.</summary>
public sealed class DailyTaskRewardDefinition : DataAsset, IRemoteConfigUpdatable
{
    /// <summary>Each holds from its world on until the next one that is named.</summary>
    [Authored] private List<WorldRewardPair> rewards = [];
    [Authored] private RemoteConfigValueUpdater remoteDefinition = new();

    /// <param name="progress">The share of the full reward that was earned; with a bonus it can be more than all of it.</param>
    public bool TryGetRewardForWorld(WorldDefinition? world, float progress, [NotNullWhen(true)] out IRewardDefinition? reward) =>
        (reward = Find(world) is { } pair ? new MultiRewardDefinition([.. pair.rewards.Select(scaled => scaled.GetReward(progress, progress))]) : null) != null;

    /// <param name="progress">None: from the least to the most that can be earned.</param>
    public bool TryGetDisplayRewardForWorld(WorldDefinition? world, [NotNullWhen(true)] out IRewardDefinition? reward, float? progress = null) =>
        (reward = Find(world) is { } pair ? new MultiRewardDefinition([.. pair.rewards.Select(scaled => scaled.GetReward(progress ?? 0, progress ?? 1))]) : null) != null;

    public void OnRemoteUpdate() => remoteDefinition.ReplaceValue<List<WorldRewardPair>>(value => rewards = value);

    private WorldRewardPair? Find(WorldDefinition? world) => world == null ? null
        : rewards.Find(pair => pair.world?.UniqueID == world.UniqueID) ?? rewards.FindLast(pair => pair.world?.WorldNumber <= world.WorldNumber);
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class WorldRewardPair
{
    [Authored, JsonProperty] public WorldDefinition? world;
    [Authored, JsonProperty] public List<ScaledRewardCurrencyIntDefinition> rewards = [];
}

/// <summary>An amount that grows with the score, in one of several currencies.</summary>
[JsonObject(MemberSerialization.OptIn)]
public record struct ScaledRewardCurrencyIntDefinition
{
    /// <summary>For no score at all.</summary>
    [Authored, JsonProperty] public int min;
    /// <summary>For the target score.</summary>
    [Authored, JsonProperty] public int max;
    [Authored, JsonProperty] public List<CurrencyDefinitionInt> currencies = [];

    public ScaledRewardCurrencyIntDefinition() { }

    /// <summary>Leaves open which currency it will be.</summary>
    public readonly IRewardDefinition GetReward(float leastProgress, float mostProgress)
    {
        var (least, most) = (GetAmount(leastProgress), GetAmount(mostProgress));
        if (currencies is [var only])
            return new RandomCurrencyIntRewardDefinition(only, least, most);
        var alike = currencies.ConvertAll(currency => new RandomMultiCurrencyRewardDefinition.WeightedDefinitions(currency, 1));
        return new RandomMultiCurrencyRewardDefinition(alike, least, most) { RandomAmountMode = RandomAmountMode.Linear };
    }

    private readonly int GetAmount(float progress) => (int)MathF.Round(min + (max - min) * progress);
}
