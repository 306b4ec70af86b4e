/*
 * Checks what the ad units make of a network's reports, with a fake in the place of a real
 * network. The constructor builds a provider with its units, and the tests then play both sides:
 * they call the units' On methods as the network would, and ask for adverts as the game would. The
 * fake notes the requests it gets in Asked, in order, and Ready names the one unit it claims to
 * have loaded.
 */
using Tavu.Adverts;
using Tavu.Adverts.AdNetworkAds;
using Tavu.Adverts.MockAds;
using Xunit;

namespace Larkmere.Tests.Services;

/// <summary>What the units make of an outside network, which here does what the test says.</summary>
public class AdNetworkTests : GameFixture
{
    private readonly Network _network;
    private readonly AdNetworkAdverts _adverts;
    private readonly List<string> _told = [];

    public AdNetworkTests()
    {
        var made = new SceneObject("Provider");
        // The object sleeps until its parts are added, so that no unit starts before the network
        // and the others are there.
        made.SetActive(false);
        _network = made.Add<Network>();
        _adverts = made.Add<AdNetworkAdverts>();
        made.Add<AdNetworkInitializeWithConsent>();
        made.Add<AdNetworkRewardedVideoAds>();
        made.Add<AdNetworkOfferWallAds>();
        made.Add<AdNetworkBannerAds>();
        made.Add<AdNetworkInterstitialAds>();
        made.SetActive(true);
        Host.Step();
    }

    [Fact]
    public void The_network_hears_what_it_may_know_before_it_starts()
    {
        // Consent and the callback setting must come before the first start. The order of the
        // starts is checked too, and it is not the order in which the units were added.
        Assert.Equal(["consent False", "client False", "start Banner", "start Interstitial", "start RewardedVideo", "start OfferWall"], _network.Asked);
        Host.Pause();
        Host.Step();
        Assert.Equal("paused True", _network.Asked[^1]);
    }

    [Fact]
    public void Each_video_has_one_result_however_it_ends()
    {
        var videos = _adverts.RewardedVideo!;
        var unit = _adverts.Require<AdNetworkRewardedVideoAds>();
        videos.OnVideoWatchResultSignal.AddListener((video, isWatched) => _told.Add($"{video} {isWatched}"));
        videos.OnVideoClosedSignal.AddListener(() => _told.Add("closed"));
        Assert.False(videos.ShowIfReady("None"));
        _network.Ready = AdUnit.RewardedVideo;

        Assert.True(videos.ShowIfReady("Watched"));
        // The network still says it is ready, but the first video has not closed yet, so a second
        // is refused.
        Assert.False(videos.ShowIfReady("Second"));
        // A reward before the close makes the result true; a close without one, or a failed show,
        // makes it false. Each video then tells "closed" once, after its result.
        unit.OnRewarded();
        unit.OnClosed();
        videos.ShowIfReady("Left");
        unit.OnClosed();
        videos.ShowIfReady("Broken");
        unit.OnShowFailed(new AdNetworkError(7, "no picture"));
        Assert.Equal(["Watched True", "closed", "Left False", "closed", "Broken False", "closed"], _told);
        Assert.True(videos.ShowIfReady("Next"));
    }

    [Fact]
    public void A_banner_is_there_as_long_as_the_game_wants_it()
    {
        var banner = _adverts.Banner!;
        var unit = _adverts.Require<AdNetworkBannerAds>();
        banner.Preload(BannerPosition.Top, BannerSize.Normal);
        _network.Asked.Clear();
        unit.OnAvailabilityChange(true);
        Host.Step(10);
        // Some networks show it all the same.
        Assert.Equal(["hide", "hide"], _network.Asked);

        Assert.True(banner.ShowIfReady(BannerPosition.Top, BannerSize.Normal));
        Assert.True(banner.ShowIfReady(BannerPosition.Bottom, BannerSize.Large));
        // The first call shows the banner; the second, with another place and size, loads a new
        // one, where False means not on top. The show line ends in a blank because no placement is
        // given.
        Assert.Equal(["show Banner ", "banner Large False"], _network.Asked[2..]);
        Assert.Throws<ArgumentOutOfRangeException>(() => { unit.OnAvailabilityChange(false); Host.Step(2); banner.ShowIfReady((BannerPosition)99, BannerSize.Small); });
    }

    [Fact]
    public void The_next_interstitial_is_loaded_when_one_was_closed()
    {
        var unit = _adverts.Require<AdNetworkInterstitialAds>();
        Host.StepSeconds(5.5f);
        Assert.Equal("load", _network.Asked[^1]);
        Assert.False(unit.ShowIfReady());
        // A refused show while a load is under way must not ask for another.
        Assert.Single(_network.Asked, "load");
        unit.OnLoadFailed(new AdNetworkError(1, "none left"));
        Assert.False(unit.ShowIfReady());

        _network.Ready = AdUnit.Interstitial;
        unit.OnAvailabilityChange(true);
        Assert.True(unit.ShowIfReady());
        _network.Ready = null;
        unit.OnClosed();
        // The loads are the first one, one after the failure and one when the interstitial has
        // closed.
        Assert.Equal(["load", "load", "show Interstitial ", "load"], _network.Asked[^4..]);
    }

    [Fact]
    public void Credits_reach_all_who_have_asked_for_them()
    {
        var wall = _adverts.OfferWall!;
        var unit = _adverts.Require<AdNetworkOfferWallAds>();
        var answer = wall.GetCurrencyUpdate();
        // While a request is open, whoever asks shares its promise.
        Assert.Same(answer, wall.GetCurrencyUpdate());
        unit.OnCredits(new Dictionary<string, string> { ["credits"] = "5", ["totalCredits"] = "40", ["other"] = "?" });
        Host.Step(2);
        // The promise is already settled, so Then calls back at once and the next line can look at
        // the result.
        answer.Then(updates => _told.Add(AdNetworkOfferWallAds.PrintCurrencyUpdates(updates)));
        Assert.Equal("[credits-Change:5 Total:40]", Assert.Single(_told));

        Host.Expect("many");
        var broken = wall.GetCurrencyUpdate();
        unit.OnCredits(new Dictionary<string, string> { ["credits"] = "many" });
        var refused = wall.GetCurrencyUpdate();
        unit.OnCreditsFailed(new AdNetworkError(3, "later"));
        Host.Step(2);
        Assert.Equal((PromiseState.Failed, "later"), (broken.State, refused.Error!.Message));
    }

    [Fact]
    public void The_wall_opens_once()
    {
        var wall = _adverts.OfferWall!;
        var unit = _adverts.Require<AdNetworkOfferWallAds>();
        Assert.False(wall.ShowIfReady("Shop"));
        _network.Ready = AdUnit.OfferWall;
        Assert.True(wall.ShowIfReady("Shop"));
        unit.OnOpened();
        Assert.Equal((false, "Shop"), (wall.ShowIfReady("Menu"), wall.CurrentPlacementID));
        unit.OnClosed();
        Assert.Equal((false, null), (wall.OfferWallOpened, wall.CurrentPlacementID));
    }

    [Fact]
    public void A_provider_for_tests_offers_nothing_and_leaves()
    {
        var mock = new SceneObject("Mock");
        mock.Add<MockInterstitialAds>();
        mock.Add<MockRewardedVideoAds>();
        var offered = mock.Add<AdNetworkAdverts>();
        // The mock units beside it are not offered to the game.
        Assert.Equal((null, null), (offered.Interstitial, offered.RewardedVideo));
        mock.Add<MockAdverts>();
        Host.Step();
        Assert.False(mock.Exists());
    }

    private sealed class Network : Component, IAdNetwork
    {
        public List<string> Asked { get; } = [];
        public AdUnit? Ready { get; set; }

        public void Start(string appKey, AAdNetworkUnit unit) => Asked.Add($"start {unit.Unit}");
        public void Forget(AAdNetworkUnit unit) { }
        public void SetPaused(bool isPaused) => Asked.Add($"paused {isPaused}");
        public void SetConsent(bool isGranted) => Asked.Add($"consent {isGranted}");
        public void LoadInterstitial() => Asked.Add("load");
        public void LoadBanner(AdNetworkBannerSize size, bool isOnTop) => Asked.Add($"banner {size} {isOnTop}");
        public void HideBanner() => Asked.Add("hide");
        public void DestroyBanner() => Asked.Add("destroy");
        /// <summary>
        /// With Ready null this is false for each unit.
        /// </summary>
        public bool IsReady(AdUnit unit) => unit == Ready;
        public void Show(AdUnit unit, string? placement = null) => Asked.Add($"show {unit} {placement}");
        public void SetClientSideCallbacks(bool areWanted) => Asked.Add($"client {areWanted}");
        public void RequestCredits() => Asked.Add("credits");
    }
}
