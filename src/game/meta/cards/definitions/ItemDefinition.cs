using Engine.Rendering;
using Engine.Ui;
using InventorySystem.ZN_Loot.Equipment;

namespace InventorySystem;

/// <summary>A definition that statistics name by a text of their own.</summary>
public interface IAnalyticsIdentifiable
{
    string AnalyticsID { get; set; }
}

/// <summary>One kind of card.</summary>
public class ItemDefinition : SavedDefinition, IAnalyticsIdentifiable
{
    [Authored] public LocalizedString NameLocalized;
    /// <summary>Decides its slots and what its upgrades cost.</summary>
    [Authored] public ItemTypeDefinition? Type;
    [Authored] public Sprite? Icon;
    /// <summary>What the card does; of two that change the same number of a unit the later one counts.</summary>
    [Authored] public List<AItemAttribute> Attributes = [];

    /// <summary>Whether the rarities below are the only ones it has, or the only ones it lacks.</summary>
    [Authored] public ListFilterType RarityFilter;
    [Authored] public List<ItemRarityDefinition> Rarities = [];

    [Authored] public ItemLevelsPreset? Levels;
    [Authored] public ItemGradesPreset? Grades;
    [Authored] public ItemRarityUpCostPreset? RarityUpCost;

    [Authored] public string AnalyticsID { get; set; } = "";

    public bool IsRarityAvailable(ItemRarityDefinition? rarity) => Passes(RarityFilter, Rarities.Contains(rarity!));

    public List<ItemRarityDefinition> GetAvailableRarities() => [.. CardRegistries.Rarities.Definitions.Where(IsRarityAvailable)];

    /// <summary>Fails for a card without any rarity.</summary>
    public ItemRarityDefinition GetLowestAvailableRarity() => GetAvailableRarities().MinBy(rarity => rarity.CompareValue)
        ?? throw new InvalidOperationException($"{AssetName} has no rarity");

    /// <summary>0 when the card can't be of that rarity.</summary>
    public int GetMaxLevelForRarity(ItemRarityDefinition? rarity)
    {
        if (Levels.OrNull()?.TryGetMaxLevelForRarity(rarity, out var maxLevel) == true)
            return maxLevel;
        Debug.LogError($"Item definition \"{SaveID}\" does not contain max level definition for rarity {rarity?.SaveID}", this);
        return 0;
    }

    public int GetMaxGradeForRarity(ItemRarityDefinition? rarity)
    {
        if (Grades.OrNull()?.TryGetGradeInfoForRarity(rarity, out var grades) == true)
            return grades.MaxGrade;
        Debug.LogError($"Item definition \"{SaveID}\" does not contain grade definition for rarity {rarity?.SaveID}", this);
        return 0;
    }

    /// <summary>Lets an equipped card change the attributes of the player.</summary>
    public void ApplyAttributes(ItemSlotType slot, ItemInstance item)
    {
        foreach (var attribute in Attributes)
            attribute.ApplyModifier(slot, item);
    }

    private static bool Passes(ListFilterType filter, bool isListed) => filter switch
    {
        ListFilterType.Whitelist => isListed,
        ListFilterType.Blacklist => !isListed,
        _ => throw new ArgumentOutOfRangeException(nameof(filter), filter, null),
    };
}
