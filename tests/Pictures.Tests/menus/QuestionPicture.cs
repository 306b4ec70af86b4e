/*
 * Saves the first screen in eight pictures, then tries each way to answer the question about
 * leaving. The back key opens the window and closes it again, the left button closes it, and the
 * right button quits the game. The rounds build on one another: each needs the windows of the one
 * before to be gone, and the one that quits must come last.
 */
using Engine.Hosting;
using Tavu.View.Screen;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>The question before leaving the game, from the back key to each answer, frame by frame.</summary>
public class QuestionPicture : PictureFixture
{
    [ScreenTheory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    public void The_back_key_asks_whether_to_leave(int width, int height) => Play("Start", width, height, host =>
    {
        Assert.True(host.StepUntil(() => AGame.TryGetService<ScreenManager>(out var screens) && screens.ActiveScreen != null));
        for (var i = 1; i <= 8; i++)
        {
            // Eight pictures, twelve frames apart, cover 96 frames.
            host.Step(12);
            Save(host, $"toast-{width}x{height}-{i}");
        }
        var windows = AGame.Service<WindowManager>();

        host.Press(Key.Back);
        // Eight pictures with three frames between them, so the window has had 24 frames to open
        // when its ID is checked.
        Film(host, $"question-{width}x{height}-opens", 8);
        Assert.Equal("WindowConfirm", windows.WindowDetailInFocus?.WindowDefinition?.ID);
        host.Press(Key.Back);
        Film(host, $"question-{width}x{height}-closes", 4);
        Assert.Empty(windows.OpenedWindows);

        host.Press(Key.Back);
        host.Step(30);
        host.Click("WindowLayer/Confirm/Frame/Body/Left");
        host.Step(20);
        Assert.Empty(windows.OpenedWindows);

        host.Press(Key.Back);
        host.Step(30);
        host.Click("WindowLayer/Confirm/Frame/Body/Right");
        host.Step(20);
        Assert.True(host.HasQuit);
    });

    private static void Film(WindowHost host, string name, int pictures)
    {
        for (var i = 1; i <= pictures; i++)
        {
            host.Step(3);
            Save(host, $"{name}-{i}");
        }
    }
}
