using System;
using System.IO;
using System.Net;
using System.Net.Http;
using System.Threading.Tasks;

namespace Engine;

/// <summary>The body of a request, which tells how much of it has left.</summary>
internal sealed class UploadContent(byte[] body) : HttpContent
{
    private const int Piece = 16 * 1024;

    private volatile int _sent;

    /// <summary>A piece has left. Called from any thread.</summary>
    public Action? Moved { get; set; }

    public float Progress => body.Length == 0 ? 0 : (float)_sent / body.Length;

    protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context)
    {
        for (_sent = 0; _sent < body.Length;)
        {
            var size = Math.Min(Piece, body.Length - _sent);
            await stream.WriteAsync(body.AsMemory(_sent, size)).ConfigureAwait(false);
            _sent += size;
            Moved?.Invoke();
        }
    }

    protected override bool TryComputeLength(out long length)
    {
        length = body.Length;
        return true;
    }
}
