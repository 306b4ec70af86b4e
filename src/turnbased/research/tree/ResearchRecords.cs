/*
 * Holds what a saved match keeps of each research and technology; ResearchSaveHelper finds the
 * records by their Preset and links them to the tree. OptIn saves only the marked members, and
 * their short keys are the saved format: change one and older matches no longer fill that member.
 */
using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Research;

/// <summary>The saved state of one research.</summary>
public interface IResearchData
{
    bool IsUnlocked { get; set; }
    bool Enabled { get; set; }
    ResearchPreset? Preset { get; }
    /// <summary>
    /// Null until ResearchSaveHelper adds a first record; each addition replaces the array.
    /// </summary>
    ITechnologyData[]? Technologies { get; set; }
}

/// <summary>The saved state of one technology.</summary>
public interface ITechnologyData
{
    TechnologyPreset? Preset { get; }
    bool IsUnlocked { get; set; }
}

[JsonTypeName("_ResDBase"), JsonObject(MemberSerialization.OptIn)]
public class ResearchPersistentData(ResearchPreset? preset) : IResearchData
{
    [JsonProperty("ULck")] public bool IsUnlocked { get; set; }
    [JsonProperty("Ena")] public bool Enabled { get; set; }
    [JsonProperty("PSet")] public ResearchPreset? Preset { get; } = preset;
    [JsonProperty("Tech")] public ITechnologyData[]? Technologies { get; set; }
}

[JsonTypeName("_TechDBase"), JsonObject(MemberSerialization.OptIn)]
public class TechnologyPersistentData(TechnologyPreset? preset) : ITechnologyData
{
    [JsonProperty("ULck")] public bool IsUnlocked { get; set; }
    [JsonProperty("PSet")] public TechnologyPreset? Preset { get; } = preset;
}
