using System.Threading.Tasks;

namespace Wendamar.Framework.Core.Helpers;

/// <summary>Reads the beginning of pages, and so finds out whether there is a way to the internet.</summary>
public static class WebHelper
{
    private const string WellKnownPage = "https://example.com";
    private const string Marker = "Example";

    /// <summary>Stops the game until the answer is there. Empty when there is none.</summary>
    public static string GetHtmlFromUri(string address, int length)
    {
        var request = WebRequest.Get(address);
        request.SendAndWait();
        return Read(request, length);
    }

    /// <summary>The answer comes at the end of a frame.</summary>
    public static Task<string> GetHtmlFromUriAsync(string address, int length)
    {
        var request = WebRequest.Get(address).Send();
        var answer = new TaskCompletionSource<string>();
        Clock.Ticked += Look;
        return answer.Task;

        void Look()
        {
            if (!request.Done)
                return;
            Clock.Ticked -= Look;
            answer.SetResult(Read(request, length));
        }
    }

    public static bool CheckInternetReachability() => GetHtmlFromUri(WellKnownPage, 80).Contains(Marker);
    public static async Task<bool> CheckInternetReachabilityAsync() => (await GetHtmlFromUriAsync(WellKnownPage, 80)).Contains(Marker);

    private static string Read(WebRequest request, int length) =>
        request.Status is >= 200 and < 300 ? request.Text[..Math.Min(length, request.Text.Length)] : "";
}
