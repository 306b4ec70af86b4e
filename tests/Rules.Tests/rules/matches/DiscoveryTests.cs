/*
 * Sends a unit onto a place on the map, lets it wait and checks what the discovery brings. Reach
 * builds the map and proves that arriving is not enough but a round of waiting is; Discover gives
 * the order and checks that the place is gone and the unit spent. Tests call Reach first, as it
 * sets the scout that Discover uses. Where TellInWindow sets up a window, the map can wait for it
 * to be closed.
 */
using Engine.Ui;
using Tavu.View.Notifications;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>Places are discovered by whoever has waited on them.</summary>
public class DiscoveryTests : RealmFixture
{
    private BaseHexUnit _scout = null!;

    private void Reach(string place, int player)
    {
        Play(new PlainMap().City(2, 4, 1).City(10, 4, 2).Thing(place, 6, 4).Unit("Swordsman", 5, 4, player));
        _scout = UnitAt(5, 4);
        EndRound();
        // The place can only be tried in the finder's own turn, so player 2 needs one more EndTurn
        // after the round.
        if (player == 2)
            EndTurn();
        Walk(_scout, 6, 4);
        Assert.False(Rules.CanDiscoverMapObject(_scout));
        EndRound();
        if (player == 2)
            EndTurn();
        Assert.True(Rules.CanDiscoverMapObject(_scout));
    }

    private void Discover()
    {
        // Fetched before the orders, because the place vanishes with the discovery.
        var place = At(6, 4).GetMapEntityOnCell<IInteractableMO>()!;
        // The same order is sent twice, the first time without waiting, so the amounts in the
        // tests also prove that nothing is paid double.
        World.MapEventAggregator.Trigger(new InteractableMODiscoveredPAEvent(place, _scout));
        Do(new InteractableMODiscoveredPAEvent(place, _scout));
        Assert.False(At(6, 4).ContainsMapEntity<IInteractableMO>());
        Assert.Equal((0, 0), (_scout.ActionPoints, _scout.MovementActionPoints));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public void A_cellar_pays_its_finder_once(int player, int told)
    {
        Reach("PlaceCellar", player);
        var (coins, toasts) = (CoinsOf(World.Players[player]), Watch<CustomUniversalNotificationEvent>());
        Discover();
        // The finder gets 20 once, not 40. Only the human is told by a notification; for player 2
        // the count stays 0.
        Assert.Equal((coins + 20, told, 50), (CoinsOf(World.Players[player]), toasts.Count, World.Players[player].Score.GetScore("PlcsDis")));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_forge_makes_the_unit_better_that_has_found_it(int player)
    {
        Reach("PlaceForge", player);
        // Attack and defence are added up, so the test holds whichever of them the forge improves.
        var before = _scout.HexData.MainAttackDamage.Amount + _scout.HexData.DefenceFactor;
        Discover();
        Assert.Equal(before + 2, _scout.HexData.MainAttackDamage.Amount + _scout.HexData.DefenceFactor);
    }

    [Fact]
    public void In_the_fog_a_reward_is_paid_once_too()
    {
        Reach("PlaceForge", 1);
        // The map is now watched by the other player, so the reward must not depend on the
        // finder's owner looking on.
        World.SetObserver(2);
        var before = _scout.HexData.MainAttackDamage.Amount + _scout.HexData.DefenceFactor;
        Discover();
        Assert.Equal(before + 2, _scout.HexData.MainAttackDamage.Amount + _scout.HexData.DefenceFactor);
    }

    [Fact]
    public void A_freed_soldier_joins_his_liberator()
    {
        Reach("PlaceGaol", 1);
        Discover();
        Assert.Equal(2, World.GetUnits(1, null).Count);
        Assert.Equal(Human, UnitAt(6, 4).GetOwnerPlayer());
    }

    [Fact]
    public void A_trader_without_a_window_gives_nothing_and_holds_nobody_up()
    {
        Reach("PlaceTrader", 1);
        var coins = Coins;
        Discover();
        Assert.Equal(coins, Coins);
    }

    [Fact]
    public void The_map_waits_until_the_player_has_read_what_was_found()
    {
        Reach("PlaceCellar", 1);
        var windows = TellInWindow();
        var coins = Coins;
        World.MapEventAggregator.Trigger(new InteractableMODiscoveredPAEvent(At(6, 4).GetMapEntityOnCell<IInteractableMO>()!, _scout));
        // A fixed number of steps, since the map event cannot end while the window is open. The
        // coins come only after it is closed.
        Host.Step(20);
        Assert.Equal((coins, true), (Coins, World.MapSequencer.IsMapEventPlaying));

        windows.CloseWindow(Rules.InfoWindow!);
        Settle();
        Assert.Equal(coins + 20, Coins);
        Assert.False(At(6, 4).ContainsMapEntity<IInteractableMO>());
    }

    /// <summary>The offer of the bard tells of both.</summary>
    [Fact]
    public void A_soldier_who_could_still_be_exchanged_is_not_announced_by_a_window()
    {
        Reach("PlaceGaol", 1);
        TellInWindow();
        // Nobody closes a window here. If one opened, the map would wait for it and the checks in
        // Discover would fail.
        Discover();
        Assert.Equal(2, World.GetUnits(1, null).Count);
    }

    [Fact]
    public void Whoever_leaves_has_to_wait_again()
    {
        Reach("PlaceCellar", 1);
        Walk(_scout, 6, 5);
        Assert.False(Rules.CanDiscoverMapObject(_scout));
        // The round passes while the unit is elsewhere. Coming back starts the wait afresh, and
        // the earlier one does not count.
        EndRound();
        Walk(_scout, 6, 4);
        Assert.False(Rules.CanDiscoverMapObject(_scout));
    }

    private WindowManager TellInWindow()
    {
        var windows = new SceneObject("Windows").Add<WindowManager>();
        windows.MainUI = windows.TopUI = windows.BottomUI = new SceneObject("Layer", rect: true).Require<RectTransform>();
        // The definition is made on the spot and borrows the look of the confirm window; the rules
        // find it through InfoWindow.
        var info = Rules.InfoWindow = DataAsset.Make<WindowDefinition>("WindowInfo");
        (info.ID, info.ResourcePath) = ("Info", "windows/Confirm");
        return windows;
    }
}
