using System;
using System.Collections.Generic;
using System.Linq;
using Engine.Audio;
using Engine.Hosting;
using Xunit;

namespace Engine.Tests.Audio;

using Assets = Engine.Assets;

public class MusicTests : ContentFixture
{
    private readonly Tape _tape = new();
    private readonly Music _music = new();

    public MusicTests() =>
        Write("sounds/tracks.json", """{ "Dawn": { "Parts": [{ "Notes": "A4:2", "Sustain": 1 }] }, "Dusk": { "Parts": [{ "Notes": "C4:2", "Sustain": 1 }] }, "War": { "Parts": [{ "Notes": "D4:20", "Sustain": 1 }] } }""");

    [Fact]
    public void Tracks_follow_each_other_until_another_list_fades_in()
    {
        _music.Play("Calm", [Track("Dawn"), Track("Dusk")]);
        Play(5);
        Assert.Equal(["Dawn", "Dusk", "Dawn"], _tape.Played.Select(NameOf));

        _music.Play("Battle", [Track("War")]);
        Play(0.5f);
        Assert.InRange(_tape.Volumes[2], 0.1f, 0.9f);
        Assert.InRange(_tape.Volumes[3], 0.1f, 0.9f);
        Play(2);
        Assert.Equal([3], _tape.Volumes.Keys);
        Assert.Equal(1, _tape.Volumes[3]);
    }

    /// <summary>Rendered beforehand, so that only the game's time counts.</summary>
    private static Sound Track(string name)
    {
        var sound = Assets.Load<Sound>(name)!;
        sound.Render().Wait();
        return sound;
    }

    private static string NameOf(short[] samples) => new[] { "Dawn", "Dusk", "War" }.First(n => Track(n).Samples.AsSpan().SequenceEqual(samples));

    private void Play(float seconds)
    {
        for (var end = Clock.UnscaledTime + seconds; Clock.UnscaledTime < end;)
        {
            Host.Step();
            _music.Update(_tape, muteAll: false);
        }
    }

    /// <summary>Keeps what it is told to play.</summary>
    private sealed class Tape : ISoundBackend
    {
        public List<short[]> Played { get; } = [];
        public Dictionary<int, float> Volumes { get; } = [];

        public int Play(short[] samples, float volume, float pitch)
        {
            Played.Add(samples);
            Volumes[Played.Count - 1] = volume;
            return Played.Count - 1;
        }

        public void Stop(int voice) => Volumes.Remove(voice);
        public void SetVolume(int voice, float volume) => Volumes[voice] = volume;
    }
}
