/*
 * Packs and unpacks along one chain: text becomes UTF-8 bytes, bytes become streams, and
 * CompressTo and DecompressTo do the work on those. Base64 is a further layer around the packed
 * bytes, so each form must be undone by its own counterpart.
 */
using System.IO;
using System.IO.Compression;
using System.Text;

namespace Tavu.Core.ExtensionMethods;

/// <summary>Text and bytes packed as GZIP.</summary>
public static class ZipExtensions
{
    public static string CompressToBase64(this string data) => Convert.ToBase64String(data.CompressToByteArray());
    public static string DecompressFromBase64(this string data) => Convert.FromBase64String(data).DecompressFromByteArray();
    public static byte[] CompressToByteArray(this string data) => Encoding.UTF8.GetBytes(data).Compress();
    public static string DecompressFromByteArray(this byte[] data) => Encoding.UTF8.GetString(data.Decompress());

    public static byte[] Compress(this byte[] data) => new MemoryStream(data).CompressFromStream();
    /// <summary>
    /// ToArray takes the whole buffer wherever the position stands, so no rewinding is needed here.
    /// </summary>
    public static byte[] Decompress(this byte[] data) => data.DecompressToStream().ToArray();

    public static byte[] CompressFromStream(this MemoryStream dataStream)
    {
        var packed = new MemoryStream();
        dataStream.CompressTo(packed);
        // CompressTo has already closed this stream, but a MemoryStream still gives out its bytes
        // then.
        return packed.ToArray();
    }

    /// <summary>The stream stands at its end.</summary>
    public static MemoryStream DecompressToStream(this byte[] payload)
    {
        var unpacked = new MemoryStream();
        new MemoryStream(payload).DecompressTo(unpacked);
        // Still open, since only the packed side was closed; set Position to 0 before reading from
        // it.
        return unpacked;
    }

    /// <summary>Packs from the stream's position on, and closes the output.</summary>
    public static void CompressTo(this Stream stream, Stream outputStream)
    {
        // Disposing writes the last block and the GZIP trailer, so the output is complete only
        // once this method has returned.
        using var zip = new GZipStream(outputStream, CompressionMode.Compress);
        stream.CopyTo(zip);
    }

    /// <summary>Closes the packed stream.</summary>
    public static void DecompressTo(this Stream stream, Stream outputStream)
    {
        using var zip = new GZipStream(stream, CompressionMode.Decompress);
        zip.CopyTo(outputStream);
    }
}
