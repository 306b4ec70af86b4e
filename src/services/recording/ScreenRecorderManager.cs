namespace Tavu.Services;

/// <summary>The outside service that films the screen.</summary>
public interface IScreenRecording
{
    /// <param name="projectKey">Whose recordings they are.</param>
    void Start(string projectKey);
    void RecordEvent(string name);
}

/// <summary>Nobody films on this device.</summary>
public sealed class NoScreenRecording : IScreenRecording
{
    public void Start(string projectKey) => Debug.Log($"[{nameof(ScreenRecorderManager)}] The screen would be recorded now");
    public void RecordEvent(string name) => Debug.Log($"[{nameof(ScreenRecorderManager)}] {name}");
}

/// <summary>
/// Chooses the few players, and the few of their matches, that are recorded to see where the game is hard to understand. Values from
/// outside say how many.
/// </summary>
public sealed class ScreenRecorderManager : AServiceManager<ScreenRecorderManager>
{
    [Authored] private RemoteConfigValueUpdater updater = new();

    /// <summary>None until the values from outside have been asked for.</summary>
    private ScreenRecorderRemoteConfig? _config;

    public IScreenRecording Recording { get; set; } = new NoScreenRecording();

    /// <summary>The player was drawn; null as long as nobody has drawn.</summary>
    private static bool? IsPlayerRecorded { get => SaveData.ApplicationData.ScreenRecordingEnabled; set => SaveData.ApplicationData.ScreenRecordingEnabled = value; }

    public void Initialize()
    {
        IsPlayerRecorded ??= _config is { enabled: true, allow_new_users: true } && IsDrawn(_config.chance_to_record_user);
        if (IsPlayerRecorded == true && _config is { enabled: true })
            StartRecording();
    }

    public void StartRecording()
    {
        if (_config != null)
            Recording.Start(_config.api_key);
    }

    /// <summary>The first match, whoever plays it.</summary>
    public void ForcedTutorialRecording()
    {
        if (_config is not { enabled: true } || _config.override_chance_to_record_tutorial < RandomHelper.GlobalRng.Next())
            return;
        Recording.RecordEvent("Tut_Match_Start");
        StartRecording();
    }

    /// <summary>Any other match.</summary>
    public void StartRecordingOnMatchStart()
    {
        if (_config is not { enabled: true } || !(IsPlayerRecorded == true ? IsMatchDrawn(_config) : _config.allow_new_users && IsDrawn(_config.chance_to_record_user)))
            return;
        Recording.RecordEvent("Match_Start");
        IsPlayerRecorded = true;
        StartRecording();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        RemoteConfigFetcher.DoWhenFetchFinished(() => updater.UpdateValue<ScreenRecorderRemoteConfig>((value, _) =>
        {
            if (!this.Exists())
                return;
            _config = value ?? new ScreenRecorderRemoteConfig();
            Initialize();
        }, logWarnings: true));
    }

    private static bool IsDrawn(float chance) => chance > RandomHelper.GlobalRng.Next();

    private static bool IsMatchDrawn(ScreenRecorderRemoteConfig config) => IsDrawn(config.chance_to_record_current_match) && !config.only_new_users
        && config.record_match_first_condition?.Evaluate() == true && config.record_match_second_condition?.Evaluate() == true;
}

/// <summary>Its members are named as in the text from outside. Chances go from 0 to 1.</summary>
public sealed class ScreenRecorderRemoteConfig
{
    public bool enabled;
    /// <summary>Players who were not drawn at first may be drawn later.</summary>
    public bool allow_new_users = true;
    /// <summary>Who was drawn is not recorded in further matches.</summary>
    public bool only_new_users = true;
    public float chance_to_record_user = 0.0002f;
    public float chance_to_record_current_match = 0.0002f;
    public float override_chance_to_record_tutorial = 1;
    /// <summary>Both must hold for a further match.</summary>
    public ICondition? record_match_first_condition;
    public ICondition? record_match_second_condition;
    /// <summary>Names the project to the outside service: 40 hexadecimal digits.</summary>
    public string api_key = "";
}
