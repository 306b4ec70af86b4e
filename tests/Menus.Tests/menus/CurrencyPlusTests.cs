/*
 * Clicks the plus buttons of the currency counters that lie over the first screen and checks which
 * windows open and how the number is coloured. GoToCounters has to come first in a test: it waits
 * for the play view and names the counters after their currencies, and these names are the paths
 * by which Host finds them. Windows then gives the IDs of the open windows as one string, so that
 * a single comparison covers their number and their order.
 */
using Engine.Ui;
using Tavu.View.BaseEvents;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Menus;

/// <summary>The currencies above the first screen.</summary>
public sealed class CurrencyPlusTests : StartedGameFixture
{
    [Fact]
    public void A_plus_beside_a_currency_leads_to_more_of_it()
    {
        GoToCounters();

        // The plus for gems is there exactly when the game has a shop, whereas the one for energy
        // is clicked in either case.
        Assert.Equal(AGame.Service<ViewExtensions>().HasShop, Host.Find("CurrencyGems/Body/Counter/Add")!.Active);
        Host.Click("CurrencyEnergy/Body/Counter/Add");
        Host.StepSeconds(1);
        Assert.Equal("WindowEnergy", Assert.Single(VevIvaz.WindowManager.OpenedWindows).WindowDefinition!.AssetName);
    }

    [Fact]
    public void A_counter_turns_red_when_the_player_could_not_pay_but_not_when_he_asks_for_more()
    {
        GoToCounters();
        var number = Host.Find("CurrencyGems/Body/Counter/Number")!.Require<Text>();
        // The colour is read before anything happens. Both later looks come 0.35 seconds after
        // their cause, so that the plus and the event are judged at the same moment.
        var usual = number.Color;

        Host.Click("CurrencyGems/Body/Counter/Add");
        Host.StepSeconds(0.35f);
        Assert.Equal(usual, number.Color);

        // This event, unlike the plus, stands for a payment that failed, and it alone may change
        // the colour.
        VevIvaz.Tell(new ShowShopEvent(ABaseCurrencyDefinition.FromSaveID("PremCurr")));
        Host.StepSeconds(0.35f);
        Assert.NotEqual(usual, number.Color);
    }

    /// <summary>The counters stay above the windows that they lead to.</summary>
    [Fact]
    public void A_plus_always_leads_there_and_only_once()
    {
        GoToCounters();
        Click("CurrencyGems");
        Assert.Equal("WindowShop", Windows);
        // Three clicks must give one energy window on top of the shop, not three.
        for (var i = 0; i < 3; i++)
            Click("CurrencyEnergy");
        Assert.Equal("WindowShop WindowEnergy", Windows);
        // The shop is still open below, so the plus goes back to it by closing the energy window
        // instead of opening a second shop.
        Click("CurrencyGems");
        Assert.Equal("WindowShop", Windows);

        // Gives the names anew before the click, so that a counter which has appeared since
        // GoToCounters can be found too. The two seconds let the window finish before Windows is
        // read.
        void Click(string currency)
        {
            List<DynamicCurrencyOverlayItem> counters = [];
            AGame.Service<ViewExtensions>().CurrencyOverlay!.GetAllBelow(counters);
            counters.ForEach(counter => counter.SceneObject.Name = counter.CurrencyDefinition?.AssetName ?? "");
            Host.Click(currency + "/Body/Counter/Add");
            Host.StepSeconds(2);
        }
    }

    private static string Windows => string.Join(" ", VevIvaz.WindowManager.OpenedWindows.Select(window => window.WindowDefinition!.ID));

    /// <summary>Names each by its currency.</summary>
    private void GoToCounters()
    {
        // The right screen is not enough; it must have the focus too before a click is of use.
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController is PlayViewController { HasFocus: true }, 60));
        Host.StepSeconds(2);
        List<DynamicCurrencyOverlayItem> counters = [];
        AGame.Service<ViewExtensions>().CurrencyOverlay!.GetAllBelow(counters);
        // A counter without a currency gets an empty name, so it cannot be taken for one of the
        // others.
        counters.ForEach(counter => counter.SceneObject.Name = counter.CurrencyDefinition?.AssetName ?? "");
    }
}
