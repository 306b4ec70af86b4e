using Tavu.Modules;

namespace Conditions;

/// <summary>The player has got far enough in all of these worlds.</summary>
public sealed class WorldCompletedCondition : ICondition
{
    [Authored] private List<WorldRequirement> requirements = [];

    public bool Evaluate() => requirements.TrueForAll(requirement => requirement.IsMet());
}

public sealed class WorldRequirement
{
    [Authored] public WorldDefinition World { get; private set; } = null!;
    /// <summary>All levels, however many there are.</summary>
    [Authored] public bool WorldCompleted { get; private set; }
    [Authored] public int LevelsCompleted { get; private set; }

    public bool IsMet() => SaveData.WorldData.TryGetProgressForWorld(World.UniqueID, out var progress) && progress.Unlocked
        && (WorldCompleted ? progress.IsCompletedAll() : progress.LevelsCompleted >= LevelsCompleted);
}
