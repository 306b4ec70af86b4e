using Tavu.Currency;

namespace Tavu.TurnBasedGame.Research;

public class ResearchPreset : DataAsset;

/// <summary>One research in the tree of one player.</summary>
public sealed class Research
{
    [Authored] public ResearchPreset? Preset;
    [Authored] public CurrencyAmountInt? BaseCost;
    /// <summary>Added for every city beyond the first.</summary>
    [Authored] public int CostIncrement;
    [Authored] public Technology[] Technologies = [];

    /// <summary>Can be bought now.</summary>
    public bool IsAvailable { get; set; }
    public IResearchData? Data { get; set; }
    public bool IsUnlocked => Data?.IsUnlocked ?? false;

    public ICurrencyAmount GetTotalCost(int globalIncrement) => BaseCost!.Add(CostIncrement * globalIncrement);
}

/// <summary>The saved state of one research.</summary>
public interface IResearchData
{
    ResearchPreset? Preset { get; }
    bool IsUnlocked { get; set; }
}

public static class ResearchSaveHelper
{
    /// <summary>Gives each research of a player's tree its saved state.</summary>
    public static void LinkTreePersistentData(ResearchTree researchTree, IResearchData[]? researchData)
    {
        foreach (var research in researchTree.ResearchItems)
            research.Data = Array.Find(researchData ?? [], data => data.Preset == research.Preset)
                ?? throw new System.IO.InvalidDataException("Loaded research tree is missing research data");
    }
}
