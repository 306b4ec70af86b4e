/*
 * Holds when each authored requirement is met, judged by the saved progress of its world.
 */
using Newtonsoft.Json;

namespace Conditions;

/// <summary>The player has got far enough in all of these worlds.</summary>
[JsonTypeName(nameof(WorldCompletedCondition)), JsonObject(MemberSerialization.OptIn)]
public sealed class WorldCompletedCondition : ICondition
{
    [Authored, JsonProperty] private List<WorldRequirement> requirements = [];

    /// <summary>
    /// An empty list counts as met, because no requirement in it fails.
    /// </summary>
    public bool Evaluate() => requirements.TrueForAll(requirement => requirement.IsMet());
}

[JsonObject(MemberSerialization.OptIn)]
public sealed class WorldRequirement
{
    [Authored, JsonProperty] public WorldDefinition World { get; private set; } = null!;
    /// <summary>All levels, however many there are.</summary>
    [Authored, JsonProperty] public bool WorldCompleted { get; private set; }
    /// <summary>
    /// Read only while WorldCompleted is false; 0 then asks for no more than an unlocked world.
    /// </summary>
    [Authored, JsonProperty] public int LevelsCompleted { get; private set; }

    /// <summary>
    /// A world without saved progress, or one still locked, fails before its levels are looked at.
    /// </summary>
    public bool IsMet() => SaveData.WorldData.TryGetProgressForWorld(World.UniqueID, out var progress) && progress.Unlocked
        && (WorldCompleted ? progress.IsCompletedAll() : progress.LevelsCompleted >= LevelsCompleted);
}
