namespace Tavu.TurnBasedGame.Research;

/// <summary>The technologies of its researches and those known from the start.</summary>
public partial class ResearchTree
{
    private readonly List<Technology> _buildUnitTechnologies = [];
    private Technology[] _defaultUnlockedTechnologies = [];
    private List<AUnitTransformationTechnologyPreset>? _unlockedTransformations;

    /// <summary>All that train units, locked ones too, by their order.</summary>
    public IReadOnlyList<Technology> BuildUnitTechnologies => _buildUnitTechnologies;
    public IReadOnlyList<Technology> DefaultUnlockedTechnologies => _defaultUnlockedTechnologies;

    /// <summary>What lets units change their form. Path searches ask at every step, so it is kept until a research is unlocked.</summary>
    public List<AUnitTransformationTechnologyPreset> UnlockedTransformations =>
        _unlockedTransformations ??= GetUnlockedTechnologyPresets<AUnitTransformationTechnologyPreset>();

    /// <summary>Each once. First what is known from the start, whatever the wishes.</summary>
    public IEnumerable<Technology> EnumerateTechnologies(bool onlyUnlocked, bool onlyAvailable)
    {
        foreach (var technology in _defaultUnlockedTechnologies)
            yield return technology;
        foreach (var research in _defaultUnlockedResearches)
            foreach (var technology in research?.Technologies ?? [])
                yield return technology;
        foreach (var research in ResearchItems)
        {
            if (onlyUnlocked && !research.IsUnlocked || onlyAvailable && !research.IsAvailable || _defaultUnlockedResearches.Contains(research))
                continue;
            foreach (var technology in research.Technologies)
                yield return technology;
        }
    }

    public bool IsTechnologyWithPresetUnlocked(TechnologyPreset preset) =>
        EnumerateTechnologies(true, false).Any(technology => technology.Preset == preset && technology.IsUnlocked);

    /// <summary>Finds only what is unlocked.</summary>
    public bool TryGetTechnologyWithPreset(TechnologyPreset preset, [NotNullWhen(true)] out Technology? technology) =>
        (technology = EnumerateTechnologies(true, false).FirstOrDefault(candidate => candidate.Preset == preset)) != null;

    public Research? GetResearchWithTechnologyPreset(TechnologyPreset preset) =>
        Array.Find(ResearchItems, research => research.Technologies.Any(technology => technology.Preset == preset));

    public bool IsBuildUnitTechnologyUnlocked(BaseUnitPreset unitPreset)
    {
        foreach (var technology in _buildUnitTechnologies)
            if (technology.IsUnlocked && ((ABuildUnitTechnologyPreset)technology.Preset!).UnlockedUnitPreset == unitPreset)
                return true;
        return false;
    }

    /// <summary>These three answer the number of calls.</summary>
    public int ExecuteDefaultUnlockedResearches<T>(Action<T, Technology> callback) where T : class =>
        Execute(_defaultUnlockedResearches.SelectMany(research => research?.Technologies ?? []).Concat(_defaultUnlockedTechnologies), callback);

    public int ExecuteOnUnlockedTechnologyOfType<T>(Action<T, Technology> callback) where T : class => Execute(EnumerateTechnologies(true, false), callback);
    public int ExecuteOnUnlockedTechnologyPreset<T>(Action<T, Technology> callback) where T : class => ExecuteOnUnlockedTechnologyOfType(callback);

    /// <summary>Adds to the given list, or to a new one.</summary>
    public List<T> GetUnlockedTechnologyPresets<T>(List<T>? presets = null) where T : class
    {
        presets ??= [];
        foreach (var technology in EnumerateTechnologies(onlyUnlocked: true, onlyAvailable: false))
            if (technology.Preset is T preset)
                presets.Add(preset);
        return presets;
    }

    /// <summary>Lists it by its order; equal ones keep the order in which they came. Other technologies are left out.</summary>
    public void AddBuildUnitTechnology(Technology technology)
    {
        if (technology.Preset is not ABuildUnitTechnologyPreset preset)
            return;
        var place = _buildUnitTechnologies.FindIndex(known => ((ABuildUnitTechnologyPreset)known.Preset!).Order > preset.Order);
        _buildUnitTechnologies.Insert(place < 0 ? _buildUnitTechnologies.Count : place, technology);
    }

    internal void ForgetTransformations() => _unlockedTransformations = null;

    private static int Execute<T>(IEnumerable<Technology> technologies, Action<T, Technology> callback) where T : class
    {
        var calls = 0;
        foreach (var technology in technologies)
            if (technology.Preset is T preset)
            {
                callback(preset, technology);
                calls++;
            }
        return calls;
    }
}
