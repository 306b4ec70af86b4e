/*
 * Sends web requests through the real WebModule but answers them in memory, as the constructor
 * puts Server in place of the carrier. The path of an address chooses what Server does: fail, lead
 * on, stay silent, take its time or answer with the status at the end of the path. Requests that
 * get an answer with a status are noted in _received. Tests either step the host until Done or
 * block in SendAndWait.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Net;
using System.Net.Http;
using System.Security.Authentication;
using System.Threading;
using System.Threading.Tasks;
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Devices;

public sealed class WebRequestTests : HostFixture
{
    private readonly List<(string Request, string Body)> _received = [];

    public WebRequestTests() => WebModule.Current.Carrier = new Server(this);

    [Fact]
    public void An_answer_of_any_status_arrives_at_the_beginning_of_a_frame()
    {
        var request = WebRequest.Post("https://example.org/echo/404", "hello"u8.ToArray(), "text/plain; charset=utf-8");
        request.Headers["X-Key"] = "7";
        request.Send();
        // The answer is not delivered within Send; it takes a step of the host to arrive.
        Assert.False(request.Done);
        Assert.True(Host.StepUntil(() => request.Done));
        // A 404 is still an answer, so it is no connection error, and its body can be read.
        Assert.Equal((404, "hello", false, 1f), (request.Status, request.Text, request.ConnectionError, request.UploadProgress));
        Assert.Equal([("POST /echo/404 7 text/plain; charset=utf-8", "hello")], _received);
        // A request can be sent only once.
        Assert.Throws<InvalidOperationException>(request.Send);
    }

    [Theory]
    [InlineData("down", "Nobody is there.")]
    [InlineData("untrusted", "The certificate is too old.")]
    public void Without_an_answer_there_is_a_connection_error(string path, string reason)
    {
        var request = WebRequest.Get($"https://example.org/{path}");
        request.SendAndWait();
        // The reason comes from the innermost exception: for the untrusted server it is the
        // certificate's message, not the text around it.
        Assert.Equal((true, true, 0, "", reason), (request.Done, request.ConnectionError, request.Status, request.Text, request.Error));
        Assert.Null(request.AsTexture());
    }

    [Fact]
    public void A_picture_can_be_fetched_and_other_answers_are_none()
    {
        var picture = WebRequest.Get("https://example.org/picture/200");
        picture.SendAndWait();
        Assert.Equal((3, 2), (picture.AsTexture()!.Width, picture.AsTexture()!.Height));
        var text = WebRequest.Post("https://example.org/echo/200", [1, 2, 3], "text/plain");
        text.SendAndWait();
        // The three echoed bytes are no picture, so the result is null and nothing is thrown.
        Assert.Null(text.AsTexture());
    }

    [Fact]
    public void Questions_are_led_on_but_nothing_that_is_posted()
    {
        // The server answers with a redirect to /echo/200. The question follows it and ends with
        // 200, while the post stops there and names the full address, although the server gave a
        // relative one.
        var question = WebRequest.Get("https://example.org/moved");
        question.SendAndWait();
        Assert.Equal((200, false), (question.Status, question.ConnectionError));
        var post = WebRequest.Post("https://example.org/moved", [1], "text/plain");
        post.SendAndWait();
        Assert.Equal("The POST was led on to https://example.org/echo/200", post.Error);
    }

    [Fact]
    public void Patience_ends_when_nothing_moves_any_more()
    {
        // Patience is measured from the last movement, not from the start. The slow server needs
        // 0.2 seconds for each write, which is within 0.6, so that request succeeds; the silent
        // one moves nothing and is given up.
        WebModule.Current.Patience = TimeSpan.FromSeconds(0.6);
        var slow = WebRequest.Post("https://example.org/slow/200", new byte[64 * 1024], "text/plain");
        slow.SendAndWait();
        Assert.Equal((200, ""), (slow.Status, slow.Error));
        var silent = WebRequest.Get("https://example.org/silent");
        silent.SendAndWait();
        Assert.Equal("It took too long", silent.Error);
    }

    [Theory]
    [InlineData("http://example.org")]
    [InlineData("file:///etc/passwd")]
    [InlineData("nonsense")]
    public void Only_https_is_asked(string address) => Assert.Throws<ArgumentException>(() => WebRequest.Get(address));

    private sealed class Server(WebRequestTests test) : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            var path = request.RequestUri!.AbsolutePath;
            if (path == "/down")
                throw new HttpRequestException("Nobody is there.");
            // Wraps the true cause in an exception with a vague message, to check that the cause
            // is looked for inside.
            if (path == "/untrusted")
                throw new HttpRequestException(HttpRequestError.SecureConnectionError, "See inside.", new AuthenticationException("The certificate is too old."));
            if (path == "/moved")
                return new HttpResponseMessage(HttpStatusCode.TemporaryRedirect) { Headers = { Location = new Uri("/echo/200", UriKind.Relative) } };
            // Ends only when the request is cancelled, which throws, so nothing is noted or
            // answered.
            if (path == "/silent")
                await Task.Delay(Timeout.Infinite, cancellationToken);
            if (path == "/slow/200")
                await request.Content!.CopyToAsync(new SlowStream(), cancellationToken);
            var body = request.Content == null ? [] : await request.Content.ReadAsByteArrayAsync(cancellationToken);
            var key = request.Headers.TryGetValues("X-Key", out var keys) ? string.Concat(keys) : "";
            // Without a key two blanks follow each other. Failed, redirected and silent requests
            // have left the method before this.
            test._received.Add(($"{request.Method} {path} {key} {request.Content?.Headers.ContentType}", System.Text.Encoding.UTF8.GetString(body)));
            // The last part of the path is the status, so /echo/404 gives 404. Paths that get this
            // far must end in a number, or the parsing throws.
            var status = (HttpStatusCode)int.Parse(path.Split('/')[^1]);
            // Paths under /picture answer with a PNG of 3 by 2 pixels; the others send back the
            // body they got.
            return new HttpResponseMessage(status) { Content = new ByteArrayContent(path.StartsWith("/picture", StringComparison.Ordinal) ? new Texture(3, 2).ToPng() : body) };
        }
    }

    private sealed class SlowStream : MemoryStream
    {
        /// <summary>
        /// Stores nothing and only takes 0.2 seconds per write, so the sender sees its content
        /// leave slowly.
        /// </summary>
        public override async ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default) => await Task.Delay(200, cancellationToken);
    }
}
