using System.Collections.Generic;

namespace Engine;

/// <summary>One finger that comes and goes without moving; it ends where it was lifted.</summary>
public sealed class TapGesture : Gesture
{
    public TapGesture() => MaxTouches = 1;

    private protected override float Moved() => (Fingers[0].Position - Fingers[0].Start).Length();

    /// <summary>It fails when its finger moves, another comes, or another gesture begins with it.</summary>
    internal void Watch(List<Finger> fingers, bool isOtherExecuting, float pixelsPerInch)
    {
        if (fingers.Count == 0)
        {
            Rest();
            return;
        }
        if (State == GestureState.Failed)
            return;
        Follow(fingers);
        if (fingers.Count > 1 || isOtherExecuting || fingers[0].IsCancelled || Moved() > Threshold * pixelsPerInch)
            Enter(GestureState.Failed);
        else if (fingers[0].IsOver)
            End();
    }
}
