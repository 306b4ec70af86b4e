/*
 * Starts a level, saves its map and leaves for the custom map screen, so that a match is waiting.
 * The window about it is then opened twice on the level's context, first without the warning and
 * then with it. Each change of screen is awaited before the next action, and each window is closed
 * before the other opens.
 */
using Tavu.View.Screen;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>The window about a match that waits, with and without its warning.</summary>
public class ResumePicture : PictureFixture
{
    [ScreenFact]
    public void A_match_that_waits_tells_how_it_stands() => Play("Start", 1280, 720, host =>
    {
        Assert.True(host.StepUntil(() => AGame.TryGetService<ScreenManager>(out var screens) && screens.ActiveSceneController?.HasFocus == true));
        var world = Assets.Load<WorldDefinition>("World05")!;
        AGame.Service<AdaptiveDifficultyManager>().TryToRecalculateOnWorldLevelOpening(world.UniqueID, world.WorldModeDiff);
        AGame.Service<LevelManager>().StartClassicMap(world, 6);
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager.CurrentScreenID == "Dungeon" && VevIvaz.ScreenManager.NextScreenName == null));
        // The world is found in the scene, so the map must be saved while the match's screen is
        // still open.
        SceneManager.FindFirst<GameWorld>()!.MapData.Save();
        VevIvaz.ScreenManager.ChangeScreen("CustomMap");
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "CustomMap", NextScreenName: null, ActiveSceneController.HasFocus: true }));

        foreach (var isWarning in (bool[])[false, true])
        {
            var window = AGame.Service<WindowManager>().OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowResume"),
                new ResumeProgressContext(AGame.Service<LevelManager>().CurrentLevelContext, isWarning));
            // Sixty frames let the window settle before its picture.
            host.Step(60);
            Save(host, isWarning ? "resume-warning" : "resume");
            // Closed at once and given a few frames, so the first window does not show in the
            // second picture.
            AGame.Service<WindowManager>().CloseWindowImmediately(window!);
            host.Step(5);
        }
    });
}
