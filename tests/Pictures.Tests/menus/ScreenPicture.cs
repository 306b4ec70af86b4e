/*
 * Films the first screen after loading and then two changes of screen, one by fade and one by
 * swipe. Go sets the transition and starts the change, and Film saves pictures while it runs. Each
 * film has six pictures, five frames apart, so it covers 30 frames.
 */
using Engine.Hosting;
using Tavu.View;
using Tavu.View.Screen;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>The start of the game and the ways between two screens, frame by frame.</summary>
public class ScreenPicture : PictureFixture
{
    [ScreenTheory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    public void The_first_screen_comes_out_of_the_loader_and_a_second_one_by_fade_and_by_swipe(int width, int height) => Play("Start", width, height, host =>
    {
        var size = $"{width}x{height}";
        Save(host, $"screen-{size}-start");
        // The picture above is taken before this wait, so it shows the start while the first
        // screen may still be loading.
        Assert.True(host.StepUntil(() => AGame.TryGetService<ScreenManager>(out var screens) && screens.ActiveScreen != null));
        Film(host, $"screen-{size}-first", 6, 5);

        Go("HarbourPicture", "TransitionFade", 2);
        Film(host, $"screen-{size}-fade", 6, 5);
        Go("CustomMap", "TransitionRight", 0);
        Film(host, $"screen-{size}-swipe", 6, 5);
    });

    private static void Go(string screen, string transition, int waitFrames)
    {
        var preset = new TransitionPreset { Transition = Assets.Load<AScreenTransition>(transition), WaitFramesAfterLoad = waitFrames };
        // The default is replaced before the change is asked for, since the change itself is given
        // only the screen's name.
        SceneManager.FindFirst<TransitionManager>()!.DefaultTransition = preset;
        // Does not wait for the change to end, or the film would miss it.
        Assert.True(AGame.Service<ScreenManager>().ChangeScreen(screen));
    }

    private static void Film(WindowHost host, string name, int pictures, int frames)
    {
        for (var i = 1; i <= pictures; i++)
        {
            host.Step(frames);
            Save(host, $"{name}-{i}");
        }
    }
}
