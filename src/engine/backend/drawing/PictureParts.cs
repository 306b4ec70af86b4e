using System;
using System.Buffers;
using System.Linq;
using Engine.Rendering;
using Rlgl = Raylib_cs.Rlgl;

namespace Engine.Backend;

/// <summary>
/// Replaces parts of a picture on the graphics card that has smaller copies of itself. To send a whole page for each icon that
/// comes would take half of a frame.
/// </summary>
internal static unsafe class PictureParts
{
    private const int Texture2D = 0x0DE1, Rgba = 0x1908, Bytes = 0x1401;

    /// <summary>Each copy halves the picture. Nobody draws an icon so small that the later ones would be seen.</summary>
    private const int Copies = 5;

    private static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> _replace =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)GraphicsDriver.Find("glTexSubImage2D");

    public static bool CanReplace => _replace != null;

    /// <summary>Then the whole picture is sent sooner.</summary>
    public static bool IsMuch(PixelArea[] areas, Texture texture) => areas.Sum(area => area.Width * area.Height) > texture.Columns * texture.Rows / 2;

    public static void Replace(uint id, Texture texture, PixelArea[] areas)
    {
        var picture = texture.Pixels;
        Rlgl.EnableTexture(id);
        foreach (var area in areas)
            // On this grid the copies of a part are parts of the copies.
            Replace(picture, texture.Columns, area.Widen(1 << Copies, texture.Columns, texture.Rows));
    }

    private static void Replace(ReadOnlySpan<Color32> picture, int columns, PixelArea area)
    {
        var (x, y, width, height) = area;
        var part = ArrayPool<Color32>.Shared.Rent(width * height);
        for (var row = 0; row < height; row++)
            picture.Slice((y + row) * columns + x, width).CopyTo(part.AsSpan(row * width));
        var pixels = SmallerCopies.AddTo(part.AsSpan(0, width * height), width, height, out _);
        fixed (uint* first = pixels)
        {
            var next = first;
            for (var copy = 0; copy <= Copies; copy++)
            {
                _replace(Texture2D, copy, x >> copy, y >> copy, width >> copy, height >> copy, Rgba, Bytes, next);
                next += (width >> copy) * (height >> copy);
            }
        }
        ArrayPool<uint>.Shared.Return(pixels);
        ArrayPool<Color32>.Shared.Return(part);
    }
}
