/*
 * Holds the saved record of the player as private fields, with a property over each of them. The
 * setters hand their field to Change of the base class, while WriteDefaults assigns the fields
 * directly. The attributes name no key of their own, so the stored keys follow the field names,
 * and a renamed field would no longer find its old value.
 */
using Engine.Ui;
using Newtonsoft.Json;

namespace Levels;

/// <summary>Who the player is and how much experience he has.</summary>
public sealed class PlayerProfileSO : AJsonNetSaveObjectDirty
{
    private const string DefaultName = "UIText/Player";

    [JsonProperty] private string _currentUsername = "";
    [JsonProperty] private int _currentPlayerLevel = 1;
    [JsonProperty] private int _currentPlayerExperience;
    [JsonProperty] private int _highestCelebratedPlayerLevel = 1;
    [JsonProperty] private int _runStartCount;
    [JsonProperty] private bool _initialLevelTutorialFinished;
    [JsonProperty] private bool _initialLevelTutorialSkipped;

    public string CurrentUsername { get => _currentUsername; set => Change(ref _currentUsername, value); }
    /// <summary>
    /// Sets the level alone. Experience counts from the last level, so code that raises the level
    /// has to set CurrentPlayerExperience as well.
    /// </summary>
    public int CurrentPlayerLevel { get => _currentPlayerLevel; set => Change(ref _currentPlayerLevel, value); }
    /// <summary>Since the last level.</summary>
    public int CurrentPlayerExperience { get => _currentPlayerExperience; set => Change(ref _currentPlayerExperience, value); }
    public int HighestCelebratedPlayerLevel { get => _highestCelebratedPlayerLevel; set => Change(ref _highestCelebratedPlayerLevel, value); }
    /// <summary>Matches that were begun.</summary>
    public int RunStartCount { get => _runStartCount; set => Change(ref _runStartCount, value); }
    public bool InitialLevelTutorialFinished { get => _initialLevelTutorialFinished; set => Change(ref _initialLevelTutorialFinished, value); }

    /// <summary>The player ended the lesson of the first match by himself, so he knows nothing yet.</summary>
    public bool InitialLevelTutorialSkipped { get => _initialLevelTutorialSkipped; set => Change(ref _initialLevelTutorialSkipped, value); }

    public override void WriteDefaults()
    {
        // The translated text is stored, not its key, so the name stays in the language that was
        // active here. Without an entry for the key, the plain word keeps the key itself from
        // becoming the name.
        _currentUsername = Localization.Has(DefaultName) ? Localization.Translate(DefaultName) : "Player";
        (_currentPlayerLevel, _currentPlayerExperience, _highestCelebratedPlayerLevel) = (1, 0, 1);
        (_runStartCount, _initialLevelTutorialFinished, _initialLevelTutorialSkipped) = (0, false, false);
    }
}
