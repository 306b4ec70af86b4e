/*
 * Limits chosen components of a vector and returns a copy in which the others are unchanged. The
 * forms for several axes chain those for one axis, and the forms with vectors unpack them into
 * numbers, so the limiting itself happens only in the three single-axis methods that take numbers.
 */
namespace Tavu.Core.ExtensionMethods;

/// <summary>Components kept inside a range, given as two numbers or as a vector of minimum and maximum. The minimum wins over a smaller maximum.</summary>
public static partial class VectorExtensionMethods
{
    /// <summary>
    /// With the limits 0 and 10, (12, 5, -3) becomes (10, 5, -3).
    /// </summary>
    public static Vector3 ClampX(this Vector3 v, float minX, float maxX) => v with { X = MathHelper.Limit(v.X, minX, maxX) };
    public static Vector3 ClampY(this Vector3 v, float minY, float maxY) => v with { Y = MathHelper.Limit(v.Y, minY, maxY) };
    public static Vector3 ClampZ(this Vector3 v, float minZ, float maxZ) => v with { Z = MathHelper.Limit(v.Z, minZ, maxZ) };
    public static Vector3 ClampXY(this Vector3 v, float minX, float maxX, float minY, float maxY) => v.ClampX(minX, maxX).ClampY(minY, maxY);
    public static Vector3 ClampXZ(this Vector3 v, float minX, float maxX, float minZ, float maxZ) => v.ClampX(minX, maxX).ClampZ(minZ, maxZ);
    public static Vector3 ClampYZ(this Vector3 v, float minY, float maxY, float minZ, float maxZ) => v.ClampY(minY, maxY).ClampZ(minZ, maxZ);
    /// <summary>
    /// The limits come in pairs for each axis, not as all minimums followed by all maximums.
    /// </summary>
    public static Vector3 ClampAll(this Vector3 v, float minX, float maxX, float minY, float maxY, float minZ, float maxZ) =>
        v.ClampX(minX, maxX).ClampY(minY, maxY).ClampZ(minZ, maxZ);

    public static Vector3 ClampX(this Vector3 v, Vector2 minMax) => v.ClampX(minMax.X, minMax.Y);
    public static Vector3 ClampY(this Vector3 v, Vector2 limits) => v.ClampY(limits.X, limits.Y);
    public static Vector3 ClampZ(this Vector3 v, Vector2 minMax) => v.ClampZ(minMax.X, minMax.Y);
    /// <summary>
    /// Each vector is the range of one axis, not a corner: (0, 10) and (-1, 1) keep X in 0 to 10
    /// and Y in -1 to 1.
    /// </summary>
    public static Vector3 ClampXY(this Vector3 v, Vector2 minMaxX, Vector2 minMaxY) => v.ClampX(minMaxX).ClampY(minMaxY);
    public static Vector3 ClampXZ(this Vector3 v, Vector2 minMaxX, Vector2 minMaxZ) => v.ClampX(minMaxX).ClampZ(minMaxZ);
    public static Vector3 ClampYZ(this Vector3 v, Vector2 minMaxY, Vector2 minMaxZ) => v.ClampY(minMaxY).ClampZ(minMaxZ);
    public static Vector3 ClampAll(this Vector3 v, Vector2 minMaxX, Vector2 minMaxY, Vector2 minMaxZ) =>
        v.ClampX(minMaxX).ClampY(minMaxY).ClampZ(minMaxZ);
    /// <summary>
    /// One range for all three axes: (0, 1) turns (2, -1, 0.5) into (1, 0, 0.5).
    /// </summary>
    public static Vector3 ClampAll(this Vector3 v, Vector2 minMax) => v.ClampAll(minMax, minMax, minMax);
}
