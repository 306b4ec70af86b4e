using Tavu.Currency;

namespace Tavu.TurnBasedGame.Research;

/// <summary>One research in the tree of one player: hidden until another one reveals it, then available, at last unlocked for good.</summary>
public sealed class Research
{
    [Authored] public ResearchPreset? Preset;
    [Authored] public CurrencyAmountInt? BaseCost;
    /// <summary>Added for every city beyond the first.</summary>
    [Authored] public int CostIncrement;
    [Authored] public ResearchPreset[] RevealsResearchPresets = [];
    [Authored] public Technology[] Technologies = [];
    /// <summary>Cells offer its technologies even while it cannot be bought yet.</summary>
    [Authored] public bool ShowIfNotAvailable;
    /// <summary>Only cells where nothing else can be done offer its technologies.</summary>
    [Authored] public bool ShowOnlyIfNoActionOnCellAvailable;

    /// <summary>The player's saved state; null until the tree is linked to it.</summary>
    public IResearchData? Data { get; set; }

    /// <summary>Of the same tree; null when it reveals none.</summary>
    public Research?[]? RevealsResearch { get; internal set; }

    internal ResearchTree? Tree { get; set; }

    /// <summary>Can be bought, or has been. Not saved: it follows from what is unlocked.</summary>
    public bool IsAvailable { get; set; }
    public bool IsUnlocked => Data?.IsUnlocked ?? false;

    /// <summary>For nothing and whether available or not: the rules have asked and charged before.</summary>
    public void Unlock()
    {
        Data!.IsUnlocked = true;
        foreach (var technology in Technologies)
            technology.Unlock();
        Reveal();
        Tree?.ForgetTransformations();
    }

    /// <param name="globalIncrement">Cities beyond the first.</param>
    public ICurrencyAmount GetTotalCost(int globalIncrement) => BaseCost!.Add(globalIncrement * CostIncrement);

    internal void Reveal()
    {
        foreach (var research in RevealsResearch ?? [])
            if (research != null)
                research.IsAvailable = true;
    }
}
