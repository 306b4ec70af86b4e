using InventorySystem.ZN_Loot.Equipment;

namespace InventorySystem;

/// <summary>What grades a card has, and what it is worth in tokens.</summary>
public sealed class ItemGradesPreset : DataAsset
{
    [Authored] public List<RarityMaxGrade> RarityPresets = [];

    public bool TryGetGradeInfoForRarity(ItemRarityDefinition? rarity, [NotNullWhen(true)] out RarityMaxGrade? rarityMaxGrade)
    {
        rarityMaxGrade = RarityPresets.Find(preset => preset.Rarity == rarity);
        return rarityMaxGrade != null;
    }
}

/// <summary>The grades of one rarity.</summary>
public sealed class RarityMaxGrade
{
    [Authored] public ItemRarityDefinition? Rarity;
    /// <summary>What a card without a grade is worth.</summary>
    [Authored] public int BaseExpTokenValue;
    /// <summary>One entry for each grade, from 1 on.</summary>
    [Authored] public List<GradeDefinitionItem> GradeDefinitions = [];

    public int MaxGrade => GradeDefinitions.Count;

    public int GetExpTokenValue(int grade) => BaseExpTokenValue + GradeDefinitions.Where(entry => entry.Grade <= grade).Sum(entry => entry.ExpTokenIncrement);

    /// <summary>What a card of the highest grade is worth.</summary>
    public int GetTotalExpTokenValue() => BaseExpTokenValue + GradeDefinitions.Sum(entry => entry.ExpTokenIncrement);

    /// <summary>The tokens from the grade below to this one; 0 when there is no such grade.</summary>
    public int GetExpTokenPrice(int grade) => GradeDefinitions.FirstOrDefault(entry => entry.Grade == grade).ExpTokenIncrement;
}

/// <param name="ExpTokenIncrement">The tokens that the grade costs, which the card is worth more from then on.</param>
public readonly record struct GradeDefinitionItem([property: Authored] int Grade, [property: Authored] int ExpTokenIncrement);
