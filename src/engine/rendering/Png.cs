using System;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Rendering;

/// <summary>Reads and writes picture files.</summary>
internal static class Png
{
    /// <summary>The interface packs as well with one filter as with the best of five, in far less time.</summary>
    private static readonly SKPngEncoderOptions _packing = new(SKPngEncoderFilterFlags.Up, 3);

    /// <summary>Rows come from the bottom up; without transparency the file has 24 bits per pixel.</summary>
    public static byte[] Write(ReadOnlySpan<Color32> pixels, int width, int height, bool transparent = true)
    {
        var format = new SKImageInfo(width, height, SKColorType.Rgba8888, transparent ? SKAlphaType.Unpremul : SKAlphaType.Opaque);
        using var bitmap = new SKBitmap(format);
        CopyRows(MemoryMarshal.AsBytes(pixels), bitmap.GetPixelSpan(), width * 4);
        using var picture = bitmap.PeekPixels();
        using var data = picture.Encode(_packing)!;
        return data.ToArray();
    }

    /// <summary>Also reads JPEG and other common files; null when the bytes are no picture.</summary>
    public static Texture? Read(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null)
            return null;
        using var bitmap = SKBitmap.Decode(codec, new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        if (bitmap == null)
            return null;
        var pixels = new Color32[bitmap.Width * bitmap.Height];
        CopyRows(bitmap.GetPixelSpan(), MemoryMarshal.AsBytes(pixels.AsSpan()), bitmap.Width * 4);
        var texture = new Texture(bitmap.Width, bitmap.Height);
        texture.SetPixels(pixels);
        return texture;
    }

    private static void CopyRows(ReadOnlySpan<byte> from, Span<byte> to, int rowBytes)
    {
        for (var start = 0; start < from.Length; start += rowBytes)
            from.Slice(start, rowBytes).CopyTo(to[(to.Length - start - rowBytes)..]);
    }
}
