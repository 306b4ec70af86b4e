/*
 * Builds a bug report as JSON, posts it over HTTPS and keeps the outcome for whoever polls it.
 * Submit claims the object and hands back the Send routine, which builds the body, sends the
 * request, waits for it and judges the answer. ErrorMessage carries the verdict between these
 * steps: it is emptied at the start, and if it is still empty at the end the report counts as
 * sent. SetCompletionState ends each run, and WasSuccessful and ErrorMessage are to be read only
 * once IsComplete is true.
 */
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tavu.BugReport;

/// <summary>Sends one report.</summary>
/// <param name="host">Of the service that takes it.</param>
/// <param name="apiKey">What the service knows the game by.</param>
public sealed class TavuBugReportApi(TavuBugReport bugReport, string host, string apiKey)
{
    private const string AdditionalDataSection = "AdditionalData";
    private const string UnknownAnswer = "Unknown response from server";

    /// <summary>Some answer with whole pages, which nobody would read in the form.</summary>
    private const int LongestAnswer = 200;

    /// <summary>Bytes. What is longer is no word from the service, and would take long to read.</summary>
    private const int LongestPage = 100_000;

    private bool _isBusy;
    /// <summary>
    /// Null until a request has gone out, and Progress reads 0 until then.
    /// </summary>
    private WebRequest? _webRequest;

    public bool IsComplete { get; private set; }
    public bool WasSuccessful { get; private set; }
    public string ErrorMessage { get; private set; } = "";

    /// <summary>How much of the report has left, 0 to 1.</summary>
    public float Progress => Math.Clamp(_webRequest?.UploadProgress ?? 0, 0, 1);

    public IEnumerator Submit()
    {
        // Submit is no iterator itself, so this check and the reset below run at the call and not
        // at the first step of the routine. A caller may therefore poll IsComplete right after it.
        if (_isBusy)
            throw new InvalidOperationException("BugReportApi is already sending a bug report");
        _isBusy = true;
        IsComplete = WasSuccessful = false;
        ErrorMessage = "";
        return Send();
    }

    private IEnumerator Send()
    {
        // The second step needs the body of the first and is skipped when that failed. Each
        // failure leaves its own message, and nothing is sent.
        if (!Try(BuildBody, "Error building bug report.", out var body) || !Try(() => SendRequest(body), "Error building bug report request.", out _webRequest))
        {
            SetCompletionState(false);
            yield break;
        }
        yield return _webRequest;
        // Without a connection there is no answer to read, so that comes first. Any status other
        // than 200 is a failure, 201 and 204 too. The length in bytes is checked before the text
        // is parsed: a page of 150,000 bytes gives UnknownAnswer at once.
        if (_webRequest.ConnectionError)
            ErrorMessage = "Request Error: " + _webRequest.Error;
        else if (_webRequest.Status != 200)
            ErrorMessage = "Server: " + (_webRequest.Bytes.Length > LongestPage ? UnknownAnswer : Shorten(ParseErrorResponse(_webRequest.Text, UnknownAnswer)));
        // The prefixes above keep a failure from looking like a success: an empty page with status
        // 500 still leaves "Server: ".
        SetCompletionState(ErrorMessage.Length == 0);
    }

    /// <summary>
    /// An iterator cannot yield inside a try block that has a catch, so the steps that may throw
    /// run through here. The form gets the general message, the log the whole exception.
    /// </summary>
    private bool Try<T>(Func<T> step, string message, [NotNullWhen(true)] out T? result) where T : class
    {
        result = null;
        try
        {
            result = step();
        }
        catch (Exception error)
        {
            ErrorMessage = message;
            Debug.LogException(error);
        }
        return result != null;
    }

    private void SetCompletionState(bool wasSuccessful)
    {
        // The report lets go of its picture after a failure as well as after a success.
        bugReport.ScreenshotData = null;
        (IsComplete, WasSuccessful, _isBusy) = (true, wasSuccessful, false);
        if (!wasSuccessful)
            Debug.LogError("Bug Reporter Error: " + ErrorMessage);
    }

    private byte[] BuildBody() => Encoding.UTF8.GetBytes(BuildJsonRequest(bugReport));

    private WebRequest SendRequest(byte[] body)
    {
        // The host must come without a scheme, as it is put in here.
        var request = WebRequest.Post($"https://{host}/report/submit", body, "application/json");
        request.Headers["Accept"] = "application/json";
        request.Headers["X-ApiKey"] = apiKey;
        return request.Send();
    }

    private static string BuildJsonRequest(TavuBugReport report)
    {
        // This writes into the report's own dictionary. The indexer replaces a section left by an
        // earlier run, where Add would throw.
        if (TavuBugReportAdditionalData.AdditionalData is { } additional)
            report.SystemInformation[AdditionalDataSection] = additional.ToDictionary(entry => entry.Key, entry => (object?)entry.Value);
        var document = new Dictionary<string, object>
        {
            ["userEmail"] = report.Email,
            ["userDescription"] = $"{TavuBugReportAdditionalData.GamePrefix} {report.UserDescription}",
            ["console"] = CreateConsoleDump(),
            ["systemInformation"] = report.SystemInformation,
        };
        // Without a picture the key is left out instead of being sent as null. Json.NET writes the
        // bytes as Base64 text.
        if (report.ScreenshotData != null)
            document["screenshot"] = report.ScreenshotData;
        return JsonConvert.SerializeObject(document);
    }

    /// <summary>For each message its kind, text and stack, and how often it came if that was more than once.</summary>
    private static List<List<string>> CreateConsoleDump()
    {
        if (!AGame.TryGetService(out TavuBugReportService? service))
            return [];
        var names = new PrivateNames();
        return [.. service.ConsoleService.GetSnapshot().Select(entry => (List<string>)
        [
            $"{entry.LogType}", names.Hide(entry.Message), names.Hide(entry.StackTrace), .. entry.Count > 1 ? [$"{entry.Count}"] : Array.Empty<string>(),
        ])];
    }

    /// <summary>
    /// An answer of {"errorMessage":"Bad","errors":["a","b"]} becomes three lines: Bad, a, b.
    /// Errors that are no array are passed over. JSON without errorMessage, and plain text, come
    /// back as they are, and a page of HTML gives the fallback.
    /// </summary>
    private static string ParseErrorResponse(string response, string fallback)
    {
        try
        {
            if (JToken.Parse(response) is JObject answer && answer.TryGetValue("errorMessage", out var message))
                return string.Join('\n', (answer["errors"] as JArray ?? []).Prepend(message));
        }
        catch (JsonException)
        {
            // Whatever stands between the game and the service answers with pages of its own.
        }
        return response.Contains("<html", StringComparison.OrdinalIgnoreCase) ? fallback : response;
    }

    /// <summary>
    /// An answer of 250 characters comes out as 203: the first 200 and the dots.
    /// </summary>
    private static string Shorten(string answer) => answer.Length > LongestAnswer ? answer[..LongestAnswer] + "..." : answer;
}
