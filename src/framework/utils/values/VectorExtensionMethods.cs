namespace Tavu.Core.ExtensionMethods;

/// <summary>Vectors with single components picked, replaced, added to or multiplied.</summary>
public static class VectorExtensionMethods
{
    public static Vector2 xy(this Vector3 v) => new(v.X, v.Y);
    public static Vector2 xz(this Vector3 v) => new(v.X, v.Z);
    public static Vector2 yz(this Vector3 v) => new(v.Y, v.Z);
    public static Vector2 yx(this Vector3 v) => new(v.Y, v.X);
    public static Vector2 zx(this Vector3 v) => new(v.Z, v.X);
    public static Vector2 zy(this Vector3 v) => new(v.Z, v.Y);

    public static Vector3 WithX(this Vector3 v, float x) => v with { X = x };
    public static Vector3 WithY(this Vector3 v, float y) => v with { Y = y };
    public static Vector3 WithZ(this Vector3 v, float z) => v with { Z = z };
    public static Vector3 WithXY(this Vector3 v, float x, float y) => v with { X = x, Y = y };
    public static Vector3 WithXZ(this Vector3 v, float x, float z) => v with { X = x, Z = z };
    public static Vector3 WithYZ(this Vector3 v, float y, float z) => v with { Y = y, Z = z };
    public static Vector2 WithX(this Vector2 v, float x) => v with { X = x };
    public static Vector2 WithY(this Vector2 v, float y) => v with { Y = y };
    public static Vector3 WithZ(this Vector2 v, float z) => new(v, z);
    public static Vector4 WithX(this Vector4 v, float x) => v with { X = x };
    public static Vector4 WithY(this Vector4 v, float y) => v with { Y = y };
    public static Vector4 WithZ(this Vector4 v, float z) => v with { Z = z };
    public static Vector4 WithW(this Vector4 v, float w) => v with { W = w };

    public static Vector3 WithAddX(this Vector3 v, float addedValue) => v with { X = v.X + addedValue };
    public static Vector3 WithAddY(this Vector3 v, float addedValue) => v with { Y = v.Y + addedValue };
    public static Vector3 WithAddZ(this Vector3 v, float addedValue) => v with { Z = v.Z + addedValue };
    public static Vector3 WithAddXY(this Vector3 v, float addX, float addY) => v with { X = v.X + addX, Y = v.Y + addY };
    public static Vector3 WithAddXZ(this Vector3 v, float addX, float addZ) => v with { X = v.X + addX, Z = v.Z + addZ };
    public static Vector3 WithAddYZ(this Vector3 v, float addY, float addZ) => v with { Y = v.Y + addY, Z = v.Z + addZ };
    public static Vector3 WithAddAll(this Vector3 v, float addX, float addY, float addZ) => new(v.X + addX, v.Y + addY, v.Z + addZ);
    public static Vector3 WithAddAll(this Vector3 v, float addedValue) => v.WithAddAll(addedValue, addedValue, addedValue);
    public static Vector2 WithAddX(this Vector2 v, float addedValue) => v with { X = v.X + addedValue };
    public static Vector2 WithAddY(this Vector2 v, float addedValue) => v with { Y = v.Y + addedValue };
    public static Vector2 WithAddAll(this Vector2 v, float addX, float addY) => new(v.X + addX, v.Y + addY);
    public static Vector2 WithAddAll(this Vector2 v, float addedValue) => v.WithAddAll(addedValue, addedValue);

    public static Vector3 WithMultX(this Vector3 v, float multiplyBy) => v with { X = v.X * multiplyBy };
    public static Vector3 WithMultY(this Vector3 v, float multiplyBy) => v with { Y = v.Y * multiplyBy };
    public static Vector3 WithMultZ(this Vector3 v, float multiplyBy) => v with { Z = v.Z * multiplyBy };
    public static Vector3 WithMultXY(this Vector3 v, float multX, float multY) => v with { X = v.X * multX, Y = v.Y * multY };
    public static Vector3 WithMultXZ(this Vector3 v, float multX, float multZ) => v with { X = v.X * multX, Z = v.Z * multZ };
    public static Vector3 WithMultYZ(this Vector3 v, float multY, float multZ) => v with { Y = v.Y * multY, Z = v.Z * multZ };
    public static Vector3 WithMultAll(this Vector3 v, float multX, float multY, float multZ) => new(v.X * multX, v.Y * multY, v.Z * multZ);
    public static Vector2 WithMultX(this Vector2 v, float multiplyBy) => v with { X = v.X * multiplyBy };
    public static Vector2 WithMultY(this Vector2 v, float multiplyBy) => v with { Y = v.Y * multiplyBy };
    public static Vector2 WithMultAll(this Vector2 v, float multX, float multY) => new(v.X * multX, v.Y * multY);

    public static Vector3 MultiplyElementWise(this Vector3 v, Vector3 u) => v * u;
    public static Vector3 MultiplyElementWise(this Vector2 v, Vector2 u) => new(v * u, 0);
    public static Vector3 DivideElementWise(this Vector3 v, Vector3 u) => v / u;
    public static Vector3 DivideElementWise(this Vector2 v, Vector2 u) => new(v / u, 0);

    public static float MinAbsComponent(this Vector3 vec) => Math.Min(Math.Abs(vec.X), Math.Min(Math.Abs(vec.Y), Math.Abs(vec.Z)));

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

    // Components kept inside a range, given as two numbers or as a vector of minimum and maximum. The minimum wins over a smaller maximum.

    public static Vector3 ClampX(this Vector3 v, float minX, float maxX) => v with { X = MathHelper.Limit(v.X, minX, maxX) };
    public static Vector3 ClampY(this Vector3 v, float minY, float maxY) => v with { Y = MathHelper.Limit(v.Y, minY, maxY) };
    public static Vector3 ClampZ(this Vector3 v, float minZ, float maxZ) => v with { Z = MathHelper.Limit(v.Z, minZ, maxZ) };
    public static Vector3 ClampXY(this Vector3 v, float minX, float maxX, float minY, float maxY) => v.ClampX(minX, maxX).ClampY(minY, maxY);
    public static Vector3 ClampXZ(this Vector3 v, float minX, float maxX, float minZ, float maxZ) => v.ClampX(minX, maxX).ClampZ(minZ, maxZ);
    public static Vector3 ClampYZ(this Vector3 v, float minY, float maxY, float minZ, float maxZ) => v.ClampY(minY, maxY).ClampZ(minZ, maxZ);
    public static Vector3 ClampAll(this Vector3 v, float minX, float maxX, float minY, float maxY, float minZ, float maxZ) =>
        v.ClampX(minX, maxX).ClampY(minY, maxY).ClampZ(minZ, maxZ);

    public static Vector3 ClampX(this Vector3 v, Vector2 minMax) => v.ClampX(minMax.X, minMax.Y);
    public static Vector3 ClampY(this Vector3 v, Vector2 limits) => v.ClampY(limits.X, limits.Y);
    public static Vector3 ClampZ(this Vector3 v, Vector2 minMax) => v.ClampZ(minMax.X, minMax.Y);
    public static Vector3 ClampXY(this Vector3 v, Vector2 minMaxX, Vector2 minMaxY) => v.ClampX(minMaxX).ClampY(minMaxY);
    public static Vector3 ClampXZ(this Vector3 v, Vector2 minMaxX, Vector2 minMaxZ) => v.ClampX(minMaxX).ClampZ(minMaxZ);
    public static Vector3 ClampYZ(this Vector3 v, Vector2 minMaxY, Vector2 minMaxZ) => v.ClampY(minMaxY).ClampZ(minMaxZ);
    public static Vector3 ClampAll(this Vector3 v, Vector2 minMaxX, Vector2 minMaxY, Vector2 minMaxZ) =>
        v.ClampX(minMaxX).ClampY(minMaxY).ClampZ(minMaxZ);
    public static Vector3 ClampAll(this Vector3 v, Vector2 minMax) => v.ClampAll(minMax, minMax, minMax);
}
