/*
 * Checks the sale of energy and the settings that a delivered remote file can change.
 * RemoteFile.Deliver replaces values of assets by name, and the tests then ask those assets
 * directly. The window test goes the whole way instead: it sets the wallet, opens the window
 * through Open, clicks its buttons and reads the wallet again.
 */
using Engine.Ui;
using Larkmere.Tests.Levels;
using Larkmere.Tests.Modules;
using Shop;
using Xunit;

namespace Larkmere.Tests.Services;

/// <summary>Energy that the player does not wait for, and what can be changed about it from outside.</summary>
public class EnergyTests : LevelFixture
{
    [Theory]
    [InlineData(1, 10, 35)]
    [InlineData(10, 10, 35)]
    [InlineData(11, 20, 60)]
    [InlineData(21, 0, 0)]
    public void The_smallest_portion_that_is_enough_is_offered(int needed, int expectedReward, int expectedCost)
    {
        // The portions are delivered out of order and with two of 10. A need of 1 or 10 takes the
        // first 10, at 35 and not at 30; 11 takes the 20; 21 is more than any portion, so the
        // answer is false with both numbers zero.
        RemoteFile.Deliver("""{ "EnergyPrices": { "cost": [{ "energyReward": 20, "gemsPrice": 60 }, { "energyReward": 10, "gemsPrice": 35 }, { "energyReward": 10, "gemsPrice": 30 }] } }""");
        Assert.Equal(expectedReward > 0, Assets.Load<EnergyPricingDefinition>("EnergyPrices")!.TryGetClosestEnergyCost(needed, out var reward, out var cost));
        Assert.Equal((expectedReward, expectedCost), (reward, cost));
    }

    [Fact]
    public void The_window_gives_what_it_shows_for_gems_and_for_a_song()
    {
        Currency("CurrencyEnergy", 2);
        Currency("CurrencyGems", 30);
        // Seven missing is met by the portion of 10. Buying it takes energy from 2 to 12 and gems
        // from 30 to 12, and the window does not stay open.
        var window = Open(missing: 7);
        Assert.Equal("+10", Host.Find("Energy/Frame/Body/Gain/Number")!.Require<Text>().Value);
        Host.Find("Energy/Frame/Body/Buttons/Buy")!.Require<Button>().Clicked.Invoke();
        Host.StepSeconds(1);
        Assert.Equal((12, 12), (Owned("CurrencyEnergy"), Owned("CurrencyGems")));
        Assert.NotEqual(WindowDetail.WindowState.Opened, window.State);

        // With no need given, listening adds 5 energy, from 12 to 17, and leaves the gems alone.
        // The song needs its time, hence the longer wait.
        Open(missing: null);
        Host.Find("Energy/Frame/Body/Buttons/Listen")!.Require<Button>().Clicked.Invoke();
        Host.StepSeconds(5);
        Assert.Equal((17, 12), (Owned("CurrencyEnergy"), Owned("CurrencyGems")));
    }

    [Fact]
    public void The_bard_can_be_kept_from_a_place()
    {
        var places = Assets.Load<AdPlacementsConfigTable>("BardPlaces")!;
        Assert.False(places.ShouldVideoPlacementBeDisabled("MatchDouble"));
        // The table was loaded before this delivery and must still follow it. An empty All holds,
        // which disables Autoplay, while an empty Any does not hold, which stops the
        // interstitials. Wisp without settings, a place that is not listed and banners without a
        // condition stay allowed.
        RemoteFile.Deliver("""
            { "BardPlaces": { "MatchDouble": { "ForceDisable": true }, "Autoplay": { "Condition": { "$type": "CompoundCondition", "operator": "All", "conditions": [] } }, "Wisp": {} },
              "BardUnasked": { "interstitials_condition": { "$type": "CompoundCondition", "operator": "Any", "conditions": [] } } }
            """);
        Assert.Equal([true, true, false, false], new[] { "MatchDouble", "Autoplay", "Wisp", "Elsewhere" }.Select(places.ShouldVideoPlacementBeDisabled));
        var unasked = Assets.Load<AdvertisingSystemsLogicConditionsHandler>("BardUnasked")!;
        Assert.Equal((false, true), (unasked.CanInterstisialsBeShown(), unasked.CanBannersBeShown()));
    }

    private static Wallet Wallet => AGame.Service<ICurrencyManager>().GlobalWallet;

    private WindowDetail Open(int? missing)
    {
        var window = VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowEnergy"), missing)!;
        window.WindowController!.OnShowView();
        Host.StepSeconds(1);
        return window;
    }

    private static void Currency(string name, int value) => Wallet.SetCurrency(Assets.Load<CurrencyDefinitionInt>(name)!, value, DirtyFlag.Manual);
}
