/*
 * Opens three bonus windows in each language over a running match, at two shapes of screen, saves
 * their pictures and inspects their layout. The match has to wait for input before the Bard is
 * registered as the IAds service and the first window opens. Problems from all windows and
 * languages go into one list, checked at the end, so a single run names them all.
 */
using Engine.Ui;
using Larkmere.Tests.ShopTests;
using Tavu.Adverts;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>What the bard offers in a match, while he is there, and how an amount counts up.</summary>
public class OfferWindows : PictureFixture
{
    [ScreenTheory]
    [InlineData("16x9", 1280, 720)]
    [InlineData("21x9", 2560, 1080)]
    public void The_bard_and_his_price_stand_side_by_side(string shape, int width, int height) => Play("Start", width, height, host =>
    {
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController is { HasFocus: true }));
        host.StepSeconds(1);
        host.Click("Play");
        Assert.True(host.StepUntil(() => SceneManager.FindFirst<AGameStateController>()?.GameState is WaitingForInputState));
        AGame.RegisterService<IAds>(new Bard());
        List<string> problems = [];
        foreach (var language in Localization.Languages.ToArray())
        {
            Localization.Language = language;
            foreach (var id in new[] { "WindowBonusTurns", "WindowRevive", "WindowPlaceBonus" })
            {
                var definition = Assets.Load<WindowDefinition>(id)!;
                var window = VevIvaz.WindowManager.OpenWindowOnRoot(definition, MatchWindowContexts.Of(definition).First().Context)!;
                for (var frame = 0; frame < 6; frame++)
                {
                    host.Step(10);
                    // Six rounds of Step(10) let the window play its opening. English
                    // WindowPlaceBonus is saved after rounds 0 to 4, and the picture after round 5
                    // comes from the save below.
                    if (frame < 5 && id == "WindowPlaceBonus" && language.StartsWith("English", StringComparison.Ordinal))
                        Save(host, $"windows/offer-{id}-{shape}-{frame}");
                }
                Save(host, $"windows/offer-{id}-{language.Split(' ')[0]}-{shape}");
                problems.AddRange(WindowInspector.Inspect(window.RootObject!).Select(problem => $"{id} {language}: {problem}"));
                // Closed at once, so that the next window is not inspected with this one still
                // open.
                VevIvaz.WindowManager.CloseAllWindowsImmediately();
                host.Step();
            }
        }
        Assert.Empty(problems);
    });
}
