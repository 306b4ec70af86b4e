using InventorySystem.ZN_Loot.Equipment;
using Tavu.TurnBasedGame.Research;
using UI.Menu.EquipView;

namespace InventorySystem;

/// <summary>
/// The cards of the player. Here stand what is authored, what changes the collection and who hears of it;
/// <c>Cards</c> answers questions about the cards, <c>Prices</c> about fragments, tokens and what a card lacks; <c>Upgrades</c> betters them for a price.
/// </summary>
public sealed partial class InventoryManager : AServiceManager<InventoryManager>
{
    /// <summary>Gold for each token that is used.</summary>
    public const int CoinExpEnchantMultiplier = 100;

    [Authored] private List<TokenCurrencyDefinition> tokenCurrencies = [];
    /// <summary>The types of basic units: those that lie in the collection and go along into matches.</summary>
    [Authored] private List<ItemTypeDefinition> itemsToShowInInventory = [];
    [Authored] private ItemTypeDefinition heroUnitType = null!;
    /// <summary>The hero of a new player.</summary>
    [Authored] private ItemDefinition defaultUnlockedHeroUnit = null!;
    /// <summary>The other cards of a new player, each in its slot.</summary>
    [Authored] private List<ItemDefinition> DefaultUnlockedUnits = [];
    /// <summary>Heroes that are sold.</summary>
    [Authored] private List<ItemDefinition> premiumUnits = [];
    /// <summary>Paid for each token.</summary>
    [Authored] public CurrencyDefinitionInt? EnchantTokenRequiredCurrencyDefinition;
    /// <summary>Paid for levels and for the rarity of heroes.</summary>
    [Authored] public CurrencyDefinitionInt? UpgradeRequiredCurrencyDefinition;

    private readonly Dictionary<string, int> duplicateItemsCount = [];
    private List<UnitItemDefinition>? _availableUnits;

    /// <summary>The army screen while it is loaded.</summary>
    public EquipmentDisplayController? CurrentDisplayController { get; set; }

    public IReadOnlyList<TokenCurrencyDefinition> AllTokenCurrencies => tokenCurrencies;
    public ItemTypeDefinition HeroTypeDefinition => heroUnitType;
    public ItemTypeDefinition? UnknownItemTypeDefinition => CardRegistries.Types.UnknownItemDefinition;

    /// <summary>At the end of a frame in which the collection has changed.</summary>
    public Signal EquipmentChanged { get; } = new();

    /// <summary>One card has changed.</summary>
    public Signal<ItemInstance> ItemChanged { get; } = new();

    /// <summary>How many cards of a rarity lie unused, heroes not counted.</summary>
    public Dictionary<ItemRarityDefinition, int> RarityItemCounts { get; } = [];

    /// <summary>What all unused cards are worth, heroes not counted.</summary>
    public int TotalOwnedTokenValue { get; private set; }

    private static EquipmentSO Equipment => SaveData.EquipmentData;

    /// <summary>A hero whom the player has already becomes fragments.</summary>
    public void AddItemToInventory(ItemInstance item)
    {
        if (IsHero(item.Definition))
            AddHeroToInventory(item);
        else
            Equipment.AddItemToInventory(item);
        InvokeEquipmentChanged();
    }

    /// <summary>Of a hero who is sold, the fragments are what the owned one lacks to become as rare.</summary>
    public void AddHeroToInventory(ItemInstance heroItem)
    {
        if (heroItem.Definition is { } hero && HasUnlockedHero(hero))
            Equipment.AddHeroFragment(hero, GetFragmentsForSecondHero(heroItem));
        else
            Equipment.AddItemToInventory(heroItem);
    }

    public void SetItemEquipped(ItemSlotType slot, ItemInstance item)
    {
        Equipment.SetEquippedItem(slot, item);
        RequestAttributesRefresh();
        item.HaveSeen = true;
        InvokeEquipmentChanged();
    }

    public void UnEquipItem(ItemInstance item)
    {
        Equipment.UnEquipItem(item);
        RequestAttributesRefresh();
        InvokeEquipmentChanged();
    }

    /// <summary>The card was given away for another one.</summary>
    public void DestroyItem(ItemInstance item)
    {
        Equipment.DestroyItem(item);
        InvokeEquipmentChanged();
    }

    /// <summary>Cards are unlocked by worlds alone.</summary>
    public bool UnlockUnit(UnitItemDefinition unitDefinition) => false;
    /// <inheritdoc cref="UnlockUnit(UnitItemDefinition)"/>
    public bool UnlockUnit(ItemInstance item) => false;

    /// <summary>Counts, saves and tells.</summary>
    public void InvokeEquipmentChanged()
    {
        UpdateEquipInfo();
        SaveData.EquipmentDS.SetDirty(DirtyFlag.OnEndOfFrame);
        EquipmentChanged.DispatchOnEOF();
    }

    public void OnItemChanged(ItemInstance item)
    {
        if (IsItemEquipped(item))
            RequestAttributesRefresh();
        InvokeEquipmentChanged();
    }

    /// <summary>Counts the unused cards.</summary>
    public void UpdateEquipInfo()
    {
        foreach (var rarity in GetAllRarities())
            RarityItemCounts[rarity] = 0;
        duplicateItemsCount.Clear();
        TotalOwnedTokenValue = 0;
        foreach (var item in Equipment.Inventory)
        {
            if (!item.IsValid || item.GradeDefinition == null || IsHero(item.Definition))
                continue;
            TotalOwnedTokenValue += item.GetTotalExpTokenValue();
            RarityItemCounts[item.Rarity!] = RarityItemCounts.GetValueOrDefault(item.Rarity!) + 1;
            duplicateItemsCount[KeyOf(item)] = duplicateItemsCount.GetValueOrDefault(KeyOf(item)) + 1;
        }
    }

    /// <summary>After a world was opened.</summary>
    public void UpdateAvailableUnits()
    {
        if (!AGame.TryGetService(out WorldManager? worlds))
            return;
        _availableUnits ??= [];
        _availableUnits.Clear();
        worlds.GetAvailableUnits(_availableUnits);
    }

    /// <summary>Equipped cards raise the attributes of the player.</summary>
    public void RefreshAllEquippedItemsAttributes()
    {
        foreach (var (slot, item) in GetAllEquipped())
            item.ApplyAttributes(slot);
    }

    /// <summary>No player is without a hero, and a new one gets his first cards, ready for a match.</summary>
    public void InitializeHero()
    {
        if (HasEquippedInSlot(ItemSlotType.Hero))
            return;
        if (GetItems(null, includeEquipped: true).Count == 0)
            foreach (var unit in DefaultUnlockedUnits)
                Equipment.SetEquippedItem(unit.Type!.AllowedSlots[0], MakeFirst(unit));
        var heroes = GetHeroItems(includeEquipped: false);
        Equipment.SetEquippedItem(ItemSlotType.Hero, heroes.Find(hero => hero.Definition == defaultUnlockedHeroUnit) ?? heroes.FirstOrDefault() ?? MakeFirst(defaultUnlockedHeroUnit));

        static ItemInstance MakeFirst(ItemDefinition definition) => new(definition, definition.GetLowestAvailableRarity(), 1, 0);
    }

    protected override void WhenCreated()
    {
        // Whoever waits for the service finds it in order.
        Equipment.ValidateItems();
        InitializeHero();
        UpdateEquipInfo();
        base.WhenCreated();
        ItemChanged.AddListener(OnItemChanged);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (AGame.TryGetService(out PlayerAttributesManager? attributes))
        {
            attributes.AttributeRefreshRequested.AddListener(RefreshAllEquippedItemsAttributes);
            attributes.RequestAllAttributesRefresh();
        }
        if (AGame.TryGetService(out WorldManager? worlds))
        {
            worlds.WorldDataChanged.AddListener(UpdateAvailableUnits);
            UpdateAvailableUnits();
        }
    }

    protected override void WhenDestroyed()
    {
        if (AGame.TryGetService(out PlayerAttributesManager? attributes))
            attributes.AttributeRefreshRequested.RemoveListener(RefreshAllEquippedItemsAttributes);
        if (AGame.TryGetService(out WorldManager? worlds))
            worlds.WorldDataChanged.RemoveListener(UpdateAvailableUnits);
        base.WhenDestroyed();
    }

    private static void RequestAttributesRefresh()
    {
        if (AGame.TryGetService(out PlayerAttributesManager? attributes))
            attributes.RequestAllAttributesRefresh();
    }

    private static string KeyOf(ItemInstance item) => $"{item.Definition!.SaveID}_{item.Rarity!.SaveID}";

    private bool IsHero(ItemDefinition? definition) => definition != null && definition.Type == heroUnitType;
    private bool IsBasicUnit(ItemDefinition? definition) => definition?.Type is { } type && itemsToShowInInventory.Contains(type);
}
