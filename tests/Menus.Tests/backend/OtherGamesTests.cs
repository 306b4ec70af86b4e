/*
 * Checks how the game advertises other games: which are offered and in what order, when their
 * pictures are fetched, and how a reward is paid. The constructor writes the list of games as
 * remote values, restarts the game so that it reads them, and lets Pictures answer web requests.
 * Tests then load pictures, deliver changed lists or click through the window, and compare gems
 * and order. The saved data keeps impressions and opened links, which decide what comes next and
 * what is still owed.
 */
using System.IO;
using System.Net;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;
using Engine.Rendering;
using Engine.Ui;
using Larkmere.Tests.Levels;
using Larkmere.Tests.Modules;
using Tavu.Consent;
using Tavu.Services;
using Xunit;

namespace Larkmere.Tests.Backend;

/// <summary>Other games of ours come from outside, are shown, and pay once.</summary>
public sealed class OtherGamesTests : LevelFixture
{
    /// <summary>
    /// Only Heron and Gull can be offered: Crab has no address to get it from, and Nobody is in the
    /// order but not among the games. Gull's main picture is missing, and its address brings a
    /// referrer of its own.
    /// </summary>
    private const string Games = """
        { "PromotionRules": { "SystemEnabled": true, "MinimalVersion": { "$type": "MinimalGameVersionCondition", "_minimalVersion": { "Maj": 1 } }, "CooldownInSeconds": 600 },
          "PromotionGames": {
            "Heron": { "ID": "Heron", "AppName": "Heron Bay", "AppPackage": "com.heron", "AppIconUrl": "https://example.org/icon", "MainGraphicUrl": "https://example.org/picture", "HasFullAndroidVersion": true, "AndroidUrl": "https://example.org/heron?a=1" },
            "Gull": { "ID": "Gull", "AppName": "Gull Rock", "AppPackage": "com.gull", "AppIconUrl": "https://example.org/icon", "MainGraphicUrl": "https://example.org/missing", "HasFullAndroidVersion": true, "AndroidUrl": "https://example.org/gull?referrer=own" },
            "Crab": { "ID": "Crab", "AppName": "Not here", "AppPackage": "com.crab" } },
          "PromotionOrder": [{ "ID": "Crab", "OfferID": "GemPack1" }, { "ID": "Heron", "OfferID": "GemPack1" }, { "ID": "Gull", "OfferID": "GemPack2" }, { "ID": "Nobody", "OfferID": "GemPack1" }] }
        """;

    private readonly CrossPromotionManager _manager;

    public OtherGamesTests()
    {
        // The file must exist before the restart, and the manager is fetched after it, so that it
        // belongs to the game that has read the file.
        File.WriteAllText(Path.Combine(DataFolder, "remote.json"), Games);
        Restart();
        Host.CarryWebRequests(new Pictures());
        _manager = AGame.Service<CrossPromotionManager>();
    }

    private static Dictionary<string, CrossPromotionResourcesPackage> Entries => Assets.Load<CrossPromotionEntriesValues>("PromotionGames")!.Entries;
    private static int Gems => AGame.Service<PlayerManager>().GetPremiumCurrencyBalance()!.Value;

    [Fact]
    public void Games_are_shown_once_there_is_something_to_see()
    {
        var button = EngineObject.Copy(Assets.Load<CrossPromoButtonController>("promotion/Button")!);
        // No picture is loaded yet, so the button hides itself and asking for the window opens
        // none.
        button.OnShowView();
        Assert.False(button.SceneObject.Active);
        _manager.OpenPopupWindow("Menu");
        Assert.Empty(AGame.Service<WindowManager>().OpenedWindows);

        // Loading Gull comes to an end although one picture fails, but a game without its main
        // picture is not enough to show the promotion.
        Host.Expect("https://example.org/missing: status 404");
        Load("Gull");
        Assert.False(_manager.CanCrossPromotionBeShown);
        Load("Heron");
        Assert.True(_manager.CanCrossPromotionBeShown);
        _manager.StartCallToAction();
        Assert.True(button.SceneObject.Active);
        Assert.True(Host.Find("OtherGames/Call/Bubble")!.Active);
        // The bubble leaves by itself within eleven seconds.
        Host.StepSeconds(11);
        Assert.False(Host.Find("OtherGames/Call/Bubble")!.Active);
    }

    [Fact]
    public void Pictures_are_fetched_at_the_start_but_not_before_the_player_agrees()
    {
        // Consent is withdrawn before the list arrives, as the arrival would otherwise start the
        // loading.
        ConsentManager.PPToSConsentReceived = false;
        // The search text includes "AppName", so only Heron's entry is changed and its place in
        // the order is left alone.
        RemoteFile.Deliver(Games.Replace("\"ID\": \"Heron\", \"AppName\"", "\"ShouldLoad\": true, \"ID\": \"Heron\", \"AppName\""));
        Host.StepSeconds(1);
        Assert.Null(Entries["Heron"].AppIcon);
        var changes = 0;
        // The listener is added before consent is given, so that it cannot miss the change that
        // follows.
        _manager.Changed.AddListener(() => changes++);
        ConsentManager.PPToSConsentReceived = true;
        Assert.True(Host.StepUntil(() => changes > 0));
        Assert.True(_manager.CanCrossPromotionBeShown);
    }

    [Fact]
    public void Authored_games_need_no_values_from_outside()
    {
        // The empty list takes nothing away: the entries that are already there are loaded and can
        // be shown.
        Entries["Heron"].ShouldLoad = true;
        RemoteFile.Deliver("{}");
        Assert.True(Host.StepUntil(() => _manager.CanCrossPromotionBeShown));
    }

    [Fact]
    public void A_game_without_a_page_to_get_it_is_left_out()
    {
        // Heron gets an address that is not a web page and Nobody an entry that is null. Both are
        // passed over without an error, like Crab, which leaves Gull.
        RemoteFile.Deliver(Games.Replace("https://example.org/heron?a=1", "file:///etc/passwd").Replace("\"Crab\": {", "\"Nobody\": null, \"Crab\": {"));
        Assert.Equal(["Gull"], _manager.CreatePromotionShowOrder().Select(package => package.ID));
    }

    [Fact]
    public void The_game_that_was_shown_least_comes_first()
    {
        Assert.Equal(["Heron", "Gull"], _manager.CreatePromotionShowOrder().Select(package => package.ID));
        // Impressions are counted by package. One for Heron against none for Gull turns round the
        // order of the list, which had decided while both stood at none.
        SaveData.ApplicationData.IncrementCrossPromotionImpressions("com.heron");
        Assert.Equal(["Gull", "Heron"], _manager.CreatePromotionShowOrder().Select(package => package.ID));
    }

    [Fact]
    public void What_the_window_shows_is_paid_once()
    {
        Load("Heron");
        // Taken before the window opens, so the checks below see whether anything is paid too
        // early or twice.
        var before = Gems;
        _manager.OpenPopupWindow("Menu");
        Host.StepSeconds(1);
        Assert.Equal("Heron Bay", Host.Find("CrossPromotion/Frame/Body/Name")!.Require<Text>().Value);
        // Dragging to the left brings the next game in the order.
        Host.Drag(new(1000, 600), new(500, 600));
        Host.StepSeconds(1);
        Assert.Equal("Gull Rock", Host.Find("CrossPromotion/Frame/Body/Name")!.Require<Text>().Value);
        Host.Click("CrossPromotion/Frame/Body/Download");
        // The address already names a referrer, so it is opened unchanged.
        Assert.Contains(Host.Log, entry => entry.Message == "Opens https://example.org/gull?referrer=own");
        Assert.Equal(before, Gems);

        // Nobody can tell whether the game was installed.
        Host.StepSeconds(2);
        // The reward follows shortly after the link was opened, not with the click. Gull's offer
        // gives 250 gems.
        Assert.Equal(before + 250, Gems);
        Assert.True(_manager.RewardClaimingActive);
        // Nothing is pending any more, and claiming for the same game again leaves the gems as
        // they are.
        Assert.False(_manager.AttemptToHandlePendingCrossPromotions());
        _manager.AttemptToClaimReward(Entries["Gull"]);
        Assert.Equal(before + 250, Gems);

        Assert.False(_manager.CanCrossPromotionBeShown);
        // The list sets a pause of 600 seconds, so 601 are enough to end it. Gull has been paid
        // and is no longer offered.
        Host.SetNow(Clock.Now.AddSeconds(601));
        Host.StepSeconds(2);
        Assert.True(_manager.CanCrossPromotionBeShown);
        Assert.Equal(["Heron"], _manager.CreatePromotionShowOrder().Select(package => package.ID));
    }

    [Fact]
    public void Who_left_before_the_reward_came_gets_it_at_the_next_start()
    {
        var before = Gems;
        // The saved state of somebody who opened the link and left before the payment. The queue
        // of popups at the start finds it and pays the 80 gems of Heron's offer.
        SaveData.ApplicationData.FlagCrossPromotionAsDownloadLinkOpened("com.heron");
        Assets.Load<UI.Menu.TaskQueue>("PlayPopups")!.TryStartExecution();
        Host.StepSeconds(1);
        Assert.Equal((before + 80, true), (Gems, _manager.RewardClaimingActive));
    }

    private void Load(string game)
    {
        var isLoaded = false;
        // The callback also comes when a picture could not be fetched, so this waits for the end
        // of the loading and not for its success.
        CrossPromoUtils.Preload(Entries[game], () => isLoaded = true);
        Assert.True(Host.StepUntil(() => isLoaded));
    }

    private sealed class Pictures : HttpMessageHandler
    {
        /// <summary>
        /// Answers without a network: "/missing" is not found, and other paths give the same small
        /// picture of 4 by 2 pixels.
        /// </summary>
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) => Task.FromResult(request.RequestUri!.AbsolutePath == "/missing"
            ? new HttpResponseMessage(HttpStatusCode.NotFound)
            : new HttpResponseMessage(HttpStatusCode.OK) { Content = new ByteArrayContent(new Texture(4, 2).ToPng()) });
    }
}
