/*
 * Drives the timed chest slots and their window on a stepped host, with the time held in one
 * field. The constructor and Return both end in ComeHome, which puts a new Bard in place and waits
 * until four slots exist, so the other helpers can count on them. Look has to come before Offered
 * and Press, because both search inside the open window.
 */
using Engine.Ui;
using Larkmere.Tests.Levels;
using Shop;
using Tavu.Adverts;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>A player on the isles with his four slots, a clock that the test sets, and a bard who sings when it says so.</summary>
public abstract class TimedChestFixture : LevelFixture
{
    protected const string Window = "WindowLayer/BuyTimedChest/Frame/Body/Buttons/";

    /// <summary>
    /// Field initialisers run before the base constructor, so StartTime already gives this noon if
    /// the base class asks for it while it is being built.
    /// </summary>
    private DateTime _now = new(2026, 3, 2, 12, 0, 0);

    protected TimedChestFixture() => ComeHome();

    protected override DateTime? StartTime => _now;

    protected static TimedChestsManager Chests => AGame.Service<TimedChestsManager>();
    protected static TimedChestsSO Saved => SaveData.ApplicationData.TimedChestsSO;
    protected Bard Bard { get; private set; } = null!;

    protected static ChestSlotController Slot(int position) => Chests.Controllers.Single(slot => slot.Position == position);

    protected static void Give(string offerID) => Assert.True(Chests.GiveChestToSlot(Chests.GetChestOfferByID(offerID)!));

    protected void Wait(TimeSpan time)
    {
        // The assignment moves the field and hands the same moment to the host, so a later Return
        // counts on from here.
        Host.SetNow(_now += time, TimeZoneInfo.Utc);
        Host.StepSeconds(1);
    }

    /// <summary>Opens the window about the chest.</summary>
    protected void Look(int position)
    {
        Slot(position).Require<Button>().Clicked.Invoke();
        Host.StepSeconds(1);
    }

    /// <summary>
    /// Window ends in a slash so that a button's name can follow it; the slash is trimmed to find
    /// the parent itself. Inactive buttons are left out, and the names keep the order of the
    /// children.
    /// </summary>
    protected string[] Offered() => [.. Host.Find(Window.TrimEnd('/'))!.Transform.Children.Where(button => button.SceneObject.Active).Select(button => button.SceneObject.Name)];

    protected void Press(string button)
    {
        Host.Click(Window + button);
        Host.StepSeconds(1);
    }

    /// <summary>Ends the game and starts it again.</summary>
    protected void Return(TimeSpan after)
    {
        // The clock moves before the restart, so StartTime gives the later moment when the game
        // begins again.
        _now += after;
        Restart();
        ComeHome();
    }

    protected void ComeHome()
    {
        AGame.RegisterService<IAds>(Bard = new Bard());
        VevIvaz.ScreenManager.ChangeScreen("PlayView");
        // Both conditions matter: a slot may exist while the screen is still changing.
        Assert.True(Host.StepUntil(() => Chests.Controllers.Count == 4 && VevIvaz.ScreenManager.NextScreenName == null));
        Host.StepSeconds(1);
    }
}
