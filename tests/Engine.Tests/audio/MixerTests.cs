/*
 * Checks the mixer's volume ramps on the samples it returns. A voice of constant full-scale
 * samples is played, so the last sample mixed shows the volume reached at that moment.
 */
using System;
using System.Linq;
using Engine.Audio;
using Engine.Backend;
using Xunit;

namespace Engine.Tests.Audio;

public class MixerTests
{
    private readonly Mixer _mixer = new();

    [Fact]
    public void While_the_player_is_away_all_is_silent_and_nothing_clicks()
    {
        _mixer.Play(Steady(3), 0.5f, 1);
        Assert.Equal(0.5f, Mix(0.1f)[^1], 1e-3f);

        _mixer.IsMute = true;
        var leaving = Mix(0.5f);
        Assert.Equal(0, leaving[^1]);
        _mixer.IsMute = false;
        var coming = Mix(0.5f);
        Assert.Equal(0.5f, coming[^1], 1e-3f);
        // Joining both stretches also covers the seam between them, where a jump would be heard as
        // a click.
        Assert.InRange(leaving.Concat(coming).Zip(leaving.Concat(coming).Skip(1), (a, b) => MathF.Abs(a - b)).Max(), 0, 0.001f);
    }

    [Fact]
    public void A_voice_takes_its_time_to_fade_and_then_is_free()
    {
        var voice = _mixer.Play(Steady(3), 0, 1);
        _mixer.SetVolume(voice, 0.5f, 2);
        // The 2 seconds fit the whole way from 0 to 1, so half a second brings 0.25.
        Assert.Equal(0.25f, Mix(0.5f)[^1], 1e-3f);
        _mixer.Stop(voice, 1);
        // A volume set after Stop must not bring the voice back.
        _mixer.SetVolume(voice, 0.5f, 0);
        Assert.Equal(0, Mix(0.5f)[^1]);
    }

    private static short[] Steady(float seconds) => [.. Enumerable.Repeat(short.MaxValue, (int)(seconds * Sound.Rate))];

    /// <summary>
    /// Also moves the mixer on by that time, so successive calls continue one another.
    /// </summary>
    private float[] Mix(float seconds)
    {
        var samples = new float[(int)(seconds * Sound.Rate)];
        _mixer.Mix(samples);
        return samples;
    }
}
