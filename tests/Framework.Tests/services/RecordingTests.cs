/*
 * Checks who is drawn for recording and which matches are then recorded, for settings delivered
 * from outside. The one test stores an earlier draw, delivers the settings, restarts the game and
 * starts both an ordinary match and the tutorial. A fake recorder writes down what it is told, and
 * that is compared as one string.
 */
using Larkmere.Tests.Levels;
using Larkmere.Tests.Modules;
using Tavu.Services;
using Xunit;

namespace Larkmere.Tests.Services;

/// <summary>Which players and matches are recorded.</summary>
public class RecordingTests : LevelFixture
{
    /// <summary>
    /// A condition that is met in this fixture, as the last case shows: with it in both places the
    /// match is recorded, without it nothing is.
    /// </summary>
    private const string Holds = """{ "$type": "TutorialsDisabledCondition", "activationRule": "IsFalse" }""";

    /// <param name="values">From outside.</param>
    /// <param name="wasDrawn">Before this start.</param>
    /// <param name="recorded">At the start of the game, of a match, and of the first match.</param>
    [Theory]
    [InlineData("{}", null, false, "")]
    [InlineData("""{ "enabled": true, "chance_to_record_user": 0 }""", null, false, "Tut_Match_Start key")]
    [InlineData("""{ "enabled": true, "chance_to_record_user": 2 }""", null, true, "Tut_Match_Start key")]
    [InlineData("""{ "enabled": true, "chance_to_record_user": 2 }""", false, true, "Match_Start key Tut_Match_Start key")]
    [InlineData("""{ "enabled": true, "chance_to_record_user": 2, "allow_new_users": false }""", false, false, "Tut_Match_Start key")]
    [InlineData("""{ "enabled": true, "override_chance_to_record_tutorial": -1, "only_new_users": false, "chance_to_record_current_match": 2 }""", true, true, "")]
    [InlineData($$"""{ "enabled": true, "override_chance_to_record_tutorial": -1, "only_new_users": false, "chance_to_record_current_match": 2, "record_match_first_condition": {{Holds}}, "record_match_second_condition": {{Holds}} }""", true, true, "Match_Start key")]
    public void Chances_from_outside_decide(string values, bool? wasDrawn, bool isDrawn, string recorded)
    {
        // Chances of 0 and 2 leave nothing to luck. The tutorial is recorded even for a player who
        // is not drawn, unless its own chance is set to -1.
        SaveData.ApplicationData.ScreenRecordingEnabled = wasDrawn;
        Host.Step();
        // Adds the key to every case that begins with "enabled"; the empty case stays empty.
        RemoteFile.Deliver($$"""{ "screen_recorder": {{values.Replace("{ \"enabled", "{ \"api_key\": \"key\", \"enabled")}} }""");
        // The draw belongs to the start of the game, so the delivered values need a new one.
        Restart();
        var recorder = AGame.Service<ScreenRecorderManager>();
        var recording = new Recording();
        recorder.Recording = recording;
        recorder.StartRecordingOnMatchStart();
        recorder.ForcedTutorialRecording();
        Assert.Equal((isDrawn, recorded), (SaveData.ApplicationData.ScreenRecordingEnabled, string.Join(' ', recording.Heard)));
    }

    /// <summary>
    /// Events and keys share one list, so the expected string also fixes that the event comes
    /// before the start.
    /// </summary>
    private sealed class Recording : IScreenRecording
    {
        public List<string> Heard { get; } = [];
        public void Start(string projectKey) => Heard.Add(projectKey);
        public void RecordEvent(string name) => Heard.Add(name);
    }
}
