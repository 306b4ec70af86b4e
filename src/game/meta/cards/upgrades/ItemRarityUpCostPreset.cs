using InventorySystem.ZN_Loot.Equipment;
using Newtonsoft.Json;

namespace InventorySystem;

/// <summary>What it costs to make a card rarer.</summary>
public sealed class ItemRarityUpCostPreset : DataAsset, IRemoteConfigUpdatable
{
    [Authored] public List<RarityUpCost> RarityPresets = [];
    [Authored] public RemoteConfigValueUpdater RemoteCosts = new();

    /// <param name="targetRarity">The one that the card shall have.</param>
    public bool TryGetCostForRarityUp(ItemRarityDefinition? targetRarity, out RarityUpCost cost)
    {
        var index = RarityPresets.FindIndex(preset => preset.Rarity == targetRarity);
        cost = index < 0 ? default : RarityPresets[index];
        return index >= 0;
    }

    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);

    public void RemoteUpdate() => RemoteCosts.ReplaceValue<List<RarityUpCost>>(costs => RarityPresets = costs);
}

/// <summary>What is paid: fragments of a hero with gold, cards of the same rarity, or copies of the same card and rarity.</summary>
public enum RarityUpType { fragments, itemsOfSameRarity, sameItems }

/// <param name="Rarity">The new one.</param>
public readonly record struct RarityUpCost(
    [property: Authored, JsonProperty("_rarity")] ItemRarityDefinition? Rarity,
    [property: Authored, JsonProperty("_type")] RarityUpType Type,
    [property: Authored, JsonProperty("_numberOfItemsNeeded")] int NumberOfItemsNeeded,
    [property: Authored, JsonProperty("_numberOfFragmentsNeeded")] int NumberOfFragmentsNeeded,
    [property: Authored, JsonProperty("_additionalGoldCost")] int AdditionalGoldCost);
