using System;

namespace Engine.Rendering;

/// <summary>Gives the empty pixels beside a shape its colour: a picture that is scaled mixes neighbours, and black ones would show as a dark rim.</summary>
internal static class IconEdges
{
    public static void Soften(Span<Color32> pixels, int columns, int rows)
    {
        for (var y = 0; y < rows; y++)
            for (var x = 0; x < columns; x++)
                if (pixels[y * columns + x].A == 0)
                    pixels[y * columns + x] = ColorBeside(pixels, columns, rows, x, y);
    }

    private static Color32 ColorBeside(Span<Color32> pixels, int columns, int rows, int x, int y)
    {
        int red = 0, green = 0, blue = 0, count = 0;
        for (var v = Math.Max(0, y - 1); v <= Math.Min(rows - 1, y + 1); v++)
            for (var u = Math.Max(0, x - 1); u <= Math.Min(columns - 1, x + 1); u++)
            {
                var near = pixels[v * columns + u];
                if (near.A == 0)
                    continue;
                red += near.R;
                green += near.G;
                blue += near.B;
                count++;
            }
        return count == 0 ? default : new Color32((byte)(red / count), (byte)(green / count), (byte)(blue / count), 0);
    }
}
