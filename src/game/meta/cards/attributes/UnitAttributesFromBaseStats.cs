using InventorySystem.ZN_Loot.Equipment;

namespace InventorySystem.IncrementPresets;

/// <summary>How a number of a unit grows with its card.</summary>
public sealed class UnitAttributesFromBaseStats : DataAsset
{
    /// <summary>Rarities that are not listed leave the number as it is.</summary>
    [Authored] public List<RarityUnitStatsItem> RarityPresets = [];

    public float GetValue(ItemRarityDefinition? rarity, int grade, int level, float baseValue) =>
        RarityPresets.Find(preset => preset.Rarity == rarity)?.CalculateValue(level, grade, baseValue) ?? baseValue;
}

public sealed class RarityUnitStatsItem
{
    [Authored] public ItemRarityDefinition? Rarity;
    /// <summary>The factor of the rarity.</summary>
    [Authored] public float BaseValueMultiplier = 1;
    /// <summary>Added to the factor for each grade.</summary>
    [Authored] public float PerGradeBaseIncrease;
    /// <summary>Every level adds the same; otherwise it multiplies.</summary>
    [Authored] public bool LinearAddition;
    /// <summary>Tenths of the authored number that each level beyond the first adds.</summary>
    [Authored] public float Increment;
    /// <summary>Added to the increment for each grade.</summary>
    [Authored] public float IncrementIncreasePerGrade;
    /// <summary>The factor of each level beyond the first.</summary>
    [Authored] public float IncrementBasedOnPrevLevel;

    public float CalculateValue(int level, int grade, float baseValue)
    {
        var multiplier = BaseValueMultiplier + PerGradeBaseIncrease * grade;
        var value = multiplier * baseValue;
        if (LinearAddition)
            value += value / (multiplier * 10) * (Increment + IncrementIncreasePerGrade * grade) * Math.Max(0, level - 1);
        else
            for (var step = 2; step <= level; step++)
                value *= IncrementBasedOnPrevLevel;
        return MathF.Round(value);
    }
}
