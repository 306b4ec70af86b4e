using System;
using System.Numerics;

namespace Engine;

/// <summary>
/// The two fingers that a mouse stands for: side by side with the right button, or turning about the point where the
/// left one was pressed with Shift; across the whole window that is one turn.
/// </summary>
internal sealed class MousePair(Vector2 pressed, bool isTwist, float windowWidth)
{
    private const float Radius = 100;

    public bool IsTwist => isTwist;
    public Finger Left { get; } = new(-2, pressed - new Vector2(Radius, 0));
    public Finger Right { get; } = new(-3, pressed + new Vector2(Radius, 0));

    public void MoveTo(Vector2 mouse)
    {
        var angle = isTwist ? (mouse.X - pressed.X) / windowWidth * MathF.Tau : 0;
        var (sin, cos) = MathF.SinCos(angle);
        var middle = isTwist ? pressed : mouse;
        Left.MoveTo(middle - new Vector2(cos, sin) * Radius);
        Right.MoveTo(middle + new Vector2(cos, sin) * Radius);
    }

    public void Lift()
    {
        Left.Lift();
        Right.Lift();
    }
}
