using Newtonsoft.Json;

namespace Levels;

/// <summary>Says which level the saved match belongs to.</summary>
public readonly record struct ProgressSaveData
{
    [JsonConstructor]
    public ProgressSaveData(ILevelContext? levelContext) => (HasSavedProgress, LevelContext) = (levelContext != null, levelContext);

    public bool HasSavedProgress { get; }
    public ILevelContext? LevelContext { get; }
}
