/*
 * Visits the equipment screen and the talent screen and saves each one twice, first alone and then
 * with a window open over it. The local helper See changes the screen, waits until the change is
 * over and takes the first picture; the window is then opened and saved by the test itself. The
 * card's window is closed before the talents are shown, so it cannot cover them.
 */
using InventorySystem;
using TalentSystem;
using TalentSystem.UI;
using UI.Menu.EquipView;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>The shore with the army and the isle of the talents, each with its window.</summary>
public class ArmyPicture : PictureFixture
{
    [ScreenTheory]
    [InlineData(1600, 900)]
    [InlineData(1200, 900)]
    public void The_army_and_the_talents_stand_on_land_of_their_own(int width, int height) => Play("Start", width, height, host =>
    {
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null }));
        See("EquipmentView", "army");
        // The card needs an item that is worn, so the test fails here if the archer's slot is
        // empty.
        Assert.True(AGame.Service<InventoryManager>().TryGetEquipped(ItemSlotType.Archer, out var archer));
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowItemEquip"), new EquipItemContext(archer, true));
        host.StepSeconds(1);
        Save(host, $"army-{width}-card");
        VevIvaz.WindowManager.GetTopWindow()!.WindowController!.CloseWindowImmediately();

        var talents = AGame.Service<TalentManager>();
        // Raises the talents at 0 to 6, which include number 5, whose window is opened below.
        for (var i = 0; i < 7; i++)
            talents.UpgradeTalent(talents.AllTalents[i]);
        See("TalentView", "talents");
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowTalent"), new UpgradeTalentContext(talents.AllTalents[5]));
        host.StepSeconds(5);
        Save(host, $"army-{width}-talent");

        void See(string screen, string name)
        {
            VevIvaz.ScreenManager.ChangeScreen(screen);
            // The current screen alone is not enough: a next screen that is still named means the
            // change is under way.
            Assert.True(host.StepUntil(() => VevIvaz.ScreenManager.CurrentScreenID == screen && VevIvaz.ScreenManager.NextScreenName == null));
            host.StepSeconds(1);
            Save(host, $"army-{width}-{name}");
        }
    });
}
