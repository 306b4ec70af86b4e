/*
 * Plays through the bug report form in a running match, with a local server that receives the
 * reports. The constructor starts the game, points the reports at the server and enters a match,
 * so each test begins when the player may act. OpenForm and Write work the form by keys and
 * clicks, and the server's Answer decides how a submission ends. The longest test also imports a
 * received report as a map and replays its turn.
 */
using System.IO;
using Engine.Ui;
using Newtonsoft.Json.Linq;
using Tavu.BugReport;
using Tavu.TurnBasedGame.Research;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Reports;

/// <summary>A player in a match tells of a mistake.</summary>
public sealed class ReportFormTests : StartedGameFixture
{
    /// <summary>
    /// The quotation marks make the name one that JSON has to escape.
    /// </summary>
    private const string PlayerName = "Robin \"Red\"";

    private readonly ReportServer _server = new();

    public ReportFormTests()
    {
        // The start screen must have focus before the settings are changed and Play is clicked.
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController is { HasFocus: true }, 60));
        Host.CarryWebRequests(_server.MakeClient());
        CustomBugReportSettings.Instance!.Host = _server.Address;
        AGame.Service<PlayerManager>().Name = PlayerName;
        Host.StepSeconds(1);
        Host.Click("Play");
        Assert.True(Host.StepUntil(() => SceneManager.FindFirst<AGameStateController>()?.GameState is WaitingForInputState, 60));
    }

    /// <summary>
    /// Looked up anew on each use, so it yields the player of the second match once that one has
    /// started.
    /// </summary>
    private static ATechPlayer Researcher => (ATechPlayer)AGame.Service<IGameWorldState>().CurrentPlayer!;
    /// <summary>
    /// Compares by preset, because the research items belong to one match while the preset can be
    /// found again in the next.
    /// </summary>
    private static bool IsKnown(ResearchPreset research) => Researcher.ResearchTree.ResearchItems.Single(item => item.Preset == research).IsUnlocked;
    private static bool IsFormOpen => SceneManager.FindFirst<TavuBugReportSheetController>() != null;

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void The_match_goes_with_the_report_and_others_can_step_through_its_turn()
    {
        var research = Researcher.ResearchTree.GetUnlockableResearch()[0].Preset!;
        // Gives the turn one step that can be recognised later, when the report is replayed.
        MapEvents.Raise(new UnlockFreeResearchPAEvent(Researcher, research));
        OpenForm();
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);
        Write("Description", "It rained upwards");
        Write("Email", "robin@larkmere.example");
        Host.Click("Submit");
        Assert.True(Host.StepUntil(() => !IsFormOpen));

        var document = Assert.Single(_server.Received).Document;
        Assert.Equal(("robin@larkmere.example", "Larkmere It rained upwards"), ((string)document["userEmail"]!, (string)document["userDescription"]!));
        Assert.NotNull(document["screenshot"]);
        var match = (JObject)document["systemInformation"]!["AdditionalData"]!;
        // The map is stored as a string inside the report, so it needs parsing a second time.
        var map = JObject.Parse((string)match[BugReportUtils.MapSaveDataName]!);
        Assert.NotEmpty(map["CellData"]!);
        // Parsed values are compared, not the raw text, where the escaped quotation marks would
        // hide the name from the search.
        Assert.DoesNotContain(PlayerName, map.Descendants().OfType<JValue>().Select(value => value.Value));

        // The next one knows whom to answer.
        OpenForm();
        // The address is kept for the next report, but the description starts empty.
        Assert.Equal(("", "robin@larkmere.example"), (Field("Description").Value, Field("Email").Value));
        Host.Press(Key.Back);

        var report = Path.Combine(DataFolder, "Rain.json");
        File.WriteAllText(report, document.ToString());
        Assert.True(BugReportUtils.ImportCustomMap(report));
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.CUSTOM_MAP_SCREEN);
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.ActiveSceneController is CustomMapMenuScreenController { HasFocus: true }, 60));
        CustomMapMenuScreenController.StartClassicGame(new SinglePlayerMapData("CustomMaps/Rain"));
        Assert.True(Host.StepUntil(() => SceneManager.FindFirst<AGameStateController>()?.GameState is WaitingForInputState, 60));
        Host.StepSeconds(1);
        // The imported match opens before the research was unlocked, and one step of the replay
        // unlocks it.
        Assert.False(IsKnown(research));
        Host.Click("Replay/Body/Next");
        Assert.True(IsKnown(research));
    }

    [Fact]
    public void What_was_refused_can_be_sent_again()
    {
        Host.Expect("Bug Reporter Error: Server: No");
        OpenForm();
        // Blanks alone do not count as a description: the hint appears and the button stays
        // usable.
        Write("Description", "  ");
        Host.Click("Submit");
        Assert.True(Host.Find("NotFilled")!.Active);
        Assert.True(Host.Find("Buttons/Submit")!.Active);

        _server.Answer = (500, "No");
        Write("Description", "It rained");
        Host.Click("Submit");
        Assert.True(Host.StepUntil(() => Host.Find("CustomBugReportSheet/Result")!.Active));
        Assert.Equal("Error sending bug report (<b>Server: No</b>)", Host.Find("CustomBugReportSheet/Result")!.Require<Text>().Value);

        _server.Answer = (200, "");
        // Nothing is filled in again, so the form must have kept its text and screenshot after the
        // refusal.
        Host.Click("Submit");
        Assert.True(Host.StepUntil(() => !IsFormOpen));
        // Three spaces follow the first word because the text was typed after the two blanks
        // already in the field. A report sent with blanks alone would fail this check too.
        Assert.All(_server.Received, report => Assert.Equal(("Larkmere   It rained", true), ((string)report.Document["userDescription"]!, report.Document["screenshot"] != null)));
    }

    [Fact]
    public void Who_does_not_wait_for_the_answer_plays_on()
    {
        _server.Answer = (0, "");
        OpenForm();
        Write("Description", "It rained");
        // Before sending, Back leaves the form and its text in place; once the report is on its
        // way, the same key closes it.
        Host.Press(Key.Back);
        Assert.Equal((true, "It rained"), (IsFormOpen, Field("Description").Value));
        Host.Click("Submit");
        Assert.True(Host.StepUntil(() => _server.Received.Count == 1));
        Host.Press(Key.Back);
        Assert.False(IsFormOpen);
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);

        // The answer to the first report must not close the form of the second.
        OpenForm();
        // Lets the held answer to the first report through while the second form is open.
        _server.Answer = (200, "");
        Host.StepSeconds(2);
        Assert.True(IsFormOpen);
    }

    [Fact]
    public void Without_a_place_to_go_nobody_is_asked_for_reports()
    {
        CustomBugReportSettings.Instance!.Host = "";
        Host.Press(Key.Back);
        Host.StepSeconds(1);
        // The entry must exist and be inactive; if it were missing, the test would fail on the
        // null.
        Assert.False(Host.Find("Settings/Frame/Body/Report")!.Active);
    }

    /// <summary>
    /// Works only while the form is open, since the field is looked up below its controller.
    /// </summary>
    private static InputField Field(string name) => SceneManager.FindFirst<TavuBugReportSheetController>()!.Require<Transform>().FindChild(name)!.Require<InputField>();

    /// <summary>
    /// Back opens the menu that holds the report button. The waits let the menu and then the form
    /// settle before the next input.
    /// </summary>
    private void OpenForm()
    {
        Host.Press(Key.Back);
        Host.StepSeconds(1);
        Host.Click("Report/Tell");
        Assert.True(Host.StepUntil(() => IsFormOpen));
        Host.StepSeconds(0.5f);
    }

    private void Write(string field, string text)
    {
        // The click gives the field focus, and the typed text is added to what it already holds.
        Host.Click("CustomBugReportSheet/" + field);
        Host.Type(text);
    }
}
