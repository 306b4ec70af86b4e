/*
 * Checks SoundSystem as the game calls it: choosing variations, lasting without a device, muting,
 * and replacing groups at the start. The constructor writes two sounds and a template with the
 * groups Clock and Taps, and copies it so that the system is at work before a test begins. Tests
 * then play by group name and look at the result, at the host's list of played sounds or at a
 * Tape.
 */
using System.Linq;
using Engine.Audio;
using Xunit;

namespace Engine.Tests.Audio;

using Assets = Engine.Assets;

public class SoundSystemTests : ContentFixture
{
    private readonly SceneObject _sounds;

    public SoundSystemTests()
    {
        Write("sounds/tests.json", """{ "Tick": { "Parts": [{ "Decay": 0.2 }] }, "Tock": { "Parts": [{ "Decay": 0.5 }] } }""");
        // A group is found by the name of its object. The first variation of Clock has no name and
        // goes by that of its sound, Tick.
        Write("templates/Sounds.xml", """
            <object name="Sounds">
              <SoundSystem _playLists='{ "Calm": ["Tock"] }'/>
              <object name="Clock"><SoundGroup Volume="0.5" Order="TopToBottom" Variations='[{ "Sound": "Tick" }, { "Name": "Second", "Sound": "Tock", "Volume": 0.5 }, { "Name": "Third", "Sound": "Tick" }]'/></object>
              <object name="Taps"><SoundGroup Bus="Soft" Variations='[{ "Name": "Often", "Sound": "Tick", "Weight": 3 }, { "Name": "Rare", "Sound": "Tock" }]'/></object>
            </object>
            """);
        // A template by itself is not at work; the copy starts the system.
        _sounds = EngineObject.Copy(Assets.Load<SceneObject>("Sounds")!);
    }

    [Fact]
    public void Variations_come_from_top_to_bottom_and_one_that_is_named_leaves_the_order_alone()
    {
        var clock = SoundSystem.FindGroup("Clock")!;
        Assert.Equal((3, "Tick"), (clock.Remaining, clock.NextVariation));
        Assert.Equal("Tick", SoundSystem.Play("Clock")!.Variation);
        SoundSystem.Play("Clock");
        Assert.Equal((1, "Third"), (clock.Remaining, clock.NextVariation));
        // Third is still due in the running order. Asking for it by name neither uses it up nor
        // moves the order on, so the next play brings Third again and the one after begins a new
        // round with Tick.
        SoundSystem.Play("Clock", variation: "Third");
        Assert.Equal(1, clock.Remaining);
        SoundSystem.Play("Clock");
        Assert.Equal("Tick", SoundSystem.Play("Clock")!.Variation);
        Assert.Equal(["Tick", "Second", "Third", "Third", "Tick"], Host.PlayedSounds.Select(p => p.Variation));
    }

    [Fact]
    public void A_random_order_plays_each_as_often_as_it_weighs()
    {
        var played = Enumerable.Range(0, 40).Select(_ => SoundSystem.Play("Taps")!.Variation).ToList();
        // The weights 3 and 1 make rounds of four with one Rare in each, so 40 plays hold exactly
        // 10.
        Assert.Equal(10, played.Count(v => v == "Rare"));
        // Looks up the place of Rare in each round; a fixed order would give the same place
        // throughout.
        Assert.True(played.Chunk(4).Select(round => System.Array.IndexOf(round, "Rare")).Distinct().Count() > 1);
    }

    [Fact]
    public void Without_a_device_a_sound_lasts_as_long_as_with_one()
    {
        // Tock lasts about half a second. Pitch 2 halves that to 0.25, and the delay of 0.3 brings
        // the end to about 0.55, between the two checks.
        var result = SoundSystem.Play("Clock", pitch: 2, delay: 0.3f, variation: "Second")!;
        Host.StepSeconds(0.5f);
        Assert.True(result.IsPlaying);
        Host.StepSeconds(0.1f);
        Assert.False(result.IsPlaying);

        var stopped = SoundSystem.Play("Clock")!;
        stopped.Stop();
        Assert.False(stopped.IsPlaying);
    }

    [Fact]
    public void What_is_played_several_times_at_one_moment_is_heard_once()
    {
        var tape = new Tape();
        PlayTock(tape);
        PlayTock(tape);
        // Both plays fall on the same moment of the host's clock, so the second does not reach the
        // tape.
        Assert.Single(tape.Played);
        Host.StepSeconds(0.1f);
        PlayTock(tape);
        Assert.Equal(2, tape.Played.Count);
    }

    [Fact]
    public void The_ways_to_mute_do_not_change_one_another()
    {
        var clock = SoundSystem.Play("Clock", 0.5f, variation: "Second")!;
        var tap = SoundSystem.Play("Taps")!;
        // The volume of the call, the group and the variation are multiplied: 0.5 * 0.5 * 0.5 =
        // 0.125. Clock names no bus and is found on Effects.
        Assert.Equal((0.125f, 1), (clock.Volume, tap.Volume));
        Assert.Equal(["Effects", "Soft"], SoundSystem.Buses.Select(b => b.Name));

        SoundSystem.Buses[0].Mute = true;
        Assert.Equal((0, 1), (clock.Volume, tap.Volume));
        // Effects is already muted here. Both switches are taken back separately below, and the
        // old volumes must return without having been set again.
        SoundSystem.MuteAll = true;
        Assert.Equal((0, 0), (clock.Volume, tap.Volume));
        SoundSystem.Buses[0].Mute = false;
        SoundSystem.MuteAll = false;
        Assert.Equal((0.125f, 1, false), (clock.Volume, tap.Volume, SoundSystem.MutePlaylists));
    }

    [Fact]
    public void Groups_can_be_exchanged_before_the_system_starts()
    {
        // The handler must be in place before the copy is made, as it runs while the new system
        // starts and before its groups can be looked up.
        SoundSystem.Starting += system =>
        {
            EngineObject.DestroyNow(system.Transform.FindChild("Clock")?.SceneObject);
            new SceneObject("New", system.Transform).Add<SoundGroup>();
        };
        // The system from the constructor has already started, so it makes way for a new one.
        EngineObject.DestroyNow(_sounds);
        EngineObject.Copy(Assets.Load<SceneObject>("Sounds")!);
        Assert.Null(SoundSystem.FindGroup("Clock"));
        Assert.NotNull(SoundSystem.FindGroup("New"));
    }

    [Fact]
    public void What_is_unknown_is_only_logged()
    {
        Assert.Null(SoundSystem.Play("Nothing"));
        Assert.Null(SoundSystem.Play("Clock", variation: "Nothing"));
        SoundSystem.PlayList("Nothing");
        SoundSystem.PlayList("Calm");
        // The unknown group, variation and list give one warning each; Calm exists and adds none.
        Assert.Equal(3, Host.Log.Count(e => e.Kind == LogKind.Warning));
    }

    private static void PlayTock(Tape tape)
    {
        // Rendering is finished first, so that the update finds samples to hand to the tape.
        Assets.Load<Sound>("Tock")!.Render().Wait();
        SoundSystem.Play("Clock", variation: "Second")!.Update(tape);
    }
}
