using Tavu.Currency;

namespace Tavu.TurnBasedGame.Research;

/// <summary>What a people can research, and what it knows from the start. Every player gets a copy.</summary>
public class ResearchTree : DataAsset
{
    [Authored] public Research[] ResearchItems = [];
    [Authored] public TechnologyPreset[] DefaultUnlockedTechnologyPresets = [];
    [Authored] public ResearchPreset[] DefaultUnlockedResearchPresets = [];

    /// <summary>Cities beyond the first, which make every research dearer.</summary>
    public int CostIncrement { get; set; }

    public IReadOnlyList<Technology> BuildUnitTechnologies => [.. Technologies.Where(technology => technology.Preset is ABuildUnitTechnologyPreset)];

    private IEnumerable<Technology> Technologies => ResearchItems.SelectMany(research => research.Technologies);

    private IEnumerable<TechnologyPreset> UnlockedPresets =>
        DefaultUnlockedTechnologyPresets.Concat(ResearchItems.Where(research => research.IsUnlocked).SelectMany(research => research.Technologies).Select(technology => technology.Preset!));

    /// <summary>Adds to the list.</summary>
    public void GetUnlockedTechnologyPresets<T>(List<T> presets) where T : TechnologyPreset => presets.AddRange(UnlockedPresets.OfType<T>());

    public bool IsBuildUnitTechnologyUnlocked(BaseUnitPreset unitPreset) =>
        UnlockedPresets.OfType<ABuildUnitTechnologyPreset>().Any(preset => preset.UnlockedUnitPreset == unitPreset);

    /// <summary>Adds to the given list.</summary>
    public virtual List<AvailableTechnology>? GetSortedBuildUnitTechnologies<T>(Wallet wallet, List<AvailableTechnology>? destList, ATechPlayer player, ResearchScope researchScope)
        where T : BaseUnitPreset => destList;

    /// <summary>For saved matches, which name all of these.</summary>
    public void FillPresetsToDictionaries(DataAssetDictionary dictionary)
    {
        foreach (var technology in DefaultUnlockedTechnologyPresets)
            dictionary.AddEntry(technology);
        foreach (var research in DefaultUnlockedResearchPresets)
            dictionary.AddEntry(research);
        foreach (var research in ResearchItems)
            dictionary.AddEntry(research.Preset!);
        foreach (var technology in Technologies)
            dictionary.AddEntry(technology.Preset!);
    }
}
