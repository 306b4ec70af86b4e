using System;
using System.Numerics;

namespace Engine;

/// <summary>Two fingers that part or come together, or the wheel of the mouse. Factors count since the last update.</summary>
public sealed class ScaleGesture : Gesture
{
    /// <summary>Fingers side by side say nothing about the height: below so many pixels the factor of an axis is 1.</summary>
    private const float Narrowest = 20;

    public ScaleGesture() => MinTouches = MaxTouches = 2;

    public float Scale { get; private set; } = 1;
    public float ScaleX { get; private set; } = 1;
    public float ScaleY { get; private set; } = 1;

    /// <summary>One update that comes from no finger.</summary>
    internal void Turn(GestureState state, Vector2 point, float factor)
    {
        SetFocus(point, default);
        Scale = ScaleX = ScaleY = factor;
        Enter(state);
        if (state == GestureState.Ended)
            Rest();
    }

    private protected override bool HasNews => Scale != 1;

    private protected override float Moved() =>
        MathF.Abs(Vector2.Distance(Fingers[0].Position, Fingers[1].Position) - Vector2.Distance(Fingers[0].Start, Fingers[1].Start));

    private protected override void Measure()
    {
        base.Measure();
        var now = Fingers[1].Position - Fingers[0].Position;
        var before = now - Fingers[1].Delta + Fingers[0].Delta;
        Scale = Factor(now.Length(), before.Length(), 1);
        ScaleX = Factor(MathF.Abs(now.X), MathF.Abs(before.X), Narrowest);
        ScaleY = Factor(MathF.Abs(now.Y), MathF.Abs(before.Y), Narrowest);
    }

    private static float Factor(float now, float before, float least) => now < least || before < least ? 1 : now / before;
}
