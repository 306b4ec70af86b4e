/*
 * Checks that currencies reported by an advert network's offer wall are paid exactly once, and how
 * the wall's buttons behave. The constructor registers a fake network and then adds a manager that
 * listens to it; the order matters, because the manager must find this network. Report sends
 * updates through the network's signal, and Paid compares the gems with those at the start. Other
 * tests let a button ask for the credits, or show and hide the wall through the network's signals.
 */
using Engine.Ui;
using Larkmere.Tests.Levels;
using Larkmere.Tests.ShopTests;
using Tavu.Adverts;
using Tavu.Adverts.OfferWallUtils;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Xunit;
using static Tavu.Adverts.OfferWallUtils.OfferWallCurrencyUpdateButton;

namespace Larkmere.Tests.Backend;

/// <summary>The network reports totals, and reports them again.</summary>
public sealed class OfferWallTests : LevelFixture
{
    private readonly Bard _network = new();
    private readonly OfferWallManager _manager;
    private readonly int _gemsBefore;

    public OfferWallTests()
    {
        // Registered before the manager is made, so that the manager listens to this network.
        AGame.RegisterService<IAds>(_network);
        _manager = AddManager();
        _gemsBefore = Gems;
    }

    /// <summary>
    /// Measured from the balance in the constructor, so it goes on counting across a restart.
    /// </summary>
    private int Paid => Gems - _gemsBefore;
    private static int Gems => AGame.Service<PlayerManager>().GetPremiumCurrencyBalance()!.Value;

    [Fact]
    public void What_was_paid_is_not_paid_again()
    {
        // The first report pays its change of 5, not the total of 40. From then on the totals
        // decide: 40 again pays nothing, and 50 pays 10 although the change says 3.
        Report(("gems", 5, 40));
        Assert.Equal(5, Paid);
        Report(("gems", 5, 40));
        Assert.Equal(5, Paid);
        Report(("gems", 3, 50));
        Assert.Equal(15, Paid);
        // The network has begun anew.
        Report(("gems", 2, 2));
        Assert.Equal(15, Paid);

        // After the restart a total of 51 pays 1. The manager has therefore saved 50, and the
        // lower total of 2 in between did not replace it.
        Restart();
        AGame.RegisterService<IAds>(_network);
        AddManager();
        Report(("gems", 0, 51));
        Assert.Equal(16, Paid);
    }

    [Fact]
    public void Several_currencies_are_paid_and_remembered_together()
    {
        // The same report is sent twice. The first pays the changes, 5 and 70, and the second
        // finds both totals known.
        var gold = AGame.Service<PlayerManager>().GetSoftCurrencyBalance();
        for (var i = 0; i < 2; i++)
            Report(("gems", 5, 5), ("gold", 70, 100));
        Assert.Equal((5, gold + 70), (Paid, AGame.Service<PlayerManager>().GetSoftCurrencyBalance()));
    }

    [Fact]
    public void Who_keeps_count_himself_gets_what_is_new_in_a_report()
    {
        // Without the manager nothing is remembered: the changes are paid as they stand, one part
        // for each currency, and a change of 0 gives no reward.
        Assert.True(new OfferWallCurrencyUpdate[] { new("credits", 5, 40), new("gold", 7, 7) }.TryGetReward(out var reward));
        Assert.Equal([5, 7], ((MultiRewardInstance)reward!).Rewards.Cast<CurrencyIntRewardInstance>().Select(part => part.Value));
        Assert.False(new OfferWallCurrencyUpdate[] { new("credits", 0, 40) }.TryGetReward(out _));
    }

    [Fact]
    public void A_report_with_unknown_money_waits()
    {
        // One unknown currency holds back the whole report, so the gems beside it are not paid
        // either.
        Host.Expect("was unable to translate 'shells'");
        Report(("gems", 5, 5), ("shells", 5, 5));
        Assert.Equal(0, Paid);
    }

    [Fact]
    public void Reports_can_wait_until_the_player_asks()
    {
        // The report that comes unasked is neither paid nor remembered, as the first answer with
        // the same total of 5 below is paid in full.
        _manager.AllowAsyncCreditUpdates = false;
        Report(("gems", 5, 5));
        Assert.Equal(0, Paid);

        var button = Show<OfferWallCurrencyUpdateButton>();
        // The network has been given no credits to answer with yet, so the request fails at once.
        button.Require<Button>().Clicked.Invoke();
        Assert.Equal(BtnState.Failed, button.CurrentState);

        // The totals run 5, 5, 9. The first pays 5, the second brings nothing new, and the third
        // pays the 4 that are missing, though its change says 5.
        foreach (var (total, state, paid) in new[] { (5, BtnState.Idle, 5), (5, BtnState.NothingNew, 5), (9, BtnState.Idle, 9) })
        {
            button.CurrentState = BtnState.Idle;
            _network.Credits = new();
            button.Require<Button>().Clicked.Invoke();
            // A second click while the answer is pending must not lead to a second payment.
            button.Require<Button>().Clicked.Invoke();
            Assert.Equal(BtnState.WaitingForResult, button.CurrentState);
            _network.Credits.Resolve([new("gems", 5, total)]);
            Assert.Equal((state, paid), (button.CurrentState, Paid));
        }
        button.CurrentState = BtnState.Idle;
        _network.Credits = new();
        button.Require<Button>().Clicked.Invoke();
        // An answer that breaks off ends the waiting as well.
        _network.Credits.Fail(new TimeoutException());
        Assert.Equal(BtnState.Failed, button.CurrentState);
    }

    [Fact]
    public void The_button_comes_and_goes_with_the_wall()
    {
        // The reaction has to be chosen before the view is shown, which is why Show takes an
        // action to run first.
        var button = Show<OpenOfferWallButton>(button => button.WhenOfferWallAvailabilityChanged = OpenOfferWallButton.ActionOnOfferWallAvailabilityChanged.SetButtonActive);
        Assert.False(button.SceneObject.Active);
        _network.IsOfferWallReady = true;
        _network.OnOfferWallLoadedChangeSignal.Dispatch(true);
        Assert.True(button.SceneObject.Active);
        // The click opens the wall, and the button stays away until the network reports that the
        // wall is closed.
        button.Button.Clicked.Invoke();
        Assert.False(button.SceneObject.Active);
        _network.OnOfferWallVisibleChangeSignal.Dispatch(false);
        Assert.True(button.SceneObject.Active);
    }

    [Fact]
    public void Who_has_looked_at_the_wall_is_called_again_a_day_later()
    {
        _network.IsOfferWallReady = true;
        var wall = EngineObject.Copy(Assets.Load<SceneObject>("shop/OfferWall")!, Host.Find("WindowLayer")!.Transform);
        // The copy is not opened by the window system, so the views below it are told by hand that
        // they are shown.
        var views = TempList<ABaseViewBehaviour>.GetList();
        wall.GetAllBelow(views, true);
        views.ForEach(view => view.OnShowView());
        Host.Step();
        var news = wall.Transform.FindChild("Earn/News")!.SceneObject;
        Assert.True(news.Active);
        wall.GetBelow<OpenOfferWallButton>()!.Button.Clicked.Invoke();
        _network.OnOfferWallVisibleChangeSignal.Dispatch(false);
        Host.Step();
        Assert.False(news.ActiveSelf);
        // 25 hours are safely more than the day after which the mark returns, and the two seconds
        // let the view notice.
        Host.SetNow(Clock.Now.AddHours(25));
        Host.StepSeconds(2);
        Assert.True(news.ActiveSelf);
    }

    private void Report(params (string Currency, int Change, int Total)[] updates) =>
        _network.OnOfferWallCurrencyChangeSignal.Dispatch([.. updates.Select(update => new OfferWallCurrencyUpdate(update.Currency, update.Change, update.Total))]);

    /// <summary>Another one, which listens to the network of the test.</summary>
    private OfferWallManager AddManager()
    {
        var manager = EngineObject.Copy(Assets.Load<OfferWallManager>("services/OfferWall")!);
        // The step lets the copy start up before a test sends it a report.
        Host.Step();
        return manager;
    }

    private static T Show<T>(Action<T>? prepare = null) where T : ABaseViewBehaviour
    {
        var view = new SceneObject("Button", rect: true).Add<T>();
        // Runs before OnShowView, so that the view starts with the settings of the test.
        prepare?.Invoke(view);
        view.OnShowView();
        return view;
    }
}
