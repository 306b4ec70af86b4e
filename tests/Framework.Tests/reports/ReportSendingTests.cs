/*
 * Sends bug reports through the game's report service to a local encrypted server, and checks both
 * what arrives there and what the caller is told. The constructor points the host's web requests,
 * the address and the key at that server, then steps the host once before the test body runs.
 * Answers are only handled while the host is stepped: a test sends, then Await steps until Listen
 * has gathered the wanted number of results. That number is a running total for the whole test, so
 * a second report is awaited with 2, not 1.
 */
using Tavu.BugReport;
using Xunit;

namespace Larkmere.Tests.Reports;

public sealed class ReportSendingTests : GameFixture
{
    private readonly ReportServer _server = new();
    private readonly List<(bool DidSucceed, string Message)> _results = [];

    public ReportSendingTests()
    {
        // The client accepts only the certificate of this test's own server, so a request to any
        // other host would fail in its handshake.
        Host.CarryWebRequests(_server.MakeClient());
        CustomBugReportSettings.Instance!.Host = _server.Address;
        CustomBugReportSettings.Instance.ApiKey = "0123";
        Host.Step();
    }

    private static TavuBugReportService Service => AGame.Service<TavuBugReportService>();

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void The_service_gets_a_document_without_the_folders_of_the_player()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        Debug.LogWarning($"Cannot write {DataFolder}/game.map, nor {home}/notes, nor {AppContext.BaseDirectory}content");
        TavuBugReportAdditionalData.GamePrefix = "Larkmere";
        TavuBugReportAdditionalData.AdditionalData = new Dictionary<string, string> { ["Match"] = "{}" };
        var progress = new List<float>();
        // The bytes 1, 2, 3 come out as "AQID" in Base64. The Ü takes two bytes in UTF-8, so if it
        // is sent unescaped, a length counted in characters would cut the document short at the
        // server.
        Service.SendBugReport(new TavuBugReport { UserDescription = "Ü", ScreenshotData = [1, 2, 3] }, Listen, progress.Add);
        Await(1);

        Assert.Equal((true, ""), _results[0]);
        var (head, document) = Assert.Single(_server.Received);
        Assert.StartsWith("POST /report/submit ", head);
        Assert.Contains("X-ApiKey: 0123\r\n", head);
        Assert.Equal(("", "Larkmere Ü", "AQID", "{}"), ((string)document["userEmail"]!, (string)document["userDescription"]!, (string)document["screenshot"]!, (string)document["systemInformation"]!["AdditionalData"]!["Match"]!));
        // The last console entry is the warning logged above; its first two values are kind and
        // text. BaseDirectory ends in a separator, which is why the warning puts none before
        // "content" and yet "(game)/content" is expected.
        Assert.Equal(["Warning", "Cannot write (saves)/game.map, nor ~/notes, nor (game)/content"], document["console"]!.Last!.Take(2).Select(text => (string)text!));
        // Fails if any progress value is reported twice, even with others in between.
        Assert.Equal(progress.Distinct(), progress);

        // What the last caller had added is gone with its form.
        TavuBugReportAdditionalData.AdditionalData = null;
        Send();
        Await(2);
        Assert.Null(_server.Received[1].Document["screenshot"]);
        Assert.Null(_server.Received[1].Document["systemInformation"]!["AdditionalData"]);
    }

    /// <summary>
    /// A JSON object yields its errorMessage, then each of its errors on a line of its own; a null
    /// message leaves the text after "Server: " empty. Other short JSON such as [1] is quoted as it
    /// came, while an HTML page is replaced by a fixed sentence. 204 is a success code in HTTP, yet
    /// here it too is told as a failure.
    /// </summary>
    [Theory]
    [InlineData(400, """{ "errorMessage": "Bad key", "errors": ["a", "b"] }""", "Server: Bad key\na\nb")]
    [InlineData(500, """{ "errorMessage": null }""", "Server: ")]
    [InlineData(403, "[1]", "Server: [1]")]
    [InlineData(502, "<!DOCTYPE html><html><body>Down</body></html>", "Server: Unknown response from server")]
    [InlineData(204, "", "Server: ")]
    public void A_refusal_says_why(int status, string answer, string message)
    {
        Host.Expect("Bug Reporter Error: " + message);
        _server.Answer = (status, answer);
        Send();
        Await(1);
        Assert.Equal((false, message), _results[0]);
    }

    [Theory]
    [InlineData(302)]
    [InlineData(307)]
    public void A_report_goes_to_nobody_else(int status)
    {
        Host.Expect("Bug Reporter Error: Request Error: ");
        _server.Answer = (status, "");
        Send();
        Await(1);
        // The server answers a GET without noting it in Received, so if a 302 were followed as a
        // GET, only this message would show it. A 307 repeats the POST, which the count below
        // would catch as well.
        Assert.StartsWith("Request Error: The POST was led on to https://", _results[0].Message);
        Assert.Single(_server.Received);
    }

    [Fact]
    public void Nobody_reads_an_answer_as_long_as_a_book()
    {
        Host.Expect("Bug Reporter Error: Server: ");
        // Unlike the short [1] above, this text is not handed on to the listener. Should the
        // sender hang up before reading it all, the server's write fails with an IOException,
        // which ends that one reply only.
        _server.Answer = (500, new string('a', 200_000));
        Send();
        Await(1);
        Assert.Equal("Server: Unknown response from server", _results[0].Message);
    }

    [Fact]
    public void Without_a_network_nothing_is_tried()
    {
        Host.IsOffline = true;
        Send();
        // No Await comes before this: the refusal is already there when Send returns. It counts
        // towards the total, so the report that follows is awaited as the second result.
        Assert.Equal((false, "No Internet Connection"), Assert.Single(_results));
        Host.IsOffline = false;
        Send();
        Await(2);
        Assert.True(_results[1].DidSucceed);
    }

    [Fact]
    public void One_report_is_sent_at_a_time()
    {
        // Status 0 makes the server note the request and then hold its answer, which keeps the
        // first report under way for as long as the test needs.
        _server.Answer = (0, "");
        Send();
        Assert.True(Host.StepUntil(() => _server.Received.Count == 1));
        Send();
        // The second report is refused at once, so its result stands before that of the first,
        // which is still waiting. That gives the order false, true, true at the end.
        Assert.Equal((false, "BugReportApiService is already sending a bug report"), Assert.Single(_results));
        _server.Answer = (200, "");
        Await(2);
        Send();
        Await(3);
        Assert.Equal([false, true, true], _results.Select(result => result.DidSucceed));
    }

    [Fact]
    public void Where_nobody_listens_the_next_report_is_free_to_try_again()
    {
        Host.Expect("Bug Reporter Error: Request Error: ");
        // Closing the listener leaves nobody at the port, so connections are refused. Dispose runs
        // once more after the test and has to bear that second call.
        _server.Dispose();
        Send();
        Await(1);
        // Had the first failure left the service marked as busy, this one would be told "already
        // sending" instead of "Connection refused".
        Send();
        Await(2);
        Assert.All(_results, result => Assert.StartsWith("Request Error: Connection refused", result.Message));
    }

    [Fact]
    public void The_game_can_end_while_a_report_is_sent()
    {
        _server.Answer = (0, "");
        Send();
        Assert.True(Host.StepUntil(() => _server.Received.Count == 1));
        Host.Quit();
        Assert.Empty(_results);
        // Lets the server's waiting reply end; with status 0 it would go on polling after the
        // test.
        _server.Answer = (200, "");
    }

    private void Send() => Service.SendBugReport(new TavuBugReport { UserDescription = "It broke" }, Listen, null);
    private void Listen(bool didSucceed, string message) => _results.Add((didSucceed, message));
    /// <summary>
    /// Waits for exactly this total, so a surplus result makes the test fail instead of passing
    /// unseen.
    /// </summary>
    private void Await(int results) => Assert.True(Host.StepUntil(() => _results.Count == results));
}
