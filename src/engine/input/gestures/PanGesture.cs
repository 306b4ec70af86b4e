using System.Numerics;

namespace Engine;

/// <summary>Fingers that move together. It tells every frame, also when they rest, so that listeners know their speed.</summary>
public sealed class PanGesture : Gesture
{
    private protected override float Moved()
    {
        var way = Vector2.Zero;
        foreach (var finger in Fingers)
            way += finger.Position - finger.Start;
        return way.Length() / Fingers.Count;
    }
}
