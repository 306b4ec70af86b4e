/*
 * Loads the Services scene and, after three steps that give its objects time to start, checks that
 * the sequencer, timers and theme sounds can be found.
 */
using Engine.Audio;
using Tavu.Timer;
using Xunit;

namespace Larkmere.Tests.Modules;

public class ServicesSceneTests : GameFixture
{
    [Fact]
    public void The_game_has_timers_a_sequencer_and_the_sounds_of_its_skin()
    {
        SceneManager.Load("Services");
        Host.Step(3);
        Assert.True(AGame.IsServiceRegistered<ISequencer>());
        Assert.True(AGame.IsServiceRegistered<ITimerManager>());
        Assert.NotNull(SoundSystem.FindGroup("ThemeChime"));
    }
}
