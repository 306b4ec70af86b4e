/*
 * Speaks just enough HTTP over TLS to take a POST with a JSON document and give the answer a test
 * has set. The constructor starts the listener and the Serve loop, which hands each connection to
 * ReplyIfHeard without waiting for it, so a held answer does not block the next caller. Reply
 * reads head and body, adds them to Received, and waits while the status in Answer is 0. Answer
 * and Received are shared between the test and these tasks, which may run on other threads.
 * Dispose ends the loop by making its pending accept fail.
 */
using System.IO;
using System.Net;
using System.Net.Http;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using System.Threading.Tasks;
using Newtonsoft.Json.Linq;

namespace Larkmere.Tests.Reports;

/// <summary>Takes reports on this machine alone, over an encrypted connection.</summary>
internal sealed class ReportServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free port, so several servers can run side by side. The number
    /// is known only once the listener has started, and Address relies on that.
    /// </summary>
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly X509Certificate2 _certificate = MakeCertificate();

    public ReportServer()
    {
        _listener.Start();
        _ = Serve();
    }

    public string Address => $"{_listener.LocalEndpoint}";

    /// <summary>What it answers; nothing at all while the status is 0. With 302 it sends the caller to its front page.</summary>
    public (int Status, string Body) Answer { get; set; } = (200, "");

    /// <summary>The headers and document of each request.</summary>
    public List<(string Head, JObject Document)> Received { get; } = [];

    /// <summary>Trusts this server and no other.</summary>
    public HttpMessageHandler MakeClient() => new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        SslOptions = new SslClientAuthenticationOptions { RemoteCertificateValidationCallback = (_, shown, _, _) => shown?.GetCertHashString() == _certificate.GetCertHashString() },
    };

    /// <summary>
    /// Ends the accepting, not the replies under way: one that is held at status 0 polls on until
    /// Answer changes.
    /// </summary>
    public void Dispose()
    {
        _listener.Dispose();
        _certificate.Dispose();
    }

    private async Task Serve()
    {
        try
        {
            while (true)
                _ = ReplyIfHeard(await _listener.AcceptTcpClientAsync());
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // The test is over.
        }
    }

    /// <summary>
    /// ReadExactlyAsync throws EndOfStreamException when a caller closes early. That is an
    /// IOException, so it is swallowed here as well.
    /// </summary>
    private async Task ReplyIfHeard(TcpClient client)
    {
        try
        {
            await Reply(client);
        }
        catch (Exception error) when (error is IOException or AuthenticationException)
        {
            // Whoever called has hung up: that is his test's affair, not the next one's.
        }
    }

    private async Task Reply(TcpClient client)
    {
        using (client)
        using (var stream = new SslStream(client.GetStream()))
        {
            await stream.AuthenticateAsServerAsync(_certificate);
            var head = await ReadHead(stream);
            // A GET is answered but not added to Received, which therefore counts documents sent
            // and not visits.
            if (head.StartsWith("GET", StringComparison.Ordinal))
            {
                await Say(stream, 200, "Welcome!");
                return;
            }
            // Takes the digits between "Content-Length: " and the end of that line. The caller
            // must send the header spelled like this; a chunked body cannot be read.
            var body = new byte[int.Parse(head.Split("Content-Length: ")[1].Split('\r')[0])];
            await stream.ReadExactlyAsync(body);
            // Noted before the wait below, so a test can see that a request has come while its
            // answer is still held back. The lock keeps two replies from adding at once.
            lock (Received)
                Received.Add((head, JObject.Parse(Encoding.UTF8.GetString(body))));
            while (Answer.Status == 0)
                await Task.Delay(5);
            await Say(stream, Answer.Status, Answer.Body);
        }
    }

    /// <summary>
    /// The length is counted in bytes, not characters, or a body beyond ASCII would be cut off.
    /// Location goes out with every status but matters only for redirects. The connection is closed
    /// because Reply reads a single request from it.
    /// </summary>
    private static async Task Say(Stream stream, int status, string body) => await stream.WriteAsync(Encoding.UTF8.GetBytes(
        $"HTTP/1.1 {status} Said\r\nLocation: /\r\nContent-Length: {Encoding.UTF8.GetByteCount(body)}\r\nConnection: close\r\n\r\n{body}"));

    /// <summary>
    /// Reads byte by byte up to the empty line that ends the headers. A larger read could swallow
    /// the start of the body, which Reply then reads from the same stream.
    /// </summary>
    private static async Task<string> ReadHead(Stream stream)
    {
        var head = new StringBuilder();
        var letter = new byte[1];
        while (!head.ToString().EndsWith("\r\n\r\n", StringComparison.Ordinal))
        {
            await stream.ReadExactlyAsync(letter);
            head.Append((char)letter[0]);
        }
        return head.ToString();
    }

    /// <summary>
    /// Each server makes its own certificate, so the hash compared in MakeClient tells one server
    /// from another. The one returned carries its key from the export, so the key and certificate
    /// made here can be disposed.
    /// </summary>
    private static X509Certificate2 MakeCertificate()
    {
        using var key = RSA.Create(2048);
        var request = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        using var certificate = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        // The key of a certificate that was just made is not found by all systems.
        return X509CertificateLoader.LoadPkcs12(certificate.Export(X509ContentType.Pfx), null);
    }
}
