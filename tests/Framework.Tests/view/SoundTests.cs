/*
 * Checks that sounds are played at the right moments: button clicks, figures' trigger sounds,
 * toggles tapped by a player, and animation clips. The constructor copies the "Sounds" object into
 * the scene and steps once, so the sound groups stand ready before a test begins. Each test then
 * causes a sound through the component under test and reads the result from Host.PlayedSounds.
 */
using Engine.Animation;
using Engine.Ui;
using Tavu.View;
using Xunit;

namespace Larkmere.Tests.Views;

public class SoundTests : GameFixture
{
    public SoundTests()
    {
        EngineObject.Copy(Assets.Load<SceneObject>("Sounds")!);
        Host.Step();
    }

    [Fact]
    public void Buttons_and_animations_are_heard()
    {
        var button = new SceneObject("Button", rect: true).Add<Button>();
        var sound = button.Add<ButtonSound>();
        (sound.GroupName, sound.VariationName, sound.Pitch) = ("FoodBlip", "Lower", 1.5f);
        button.Clicked.Invoke();
        sound.VariationType = SoundVariationType.PlaySpecific;
        button.Clicked.Invoke();
        sound.IsEnabled = false;
        button.Clicked.Invoke();
        // Three clicks give two sounds, because the last one came after IsEnabled was set to
        // false.
        Assert.Equal(2, Host.PlayedSounds.Count);
        Assert.Equal("Lower", Host.PlayedSounds[1].Variation);

        Host.Expect("[AnimatorTriggerSounds] Index out of bounds (Figure)");
        var figure = new SceneObject("Figure").Add<AnimatorTriggerSounds>();
        figure.Sounds = [new SoundPreset("UnitSpawn", "", 0.5f), new SoundPreset("UnitHeal", "", 1, 2)];
        figure.PlaySound(1);
        // Index 2 is one past the two presets, so it logs the expected message and plays nothing;
        // the last sound remains that of index 1.
        figure.PlaySound(2);
        Assert.Equal(("UnitHeal", 2), (Host.PlayedSounds[^1].Group.SceneObject.Name, Host.PlayedSounds[^1].Pitch));
    }

    [Fact]
    public void A_tab_is_heard_when_somebody_taps_it_and_not_when_the_game_opens_it()
    {
        new SceneObject("Camera").Add<Engine.Rendering.Camera>();
        var canvas = new SceneObject("Canvas", rect: true);
        canvas.Add<Canvas>();
        var side = EngineObject.Copy(Assets.Load<SceneObject>("goals/Side")!, canvas.Transform).Require<Toggle>();
        // Switching the toggle from code, on and off again, must stay silent; only a click on an
        // interactable toggle counts as a tap.
        side.IsOn = true;
        side.IsOn = false;
        Host.Step(2);
        Assert.Empty(Host.PlayedSounds);
        side.Interactable = false;
        Host.Click("Canvas/Side");
        Assert.Empty(Host.PlayedSounds);
        side.Interactable = true;
        Host.Click("Canvas/Side");
        Assert.Single(Host.PlayedSounds);
    }

    [Fact]
    public void The_clip_of_a_chest_is_heard_when_a_card_turns()
    {
        var stage = new SceneObject("Stage", rect: true);
        // Two different presets show which index the clip asks for: "EmptyTileTap" is index 1.
        stage.Add<AnimatorTriggerSounds>().Sounds = [new SoundPreset("PunchScaleHit", "", 1), new SoundPreset("EmptyTileTap", "", 1)];
        var clip = stage.Add<ClipPlayer>();
        clip.Add(Assets.Load<Clip>("ClipChestNext")!, "Next");
        clip.Play("Next");
        Host.StepSeconds(0.3f);
        Assert.Equal("EmptyTileTap", Assert.Single(Host.PlayedSounds).Group.SceneObject.Name);
    }
}
