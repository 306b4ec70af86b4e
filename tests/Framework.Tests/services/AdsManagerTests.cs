/*
 * Checks how the ads managers pass on what their providers report and how they choose among
 * several. Make sets up a manager with one provider, where TestAds plays the rewarded videos and
 * interstitials, and a test can dispatch its signals as an ad network would. Results wait until
 * the video has closed and the manager has had frames to tell them, and the purchase that removes
 * adverts has to survive a restart.
 */
using Tavu.Adverts;
using Tavu.Adverts.AdNetworkAds;
using Tavu.Adverts.Managers;
using Xunit;

namespace Larkmere.Tests.Services;

/// <summary>What the service for adverts makes of the reports of its providers.</summary>
public class AdsManagerTests : GameFixture
{
    private readonly List<string> _told = [];

    [Fact]
    public void Every_result_is_told_once_when_the_video_has_gone()
    {
        var (manager, provider) = Make();
        Assert.True(manager.ShowRewardedVideoIfReady("First") && manager.IsVideoPlaying);
        Assert.False(manager.ShowRewardedVideoIfReady("Second"));
        manager.OnRewardedVideoResultSignal.AddListener((place, isWatched) => _told.Add($"{place} {isWatched}"));
        // Its exception is logged and must not stop the first listener or the second result.
        manager.OnRewardedVideoResultSignal.AddListener((_, _) => throw new InvalidOperationException("A listener fails"));
        Host.Expect("A listener fails");

        // The results come from another thread, as an ad network may send them. Join makes sure
        // both are in before the frames below run.
        var network = new System.Threading.Thread(() =>
        {
            provider.OnVideoWatchResultSignal.Dispatch("First", true);
            provider.OnVideoWatchResultSignal.Dispatch("Late", false);
        });
        network.Start();
        network.Join();
        Host.Step(3);
        Assert.Empty(_told);

        provider.OnVideoClosedSignal.Dispatch();
        Host.Step(3);
        Assert.Equal(["First True", "Late False"], _told);
        Assert.False(manager.IsVideoPlaying);
    }

    [Fact]
    public void Who_has_bought_it_sees_nothing_unasked_also_after_a_restart()
    {
        var (manager, _) = Make();
        Assert.True(manager.ShowInterstitialIfReady("Match"));
        manager.HasRemoveAds = true;
        // Interstitials come unasked and stop; rewarded videos stay available.
        Assert.Equal((false, false), (manager.IsInterstitialReady, manager.ShowInterstitialIfReady("Match")));
        Assert.True(manager.IsRewardedVideoReady);

        Host.Step(2);
        Restart();
        (manager, _) = Make();
        Assert.False(manager.ShowInterstitialIfReady("Match"));
    }

    [Fact]
    public void The_first_provider_that_has_something_serves()
    {
        var providers = new[] { MakeProvider(), MakeProvider(), MakeProvider() };
        var made = new SceneObject("Ads");
        made.SetActive(false);
        var manager = made.Add<PriorityAdsManager>();
        // The groups are private fields, filled while the object is inactive. Each starts with
        // null, an empty slot the manager must step over.
        foreach (var (group, provider) in new[] { "FirstPriority", "MiddleRoundRobin", "BackFill" }.Zip(providers))
            typeof(PriorityAdsManager).GetField(group, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!.SetValue(manager, new AAdverts?[] { null, provider });
        made.SetActive(true);
        Host.Step();
        // The first provider has nothing ready and the second is switched off, so the request
        // falls through to the third.
        providers[0].Require<TestAds>().IsReady = false;
        providers[1].Require<TestAds>().IsEnabled = false;

        Assert.True(manager.ShowRewardedVideoIfReady("Here"));
        Assert.Equal(["Here"], providers[2].Require<TestAds>().Shown);
        Assert.Equal(3, manager.GetAdverts().Count);
        // No provider has an offer wall, so the answer is a promise that has failed, not null.
        Assert.IsType<InvalidOperationException>(manager.GetOfferWallCurrencyUpdate()!.Error);
    }

    private (SingleAdsManager Manager, TestAds Provider) Make()
    {
        var manager = new SceneObject("Ads").Add<SingleAdsManager>();
        manager.Adverts = MakeProvider();
        Host.Step();
        return (manager, manager.Adverts.Require<TestAds>());
    }

    private static AAdverts MakeProvider()
    {
        var made = new SceneObject("Provider");
        made.Add<TestAds>();
        return made.Add<AdNetworkAdverts>();
    }

    private sealed class TestAds : Component, IRewardedVideoAds, IInterstitialAds
    {
        public bool IsReady { get; set; } = true;
        public List<string> Shown { get; } = [];
        public Signal<bool> OnVideoLoadedChangeSignal { get; } = new();
        public Signal<string, bool> OnVideoWatchResultSignal { get; } = new();
        public Signal OnVideoClosedSignal { get; } = new();
        public Signal<bool> OnInterstitialLoadedChangeSignal { get; } = new();
        public Signal OnInterstitialClosedSignal { get; } = new();

        public bool IsLoaded(string? adTag = null) => IsReady;
        public void Load(string? adTag = null) { }
        public bool ShowIfReady(string? adTag = null) => IsReady;
        public void LoadAndShow(string? adTag = null) { }

        public bool ShowIfReady(string uniqueVideoID, string? adTag = null)
        {
            // Noted before the answer, so a refused request is in the list too.
            Shown.Add(uniqueVideoID);
            return IsReady;
        }
    }
}
