/*
 * Drives the wisp of the shop through clicks, window buttons and a clock set by hand, and watches
 * gems, windows and whether the wisp is active. Arrive puts a fresh copy on a screen of its own,
 * Focus tells the game that the play view is looked at, and Catch clicks the wisp and expects its
 * window. Song and pause are kept beyond a restart, so the order of steps within a test matters.
 */
using Larkmere.Tests.Levels;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>The will-o'-the-wisp comes whenever the player is on the isles, until he has heard its song: then every four hours.</summary>
public class WispTests : LevelFixture
{
    private static readonly DateTime Noon = new(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc);

    protected override float FrameSeconds => 0.1f;
    protected override DateTime? StartTime => Noon;

    private static int Gems => Owned("CurrencyGems");

    [Fact]
    public void It_swaps_its_gems_for_a_song_and_stays_away_for_four_hours()
    {
        var gems = Gems;
        var wisp = Arrive();
        Host.StepSeconds(4);
        Catch(wisp);
        // Leaving by the cross pays nothing and starts no pause, which is why the next Focus
        // brings the wisp back.
        Host.Click("Wisp/Frame/Close");
        Host.StepSeconds(1);
        Assert.Equal((false, gems), (wisp.SceneObject.Active, Gems));

        // Nobody has heard a song: it is there again the next time.
        Focus();
        Assert.True(wisp.SceneObject.Active);
        Catch(wisp);
        Host.Click("Wisp/Frame/Body/Buttons/Listen");
        Host.StepSeconds(5);
        Assert.Equal((gems + 5, "WindowClaim"), (Gems, VevIvaz.WindowManager.OpenedWindows.Single().WindowDefinition!.ID));
        Focus();
        Assert.False(wisp.SceneObject.Active);

        Restart();
        Assert.False(Arrive().SceneObject.Active);
        // The song was heard seconds after noon, so 4.1 hours (16:06) lies just past the end of
        // the pause.
        Host.SetNow(Noon.AddHours(4.1), TimeZoneInfo.Utc);
        Host.StepSeconds(2);
        Focus();
        // Searching among inactive objects too lets a wisp that stayed away fail as inactive
        // rather than as not found.
        Assert.True(SceneManager.FindFirst<FloatingSpiritObjectController>(inactive: true)!.SceneObject.Active);
    }

    [Fact]
    public void It_flies_by_once_and_a_new_screen_has_its_own()
    {
        var wisp = Arrive();
        Assert.True(wisp.SceneObject.Active);
        Host.StepSeconds(20);
        Assert.False(wisp.SceneObject.Active);
        Focus();
        Assert.True(wisp.SceneObject.Active);

        // The old copy must go first, or two wisps would answer the same focus signal.
        EngineObject.DestroyNow(wisp.SceneObject);
        var next = Arrive();
        Assert.True(next.SceneObject.Active);
        Catch(next);
    }

    private FloatingSpiritObjectController Arrive()
    {
        var wisp = EngineObject.Copy(Assets.Load<FloatingSpiritObjectController>("shop/Wisp")!, new SceneObject("Isles", rect: true).Transform);
        Assert.False(wisp.SceneObject.Active);
        Focus();
        return wisp;
    }

    private void Focus()
    {
        AGame.Service<ViewExtensions>().PlayViewFocused.Dispatch();
        Host.StepSeconds(1);
    }

    /// <summary>Twice, as impatient players do.</summary>
    private void Catch(FloatingSpiritObjectController wisp)
    {
        // Both clicks fall before the next frame; Single below fails if the second one opened
        // another window.
        wisp.SignalOnClicked.Dispatch();
        wisp.SignalOnClicked.Dispatch();
        Host.StepSeconds(1);
        Assert.Equal(("WindowWisp", false), (VevIvaz.WindowManager.OpenedWindows.Single().WindowDefinition!.ID, wisp.SceneObject.Active));
    }
}
