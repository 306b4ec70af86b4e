/*
 * Presses the button of one chest offer and checks which way it takes: a key goes first, then the
 * bard if his time has come, and otherwise gems, which ask for consent. The constructor copies the
 * offer from the shop into the window layer and wakes it with OnShowView. The clock starts at a
 * fixed time and is moved by hand, so the waiting for the bard can be tested without waiting.
 */
using Larkmere.Tests.Levels;
using Larkmere.Tests.ShopTests;
using Tavu.Adverts;
using Tavu.Services;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Menus;

/// <summary>The three ways into a chest of the shop: a key, gems, and now and then a song.</summary>
public class FreeChestTests : LevelFixture
{
    private readonly Bard _bard = new();
    /// <summary>
    /// Set here and not in the constructor: C# runs field initialisers before the base constructor,
    /// so StartTime already has its value if the base asks for it there.
    /// </summary>
    private readonly DateTime _start = new(2026, 3, 1, 12, 0, 0);

    public FreeChestTests()
    {
        // The bard must be the advert service before the offer is shown.
        AGame.RegisterService<IAds>(_bard);
        var shelf = new SceneObject("Shelf", Host.Find("WindowLayer")!.Transform, rect: true) { Layer = 27 };
        EngineObject.Copy(Assets.Load<SceneObject>("shop/ChestOffer")!, shelf.Transform);
        shelf.GetBelow<OpenChestExchangeButtonWithTimer>()!.OnShowView();
        Host.Step(2);
    }

    protected override DateTime? StartTime => _start;

    private int Keys => Owned("KeyRare");
    /// <summary>What the badge of the chests counts.</summary>
    private static int Waiting => Assets.Load<GlobalNotificationHolder>("NotesSong")!.TotalNotificationsCount;

    [Fact]
    public void A_key_opens_it_at_once_and_gems_ask_first()
    {
        Assert.Equal(1, Keys);
        Press();
        Assert.Equal(0, Keys);
        Assert.True(IsOpen<ClaimWindowController>());
        // The claim window is closed first, so that the next check sees what the second press
        // opens. With no key left and the bard not yet due, that is the question about gems.
        Close();
        Press();
        Assert.True(IsOpen<ConfirmClaimExchangeWindowController>());
    }

    [Fact]
    public void The_bard_opens_it_once_its_time_is_over()
    {
        // Uses up the only key, which would otherwise go before the bard.
        Press();
        Close();
        Host.SetNow(_start.AddHours(8).AddMinutes(1), TimeZoneInfo.Utc);
        Host.StepSeconds(2);
        Assert.Equal(1, Waiting);
        Press();
        Assert.Equal(["ShopChestFree"], _bard.Asked);
        // The chest opens on this answer and not on the press, and the badge falls back to 0.
        _bard.OnRewardedVideoResultSignal.Dispatch("ShopChestFree", true);
        Assert.Equal(0, Waiting);
        Assert.True(IsOpen<ClaimWindowController>());
        Close();

        // 17 hours after the start is 8 hours 59 minutes after the song, and the bard is not ready
        // again: the second wait is longer than the first, which was over after 8 hours and 1
        // minute.
        Host.SetNow(_start.AddHours(17), TimeZoneInfo.Utc);
        Host.StepSeconds(2);
        Press();
        Assert.True(IsOpen<ConfirmClaimExchangeWindowController>());
    }

    private void Press()
    {
        Host.Find("WindowLayer/Shelf/ChestOffer")!.Require<OpenChestExchangeButtonWithTimer>().OnClick();
        Host.Step(2);
    }

    private void Close()
    {
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        Host.Step();
    }
}
