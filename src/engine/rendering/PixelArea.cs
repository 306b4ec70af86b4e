using System;

namespace Engine.Rendering;

/// <summary>A part of a picture, from its lower left corner.</summary>
internal readonly record struct PixelArea(int X, int Y, int Width, int Height)
{
    /// <summary>The least area around it whose edges all lie on a grid, as far as the picture reaches.</summary>
    public PixelArea Widen(int step, int columns, int rows)
    {
        int left = X / step * step, bottom = Y / step * step;
        return new PixelArea(left, bottom, Math.Min(columns, RoundUp(X + Width)) - left, Math.Min(rows, RoundUp(Y + Height)) - bottom);

        int RoundUp(int place) => (place + step - 1) / step * step;
    }
}
