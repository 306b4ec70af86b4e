namespace Wendamar.Framework.Core.Helpers;

/// <summary>Points on the ways along which elements move. Times run from 0 to 1 for one round.</summary>
public static class MathHelper
{
    private const float Tolerance = 0.00001f;

    public static bool EqualsInTolerance(float value, float compare, float tolerance) => MathF.Abs(value - compare) <= tolerance;

    /// <summary>The remainder of a division, but a whole number of periods ends at the end of the last one, not at 0.</summary>
    public static float Modulo(float number, float divisor)
    {
        if (number == 0 || divisor == 0)
            return 0;
        var rest = number % divisor;
        return rest == 0 || rest + Tolerance >= divisor ? divisor : rest;
    }

    /// <summary>Walks round a rectangle at one speed, clockwise from its upper left corner, which lies at 0.</summary>
    public static Vector2 GetRectPosition(float width, float height, float t)
    {
        width = width == 0 ? 0.0001f : width;
        height = height == 0 ? 0.0001f : height;
        return GetRectPosition(width, height, t, across: width / (2 * (width + height)));
    }

    /// <summary>Walks round a rectangle with a quarter of the time for each side.</summary>
    public static Vector2 GetRectPositionUniform(float width, float height, float t) => GetRectPosition(width, height, t, across: 0.25f);

    public static Vector2 GetCirclePosition(float xRange, float yRange, float t)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * t);
        return new Vector2(sin * xRange, cos * yRange);
    }

    /// <summary>Walks along a line of points. Beyond its end it goes on in the last direction, or starts again.</summary>
    public static Vector3 GetLinePosition(IReadOnlyList<Vector3> path, float t, bool outTGoToStart)
    {
        var length = 0f;
        for (var i = 1; i < path.Count; i++)
            length += Vector3.Distance(path[i - 1], path[i]);
        if (length == 0)
            return path.Count > 0 ? path[0] : Vector3.Zero;

        var left = outTGoToStart ? Modulo(length * t, length) : length * t;
        for (var i = 1; i < path.Count; i++)
        {
            var step = Vector3.Distance(path[i - 1], path[i]);
            if (step > 0 && (left <= step || i == path.Count - 1))
                return Maths.LerpFree(path[i - 1], path[i], left / step);
            left -= step;
        }
        return path[^1];
    }

    /// <summary>Turns what looks to the right towards a goal.</summary>
    public static Quaternion RotationFromVectors(Vector3 start, Vector3 goal, float shiftAngle = 0) =>
        Maths.Euler(0, 0, float.RadiansToDegrees(MathF.Atan2(goal.Y - start.Y, goal.X - start.X)) + shiftAngle);

    /// <param name="across">The share of the time for one of the level sides.</param>
    private static Vector2 GetRectPosition(float width, float height, float t, float across)
    {
        t = Modulo(t, 1);
        var down = 0.5f - across;
        if (t < across)
            return new Vector2(width * t / across, 0);
        if (t < 0.5f)
            return new Vector2(width, -height * (t - across) / down);
        if (t < 0.5f + across)
            return new Vector2(width * (1 - (t - 0.5f) / across), -height);
        return new Vector2(0, -height * (1 - (t - 0.5f - across) / down));
    }
}
