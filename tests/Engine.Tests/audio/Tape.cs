using System.Collections.Generic;
using Engine.Hosting;

namespace Engine.Tests.Audio;

/// <summary>Keeps what it is told to play, and the volumes that what still sounds is on its way to.</summary>
internal sealed class Tape : ISoundBackend
{
    public List<short[]> Played { get; } = [];
    public Dictionary<int, float> Volumes { get; } = [];
    public bool IsMute { private get; set; }

    public int Play(short[] samples, float volume, float pitch)
    {
        Played.Add(samples);
        Volumes[Played.Count] = volume;
        return Played.Count;
    }

    public int PlayMusic(short[] samples, float volume) => Play(samples, volume, 1);
    public void Stop(int voice, float fadeSeconds) => Volumes.Remove(voice);
    public void SetVolume(int voice, float volume, float fadeSeconds) => Volumes[voice] = volume;
}
