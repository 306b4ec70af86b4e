/*
 * Follows the game from the start scene to the first screen: consent, loading, statistics and
 * start counters. The constructor grants both consents, so tests run straight through unless they
 * withdraw them. Time passes only when a test steps the host, and a focused active scene
 * controller is the sign that the start is complete. Restart begins another start on the same
 * saved data, which is how the counters are compared across runs.
 */
using System.IO;
using Newtonsoft.Json.Linq;
using Tavu.Adverts;
using Tavu.Analytics;
using Tavu.Consent;
using Xunit;

namespace Larkmere.Tests.Core;

/// <summary>The way that a player's start takes, from the first scene on.</summary>
public class StartUpTests : HostFixture
{
    public StartUpTests() : base("Start", GameContent.Folder) => ConsentManager.PPToSConsentReceived = ConsentManager.PersonalizedAdsConsentDisplayed = true;

    [Theory]
    [InlineData("Accept", true)]
    [InlineData("Reject", false)]
    public void Nothing_begins_before_the_player_agrees(string answer, bool isGranted)
    {
        // Takes back what the constructor granted, before the first step, so that the consent
        // windows appear.
        ConsentManager.PPToSConsentReceived = ConsentManager.PersonalizedAdsConsentDisplayed = false;
        Assert.True(Host.StepUntil(() => Host.Find("TopUI/ConsentTerms") != null));
        Host.StepSeconds(2);
        Assert.Null(SceneManager.Find("FirstScreen"));
        Assert.False(File.Exists(Path.Combine(DataFolder, AnalyticsFile.FileName)));
        Assert.Equal(2, Engagement.Time);
        Host.Click("TopUI/ConsentTerms/Frame/Body/Accept");
        Host.Step(2);
        // Accepting the terms is only half the way: until the second window is answered, neither
        // the first screen nor a rewarded video may be ready.
        Assert.Equal((null, false), (SceneManager.Find("FirstScreen"), AGame.Service<IAds>().IsRewardedVideoReady));
        Host.Click("TopUI/ConsentBard/Frame/Body/Buttons/" + answer);
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController?.HasFocus == true));
        // Rejecting personalized ads still lets the player in; only the stored answer differs, and
        // rewarded videos become ready either way.
        Assert.Equal((true, isGranted), (ConsentManager.PPToSConsentReceived, ConsentManager.PersonalizedAdsConsentReceived));
        Assert.Null(Host.Find("TopUI/ConsentTerms"));
        Assert.Null(Host.Find("TopUI/ConsentBard"));
        Assert.True(AGame.Service<IAds>().IsRewardedVideoReady);
        Assert.Contains("new_user", File.ReadLines(Path.Combine(DataFolder, AnalyticsFile.FileName)).First());
    }

    [Fact]
    public void The_game_loads_up_to_the_full_bar()
    {
        var shown = new List<float>();
        // One step goes first so that the loader can be found and the listener misses as little
        // progress as possible.
        Host.Step();
        SceneManager.FindFirst<GameLoader>()!.SignalOnProgressChanged.AddListener(shown.Add);

        Assert.True(Host.StepUntil(() => shown.Contains(1)));

        // Equal to its sorted copy only if the progress never fell; repeated values are allowed.
        Assert.Equal(shown.Order(), shown);
        Assert.NotNull(SceneManager.Find("Services"));
        Assert.Equal("1.0.000", AGame.Instance!.GameVersion.GetString());
        Assert.Same(VevIvaz.EventAggregator, AGame.Service<EventAggregator>());
        Assert.Equal(1, SessionsCounterHandler.SessionsCounter);
    }

    [Theory]
    [InlineData(false, "FirstMatch")]
    [InlineData(true, "PlayView")]
    public void The_first_screen_takes_the_place_of_the_loader(bool knowsFirstMatch, string screen)
    {
        if (knowsFirstMatch)
            StartedGameFixture.SkipFirstMatch(Host);
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController?.HasFocus == true));
        Host.Step(2);
        Assert.Equal(screen, VevIvaz.ScreenManager.CurrentScreenID);
        Assert.Null(SceneManager.Find("Start"));
        Assert.Equal(60, Clock.TargetFrameRate);
    }

    [Fact]
    public void Statistics_follow_a_new_player_from_the_loading_on()
    {
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController?.HasFocus == true));
        var lines = File.ReadLines(Path.Combine(DataFolder, AnalyticsFile.FileName)).Select(JObject.Parse);
        // A line is named by its stepEnd parameter if it has one, otherwise by its event name, so
        // the expected list mixes both. Only the first five are compared, and their order matters.
        Assert.Equal(["new_user", "newUserMigrationInteraction", "Loading_Started", "new_user", "Loading_Finished"], lines.Select(line => (string?)line["parameters"]!["stepEnd"] ?? (string)line["name"]!).Take(5));
    }

    [Fact]
    public void Only_starts_that_reach_the_first_screen_are_counted()
    {
        // Three starts are broken off after one step and the fourth runs through, giving one
        // counted opening but four sessions.
        for (var start = 0; start < 3; start++)
        {
            Host.Step();
            Restart();
        }
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController?.HasFocus == true));
        Assert.Equal((1, 4), (SaveData.ApplicationData.AppOpenCount, SessionsCounterHandler.SessionsCounter));
        Assert.Equal([AGame.Instance!.GameVersion.Version], SaveData.ApplicationData.PlayedVersions);
        Restart();
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController?.HasFocus == true));
        // The second complete start raises the count to 2, while the unchanged version is not
        // listed again.
        Assert.Equal((2, 1), (SaveData.ApplicationData.AppOpenCount, SaveData.ApplicationData.PlayedVersions.Count));
    }

    [Fact]
    public void A_player_who_only_looks_in_impatiently_leaves_a_clean_log()
    {
        StartedGameFixture.SkipFirstMatch(Host);
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController?.HasFocus == true));
        // Both presses come without a step between them. The window is still open right after them
        // and must be gone a second later.
        Host.Press(Key.Back);
        Host.Press(Key.Back);
        Assert.NotEmpty(VevIvaz.WindowManager.OpenedWindows);
        Host.StepSeconds(1);
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);

        Host.Press(Key.Back);
        Host.StepSeconds(0.5f);
        Host.Click("WindowLayer/Confirm/Frame/Body/Right");
        Host.StepSeconds(0.5f);
        Assert.True(Host.HasQuit);
        // A single warning or error anywhere in the run fails the test.
        Assert.All(Host.Log, entry => Assert.Equal(LogKind.Log, entry.Kind));
    }
}
