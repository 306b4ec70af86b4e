/*
 * Rents an array from the shared pool until Dispose, which must run once, after the last use of
 * Span, even if the struct was copied.
 */
using System.Buffers;
using System.Text;

namespace Tavu.Saving;

/// <summary>Borrowed memory for the bytes of one file.</summary>
internal readonly struct RentedBytes(int length) : IDisposable
{
    private readonly byte[] _bytes = ArrayPool<byte>.Shared.Rent(length);

    public int Length { get; } = length;
    /// <summary>
    /// Rent may give a longer array, so the excess is cut off.
    /// </summary>
    public Span<byte> Span => _bytes.AsSpan(0, Length);

    public static RentedBytes FromText(string text)
    {
        var bytes = new RentedBytes(Encoding.UTF8.GetByteCount(text));
        Encoding.UTF8.GetBytes(text, bytes.Span);
        return bytes;
    }

    public void Dispose() => ArrayPool<byte>.Shared.Return(_bytes);
}
