using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Rendering;

namespace Engine.Audio;

/// <summary>Plays the sound groups that stand below its object, and the play lists.</summary>
public sealed class SoundSystem : Component
{
    /// <summary>Tracks by the name of their list.</summary>
    [Authored] private Dictionary<string, List<Sound>> _playLists = [];

    /// <summary>Passes the system's object before its groups are read, so that groups can be exchanged.</summary>
    public static event Action<SceneObject>? Starting
    {
        add => SoundModule.Current.Starting += value;
        remove => SoundModule.Current.Starting -= value;
    }

    public static IReadOnlyList<SoundBus> Buses => SoundModule.Current.Buses;

    /// <summary>The three ways to mute do not change one another.</summary>
    public static bool MuteAll { get => SoundModule.Current.MuteAll; set => SoundModule.Current.MuteAll = value; }
    public static bool MutePlaylists { get => SoundModule.Current.Music.Mute; set => SoundModule.Current.Music.Mute = value; }

    /// <summary>Nothing if there is no such group or variation, which is logged.</summary>
    /// <param name="delay">Seconds, also while the game's time stands still.</param>
    public static PlayResult? Play(string group, float volume = 1, float? pitch = null, float delay = 0, string? variation = null) =>
        SoundModule.Current.Play(group, variation, volume, pitch ?? 1, delay);

    /// <summary>Fades with the distance from what the main camera shows.</summary>
    public static PlayResult? PlayAt(Vector3 position, string group, float volume = 1, float? pitch = null, float delay = 0, string? variation = null) =>
        SoundModule.Current.Play(group, variation, volume * Nearness(position), pitch ?? 1, delay, position);

    public static SoundGroup? FindGroup(string name) => SoundModule.Current.FindGroup(name);

    /// <summary>Starts a list at its first track; one that is being played goes on.</summary>
    public static void PlayList(string name) => SoundModule.Current.PlayList(name);

    internal List<Sound>? FindList(string name) => _playLists.GetValueOrDefault(name);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        SoundModule.Current.Start(this);
    }

    /// <summary>1 in the picture, falling to a quarter one picture's width beside it.</summary>
    private static float Nearness(Vector3 position)
    {
        if (Camera.Main is not { } camera)
            return 1;
        var place = camera.WorldToViewport(position);
        var outside = Math.Max(Math.Abs(place.X - 0.5f), Math.Abs(place.Y - 0.5f)) - 0.5f;
        return 1 - 0.75f * Math.Clamp(outside, 0, 1);
    }
}
