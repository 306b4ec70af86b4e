using Engine.Rendering;
using Newtonsoft.Json;
using Tavu.Modules;
using Tavu.Rewards.Interface;

namespace Shop;

/// <summary>A chest that takes its time to open. It holds more, the further the player has come.</summary>
public sealed class TimedChest : AChest
{
    /// <summary>Open, with all that it holds.</summary>
    [Authored] public Sprite ChestSpriteFull = null!;
    [Authored] public TieredRewardDefinition ChestDropDefinition = null!;
    [Authored] public RemoteConfigValueUpdater RemoteDropDefinition = new();

    public override void RemoteUpdate() => RemoteDropDefinition.ReplaceValue<TieredRewardDefinition>(drop => ChestDropDefinition = drop);
}

/// <summary>A reward for each tier.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TieredRewardDefinition
{
    /// <summary>The last one holds for all further tiers.</summary>
    [Authored, JsonProperty("TieredRews")] private List<TieredRewardItem> RewardDefinitions = [];

    public IRewardDefinition GetRewardDefinition(string tierID)
    {
        if (RewardDefinitions.FindIndex(item => item.ID == tierID) is var index and >= 0)
            return RewardDefinitions[index].Reward;
        Debug.LogWarning($"[{this}] Tier {tierID} not found. Using max tier available");
        return RewardDefinitions[^1].Reward;
    }
}

public readonly record struct TieredRewardItem([property: Authored, JsonProperty("Tier")] string ID, [property: Authored, JsonProperty("RewDef")] IRewardDefinition Reward);
