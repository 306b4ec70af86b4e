using Newtonsoft.Json;

namespace Levels;

/// <summary>Says which level the saved match belongs to.</summary>
public readonly record struct ProgressSaveData
{
    [JsonConstructor]
    public ProgressSaveData(ILevelContext? levelContext) => (HasSavedProgress, LevelContext) = (levelContext != null, levelContext);

    public bool HasSavedProgress { get; }
    public ILevelContext? LevelContext { get; }

    /// <summary>
    /// What the level had counted before this match, once its result is there. The match may end a second time if the game is killed
    /// before it is paid.
    /// </summary>
    public LevelStatsData? StatsBefore { get; init; }

    /// <summary>Saves of older games hold here what the player got in his first turn. Now <see cref="TurnLedger"/> has it, for any turn.</summary>
    public string[]? FirstGifts { get; init; }
}
