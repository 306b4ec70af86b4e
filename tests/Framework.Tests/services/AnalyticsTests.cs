/*
 * Checks which events reach the analytics file and how the time of play is counted. Make builds
 * each component on an inactive object, so that its private field can be filled before it starts;
 * the tests then move time on with Host and read the file back line by line. A restart in between
 * shows what is kept from one session to the next.
 */
using System.IO;
using Newtonsoft.Json.Linq;
using Tavu.Analytics;
using Tavu.Consent;
using Tavu.Tutorials.CompletionFlags;
using Xunit;

namespace Larkmere.Tests.Services;

/// <summary>What the game tells about how it is played.</summary>
public class AnalyticsTests : GameFixture
{
    public AnalyticsTests() => ConsentManager.PPToSConsentReceived = true;

    /// <summary>
    /// Reads the file anew each time it is walked through, so later events are seen.
    /// </summary>
    private IEnumerable<JObject> Lines => File.ReadLines(Path.Combine(DataFolder, AnalyticsFile.FileName)).Select(JObject.Parse);

    [Fact]
    public void Events_are_lines_of_a_file_once_the_service_is_there()
    {
        Action<string?> answer = null!;
        // Keeps the answer back, so the test decides when the check ends; null stands for no
        // trouble, a text for the reason it failed.
        CloudServicesInitializer.CheckDependencies = asked => answer = asked;
        var manager = MakeManager();
        Host.Step(2);
        Assert.False(AGame.IsServiceRegistered<IAnalytics>());
        answer(null);
        Host.Step();

        var analytics = AGame.Service<IAnalytics>();
        Assert.Same(manager, analytics);
        analytics.LogEvent("match", [new AnalyticsParameter("turns", -7), null, new AnalyticsParameter("left", (string?)null), new AnalyticsParameter("share", 0.5)]);
        // Isles twice in a row is one view, so three calls give two screen_view events.
        foreach (var screen in new[] { "Isles", "Isles", "Shop" })
            analytics.SetCurrentScreen(screen, "Menu");
        Assert.Equal(["match", "screen_view", "screen_view"], Lines.Select(line => (string)line["name"]!));
        // The null parameter and the one with a null value are left out.
        Assert.Equal("""{"turns":-7,"share":0.5}""", Lines.First()["parameters"]!.ToString(Newtonsoft.Json.Formatting.None));
    }

    [Fact]
    public void A_service_that_cannot_run_is_never_found()
    {
        CloudServicesInitializer.CheckDependencies = answer => answer("it sleeps");
        Host.Expect("it sleeps");
        MakeManager();
        Host.Step(3);
        Assert.False(AGame.IsServiceRegistered<IAnalytics>());
    }

    [Fact]
    public void Time_counts_while_the_game_is_in_front_whatever_the_clock_says()
    {
        MakeManager();
        MakeTracker();
        Host.StepSeconds(12.2f);
        Host.Pause();
        Host.Step();
        Host.StepSeconds(300);
        Host.SetNow(new DateTime(1999, 1, 1), TimeZoneInfo.Utc);
        Host.Resume();
        Host.StepSeconds(3);
        // 12.2 and 3 seconds in front make about 15.2, told as 15; the 300 in the background and
        // the clock set back to 1999 add nothing.
        Assert.Equal(15, Engagement.Time);
        Host.StepSeconds(60.5f);
        // About 75.7 seconds have been played by now; the saved value may lag a few seconds
        // behind.
        Assert.InRange(SaveData.ApplicationData.EngagementTime.RecordedTimeSeconds, 70, 76);

        Restart();
        MakeManager();
        MakeTracker();
        Host.StepSeconds(2);
        // Counting goes on from the earlier 75.7 and adds the 2 of this session.
        Assert.InRange(Engagement.Time!.Value, 76, 79);
        Assert.Equal("new_user", Assert.Single(Lines)["name"]);
    }

    [Fact]
    public void Who_played_before_it_was_counted_is_not_tracked()
    {
        // A finished tutorial flag with no recorded time marks a player from before the counting.
        SaveData.ApplicationData.MarkTutorialFlagCompleted(Assets.Load<TutorialFlag>("TutorialBeginFlag")!.Identifier);
        MakeTracker();
        Host.StepSeconds(40);
        Assert.Null(Engagement.Time);
        Assert.Equal(0, SaveData.ApplicationData.EngagementTime.RecordedTimeSeconds);
    }

    private static BaseAnalyticsManager MakeManager() => Make<BaseAnalyticsManager>("Implementation", made => made.Add<CloudServicesAnalyticsImplementation>());
    private static void MakeTracker() => Make<EngagementTimeTracker>("initialLevelProgressStartedFlag", _ => Assets.Load<TutorialFlag>("TutorialBeginFlag")!);

    private static T Make<T>(string member, Func<SceneObject, object> value) where T : Component
    {
        var made = new SceneObject(typeof(T).Name);
        made.SetActive(false);
        var component = made.Add<T>();
        typeof(T).GetField(member, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!.SetValue(component, value(made));
        made.SetActive(true);
        return component;
    }
}
