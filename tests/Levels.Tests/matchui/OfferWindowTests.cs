/*
 * Opens the bonus windows of a match one at a time and checks their answer, the gems spent and the
 * interactions reported. Open clears the records, opens the window on the root and lets half a
 * second pass; the closing callback writes the answer, and AssertAnswer compares it along with the
 * reports since then. In between, a test plays the player by clicking or going back, and plays the
 * bard by dispatching the video's result itself. Each test starts with 60 gems, and the offers
 * paid for here cost 5.
 */
using System.Reflection;
using Engine.Ui;
using Larkmere.Tests.Levels;
using Larkmere.Tests.ShopTests;
using Shop;
using SingleOffer;
using Tavu.Adverts;
using Tavu.Offers;
using UI.LevelUI;
using UI.Menu;
using UI.Shared;
using Xunit;

namespace Larkmere.Tests.MatchUi;

/// <summary>The windows that offer a bonus, and what they answer.</summary>
public class OfferWindowTests : PlayedLevelFixture
{
    /// <summary>
    /// Marks a window that has not answered yet. Null cannot do that, because it is itself an
    /// answer, for instance of a missed Lookout.
    /// </summary>
    private static readonly object Nothing = new();

    private readonly Bard _bard = new();
    private readonly List<string> _told = [];
    private object? _answer = Nothing;

    public OfferWindowTests()
    {
        // Registered as the ads service, so the tests decide whether a song is ready and how it
        // ends.
        AGame.RegisterService<IAds>(_bard);
        VevIvaz.EventAggregator.Register<MatchGameplayAdPlacementInteraction>(told => _told.Add($"{told.InteractionType} {told.PlacementId} {told.GemSpend}"));
        SetGems(60);
    }

    private static CurrencyDefinitionInt Gems => Assets.Load<CurrencyDefinitionInt>("CurrencyGems")!;
    private static Wallet Wallet => AGame.Service<ICurrencyManager>().GlobalWallet;
    private static int GemsLeft => Wallet.GetCurrencyPocket<int>(Gems)!.Value;
    private static IngamePopupAdOffersConfig Config => Assets.Load<IngamePopupAdOffersConfigTable>("OffersInMatch")!.Config!;
    private bool IsOpen => _answer == Nothing;

    /// <summary>
    /// A reward is named by its asset, see AssertAnswer. Refusing and missing can differ: Lookout
    /// answers false when refused and null when its time runs out.
    /// </summary>
    [Theory]
    [InlineData("BonusTurns", "BonusTurns", true, false, false)]
    [InlineData("Revive", "ReviveUnit", true, false, false)]
    [InlineData("Lookout", "LookoutTowerAd", "RewardReveal5", false, null)]
    [InlineData("PlaceBonus", "BarrelsAd", "RewardCoins60", false, null)]
    public void An_offer_can_be_paid_heard_refused_or_missed(string window, string placement, object taken, object refused, object? missed)
    {
        Open(window);
        Host.Click(window + "/Frame/Body/Right/Answers/Pay");
        Host.StepSeconds(1);
        AssertAnswer(taken, $"GemPurchase {placement} 5");
        Assert.Equal(55, GemsLeft);

        Open(window);
        Host.Click(window + "/Frame/Body/Right/Answers/Listen");
        // The window only waits after the click; the result signal is what lets it answer. No
        // interaction is expected in the records, unlike after a payment.
        _bard.OnRewardedVideoResultSignal.Dispatch(placement, true);
        Host.StepSeconds(1);
        AssertAnswer(taken);

        foreach (var refuse in new Action[] { () => Host.Click(window + "/Frame/Refuse"), PressBack })
        {
            Open(window);
            refuse();
            Host.StepSeconds(1);
            AssertAnswer(refused, $"Rejection {placement} 0");
        }

        Open(window);
        // Half a second has gone by in Open, so the offer must still stand after 14.5 seconds and
        // be gone after 16.5.
        Host.StepSeconds(14);
        Assert.True(IsOpen);
        Host.StepSeconds(2);
        AssertAnswer(missed, $"Rejection {placement} 0");
        Assert.Equal(55, GemsLeft);
    }

    [Fact]
    public void The_clock_rests_while_the_bard_sings_and_goes_on_from_there()
    {
        Open("BonusTurns");
        Host.StepSeconds(3);
        var left = Seconds;
        Host.Click("BonusTurns/Frame/Body/Right/Answers/Listen");
        Host.StepSeconds(60);
        Assert.Equal((left, true, false), (Seconds, IsOpen, Host.Find("BonusTurns/Frame/Time")!.Active));
        _bard.OnRewardedVideoResultSignal.Dispatch("BonusTurns", false);
        // The clock must resume with the seconds it had. If it had 11 left, the window would be
        // open after 9.5 more and closed after 11.5.
        Host.StepSeconds(left - 1.5f);
        Assert.True(IsOpen);
        Host.StepSeconds(2);
        Assert.False(IsOpen);
        Assert.Single(_told);
    }

    [Fact]
    public void Two_clocks_never_run_at_once()
    {
        Open("BonusTurns");
        // The cancel signal comes without a song, while the clock is already running. If it
        // started a second clock, the next ten seconds would count double and use up the offer's
        // time of about 15.
        Host.Find("BonusTurns/Frame/Body/Right/Answers")!.Require<VideoButton>().SignalVideoCanceled.Dispatch();
        Host.StepSeconds(10);
        Assert.True(IsOpen);
    }

    [Fact]
    public void An_offer_waits_for_whoever_has_to_get_gems_first()
    {
        Open("BonusTurns");
        // One gem short of the price, so Pay opens a window for getting gems instead of answering.
        // The offer's clock stands still below it, even for a minute.
        SetGems(4);
        Host.Click("BonusTurns/Frame/Body/Right/Answers/Pay");
        Host.StepSeconds(60);
        Assert.IsType<SingleOfferWindowController>(VevIvaz.WindowManager.WindowDetailInFocus!.WindowController);
        PressBack();
        Host.StepSeconds(1);
        Assert.Equal((true, 4), (IsOpen, GemsLeft));
        SetGems(5);
        Host.Click("BonusTurns/Frame/Body/Right/Answers/Pay");
        Host.StepSeconds(1);
        AssertAnswer(true, "GemPurchase BonusTurns 5");
        Assert.Equal(0, GemsLeft);
    }

    [Fact]
    public void What_is_not_for_sale_says_why()
    {
        Open("BonusTurns");
        var button = Host.Find("BonusTurns/Frame/Body/Right/Answers")!.Require<PurchaseWithIngameCurrencyButton>();
        // While the button is disabled a press costs nothing, and half alpha shows it. After
        // ReEnable the gems go at the click itself, with no step in between.
        button.DisableWithMessage(AGame.Service<MessagesManager>().TermOccupied);
        Host.Click("BonusTurns/Frame/Body/Right/Answers/Pay");
        Assert.Equal((60, 0.5f), (GemsLeft, button.PurchaseButton!.TargetGraphic.OrNull()?.Alpha ?? button.PurchaseButton.Require<Graphic>().Alpha));
        button.ReEnable();
        Host.Click("BonusTurns/Frame/Body/Right/Answers/Pay");
        Assert.Equal(55, GemsLeft);
    }

    [Fact]
    public void An_offer_without_time_is_over_as_soon_as_it_is_seen()
    {
        Config.ExpirationTime = 0;
        Open("BonusTurns");
        Host.StepSeconds(1);
        AssertAnswer(false, "Rejection BonusTurns 0");
    }

    /// <summary>
    /// Four gems do not hide Pay, since it can still lead to the shop. Listen depends on a song
    /// being ready.
    /// </summary>
    [Theory]
    [InlineData(5, true, true, true)]
    [InlineData(4, true, true, true)]
    [InlineData(5, false, false, true)]
    public void Only_what_leads_somewhere_can_be_pressed(int gems, bool sings, bool listen, bool pay)
    {
        SetGems(gems);
        _bard.IsRewardedVideoReady = sings;
        Open("Revive");
        Assert.Equal((listen, pay), (Host.Find("Revive/Frame/Body/Right/Answers/Listen")!.Active, Host.Find("Revive/Frame/Body/Right/Answers/Pay")!.Active));
    }

    [Fact]
    public void Nobody_sees_an_offer_that_he_could_not_take()
    {
        SetGems(4);
        _bard.IsRewardedVideoReady = false;
        // Without a shop window Pay leads nowhere for a player with too few gems, and no song is
        // ready either. With no way left to take the offer, no window may be open and the answer
        // is null.
        typeof(ViewExtensions).GetField("ShopWindowDefinition", BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(AGame.Service<ViewExtensions>(), null);
        foreach (var window in new[] { "BonusTurns", "Revive", "Lookout", "PlaceBonus" })
        {
            Open(window);
            AssertAnswer(null);
            Assert.Empty(VevIvaz.WindowManager.OpenedWindows);
        }
    }

    [Theory]
    [InlineData("PlaceBonus")]
    [InlineData("Lookout")]
    public void An_offer_shows_the_land_around_its_place_wherever_the_player_looks(string window)
    {
        StartLevel("World01", 2);
        var place = Match.GameWorld.Players[2].GetOwnedEntitiesOfType<ABaseUnit>()!.First();
        var map = AGame.Service<LevelPositionTranslator>();
        // The ID of another player's unit gives the place a known position on the map, which must
        // become the middle of the picture.
        Open(window, PlaceWith("PlaceForge", "RewardCoins60") with { PlaceID = place.EntityID });
        Assert.Equal(place.GetPosition(), Host.Find(window + "/Frame/Body/Picture/Land")!.Get<MapCutout>()!.Middle);
        // The picture must not leave a translator of its own registered, or the match would go on
        // with the wrong one.
        Assert.Same(map, AGame.Service<LevelPositionTranslator>());
    }

    /// <summary>
    /// The place matters as well as the bonus: 60 coins are a Gain beside the shrine's find, but a
    /// Swap where the forge's find is given up.
    /// </summary>
    [Theory]
    [InlineData("PlaceShrine", "RewardCoins60", "Gain", true)]
    [InlineData("PlaceShrine", "RewardResearch", "Thing", true)]
    [InlineData("PlaceForge", "RewardSharpArmy", "Swap", false)]
    [InlineData("PlaceForge", "RewardCoins60", "Swap", false)]
    public void A_place_shows_its_bonus_beside_the_find_or_instead_of_it(string place, string bonus, string shown, bool keepsFind)
    {
        Open("PlaceBonus", PlaceWith(place, bonus));
        string[] looks = ["Gain", "Thing", "Swap"];
        Assert.Equal([shown], looks.Where(look => Host.Find("PlaceBonus/Frame/Body/Right/" + look)!.Active));
        Assert.Equal(keepsFind, Host.Find("PlaceBonus/Frame/Body/Right/Kept")!.Active);
        Host.StepSeconds(1);
        var number = Host.Find("PlaceBonus/Frame/Body/Right/Gain/Amount/Number")!;
        Assert.Equal(shown == "Gain" ? "60" : "", number.Require<Text>().Value);
        Assert.Equal(Vector3.One, number.Transform.LocalScale);
    }

    [Fact]
    public void A_place_that_nobody_names_is_not_shown()
    {
        Host.Expect("Invalid window context");
        Open("PlaceBonus", "a place");
        AssertAnswer(null);
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);
    }

    [Fact]
    public void A_gift_counts_once_it_was_taken_and_only_for_this_trader()
    {
        var gift = Assets.Load<ABaseIngameReward>("RewardCoins20");
        // One context serves all four visits. That a gift was taken must not stick to it, or the
        // second visit would answer with the gift again.
        var trader = new InteractableWOfferWindowContext(gift, null, null);
        foreach (var leave in new Action[] { () => Host.Click("PlaceTrader/Frame/Leave"), PressBack })
        {
            Open("PlaceTrader", trader);
            Host.Click("PlaceTrader/Frame/Body/Things/Gift/Take");
            Host.Step(2);
            Assert.False(Host.Find("PlaceTrader/Frame/Body/Things/Gift/Take")!.Active);
            leave();
            Host.StepSeconds(1);
            Assert.Same(gift, _answer);

            Open("PlaceTrader", trader);
            leave();
            Host.StepSeconds(1);
            Assert.Null(_answer);
        }
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Deals_that_the_trader_lacks_leave_no_gap(bool forSong, bool forGems)
    {
        // The parts go into the loaded template, so this has to come before Open. A deal that is
        // null must then leave its part inactive, which reads as an empty string below.
        foreach (var field in new[] { "adOfferDisplay", "currencyOfferDisplay" })
            Give<InteractableWOfferWindowController, Deal>("windows/PlaceTrader", field, "Things");
        var deal = new VirtualCurrencyOfferInstance("Deal", null, new CurrencyAmountInt(Gems, 10));
        Open("PlaceTrader", new InteractableWOfferWindowContext(null, forSong ? deal : null, forGems ? deal : null));
        Assert.Equal([forSong ? "adOfferDisplay Deal" : "", forGems ? "currencyOfferDisplay Deal" : ""],
            Host.Find("PlaceTrader/Frame/Body/Things")!.Transform.GetBelowAll<Deal>().Select(shown => shown.SceneObject.Active ? $"{shown.SceneObject.Name} {shown.Shown}" : ""));
    }

    [Fact]
    public void The_first_words_come_page_by_page_and_each_time_from_the_start()
    {
        string[] pages = ["Lake", "Keeper"];
        for (var time = 0; time < 2; time++)
        {
            Open("Welcome", null);
            foreach (var page in pages)
            {
                Assert.Equal([page], pages.Where(other => Host.Find("Welcome/Frame/Body/" + other)!.Active));
                // Going back is ignored here: it neither closes the window nor turns a page, so
                // one Next per page reaches the end.
                PressBack();
                Host.Click("Welcome/Frame/Body/Next");
                Host.Step(2);
            }
            Host.StepSeconds(1);
            Assert.False(IsOpen);
        }
    }

    private int Seconds => int.Parse(Host.Find("BonusTurns/Frame/Time/Seconds")!.Require<Text>().Value);

    /// <summary>As the screen below does, which this test lacks.</summary>
    private static void PressBack() => VevIvaz.WindowManager.WindowDetailInFocus!.WindowController!.HandleBackKeyPress();

    private void Open(string window) => Open(window, window == "PlaceBonus" ? PlaceWith("PlaceCellar", "RewardCoins60") : null);

    private void Open(string window, object? context)
    {
        // Both are reset before opening, because a window that cannot be shown may answer while it
        // opens, and that answer must not be wiped out.
        _told.Clear();
        _answer = Nothing;
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("Window" + window)!, context, closed => _answer = closed.Result);
        Host.StepSeconds(0.5f);
    }

    private void AssertAnswer(object? expected, params string[] told)
    {
        // Reward assets are compared by name, so that inline data can hold them; true, false and
        // null are compared as they are.
        Assert.Equal(expected, _answer is DataAsset reward ? reward.AssetName : _answer);
        Assert.Equal(told, _told);
    }

    /// <summary>Puts a part into a window that the game does not have yet.</summary>
    private static void Give<TWindow, TPart>(string template, string field, string place) where TWindow : BaseWindowController where TPart : Component
    {
        var window = Assets.Load<SceneObject>(template)!;
        var parts = window.Transform.GetBelowAll<RectTransform>();
        var part = new SceneObject(field, parts.Find(part => part.SceneObject.Name == place), rect: true).Add<TPart>();
        // The field is private, so it is set by reflection. Its name has to match the one in the
        // window's class, or the lookup finds nothing and the test fails here.
        typeof(TWindow).GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(window.Require<TWindow>(), part);
    }

    private static IngameInteractibleObjAdContext PlaceWith(string name, string bonus)
    {
        var place = Assets.Load<InteractableWRewardMOPreset>(name)!;
        // With one reward in the pool the bonus is certain.
        place.BonusRewardPool = [Assets.Load<ABaseIngameReward>(bonus)!];
        return new IngameInteractibleObjAdContext(place, place.Effects![0]);
    }

    private static void SetGems(int gems) => Wallet.SetCurrency(Gems, gems, DirtyFlag.Manual);

    private sealed class Deal : ShopDealItemDisplay
    {
        public string? Shown { get; private set; }
        public override void SetOffer(IVirtualCurrencyOfferInstance? offer) => Shown = offer?.OfferID;
    }
}
