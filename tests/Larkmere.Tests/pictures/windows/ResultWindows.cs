/*
 * Goes from the start scene into a match, forces a win for player 1 and saves a picture at each
 * station on the way back, for three shapes of screen. The result window is shown in each language
 * and inspected, and the problems are gathered until all pictures are saved.
 */
using Engine.Hosting;
using Engine.Tests;
using Engine.Ui;
using Tavu.TurnBasedGame.Map;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>The way from a won match back to the menu, in all languages and shapes of screen. The pictures stay under artifacts/pictures/windows.</summary>
public class ResultWindows : PictureFixture
{
    [ScreenTheory]
    [InlineData("4x3", 1024, 768)]
    [InlineData("16x9", 1280, 720)]
    [InlineData("21x9", 2560, 1080)]
    public void The_result_of_a_match_can_be_read(string shape, int width, int height) => Play("Start", width, height, host =>
    {
        // The right screen alone is not enough: with a next screen still named, the change is not
        // over and a click could come too early.
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null, ActiveSceneController: PlayViewController }));
        host.StepSeconds(6);
        Save(host, $"windows/play-{shape}");
        host.Click("Play");
        Assert.True(host.StepUntil(() => SceneManager.FindFirst<AGameStateController>()?.GameState is WaitingForInputState));
        MapEvents.Raise(new ForceWinGameEvent(1));
        host.StepSeconds(4.5f);
        Save(host, $"windows/word-{shape}");
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { NextScreenName: null, ActiveSceneController: PlayViewController }));
        host.StepSeconds(2);
        List<string> problems = [];
        foreach (var language in Localization.Languages.ToArray())
        {
            Localization.Language = language;
            host.Step(2);
            // Only the first word of the language goes into the file name, so "English (UK)" would
            // become "English".
            Save(host, $"windows/result-{language.Split(' ')[0]}-{shape}");
            // Single throws unless exactly one window is open, so a missing result or a second
            // window ends the test here.
            problems.AddRange(WindowInspector.Inspect(VevIvaz.WindowManager.OpenedWindows.Single().RootObject!).Select(problem => $"{language}: {problem}"));
        }
        // Checked after the loop, so that a problem in one language does not hide those in the
        // next.
        Assert.Empty(problems);
        host.Click("AfterLevel/Frame/Continue");
        host.StepSeconds(2);
        Save(host, $"windows/back-{shape}");
    });
}
