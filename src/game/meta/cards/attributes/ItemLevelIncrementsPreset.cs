using InventorySystem.ZN_Loot.Equipment;

namespace InventorySystem;

/// <summary>Whether a value grows with the grade or the level of its card.</summary>
public enum IncrementType { Grade, Level }

/// <summary>How an attribute of the player grows with a card.</summary>
public sealed class ItemLevelIncrementsPreset : DataAsset
{
    [Authored] public IncrementType IncrementType;
    /// <summary>For rarities that are not listed.</summary>
    [Authored] public float BaseValue;
    [Authored] public List<RarityIncrementPresetItem> RarityPresets = [];

    public float GetValue(ItemRarityDefinition? rarity, int grade, int level) =>
        RarityPresets.Find(preset => preset.Rarity == rarity)?.CalculateValue(IncrementType switch
        {
            IncrementType.Grade => grade,
            IncrementType.Level => level,
            _ => 0,
        }) ?? BaseValue;
}

public sealed class RarityIncrementPresetItem
{
    [Authored] public ItemRarityDefinition? Rarity;
    [Authored] public float BaseValue;
    /// <summary>Every step adds the same; otherwise it multiplies.</summary>
    [Authored] public bool LinearAddition;
    /// <summary>Added for each step.</summary>
    [Authored] public float Increment;
    /// <summary>Added for each step beyond the first.</summary>
    [Authored] public float IncrementAddition;
    /// <summary>The factor of each step beyond the first.</summary>
    [Authored] public float IncrementBasedOnPrevLevel;

    /// <param name="level">Or grade.</param>
    public float CalculateValue(int level)
    {
        if (LinearAddition)
            return BaseValue + IncrementAddition * Math.Max(0, level - 1) + Increment * level;
        var value = BaseValue;
        for (var step = 2; step <= level; step++)
            value *= IncrementBasedOnPrevLevel;
        return MathF.Round(value);
    }
}
