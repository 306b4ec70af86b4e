using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;
using Newtonsoft.Json;
using Tavu.Rewards;

namespace ItemRewards;

/// <summary>A card out of those that the open worlds have brought, or a certain one.</summary>
[JsonTypeName("ItemRewDef")]
public sealed class ItemRewardDefinition : ARandomAmountRewardDefinition
{
    [Authored, JsonProperty] public ItemType ItemClass = ItemType.basicUnit;
    /// <summary>The card has the rarity below; otherwise the lowest that it can have.</summary>
    [Authored, JsonProperty("RandomRarity")] public bool OverrideRarity;
    /// <summary>Only cards that can have it are drawn; of heroes, only those who begin with it.</summary>
    [Authored, JsonProperty] public ItemRarityDefinition? Rarity;
    /// <summary>Only cards of the type below are drawn.</summary>
    [Authored, JsonProperty("RandomType")] public bool OverrideType;
    [Authored, JsonProperty] public ItemTypeDefinition? Type;
    /// <summary>Nothing is drawn: it is always <see cref="Item"/>.</summary>
    [Authored, JsonProperty("RandomItem")] public bool OverrideItem;
    [Authored, JsonProperty] public ItemDefinition? Item;
    /// <summary>A basic unit is at most one step rarer than the best one that the player has of its type.</summary>
    [Authored, JsonProperty] public bool LimitRarity;

    /// <summary>As long as there is a card among them that the player does not own, it is one of those.</summary>
    [Authored, JsonProperty] public bool NewFirst;

    public ItemRewardDefinition() { }

    public ItemRewardDefinition(int minAmount, int maxAmount, ItemRarityDefinition? rarity, ItemTypeDefinition? type, bool randomRarity, bool randomType) : base(minAmount, maxAmount) =>
        (Rarity, Type, OverrideRarity, OverrideType) = (rarity, type, randomRarity, randomType);

    public ItemRewardDefinition(int minAmount, int maxAmount, ItemRarityDefinition? rarity, ItemTypeDefinition? type, bool useMaxWorld, bool randomRarity, bool randomType,
        RandomMode randomMode, float probability) : base(minAmount, maxAmount, randomMode, probability) =>
        (Rarity, Type, OverrideRarity, OverrideType) = (rarity, type, randomRarity, randomType);

    private bool IsLimited => LimitRarity && ItemClass == ItemType.basicUnit;

    /// <summary>Null when the player has opened no card that fits.</summary>
    protected override IRewardInstance? GetSingleRewardInstance()
    {
        var inventory = AGame.Service<InventoryManager>();
        if ((OverrideItem ? Item : Draw(inventory)) is not { } definition)
            return null;
        var rarity = OverrideRarity && Rarity != null ? Rarity : definition.GetLowestAvailableRarity();
        if (IsLimited && GetCap(definition.Type, inventory) is { } cap && rarity.CompareValue > cap.CompareValue)
            rarity = cap;
        return new ItemRewardInstance(new ItemInstance(definition, rarity, 1, 0));
    }

    private UnitItemDefinition? Draw(InventoryManager inventory)
    {
        var candidates = inventory.GetUnlockedUnits(ItemClass).FindAll(candidate => CanBeDrawn(candidate, inventory));
        if (NewFirst && candidates.FindAll(candidate => !inventory.TryGetOwnedUnitsOfType(candidate, out _)) is { Count: > 0 } missing)
            candidates = missing;
        return candidates.Count == 0 ? null : candidates[GlobalRandom.Range(0, candidates.Count)];
    }

    private bool CanBeDrawn(ItemDefinition candidate, InventoryManager inventory)
    {
        if (OverrideType && candidate.Type != Type)
            return false;
        if (Rarity != null && !candidate.IsRarityAvailable(Rarity))
            return false;
        return ItemClass == ItemType.basicUnit
            ? !LimitRarity || GetCap(candidate.Type, inventory) is not { } cap || candidate.IsRarityAvailable(cap)
            : Rarity == null || candidate.GetLowestAvailableRarity() == Rarity;
    }

    /// <summary>Null when the player has the rarest of that type.</summary>
    private static ItemRarityDefinition? GetCap(ItemTypeDefinition? type, InventoryManager inventory) =>
        inventory.GetMaxOwnedRarity(type) is { } owned ? inventory.GetNextRarity(owned) : CardRegistries.Rarities.CommonRarity;
}
