using System;
using System.Numerics;

namespace Engine;

/// <summary>Two fingers that turn about each other.</summary>
public sealed class RotateGesture : Gesture
{
    public RotateGesture() => MinTouches = MaxTouches = 2;

    /// <summary>Since the last update, counter-clockwise.</summary>
    public float RotationDegrees { get; private set; }

    private protected override bool HasNews => RotationDegrees != 0;

    /// <summary>How far each finger went along the circle.</summary>
    private protected override float Moved()
    {
        var way = Fingers[1].Position - Fingers[0].Position;
        return MathF.Abs(Angle(Fingers[1].Start - Fingers[0].Start, way)) * MathF.PI / 180 * way.Length() / 2;
    }

    private protected override void Measure()
    {
        base.Measure();
        var now = Fingers[1].Position - Fingers[0].Position;
        RotationDegrees = Angle(now - Fingers[1].Delta + Fingers[0].Delta, now);
    }

    private static float Angle(Vector2 from, Vector2 to) =>
        MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to)) * 180 / MathF.PI;
}
