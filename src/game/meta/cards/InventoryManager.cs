using InventorySystem.ZN_Loot.Equipment;
using Tavu.Currency;

namespace InventorySystem;

/// <summary>The cards of the player and what they are worth.</summary>
public class InventoryManager : AServiceManager<InventoryManager>
{
    /// <summary>Gold for each token that is used.</summary>
    public const int CoinExpEnchantMultiplier = 100;

    [Authored] public CurrencyDefinitionInt? EnchantTokenRequiredCurrencyDefinition;
    [Authored] public CurrencyDefinitionInt? UpgradeRequiredCurrencyDefinition;

    /// <summary>One card has changed.</summary>
    public Signal<ItemInstance> ItemChanged { get; } = new();

    /// <summary>In their slots.</summary>
    public Dictionary<ItemSlotType, ItemInstance> Equipped { get; } = [];

    /// <summary>All others.</summary>
    public List<ItemInstance> Inventory { get; } = [];

    /// <summary>Pieces of heroes that make the hero rarer.</summary>
    public Dictionary<ItemDefinition, int> HeroFragments { get; } = [];

    /// <summary>How many cards of a rarity lie unused, heroes not counted.</summary>
    public Dictionary<ItemRarityDefinition, int> RarityItemCounts =>
        CardRegistries.Rarities.Definitions.ToDictionary(rarity => rarity, rarity => UnusedUnits.Count(item => item.Rarity == rarity));

    /// <summary>What all unused cards are worth, heroes not counted.</summary>
    public int TotalOwnedTokenValue => UnusedUnits.Sum(item => item.GetTotalExpTokenValue());

    private IEnumerable<ItemInstance> UnusedUnits => Inventory.Where(item => !IsHero(item));

    /// <summary>The next rarer one.</summary>
    public static ItemRarityDefinition? FindNextRarity(ItemRarityDefinition rarity) =>
        CardRegistries.Rarities.Definitions.Where(candidate => candidate.CompareValue > rarity.CompareValue).MinBy(candidate => candidate.CompareValue);

    /// <summary>The basic units that the player brings into a match, by slots.</summary>
    public List<ItemInstance> GetEquipedUnits() => [.. Equipped.OrderBy(pair => pair.Key).Select(pair => pair.Value).Where(item => item.Definition is UnitItemDefinition && !IsHero(item))];

    /// <summary>Everything equipped, by slots.</summary>
    public IEnumerable<KeyValuePair<ItemSlotType, ItemInstance>> GetAllEquipped() => Equipped.OrderBy(pair => pair.Key);

    public static IReadOnlyList<ItemRarityDefinition> GetAllRarities() => CardRegistries.Rarities.Definitions;
    public static ItemRarityDefinition? CommonRarity => FindRarity(1);

    /// <summary>How strong the best equipped cards are on average; a common card of level 1 where there are none.</summary>
    /// <param name="calculateBaseLevel">Makes the levels of different types comparable.</param>
    public void GetAverageTopLevelOfEquippedItems(int amountOfItemsToAverage, out int topLevel, out ItemRarityDefinition? rarity,
        Func<int, ItemTypeDefinition?, int> calculateBaseLevel)
    {
        var best = Equipped.Values.Select(item => (Level: calculateBaseLevel(item.Level, item.Definition?.Type), Rank: item.Rarity?.CompareValue ?? 1))
            .OrderByDescending(item => item.Level).Take(Math.Max(1, amountOfItemsToAverage)).ToList();
        topLevel = best.Count == 0 ? 1 : Maths.Round((float)best.Average(item => item.Level));
        rarity = best.Count == 0 ? CommonRarity : FindRarity(Maths.Round((float)best.Average(item => item.Rank)));
    }

    public ItemInstance? GetEquippedHero() => Equipped.GetValueOrDefault(ItemSlotType.Hero);

    public int GetSameItemsOfSameRarity(ItemInstance item) => UnusedUnits.Count(other => other.Definition == item.Definition && other.Rarity == item.Rarity);
    public int GetItemFragments(ItemInstance item) => item.Definition == null ? 0 : HeroFragments.GetValueOrDefault(item.Definition);

    public bool HasEnoughCurrencyForEnchant(int tokens) => AGame.TryGetService(out ICurrencyManager? currencies)
        && currencies.HasEnoughCurrency(new CurrencyAmountInt(EnchantTokenRequiredCurrencyDefinition, tokens * CoinExpEnchantMultiplier));

    private static ItemRarityDefinition? FindRarity(int compareValue) => GetAllRarities().FirstOrDefault(rarity => rarity.CompareValue == compareValue);

    private static bool IsHero(ItemInstance item) => item.Definition?.Type?.IsAllowedInSlot(ItemSlotType.Hero) ?? false;
}
