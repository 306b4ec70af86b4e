using Newtonsoft.Json;

namespace InventorySystem;

/// <summary>The cards that the player owns. Each lies in the collection or in one slot; <see cref="InventoryManager"/> alone uses it.</summary>
public sealed class EquipmentSO : AJsonNetSaveObjectDirty
{
    [JsonProperty] private List<ItemInstance?> _inventory = [];
    [JsonProperty] private Dictionary<string, int> _heroFragmentMaterial = [];
    [JsonProperty] private Dictionary<ItemSlotType, ItemInstance?> _equippedItems = [];

    /// <summary>The cards in no slot, in a list of its own.</summary>
    public List<ItemInstance> Inventory => [.. _inventory.OfType<ItemInstance>()];

    /// <summary>An emptied slot stays in it.</summary>
    public IReadOnlyDictionary<ItemSlotType, ItemInstance?> EquippedItems => _equippedItems;

    /// <summary>It arrives unseen.</summary>
    public void AddItemToInventory(ItemInstance item)
    {
        if (!item.IsValid)
        {
            Debug.LogError("[Inventory] Cannot add invalid item!");
            return;
        }
        _inventory.Add(item);
        item.HaveSeen = false;
        SetDirty(DirtyFlag.OnEndOfFrame);
    }

    /// <summary>Written with the next change, like the fragments that are spent.</summary>
    public void AddHeroFragment(ItemDefinition heroDefinition, int count) => _heroFragmentMaterial[heroDefinition.SaveID] = GetHeroFragment(heroDefinition) + count;

    public int GetHeroFragment(ItemDefinition heroDefinition) => _heroFragmentMaterial.GetValueOrDefault(heroDefinition.SaveID);

    public bool TrySpendHeroFragments(ItemDefinition heroDefinition, int fragmentsToSpend)
    {
        if (!_heroFragmentMaterial.TryGetValue(heroDefinition.SaveID, out var owned) || owned < fragmentsToSpend)
            return false;
        _heroFragmentMaterial[heroDefinition.SaveID] = owned - fragmentsToSpend;
        return true;
    }

    /// <summary>What was in the slot goes back into the collection.</summary>
    /// <param name="item">None empties the slot.</param>
    public void SetEquippedItem(ItemSlotType slot, ItemInstance? item)
    {
        if (slot == ItemSlotType.Undefined)
            return;
        if (TryGetEquippedItem(slot, out var previous))
            _inventory.Add(previous);
        if (item != null)
            _inventory.Remove(item);
        _equippedItems[slot] = item;
        SetDirty(DirtyFlag.OnEndOfFrame);
    }

    public void UnEquipItem(ItemInstance item)
    {
        foreach (var (slot, equipped) in GetAllEquipped())
            if (equipped == item)
                SetEquippedItem(slot, null);
    }

    public bool TryGetEquippedItem(ItemSlotType slot, [NotNullWhen(true)] out ItemInstance? item) =>
        _equippedItems.TryGetValue(slot, out item) && item != null;

    /// <summary>In the order in which the slots were first used.</summary>
    public List<SlotItemPair> GetAllEquipped() => [.. _equippedItems.Where(pair => pair.Value != null).Select(pair => new SlotItemPair(pair.Key, pair.Value!))];

    public bool IsItemEquipped(ItemInstance item) => IsItemEquipped(item, out _);

    public bool IsItemEquipped(ItemInstance item, out ItemSlotType slot)
    {
        slot = _equippedItems.FirstOrDefault(pair => pair.Value == item).Key;
        return slot != ItemSlotType.Undefined;
    }

    /// <summary>The card is gone for good.</summary>
    public void DestroyItem(ItemInstance item)
    {
        _inventory.Remove(item);
        foreach (var (slot, equipped) in GetAllEquipped())
            if (equipped == item)
                _equippedItems.Remove(slot);
        SetDirty(DirtyFlag.OnEndOfFrame);
    }

    /// <summary>After loading: cards that the game no longer has go, all others are adapted to what their rarity allows today.</summary>
    public void ValidateItems()
    {
        _inventory.RemoveAll(item => item == null);
        foreach (var item in Inventory)
            ValidateItem(item);
        foreach (var (slot, item) in EquippedItems.ToList())
            if (item == null)
                _equippedItems.Remove(slot);
            else
                ValidateItem(item);
    }

    public void ValidateItem(ItemInstance item)
    {
        if (item.IsValid)
        {
            item.FixAttributes();
            return;
        }
        DestroyItem(item);
        Debug.LogError($"Invalid Item Removed - missing {(item.Definition is { IsValid: true } ? "" : "Definition")} {(item.Rarity is { IsValid: true } ? "" : "Rarity")}");
    }

    public override void WriteDefaults() => (_inventory, _equippedItems, _heroFragmentMaterial) = ([], [], []);
}

/// <summary>An equipped card and its place.</summary>
public readonly record struct SlotItemPair(ItemSlotType Slot, ItemInstance Item);

/// <summary>A card that shall be equipped.</summary>
public sealed record ItemEquipRequest(ItemInstance Item, ItemSlotType Slot);
