/*
 * Drives the claim window from outside: it opens the window with a reward, taps through it and
 * compares tiles, answers and purses. Claimed pays a reward out before the window opens, so the
 * window itself only displays it, and further payment comes from a bonus or a bought repeat. Open
 * puts the bard in as the advert service, opens WindowClaim and lets time run; when the window
 * closes, its answer lands in _answers. Tap stands for the player's touch by sending the back key
 * to the controller and waiting until the movement is over. The sums rest on a fixture that starts
 * with 500 gold, 60 gems and one rare key.
 */
using ChestRewards;
using Engine.Ui;
using ItemRewards;
using Larkmere.Tests.Levels;
using Larkmere.Tests.ShopTests;
using Shop;
using Tavu.Adverts;
using Tavu.Offers.Definitions;
using Tavu.Purchasing.Display;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using UI.Menu;
using Xunit;
using static Tavu.Purchasing.Display.ClaimRewardParams;

namespace Larkmere.Tests.Menus;

/// <summary>The window that unpacks whatever the player gets.</summary>
public class ClaimWindowTests : LevelFixture
{
    private readonly Bard _bard = new();
    /// <summary>
    /// Filled by the callback in Open at the moment a window closes, so an empty list means that
    /// none has closed yet.
    /// </summary>
    private readonly List<ClaimWindowReturnData> _answers = [];

    [Fact]
    public void A_chest_gives_one_thing_with_each_tap_and_then_shows_all()
    {
        Open(new ClaimRewardParams(null, false, Claimed(Chest(Gold(10), Gems(1), Gold(20))), BonusClaimForAdType.none, null));
        // Of three rewards two are left two seconds after opening: the first comes out without a
        // tap.
        Assert.Equal("2", Shown("Back/Stage/Chest/Count/Left"));
        Tap();
        // The second tap takes the last reward out, which hides the counter, yet the summary in
        // Frame waits for a tap of its own.
        Tap();
        Assert.False(Part("Back/Stage/Chest/Count").Active);
        Assert.False(Part("Frame").Active);
        Tap();
        Assert.Equal(["10", "1", "20"], Tiles("Frame/Body/Tiles"));
        Tap();
        // A fourth tap closes the window; false says that no bonus was taken.
        Assert.Equal([new(false, BonusClaimForAdType.none)], _answers);
        // The purse holds the gold since Claimed, but the number on display runs after it and
        // needs time to catch up.
        Host.StepSeconds(3);
        Assert.Equal(Pocket("CurrencyGold").CurrencyAmount.ToString(), Pocket("CurrencyGold").DisplayCurrencyAmount.ToString());
    }

    [Fact]
    public void A_tap_while_something_moves_only_hurries_it()
    {
        // Half a second is too short for the opening movement to end, so this key press ends the
        // movement and one of the two rewards stays in the chest. Opened with the usual two
        // seconds, the same press would take it out.
        Open(new ClaimRewardParams(null, false, Claimed(Chest(Gold(10), Gems(1))), BonusClaimForAdType.none, null), seconds: 0.5f);
        PressBack();
        Assert.Equal("1", Shown("Back/Stage/Chest/Count/Left"));
    }

    [Fact]
    public void A_mere_amount_goes_by_itself_or_with_a_tap_and_the_kept_window_begins_anew()
    {
        // One instance is shown three times but claimed once, hence 500 + 10 = 510 at the end:
        // showing a reward must not pay it again.
        var reward = Claimed(Gold(10));
        // The untapped round after the tapped one shows that a tap leaves nothing behind that
        // would spoil the next countdown.
        foreach (var isTapped in new[] { false, true, false })
        {
            Open(reward, seconds: 1);
            Assert.Equal(["10"], Tiles("Frame/Body/Tiles"));
            if (isTapped)
                Host.Click("WindowLayer/Claim/Frame/Body/Ways/Continue");
            // Left alone, the window is gone within three seconds of opening; after a tap, half a
            // second must do.
            Host.StepSeconds(isTapped ? 0.5f : 2);
            Assert.Empty(VevIvaz.WindowManager.OpenedWindows);
        }
        Assert.Equal(3, _answers.Count);
        Assert.Equal(510, Owned("CurrencyGold"));
    }

    [Fact]
    public void The_bard_doubles_all_currencies_but_keys()
    {
        Open(new ClaimRewardParams(null, false, Claimed(new MultiRewardInstance([Gold(100), Of("KeyRare", 1)])), BonusClaimForAdType.doubleCurrencies, "StageRewardBonus"));
        Host.Click("WindowLayer/Claim/Frame/Body/Bard/Listen");
        Assert.Equal(["StageRewardBonus"], _bard.Asked);
        _bard.OnRewardedVideoResultSignal.Dispatch("StageRewardBonus", true);
        Host.StepSeconds(1);
        // The key gets no tile here, as the bonus covers the gold alone.
        Assert.Equal(["+100"], Tiles("Frame/Body/Added/AddedTiles"));
        Assert.False(Part("Frame/Body/Bard").Active);
        Tap();
        Assert.Equal([new(true, BonusClaimForAdType.doubleCurrencies)], _answers);
        // Gold is 500 + 100 from Claimed + 100 from the bonus; keys are 1 + 1 without a bonus.
        Assert.Equal((700, 2), (Owned("CurrencyGold"), Owned("KeyRare")));
    }

    [Fact]
    public void One_more_is_offered_while_it_can_be_paid_and_spends_its_price_once()
    {
        // The price in PremCurr is taken from the gems: 60 - 40 leaves 20, which is too little for
        // another round, so the button must be gone afterwards. Gold grows by 7 twice, once from
        // Claimed and once from the purchase: 514.
        var offer = new VirtualCurrencyOfferDefinition("Purse", new CurrencyAmountInt("PremCurr", 40), new CurrencyIntRewardDefinition(Currency("CurrencyGold"), 7));
        Open(new ClaimRewardParams(offer, true, Claimed(Gold(7)), BonusClaimForAdType.none, null), seconds: 4);
        Host.Click("WindowLayer/Claim/Frame/Body/Ways/AgainPlace/Again");
        Host.StepSeconds(4);
        Assert.Equal((20, 514), (Owned("CurrencyGems"), Owned("CurrencyGold")));
        Assert.False(Part("Frame/Body/Ways/AgainPlace").Active);
    }

    private void Open(object context, float seconds = 2)
    {
        // A test may call Open several times, so the bard is registered only if he is not the
        // service yet. The first condition must stay in front, for it keeps Service from being
        // asked for adverts that nobody has registered.
        if (!AGame.IsServiceRegistered<IAds>() || AGame.Service<IAds>() != _bard)
            AGame.RegisterService<IAds>(_bard);
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowClaim"), context, closed =>
        {
            // Runs when the window closes, not when it opens; an answer of another type fails the
            // test here.
            Assert.True(closed.TryCastResult<ClaimWindowReturnData>(out var answer));
            _answers.Add(answer);
        });
        Host.StepSeconds(seconds);
    }

    private void Tap()
    {
        PressBack();
        Host.StepSeconds(1.5f);
    }

    /// <summary>As the screen does, which passes the key on to the window.</summary>
    private void PressBack() => Host.Find("WindowLayer/Claim")!.Require<ClaimWindowController>().HandleBackKeyPress();

    /// <summary>
    /// Finds hidden parts as well, which the checks for an inactive part depend on. A wrong path
    /// gives null and fails at the first use.
    /// </summary>
    private SceneObject Part(string path) => Host.Find($"WindowLayer/Claim/{path}")!;
    private string Shown(string path) => Part(path).Require<Text>().Value;
    /// <summary>
    /// Reads the tiles in the order of the children, so the expected lists check the order of the
    /// rewards too.
    /// </summary>
    private string[] Tiles(string path) => [.. Part(path).Transform.Children.Select(tile => tile.FindChild("Number")!.Require<Text>().Value)];

    private static IRewardInstance Claimed(IRewardInstance reward)
    {
        // Must come before the window opens, since the tests count on the amount being in the
        // purse already. Handing the same instance back lets the call stand inside the arguments
        // of Open.
        Assert.True(AGame.Service<IGlobalRewardClaimer>().TryClaimSilently(reward, claimAllCondition: true));
        return reward;
    }

    private static ChestRewardInstance Chest(params IRewardInstance[] rewards) => new(Assets.Load<ChestDefinition>("ChestRare"), [.. rewards]);
    private static CurrencyIntRewardInstance Gold(int amount) => Of("CurrencyGold", amount);
    private static CurrencyIntRewardInstance Gems(int amount) => Of("CurrencyGems", amount);
    private static CurrencyIntRewardInstance Of(string currency, int amount) => new(Currency(currency), amount);
    private static ABaseCurrencyDefinition Currency(string name) => Assets.Load<ABaseCurrencyDefinition>(name)!;
    private static ACurrencyPocket Pocket(string currency) => Currency(currency).GetGlobalPocket()!;
}
