/*
 * Runs each request as a task away from the game's thread and lets the game see the result only
 * when Run polls it. Send registers the request and starts the task, which follows redirects,
 * reads the body and returns status and bytes. At the first stage of a frame, Finish takes over
 * completed results and those requests leave the list. Each task has its own cancellation source,
 * linked to the one that ends them all with the module.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;
using Engine.Hosting;

namespace Engine;

/// <summary>Sends web requests and hands over their answers at the beginning of a frame.</summary>
internal sealed class WebModule : Module<WebModule>, IDisposable
{
    /// <summary>
    /// 67,108,864 bytes; an answer of just that length still passes.
    /// </summary>
    private const long MostBytes = 64 * 1024 * 1024;
    private const int MostDetours = 10;

    private readonly List<WebRequest> _running = [];
    private readonly CancellationTokenSource _leaving = new();
    private HttpMessageHandler? _carrier;
    private HttpClient? _client;

    /// <summary>What carries the messages, and follows no redirects itself; tests put their own here before the first request.</summary>
    public HttpMessageHandler Carrier
    {
        // Redirects stay off here because Follow has to judge each one.
        get => _carrier ??= new SocketsHttpHandler { AllowAutoRedirect = false };
        set => _carrier = value;
    }

    /// <summary>For how long nothing may come or go before a request is given up.</summary>
    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(60);

    public override void Run(Stage stage)
    {
        if (stage == Stage.Begin)
            _running.RemoveAll(static r => r.Finish());
    }

    public override void End()
    {
        Dispose();
        base.End();
    }

    public void Dispose()
    {
        // Cancelling comes first, so that running tasks are told to stop before their client goes.
        _leaving.Cancel();
        _client?.Dispose();
        _carrier?.Dispose();
        _leaving.Dispose();
    }

    public Task<(int, byte[])> Send(WebRequest request, HttpRequestMessage message)
    {
        // The client's own time limit would cover the wait for an answer as a whole, even while an
        // upload moves; Patience limits only the silence.
        _client ??= new HttpClient(Carrier) { Timeout = Timeout.InfiniteTimeSpan };
        _running.Add(request);
        // Cancelled by its own timer or by the end of the module, whichever comes first.
        var patience = CancellationTokenSource.CreateLinkedTokenSource(_leaving.Token);
        return Task.Run(() => Send(_client, message, patience), patience.Token);
    }

    private async Task<(int, byte[])> Send(HttpClient client, HttpRequestMessage message, CancellationTokenSource patience)
    {
        using (patience)
        {
            Wait();
            // Each piece that leaves restarts the timer, so a slow upload may last longer than
            // Patience.
            if (message.Content is UploadContent upload)
                upload.Moved = Wait;
            for (var detours = 0; ; detours++)
            {
                using var sent = message;
                // Returns once the headers are there, so that Read can restart the timer and stop
                // a body that is too long.
                using var answer = await client.SendAsync(sent, HttpCompletionOption.ResponseHeadersRead, patience.Token).ConfigureAwait(false);
                // A status such as 304 without a Location is an answer like others, and so are
                // errors such as 404.
                if ((int)answer.StatusCode is < 300 or >= 400 || answer.Headers.Location is not { } place)
                    return ((int)answer.StatusCode, await Read(answer.Content).ConfigureAwait(false));
                message = Follow(sent, new Uri(sent.RequestUri!, place), detours);
            }
        }

        void Wait() => patience.CancelAfter(Patience);

        async Task<byte[]> Read(HttpContent content)
        {
            using var stream = await content.ReadAsStreamAsync(patience.Token).ConfigureAwait(false);
            using var bytes = new MemoryStream();
            var piece = new byte[16 * 1024];
            while (await stream.ReadAsync(piece, patience.Token).ConfigureAwait(false) is > 0 and var size)
            {
                Wait();
                bytes.Write(piece, 0, size);
                if (bytes.Length > MostBytes)
                    throw new HttpRequestException($"The answer is longer than {MostBytes} bytes");
            }
            return bytes.ToArray();
        }
    }

    /// <summary>Only questions are led on: what is posted, and the keys that go with it, are for the one whom the game has chosen.</summary>
    private static HttpRequestMessage Follow(HttpRequestMessage sent, Uri place, int detours) =>
        sent.Method == HttpMethod.Get && place.Scheme == Uri.UriSchemeHttps && detours < MostDetours
            ? new HttpRequestMessage(HttpMethod.Get, place)
            : throw new HttpRequestException($"The {sent.Method} was led on to {place}");
}
