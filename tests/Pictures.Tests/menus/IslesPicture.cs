/*
 * Gives the player four unlocked worlds with their won levels and a talent for offline earnings,
 * then saves the play view at two widths. The state is written straight into the loaded
 * definitions, after which the attributes are refreshed and the fourth world is chosen. Only then
 * is the screen left and entered again for the picture.
 */
using Tavu.TurnBasedGame.Research;
using TalentSystem;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>The isles of a player who has all that can stand around them.</summary>
public class IslesPicture : PictureFixture
{
    [ScreenTheory]
    [InlineData(1200)]
    [InlineData(1600)]
    public void The_isles_with_all_that_can_stand_around_them(int width) => Play("Start", width, 900, host =>
    {
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { ActiveSceneController: PlayViewController { HasFocus: true } }, 60));
        foreach (var (name, won) in new[] { ("World01", 10), ("World02", 10), ("World03", 10), ("World04", 6) })
        {
            var data = Assets.Load<WorldDefinition>(name)!.WorldData;
            (data.Unlocked, data.LevelsCompleted) = (true, won);
        }
        Assets.Load<TalentDefinition>("TalentOfflineEarnings")!.CurrentLevel = 2;
        AGame.Service<PlayerAttributesManager>().RequestAllAttributesRefresh();
        AGame.Service<WorldManager>().SetWorld(Assets.Load<WorldDefinition>("World04")!);
        // The play view is already open, so the test goes to another screen and back to have it
        // shown anew with the changed data.
        foreach (var screen in new[] { "EquipmentView", "PlayView" })
        {
            VevIvaz.ScreenManager.ChangeScreen(screen);
            Assert.True(host.StepUntil(() => VevIvaz.ScreenManager.NextScreenName == null));
        }
        host.StepSeconds(4);
        Save(host, $"Isles-{width}");
    });
}
