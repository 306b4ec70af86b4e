/*
 * Checks how Music moves through a list of tracks, changes lists and keeps quiet during a jingle.
 * Play steps the host's clock and updates Music after each step, with a Tape as the device. Played
 * then tells from the tape which tracks were started, and Sounding which voices are on it and how
 * loud.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine.Audio;
using Xunit;

namespace Engine.Tests.Audio;

using Assets = Engine.Assets;

public class MusicTests : ContentFixture
{
    private readonly Tape _tape = new();
    private readonly Music _music = new();

    public MusicTests() =>
        Write("sounds/tracks.json", """{ "Dawn": { "Parts": [{ "Notes": "A4:2", "Sustain": 1 }] }, "Dusk": { "Parts": [{ "Notes": "C4:2", "Sustain": 1 }] }, "Rest": { "Parts": [{ "Notes": "A4:1 -:2", "Sustain": 1 }] }, "War": { "Parts": [{ "Notes": "D4:20", "Sustain": 1 }] } }""");

    [Fact]
    public void Tracks_follow_each_other_until_another_list_takes_their_place()
    {
        _music.Play("Calm", [Track("Dawn"), Track("Dusk")]);
        Play(5);
        Assert.Equal(["Dawn", "Dusk", "Dawn"], Played);

        _music.Play("Battle", [Track("War")]);
        Play(0.5f);
        // The three tracks before took voices 1 to 3. That War stands alone shows that the old
        // list's voice is gone.
        Assert.Equal([(4, 1)], Sounding);
    }

    [Fact]
    public void A_rest_at_the_end_of_a_track_is_kept()
    {
        _music.Play("Calm", [Track("Rest"), Track("Dusk")]);
        // The note lasts one beat and the rest two, so a track cut at its last note would have
        // made room for Dusk by now.
        Play(2.5f);
        Assert.Equal(["Rest"], Played);
        Play(1);
        Assert.Equal(["Rest", "Dusk"], Played);
    }

    [Fact]
    public void Music_is_silent_during_a_jingle_and_a_new_list_waits_for_its_end()
    {
        _music.Play("Battle", [Track("War")]);
        Play(0.5f);
        Play(0.5f, isHushed: true);
        // The voice stays at volume 0 and is the same one afterwards, so the track is not begun
        // anew.
        Assert.Equal([(1, 0)], Sounding);
        Play(0.5f);
        Assert.Equal([(1, 1)], Sounding);

        _music.Play("Calm", [Track("Dawn")]);
        Play(0.5f, isHushed: true);
        // The old list ends during the jingle, but the new one gets its voice only after it.
        Assert.Empty(Sounding);
        Play(0.5f);
        Assert.Equal([(2, 1)], Sounding);
    }

    private IEnumerable<string> Played => _tape.Played.Select(NameOf);
    private IEnumerable<(int Voice, float Volume)> Sounding => _tape.Volumes.Select(v => (v.Key, v.Value));

    /// <summary>Rendered beforehand, so that only the game's time counts.</summary>
    private static Sound Track(string name)
    {
        var sound = Assets.Load<Sound>(name)!;
        sound.Render().Wait();
        return sound;
    }

    /// <summary>
    /// The tape holds samples without names, so they are compared with the rendered tracks. This
    /// works because the four tracks differ in their notes.
    /// </summary>
    private static string NameOf(short[] samples) => new[] { "Dawn", "Dusk", "Rest", "War" }.First(n => Track(n).Samples.AsSpan().SequenceEqual(samples));

    private void Play(float seconds, bool isHushed = false)
    {
        // Runs whole steps until the time is reached, so it may end slightly past it.
        for (var end = Clock.UnscaledTime + seconds; Clock.UnscaledTime < end;)
        {
            Host.Step();
            _music.Update(_tape, muteAll: false, isHushed);
        }
    }
}
