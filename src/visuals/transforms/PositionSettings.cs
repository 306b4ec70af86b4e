/*
 * Places a transform along a chosen shape and can turn it towards its motion. Apply has GetPoint
 * turn the progress into a local point, writes the wanted axes, then lets TurnAhead compare the
 * new place with _lastPosition. That field moves on only after a turn, so short moves add up until
 * they are long enough to show a direction.
 */
using Wendamar.Framework.Core.Helpers;

namespace Wendamar.Framework.Animation.TransformAnimator;

/// <summary>Moves along a shape. All places are local.</summary>
public sealed class PositionSettings : Settings
{
    public enum MoveModes { Both, X, Y, Off }

    /// <summary>
    /// Counts from 1; a 0 matches no arm in GetPoint and gives the local origin.
    /// </summary>
    public enum Shape { Circle = 1, Rectangle, RectangleUniform, Range, Position, PositionByTransform, Path }

    /// <summary>The directions in which it moves at all.</summary>
    [Authored] public MoveModes MoveMode;
    /// <summary>Looks where it goes.</summary>
    [Authored] public bool _RotationByDirection;
    [Authored] public RotationByDirectioan RotationSetting = new();

    [Authored] public Shape _Shape = Shape.Range;
    /// <summary>The middle of a circle, rectangle or range.</summary>
    [Authored] public Vector2 StartPosition;
    /// <summary>Width and height of these.</summary>
    [Authored] public Vector2 Range;
    [Authored] public Vector2 _StartPosition;
    [Authored] public Vector2 _EndPosition;
    [Authored] public Transform? StartTransform;
    [Authored] public Transform? EndTransform;
    [Authored] public PathEditor _PathEditor = new();

    /// <summary>
    /// Where it last turned, or stood before the first Apply. It is never cleared, so it outlives a
    /// restart of the animation.
    /// </summary>
    private Vector3? _lastPosition;

    internal void Apply(Transform target, float t)
    {
        // Must be taken before the move, or the first distance would be 0.
        _lastPosition ??= target.LocalPosition;
        var (x, y) = GetPoint(t) is var point ? (point.X, point.Y) : default;
        var current = target.LocalPosition;
        // X keeps the current y, Y the current x, and z becomes 0. Off leaves the place alone but
        // still lets it turn.
        if (MoveMode != MoveModes.Off)
            target.LocalPosition = new Vector3(MoveMode == MoveModes.Y ? current.X : x, MoveMode == MoveModes.X ? current.Y : y, 0);
        if (_RotationByDirection)
            TurnAhead(target, _lastPosition.Value);
    }

    private Vector2 GetPoint(float t)
    {
        // The corner with the smallest x and largest y: middle (0, 0) and Range (4, 2) give (-2,
        // 1).
        var corner = StartPosition + new Vector2(-Range.X, Range.Y) / 2;
        // The two transforms are read in the space of their own parents; if either is missing, the
        // last arm gives (0, 0).
        return _Shape switch
        {
            Shape.Circle => StartPosition + MathHelper.GetCirclePosition(Range.X / 2, Range.Y / 2, t),
            Shape.Rectangle => corner + MathHelper.GetRectPosition(Range.X, Range.Y, t),
            Shape.RectangleUniform => corner + MathHelper.GetRectPositionUniform(Range.X, Range.Y, t),
            Shape.Range => Maths.LerpFree(StartPosition - Range, StartPosition + Range / 2, t),
            Shape.Position => Maths.LerpFree(_StartPosition, _EndPosition, t),
            Shape.PositionByTransform when StartTransform.Exists() && EndTransform.Exists() => Flat(Maths.LerpFree(StartTransform.LocalPosition, EndTransform.LocalPosition, t)),
            Shape.Path => Flat(MathHelper.GetLinePosition(_PathEditor.Path, t, _PathEditor.ContinueToStart)),
            _ => Vector2.Zero,
        };
    }

    /// <summary>Waits until the target has gone far enough to tell where to.</summary>
    private void TurnAhead(Transform target, Vector3 from)
    {
        var to = target.LocalPosition;
        if (Vector2.Distance(Flat(from), Flat(to)) < RotationSetting.MinimalDistance)
            return;
        target.Rotation = MathHelper.RotationFromVectors(from, to);
        if (RotationSetting.FlipScaleY)
        {
            // Reads the rotation just set. Without InverseFlip a Z above 0 makes the y scale
            // negative, otherwise positive; InverseFlip swaps the two. Abs keeps the sign from
            // toggling at each turn.
            var isUpright = target.Rotation.Z > 0 == RotationSetting.InverseFlip;
            target.LocalScale = target.LocalScale with { Y = MathF.Abs(target.LocalScale.Y) * (isUpright ? 1 : -1) };
        }
        _lastPosition = to;
    }

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    public sealed class RotationByDirectioan
    {
        /// <summary>The way after which it turns again.</summary>
        [Authored] public float MinimalDistance = 0.35f;
        /// <summary>Does not let it stand on its head.</summary>
        [Authored] public bool FlipScaleY;
        [Authored] public bool InverseFlip;
    }

    public sealed class PathEditor
    {
        [Authored] public List<Vector3> Path = [];
        /// <summary>Starts again after the last point.</summary>
        [Authored] public bool ContinueToStart = true;
    }
}
