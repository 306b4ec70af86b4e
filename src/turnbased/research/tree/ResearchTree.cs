using Tavu.Currency;

namespace Tavu.TurnBasedGame.Research;

/// <summary>
/// What a people can research, and what it knows from the start. Every player has a copy, linked to its saved records.
/// Here: its researches and what reveals them; the other files hold its technologies and what they cost.
/// </summary>
public partial class ResearchTree : DataAsset
{
    [Authored] public ResearchTreeGraphPreset? GraphPreset;
    /// <summary>Read from the graph where there is one.</summary>
    [Authored] public Research[] ResearchItems = [];
    /// <summary>Can be bought from the start; read from the graph too.</summary>
    [Authored] public ResearchPreset[] DefaultAvailableResearchPresets = [];
    /// <summary>Known from the start without any research.</summary>
    [Authored] public TechnologyPreset[] DefaultUnlockedTechnologyPresets = [];
    [Authored] public ResearchPreset[] DefaultUnlockedResearchPresets = [];

    private Research?[] _defaultAvailableResearches = [];
    private Research?[] _defaultUnlockedResearches = [];

    /// <summary>Cities beyond the first, which make every research dearer.</summary>
    public int CostIncrement { get; set; }

    /// <summary>With null for a preset that is not in the tree.</summary>
    public IReadOnlyList<Research?> DefaultAvailableResearches => _defaultAvailableResearches;
    public IReadOnlyList<Research?> DefaultUnlockedResearches => _defaultUnlockedResearches;

    public void UpdateFromGraph() => GraphPreset!.GetResearches(out ResearchItems, out DefaultAvailableResearchPresets);

    public Research? GetResearch(ResearchPreset? preset) => Array.Find(ResearchItems, research => research.Preset == preset);

    /// <summary>What its owner pays now.</summary>
    public ICurrencyAmount GetResearchCost(Research research, ATechPlayer techPlayer) => techPlayer.GetResearchCost(CostIncrement, research);

    public void UpdateResearchAvailability()
    {
        ForgetTransformations();
        foreach (var research in ResearchItems)
            research.IsAvailable = research.IsUnlocked;
        foreach (var research in _defaultAvailableResearches)
            if (research != null)
                research.IsAvailable = true;
        foreach (var research in _defaultUnlockedResearches)
            if (research is { IsUnlocked: false })
            {
                research.Unlock();
                research.IsAvailable = true;
            }
        foreach (var research in ResearchItems)
            if (research.IsUnlocked)
                research.Reveal();
    }

    /// <summary>
    /// The first researches still to be unlocked on every way through the tree; one that is reached on two ways comes twice.
    /// Adds to the given list, or to a new one.
    /// </summary>
    public List<Research> GetUnlockableResearch(List<Research>? destList = null)
    {
        destList ??= [];
        Visit(_defaultAvailableResearches);
        return destList;

        void Visit(Research?[]? researches)
        {
            foreach (var research in researches ?? [])
            {
                if (research is { IsUnlocked: false })
                    destList.Add(research);
                else
                    Visit(research?.RevealsResearch);
            }
        }
    }

    /// <summary>Answers the number of calls.</summary>
    public int ExecuteOnUnlockedResearch(Action<Research> callback)
    {
        var calls = 0;
        foreach (var research in ResearchItems)
            if (research.IsUnlocked)
            {
                callback(research);
                calls++;
            }
        return calls;
    }

    /// <summary>The researches that reveal the given one; null when there is none.</summary>
    public Research[]? GetResearchPrerequisite(Research research)
    {
        var prerequisites = Array.FindAll(ResearchItems, candidate => IsResearchAPrerequisiteTo(research, candidate));
        return prerequisites.Length > 0 ? prerequisites : null;
    }

    public bool IsResearchAPrerequisiteTo(Research research, Research supposedPrerequisite) =>
        supposedPrerequisite.RevealsResearch?.Contains(research) ?? false;

    /// <summary>For saved matches, which name all of these.</summary>
    public void FillPresetsToDictionaries(DataAssetDictionary dictionary)
    {
        foreach (var technology in DefaultUnlockedTechnologyPresets)
            AddTechnology(technology);
        foreach (var research in DefaultUnlockedResearchPresets)
            dictionary.AddEntry(research);
        foreach (var research in ResearchItems)
        {
            dictionary.AddEntry(research.Preset!);
            foreach (var technology in research.Technologies)
                AddTechnology(technology.Preset!);
        }

        void AddTechnology(TechnologyPreset preset)
        {
            dictionary.AddEntry(preset);
            preset.RegisterSavedPresets(dictionary);
        }
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (GraphPreset != null && ResearchItems.Length == 0)
            UpdateFromGraph();
        Initialize();
    }

    /// <summary>No saved state is linked yet, so only what is available from the start becomes so.</summary>
    private void Initialize()
    {
        _defaultAvailableResearches = Array.ConvertAll(DefaultAvailableResearchPresets, GetResearch);
        foreach (var research in ResearchItems)
        {
            research.Tree = this;
            research.RevealsResearch = research.RevealsResearchPresets.Length > 0 ? Array.ConvertAll(research.RevealsResearchPresets, GetResearch) : null;
            foreach (var technology in research.Technologies)
            {
                technology.ParentResearch = research;
                AddBuildUnitTechnology(technology);
            }
        }
        UpdateResearchAvailability();

        _defaultUnlockedResearches = Array.ConvertAll(DefaultUnlockedResearchPresets, GetResearch);
        _defaultUnlockedTechnologies = Array.ConvertAll(DefaultUnlockedTechnologyPresets, preset => new UnlockedTechnology { Preset = preset });
        foreach (var technology in _defaultUnlockedTechnologies)
            AddBuildUnitTechnology(technology);
    }
}
