using System.Numerics;

namespace Engine.Ui;

public enum Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>Distances from the four sides.</summary>
public readonly record struct Padding(float Left, float Bottom, float Right, float Top)
{
    internal Vector2 Min => new(Left, Bottom);
    internal Vector2 Total => new(Left + Right, Bottom + Top);
}

internal static class AlignmentShares
{
    /// <summary>0 at the left and the bottom, 1 at the right and the top.</summary>
    public static Vector2 Share(this Alignment alignment) => new((int)alignment % 3 / 2f, 1 - (int)alignment / 3 / 2f);
}
