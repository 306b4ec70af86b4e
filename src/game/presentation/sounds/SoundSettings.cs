/*
 * Keeps three mute flags in the saved application data and carries them over to the sound system.
 * Each setter stores its flag, applies it and only then raises its event, so a listener that calls
 * the getters finds the new value. UpdateAudio applies all three without raising events;
 * SyncAudioSettings calls it at the start of its scene.
 */
using Engine.Audio;

namespace Map.Presentation;

/// <summary>What the player wants to hear. It is kept with the game and applies at once.</summary>
public static class SoundSettings
{
    public static event Action? OnMuteAllChanged;
    public static event Action? OnMuteEffectsChanged;
    public static event Action? OnMuteMusicChanged;

    private static AppDataSO Data => SaveData.ApplicationData;

    public static bool GetMuteAll() => Data.MuteAll;
    public static bool GetMuteMusic() => Data.MuteMusic;
    public static bool GetMuteEffects() => Data.MuteEffects;

    public static void SetMuteAll(bool isMute)
    {
        Data.MuteAll = isMute;
        UpdateMuteAll();
        OnMuteAllChanged?.Invoke();
    }

    public static void SetMuteMusic(bool isMute)
    {
        Data.MuteMusic = isMute;
        UpdateMuteMusic();
        OnMuteMusicChanged?.Invoke();
    }

    public static void SetMuteEffects(bool isMute)
    {
        Data.MuteEffects = isMute;
        UpdateMuteSoundEffects();
        OnMuteEffectsChanged?.Invoke();
    }

    public static void UpdateAudio()
    {
        UpdateMuteAll();
        UpdateMuteMusic();
        UpdateMuteSoundEffects();
    }

    public static void UpdateMuteAll() => SoundSystem.MuteAll = Data.MuteAll;
    public static void UpdateMuteMusic() => SoundSystem.MutePlaylists = Data.MuteMusic;

    public static void UpdateMuteSoundEffects()
    {
        // The flag is copied to each bus that exists now; a bus that appears later keeps its own
        // state until this runs again.
        foreach (var bus in SoundSystem.Buses)
            bus.Mute = Data.MuteEffects;
    }

    /// <summary>
    /// Drops the listeners of all three events at once, while the saved flags stay as they are.
    /// </summary>
    [ResetStatics]
    private static void ResetStatics() => OnMuteAllChanged = OnMuteEffectsChanged = OnMuteMusicChanged = null;
}

/// <summary>Applies the settings when its scene starts.</summary>
public sealed class SyncAudioSettings : Component
{
    protected override void WhenStarted()
    {
        base.WhenStarted();
        SoundSettings.UpdateAudio();
    }
}
