namespace Tavu.Core.ExtensionMethods;

public static partial class VectorExtensionMethods
{
    /// <summary>The point at a share of the way to <paramref name="v2"/>; above 1 it lies beyond.</summary>
    public static Vector3 Towards(this Vector3 v, Vector3 v2, float normalizedDistance) => v + (v2 - v) * normalizedDistance;
    public static Vector3 InBetween(this Vector3 v, Vector3 v2) => v.Towards(v2, 0.5f);

    public static Vector3 NearestPointOnAxis(this Vector3 axisDirection, Vector3 point, bool isNormalized = false)
    {
        var direction = isNormalized ? axisDirection : Vector3.Normalize(axisDirection);
        return direction * Vector3.Dot(direction, point);
    }

    public static Vector3 NearestPointOnLine(this Vector3 lineDirection, Vector3 point, Vector3 pointOnLine, bool isNormalized = false) =>
        pointOnLine + lineDirection.NearestPointOnAxis(point - pointOnLine, isNormalized);

    public static Vector2 ProjectOn(this Vector2 vector, Vector2 onNormal) =>
        onNormal * (Vector2.Dot(vector, onNormal) / Vector2.Dot(onNormal, onNormal));

    /// <summary>Corners and edges count as inside, whichever way round the corners are given.</summary>
    public static bool PointInTriangle2D(this Vector2 p, Vector2 t0, Vector2 t1, Vector2 t3)
    {
        // Doubled areas: of the parts that the point cuts off at two edges, and of the whole.
        var s = Cross(t3 - t0, p - t0);
        var t = Cross(p - t0, t1 - t0);
        var area = Cross(t3 - t0, t1 - t0);
        return IsPartOf(area, s) && IsPartOf(area, t) && IsPartOf(area, area - s - t);
    }

    private static bool IsPartOf(float area, float part) => part == 0 || Math.Sign(part) == Math.Sign(area);

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
