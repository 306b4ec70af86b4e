using System.Reflection;
using Newtonsoft.Json;

namespace Levels;

/// <summary>
/// Settings and marks that belong to no feature with a store of its own. It is one file on the disk, and one source file for each feature:
/// here stand the settings and the match that waits to be played on.
/// </summary>
public sealed partial class AppDataSO : AJsonNetSaveObjectDirty
{
    [JsonProperty("_playedVersions")] private List<Version> _playedVersions = [];
    [JsonProperty("music")] private bool _muteMusic;
    [JsonProperty("sfx")] private bool _muteEffects;
    [JsonProperty("audio")] private bool _muteAll;
    [JsonProperty("_userChangedFPS")] private bool _userChangedFPS;
    [JsonProperty("_communityWindowOpened")] private bool _communityWindowOpened;
    [JsonProperty("_screenRecordingEnabled")] private bool? _screenRecordingEnabled;
    [JsonProperty("SavedProg")] private ProgressSaveData _savedProgress;
    [JsonProperty(nameof(PaidStart))] private PaidStart? _paidStart;
    [JsonProperty(nameof(FreeAutoplayUsedCount))] private int _freeAutoplayUsedCount;

    /// <summary>Starts of the game that came to their end.</summary>
    [JsonProperty("_appOpenCount")] public int AppOpenCount { get; set; }
    [JsonProperty("_userMigrated")] public bool UserMigrated { get; set; }
    // Whoever changes these says so with SetDirty.
    /// <summary>Whether the camera of a match can be turned.</summary>
    [JsonProperty("RotEnabled")] public bool RotationEnabled;
    [JsonProperty("PreregRewShown")] public bool PreregRewardNotificationShown;
    [JsonProperty("PreregRewReceived")] public bool PreregRewardReceived;

    public bool MuteMusic { get => _muteMusic; set => Change(ref _muteMusic, value); }
    public bool MuteEffects { get => _muteEffects; set => Change(ref _muteEffects, value); }
    public bool MuteAll { get => _muteAll; set => Change(ref _muteAll, value); }
    public bool UserChangedFPS { get => _userChangedFPS; set => Change(ref _userChangedFPS, value); }
    public bool CommunityWindowOpened { get => _communityWindowOpened; set => Change(ref _communityWindowOpened, value); }
    /// <summary>No value until it was decided for this player.</summary>
    public bool? ScreenRecordingEnabled { get => _screenRecordingEnabled; set => Change(ref _screenRecordingEnabled, value); }
    public int FreeAutoplayUsedCount { get => _freeAutoplayUsedCount; set => Change(ref _freeAutoplayUsedCount, value); }

    /// <summary>The match that was begun last and is not over.</summary>
    public ProgressSaveData SavedProgress { get => _savedProgress; set => Change(ref _savedProgress, value); }

    /// <summary>None once the match that was paid for is in its files.</summary>
    public PaidStart? PaidStart { get => _paidStart; set => Change(ref _paidStart, value); }

    public IReadOnlyList<Version> PlayedVersions => _playedVersions;

    public bool HasPlayedVersion(Version version) => _playedVersions.Contains(version);
    public bool HasPlayedVersion(Version version, Version.Category lowestTested) => _playedVersions.Exists(played => played.CompareTo(version, lowestTested) == 0);

    /// <summary>False when it was there already.</summary>
    public bool TryRegisterPlayedVersion(Version version)
    {
        if (HasPlayedVersion(version))
            return false;
        _playedVersions.Add(version);
        SetDirty(DirtyFlag.OnEndOfFrame);
        return true;
    }

    /// <summary>What a new player has stands at the members themselves.</summary>
    public override void WriteDefaults()
    {
        var fresh = new AppDataSO();
        foreach (var member in typeof(AppDataSO).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            member.SetValue(this, member.GetValue(fresh));
    }
}
