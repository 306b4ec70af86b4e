/*
 * Answers which kinds of cards exist, which the player owns and which are equipped. Kinds come
 * from CardRegistries and pass through GetItemDefinitions, while owned cards come from Equipment
 * and mostly pass through GetItems, which joins slots and collection and applies the filter of the
 * caller. IsOfType settles what an ItemType covers, for all definitions and for unlocked units
 * alike. These queries walk the cards anew at each call; GetSameItemsOfSameRarity instead reads
 * the prepared duplicateItemsCount, and GetUnlockedUnits a list that is built on demand.
 */
using InventorySystem.ZN_Loot.Equipment;

namespace InventorySystem;

public sealed partial class InventoryManager
{
    public IReadOnlyList<ItemDefinition> GetAllItemDefinitions() => CardRegistries.Items.Definitions;
    public List<ItemDefinition> GetItemDefinitions(Predicate<ItemDefinition> filter) => [.. GetAllItemDefinitions().Where(definition => filter(definition))];
    public List<ItemDefinition> GetItemDefinitionsOfType(ItemTypeDefinition type) => GetItemDefinitions(definition => definition.Type == type);

    /// <summary>All kinds of cards that the game has for the player.</summary>
    public List<ItemDefinition> GetEquipableItems(ItemType itemType) => GetItemDefinitions(definition => IsOfType(definition, itemType));

    /// <summary>Those that the open worlds have brought.</summary>
    public List<UnitItemDefinition> GetUnlockedUnits(ItemType itemType)
    {
        // Built at the first request and reused while it is not null; should it still be null
        // after the update, the answer is an empty list.
        if (_availableUnits == null)
            UpdateAvailableUnits();
        return [.. (_availableUnits ?? []).Where(definition => IsOfType(definition, itemType))];
    }

    /// <summary>
    /// The hero type comes before the others, and a value outside the enum gives an empty list.
    /// </summary>
    public List<ItemTypeDefinition> GetEquipableItemTypes(ItemType itemType) =>
    [
        .. itemType is ItemType.all or ItemType.hero ? [heroUnitType] : Array.Empty<ItemTypeDefinition>(),
        .. itemType is ItemType.all or ItemType.basicUnit ? itemsToShowInInventory : [],
    ];

    public bool IsPremiumUnit(ItemDefinition definition) => premiumUnits.Contains(definition);

    public IReadOnlyList<ItemRarityDefinition> GetAllRarities() => CardRegistries.Rarities.Definitions;
    public ItemRarityDefinition? GetRarityWithCompareValue(int compareVal) => CardRegistries.Rarities.FindByRank(compareVal);
    /// <summary>Null for the rarest.</summary>
    public ItemRarityDefinition? GetNextRarity(ItemRarityDefinition rarity) => CardRegistries.Rarities.FindNext(rarity);

    /// <summary>The cards in no slot.</summary>
    public List<ItemInstance> GetInventory() => Equipment.Inventory;
    public List<SlotItemPair> GetAllEquipped() => Equipment.GetAllEquipped();

    /// <summary>The equipped ones come first.</summary>
    /// <param name="filter">None: all.</param>
    public List<ItemInstance> GetItems(Predicate<ItemInstance>? filter, bool includeEquipped)
    {
        // Equipping takes a card out of the collection, so joining both lists doesn't name it
        // twice. Both are fresh lists, so a caller may equip or destroy cards while going through
        // the result.
        IEnumerable<ItemInstance> items = includeEquipped ? [.. GetAllEquipped().Select(pair => pair.Item), .. GetInventory()] : GetInventory();
        return [.. items.Where(item => filter?.Invoke(item) ?? true)];
    }

    public List<ItemInstance> GetItemsOfType(ItemTypeDefinition type, bool includeEquipped) => GetItems(item => item.Definition?.Type == type, includeEquipped);
    public List<ItemInstance> GetItemsOfRarity(ItemRarityDefinition rarity, bool includeEquipped) => GetItems(item => item.Rarity == rarity, includeEquipped);
    public List<ItemInstance> GetHeroItems(bool includeEquipped) => GetItems(item => IsHero(item.Definition), includeEquipped);

    /// <summary>The unused basic units, the best ones first.</summary>
    public List<ItemInstance> GetSortedInventoryToShow(Predicate<ItemInstance>? filter = null) =>
    [
        .. GetItems(filter, includeEquipped: false).Where(item => IsBasicUnit(item.Definition))
            .OrderByDescending(item => item.Rarity!.CompareValue).ThenByDescending(item => item.Grade).ThenByDescending(item => item.Level)
            .ThenBy(item => item.Definition!.Type!.AssetName, StringComparer.Ordinal)
    ];

    /// <summary>The basic units that the player brings into a match.</summary>
    public List<ItemInstance> GetEquipedUnits() =>
        [.. GetAllEquipped().Select(pair => pair.Item).Where(item => item.Definition is UnitItemDefinition && IsBasicUnit(item.Definition))];

    /// <summary>
    /// The hero type needs at least one allowed slot, or the index throws.
    /// </summary>
    public ItemInstance? GetEquippedHero() => TryGetEquipped(heroUnitType.AllowedSlots[0], out var hero) ? hero : null;

    /// <summary>
    /// False for a slot that was never used and also for an emptied one, which stays in the
    /// dictionary with null.
    /// </summary>
    public bool TryGetEquipped(ItemSlotType slot, [NotNullWhen(true)] out ItemInstance? item) => Equipment.TryGetEquippedItem(slot, out item);
    public bool HasEquippedInSlot(ItemSlotType slot) => TryGetEquipped(slot, out _);
    /// <summary>
    /// The slot is Undefined when the card is in none; this works because SetEquippedItem refuses
    /// to store anything under Undefined.
    /// </summary>
    public bool IsItemEquipped(ItemInstance item, out ItemSlotType slot) => Equipment.IsItemEquipped(item, out slot);
    public bool IsItemEquipped(ItemInstance item) => Equipment.IsItemEquipped(item);

    /// <summary>
    /// GetItems puts equipped cards first, so with one copy in a slot and two in the collection the
    /// equipped copy is returned.
    /// </summary>
    public bool TryGetOwnedUnitsOfType(ItemDefinition definition, [NotNullWhen(true)] out ItemInstance? item) =>
        (item = GetItems(owned => owned.Definition == definition, includeEquipped: true).FirstOrDefault()) != null;

    /// <summary>Whether any card is bettered with it.</summary>
    public bool NeedsMaterial(CurrencyDefinitionInt material) => GetItems(item => item.Definition?.Type?.UpgradeMaterial == material, includeEquipped: true).Count > 0;

    public ItemInstance? GetOwnedHeroOfType(ItemDefinition heroDefinition) => TryGetOwnedUnitsOfType(heroDefinition, out var hero) ? hero : null;

    /// <summary>
    /// Looks only into the Hero slot and the collection; a copy in another slot would not count
    /// here, though GetOwnedHeroOfType would find it.
    /// </summary>
    public bool HasUnlockedHero(ItemDefinition heroDefinition) =>
        TryGetEquipped(ItemSlotType.Hero, out var hero) && hero.Definition == heroDefinition || GetInventory().Exists(item => item.Definition == heroDefinition);

    /// <param name="typeDefinition">None: of all cards.</param>
    public ItemRarityDefinition? GetMaxOwnedRarity(ItemTypeDefinition? typeDefinition) =>
        GetItems(item => typeDefinition == null || item.Definition?.Type == typeDefinition, includeEquipped: true).MaxBy(item => item.Rarity?.CompareValue)?.Rarity;

    /// <summary>In no slot.</summary>
    public int GetNumberOfItemsOfRarity(ItemRarityDefinition rarity) => GetItemsOfRarity(rarity, includeEquipped: false).Count;

    /// <summary>Counts the unused cards, the given one too if it is among them.</summary>
    public int GetSameItemsOfSameRarity(ItemInstance item) => item.IsValid ? duplicateItemsCount.GetValueOrDefault(KeyOf(item)) : 0;

    /// <summary>
    /// Equipped basic units are left out, while the count of heroes below includes the equipped
    /// one: putting a card into a slot doesn't mark it as seen, so a new hero still counts there.
    /// </summary>
    public int GetNotSeenInventoryItemsCount() => GetItems(item => !item.HaveSeen && IsBasicUnit(item.Definition), includeEquipped: false).Count;
    public int GetNotSeenHeroesCount() => GetItems(item => !item.HaveSeen && IsHero(item.Definition), includeEquipped: true).Count;

    /// <summary>How strong the best equipped cards are on average; a common card of level 1 where there are none.</summary>
    /// <param name="calculateBaseLevel">Makes the levels of different types comparable.</param>
    public void GetAverageTopLevelOfEquippedItems(int amountOfItemsToAverage, out int topLevel, out ItemRarityDefinition? rarity,
        Func<int, ItemTypeDefinition?, int>? calculateBaseLevel = null)
    {
        // Picks by level alone; the rank only comes along. With levels 10, 8 and 3, ranks 3, 1 and
        // 5 and an amount of 2, the first two count, giving level 9 and rank 2. An amount below 1
        // is taken as 1, and with fewer cards than asked for the average is over those there are.
        var best = GetAllEquipped()
            .Select(pair => (Level: calculateBaseLevel?.Invoke(pair.Item.Level, pair.Item.Definition?.Type) ?? pair.Item.Level, Rank: pair.Item.Rarity?.CompareValue ?? 1))
            .OrderByDescending(card => card.Level).Take(Math.Max(1, amountOfItemsToAverage)).ToList();
        topLevel = best.Count == 0 ? 1 : Maths.Round((float)best.Average(card => card.Level));
        // The rounded rank must match a CompareValue exactly, so the rarity is null where the
        // ranks have a gap.
        rarity = GetRarityWithCompareValue(best.Count == 0 ? 1 : Maths.Round((float)best.Average(card => card.Rank)));
    }

    /// <summary>
    /// A definition that is neither hero nor basic unit fits no value, so even a request for all
    /// can return fewer than GetAllItemDefinitions.
    /// </summary>
    private bool IsOfType(ItemDefinition definition, ItemType itemType) => itemType switch
    {
        ItemType.all => IsHero(definition) || IsBasicUnit(definition),
        ItemType.basicUnit => IsBasicUnit(definition),
        ItemType.hero => IsHero(definition),
        _ => false,
    };
}
