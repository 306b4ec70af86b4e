using System;
using System.Collections.Generic;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;
using Engine.Hosting;

namespace Engine;

/// <summary>Sends web requests and hands over their answers at the beginning of a frame.</summary>
internal sealed class WebModule : Module<WebModule>, IDisposable
{
    private const long MostBytes = 64 * 1024 * 1024;

    private readonly List<WebRequest> _running = [];
    private readonly CancellationTokenSource _leaving = new();
    private HttpClient? _client;

    /// <summary>What carries the messages; tests put their own here before the first request.</summary>
    public HttpMessageHandler Carrier { get; set; } = new SocketsHttpHandler();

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
        _leaving.Cancel();
        _client?.Dispose();
        Carrier.Dispose();
        _leaving.Dispose();
    }

    public Task<(int, byte[])> Send(WebRequest request, HttpRequestMessage message)
    {
        _client ??= new HttpClient(Carrier) { MaxResponseContentBufferSize = MostBytes, Timeout = TimeSpan.FromSeconds(60) };
        _running.Add(request);
        var leaving = _leaving.Token;
        return Task.Run(() => Send(_client, message, leaving), leaving);
    }

    private static async Task<(int, byte[])> Send(HttpClient client, HttpRequestMessage message, CancellationToken leaving)
    {
        using (message)
        {
            var method = message.Method;
            using var answer = await client.SendAsync(message, leaving).ConfigureAwait(false);
            // Led on to another address, a post becomes a question there, and its body reaches nobody.
            if (message.Method != method)
                throw new HttpRequestException($"The {method} was led on to {message.RequestUri}");
            return ((int)answer.StatusCode, await answer.Content.ReadAsByteArrayAsync(leaving).ConfigureAwait(false));
        }
    }
}
