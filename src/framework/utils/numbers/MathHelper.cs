namespace Tavu.Utils.Helpers;

/// <summary>Limits, angles, lengths and bits. Rounding by mode stands in the file beside this one.</summary>
public static partial class MathHelper
{
    public static int Min(int a, int b) => a < b ? a : b;
    public static long Min(long a, long b) => a < b ? a : b;
    public static int Max(int a, int b) => a > b ? a : b;
    public static long Max(long a, long b) => a > b ? a : b;

    /// <summary>The value kept between 0 and 1.</summary>
    public static float Saturate(float value) => value < 0 ? 0 : Math.Min(value, 1);

    /// <summary>The value kept in the range; a minimum above the maximum wins.</summary>
    public static int Limit(int value, int min, int max) => value < min ? min : value > max ? max : value;
    public static float Limit(float value, float min, float max) => value < min ? min : value > max ? max : value;
    public static double Limit(double value, double min, double max) => value < min ? min : value > max ? max : value;
    public static bool IsOutsideLimit(float value, float min, float max) => value < min || value > max;

    /// <summary>Keeps an angle in a range that may run through the full turn: then it goes to the nearer end of the gap.</summary>
    public static float LimitAngle(float value, float min, float max)
    {
        if (min < max)
            return Limit(value, min, max);
        if (min == max)
            return min;
        if (value > min || value < max)
            return value;
        return value <= (min + max) / 2 ? max : min;
    }

    public static bool IsOutsideAngle(float value, float min, float max)
    {
        if (min < max)
            return IsOutsideLimit(value, min, max);
        return min == max || (value <= min && value >= max);
    }

    /// <summary>Turns the angle of an arc tangent into one that runs the other way round, above 0 up to 360.</summary>
    public static float Atan2Normalize(float angle) => angle < 0 ? -angle : 360 - angle;

    public static bool IsPowerOfTwo(int num) => num != 0 && (num & (num - 1)) == 0;

    public static float Average(float[] values)
    {
        var sum = 0f;
        foreach (var value in values)
            sum += value;
        return sum / values.Length;
    }

    public static Vector3 Lerp(Vector3 from, Vector3 to, float delta) => from + (to - from) * delta;

    public static Vector3 SetVectorLength(Vector3 vector, float size)
    {
        var length = vector.Length();
        return length <= 0.00001f ? Vector3.Zero : vector / length * size;
    }

    /// <summary>Where a line meets a plane; false when it runs along it. The line's direction has length 1.</summary>
    public static bool LinePlaneIntersection(out Vector3 intersection, Vector3 linePoint, Vector3 lineVec, Vector3 planeNormal, Vector3 planePoint)
    {
        intersection = Vector3.Zero;
        var slope = Vector3.Dot(lineVec, planeNormal);
        if (slope == 0)
            return false;
        var length = Vector3.Dot(planePoint - linePoint, planeNormal) / slope;
        intersection = linePoint + SetVectorLength(lineVec, length);
        return true;
    }

    /// <summary>The number with the same bits.</summary>
    public static float AsFloat(int bits) => BitConverter.Int32BitsToSingle(bits);
    public static float AsFloat(uint bits) => BitConverter.UInt32BitsToSingle(bits);
    public static double AsDouble(long bits) => BitConverter.Int64BitsToDouble(bits);
    public static double AsDouble(ulong bits) => BitConverter.UInt64BitsToDouble(bits);
}
