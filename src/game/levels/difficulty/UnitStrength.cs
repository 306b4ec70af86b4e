using InventorySystem.ZN_Loot.Equipment;

namespace Levels;

/// <summary>How strong the units of a level's rivals are.</summary>
/// <param name="Levels">Each unit draws one; what is here twice comes twice as often.</param>
public readonly record struct UnitStrength(List<int> Levels, ItemRarityDefinition? Rarity)
{
    public UnitStrength(int middle, ItemRarityDefinition? rarity, AdaptiveDifficultyWorldSetup setup)
        : this(GetAdaptDifficultyValueRange(middle, setup.MinUnitLevelRandomVariation, setup.MaxUnitLevelRandomVariation), rarity) { }

    public static List<int> GetAdaptDifficultyValueRange(int middleVal, int minVariationAdditive, int maxVariationAdditive) =>
    [
        middleVal,
        .. Enumerable.Range(middleVal + 1, maxVariationAdditive),
        .. Enumerable.Range(1, minVariationAdditive).Select(step => Math.Max(0, middleVal - step)),
    ];

    /// <summary>Another one at every call, whatever the seed of the level.</summary>
    public int DrawLevel() => RandomHelper.RandomItem(Levels);
}
