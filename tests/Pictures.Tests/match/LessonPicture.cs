/*
 * Builds a lesson in memory and photographs each of its steps. Three steps put a spotlight on a
 * control of the start screen, with the hand at a given corner, and the last only darkens the
 * background. The lesson must be filled before the tutorial manager starts it; after that, the
 * loop takes one picture and gives one tap for each step.
 */
using Tavu.Tutorials;
using Tavu.View.Screen;
using Tutorials;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>What lies over the screen during a lesson: beside things in each corner, and without any.</summary>
public class LessonPicture : PictureFixture
{
    [ScreenTheory]
    [InlineData(1600, 900)]
    [InlineData(1280, 960)]
    public void The_lark_speaks_beside_what_is_lit(int width, int height) => Play("Start", width, height, host =>
    {
        Assert.True(host.StepUntil(() => AGame.TryGetService<ScreenManager>(out var screens) && screens.ActiveScreen != null));
        host.StepSeconds(4);
        var lesson = DataAsset.Make<HexTutorialStepList>("Lesson");
        lesson.AnalyticsID = "Picture";
        lesson.AllowTutorialSkip = true;
        // Each path names both the stored reference and the object it is to hold, so a control
        // that moves in the scene must be moved here too.
        foreach (var (path, hand) in new[] { ("Canvas/Settings", TutorialSpotlightHandType.BottomRight), ("Canvas/Chapters/Row/Moving/Start/Play", TutorialSpotlightHandType.TopRight), ("Canvas/Side/OwnMap", TutorialSpotlightHandType.BottomRight) })
        {
            var target = DataAsset.Make<TutorialStoredObjectReference>(path);
            target.SetValue(host.Find(path));
            lesson.Steps.Add(new HexTutorialStep { BubbleTerm = "Play/Experience", OverlayType = TutorialOverlayType.Spotlight, SpotlightMaxCornerRadius = 40, SpotlightHandType = hand, AdditionalSpotlightTargets = [target] });
        }
        lesson.Steps.Add(new HexTutorialStep { BubbleTerm = "Settings/Credits/Text", OverlayType = TutorialOverlayType.DarkenBg });
        Assert.True(AGame.Service<ITutorialsManager>().TryStartTutorialIfReady(lesson, null));
        // Four steps give pictures 1 to 4. The loop counts on a single tap to lead from one step
        // to the next.
        for (var i = 1; i <= lesson.Steps.Count; i++)
        {
            host.StepSeconds(1.3f);
            Save(host, $"lesson-{width}-{i}");
            host.Tap(new System.Numerics.Vector2(width / 2f, 30));
            host.StepSeconds(0.3f);
        }
    });
}
