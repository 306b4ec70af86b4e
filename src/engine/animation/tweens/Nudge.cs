/*
 * Lays the summed offsets of punches and shakes on top of a transform's local position, scale and
 * rotation, while others may go on writing the same values. A NudgeTween sets its offset and calls
 * Write, which sums the offsets of that kind and changes the matching layer. The layer remembers
 * what it wrote last; if the transform holds something else by now, that value is taken to include
 * the old sum, and the rest is worked out from it.
 */
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Animation;

internal enum NudgeKind { Position, Rotation, Scale }

/// <summary>The punches and shakes of one transform, and where it would be without them.</summary>
internal sealed class Nudge(Transform transform)
{
    private Quaternion _restRotation;
    /// <summary>
    /// Its default equals no real rotation, so the first Rotate, and the one after TakeAsRest, work
    /// out the rest anew.
    /// </summary>
    private Quaternion _writtenRotation;

    public List<NudgeTween> Tweens { get; } = [];
    public Layer Position;
    public Layer Scale;
    public Quaternion Turn { get; private set; } = Quaternion.Identity;

    public void Write(NudgeKind kind)
    {
        var sum = Sum(kind);
        if (kind == NudgeKind.Position)
            transform.LocalPosition = Position.Change(transform.LocalPosition, sum);
        else if (kind == NudgeKind.Scale)
            transform.LocalScale = Scale.Change(transform.LocalScale, sum);
        else
            Rotate(sum);
    }

    /// <summary>What a killed punch leaves behind counts from now on as the place of the transform itself.</summary>
    public void TakeAsRest(NudgeKind kind)
    {
        var sum = Sum(kind);
        if (kind == NudgeKind.Position)
            Position.TakeAsRest(transform.LocalPosition, sum);
        else if (kind == NudgeKind.Scale)
            Scale.TakeAsRest(transform.LocalScale, sum);
        else
            (Turn, _writtenRotation) = (Maths.Euler(sum), default);
    }

    private void Rotate(Vector3 angles)
    {
        if (transform.LocalRotation != _writtenRotation)
            _restRotation = transform.LocalRotation * Quaternion.Inverse(Turn);
        Turn = Maths.Euler(angles);
        // With no angles left the rest is written as it is, free of the rounding of a product.
        _writtenRotation = transform.LocalRotation = angles == default ? _restRotation : _restRotation * Turn;
    }

    private Vector3 Sum(NudgeKind kind)
    {
        var sum = Vector3.Zero;
        foreach (var tween in Tweens)
            if (tween.Kind == kind)
                sum += tween.Offset;
        return sum;
    }

    /// <summary>An offset on top of a value that others may change meanwhile.</summary>
    public struct Layer
    {
        private Vector3 _rest;
        private Vector3 _written;

        public Vector3 Sum { get; private set; }

        public Vector3 Change(Vector3 current, Vector3 sum)
        {
            // Say 5 was written with a sum of 2, so the rest is 3. If 7 is found now, the rest
            // becomes 5, and a new sum of 1 writes 6.
            if (current != _written)
                _rest = current - Sum;
            Sum = sum;
            return _written = _rest + sum;
        }

        public void TakeAsRest(Vector3 current, Vector3 sum) => (_rest, Sum, _written) = (current - sum, sum, current);
    }
}
