using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Audio;

public sealed class SoundBus
{
    public string Name { get; internal set; } = "";
    public float Volume { get; set; } = 1;
    public bool Mute { get; set; }
}

public sealed class PlayResult
{
    public SoundGroup Group { get; internal set; } = null!;
    public string Variation { get; internal set; } = "";
    public bool IsPlaying => throw new System.NotImplementedException();
    public void Stop() => throw new System.NotImplementedException();
}

/// <summary>Plays the sound groups that stand below its object.</summary>
public sealed class SoundSystem : Component
{
    /// <summary>Passes the system's object before its groups are read, so that groups can be exchanged.</summary>
    public static event Action<SceneObject>? Starting { add => throw new System.NotImplementedException(); remove => throw new System.NotImplementedException(); }
    public static IReadOnlyList<SoundBus> Buses => throw new System.NotImplementedException();
    public static bool MuteAll { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public static bool MutePlaylists { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public static PlayResult? Play(string group, float volume = 1, float? pitch = null, float delay = 0, string? variation = null) => throw new System.NotImplementedException();
    public static PlayResult? PlayAt(Vector3 position, string group, float volume = 1, float? pitch = null, float delay = 0, string? variation = null) => throw new System.NotImplementedException();
    public static SoundGroup? FindGroup(string name) => throw new System.NotImplementedException();
    public static void PlayList(string name) => throw new System.NotImplementedException();
    public static void StopList() => throw new System.NotImplementedException();
}
