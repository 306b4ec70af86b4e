using Newtonsoft.Json;

namespace Shop;

/// <summary>What energy costs in gems, in several portions.</summary>
public sealed class EnergyPricingDefinition : DataAsset, IRemoteConfigUpdatable
{
    [Authored] private EnergyPricingDefinitionData data = new();
    [Authored] private RemoteConfigValueUpdater remoteDefinition = new();

    /// <summary>The portion that covers a need best; false when none is large enough.</summary>
    public bool TryGetClosestEnergyCost(int energyNeeded, out int energyReward, out int diamondCost) =>
        data.TryGetClosestEnergyCost(energyNeeded, out energyReward, out diamondCost);

    public void OnRemoteUpdate() => remoteDefinition.ReplaceValue<EnergyPricingDefinitionData>(value => data = value);
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class EnergyPricingDefinitionData
{
    [Authored, JsonProperty("cost")] private List<EnergyCost> cost = [];

    public bool TryGetClosestEnergyCost(int energyNeeded, out int energyReward, out int diamondCost)
    {
        // The sort keeps the order of equals: the first of them counts.
        var closest = cost.Where(portion => portion.EnergyReward >= energyNeeded && portion.GemsPrice >= 0).OrderBy(portion => portion.EnergyReward)
            .Select(portion => (EnergyCost?)portion).FirstOrDefault();
        (energyReward, diamondCost) = closest is { } found ? (found.EnergyReward, found.GemsPrice) : (0, 0);
        return closest != null;
    }
}

public readonly record struct EnergyCost(
    [property: Authored, JsonProperty("energyReward")] int EnergyReward,
    [property: Authored, JsonProperty("gemsPrice")] int GemsPrice);
