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

    /// <summary>Nearest sends an exact half to the even neighbour.</summary>
    public enum RoundingMode { Floor, Nearest, Ceil }

    public static double Round(double value, RoundingMode roundingMode = RoundingMode.Nearest) => roundingMode switch
    {
        RoundingMode.Floor => Math.Floor(value),
        RoundingMode.Nearest => Math.Round(value),
        RoundingMode.Ceil => Math.Ceiling(value),
        _ => throw UnknownMode(roundingMode),
    };

    public static float Round(float value, RoundingMode roundingMode = RoundingMode.Nearest) => (float)Round((double)value, roundingMode);

    public static int RoundToInt(float value, RoundingMode roundingMode = RoundingMode.Nearest) => roundingMode switch
    {
        RoundingMode.Floor => Maths.Floor(value),
        RoundingMode.Nearest => Maths.Round(value),
        RoundingMode.Ceil => Maths.Ceil(value),
        _ => throw UnknownMode(roundingMode),
    };

    /// <summary>Throws when the result is no 32-bit number.</summary>
    public static int RoundToInt(double value, RoundingMode roundingMode = RoundingMode.Nearest) => checked((int)Round(value, roundingMode));

    public static int MultiplyAndRound(int value, float byValue, RoundingMode roundingMode = RoundingMode.Nearest) =>
        RoundToInt(value * byValue, roundingMode);

    /// <summary>Rounds to a multiple of 10, 20, 30 and so on; a half goes up.</summary>
    public static int RoundToNearest(int i, int nearest)
    {
        if (nearest < 1 || nearest % 10 != 0)
            throw new ArgumentOutOfRangeException(nameof(nearest), "Must round to a positive multiple of 10");
        var raised = i + 5 * nearest / 10;
        return raised - raised % nearest;
    }

    /// <summary>Keeps the first digits and fills up with zeros: 123456 with two becomes 120000.</summary>
    public static double RoundToXLeadingDigits(double origValue, int leadingDigits, RoundingMode decimalDigitsRoundingMode = RoundingMode.Nearest)
    {
        if (Math.Abs(origValue) < 10)
            return Round(origValue, decimalDigitsRoundingMode);

        var dropped = CountDigits(origValue) - leadingDigits;
        for (var i = 0; i < dropped; i++)
            origValue /= 10;
        origValue = Math.Round(origValue, MidpointRounding.AwayFromZero);
        for (var i = 0; i < dropped; i++)
            origValue *= 10;
        return origValue;
    }

    /// <summary>Digits before the point: 1 for 5, 3 for 123, and 0 or less for fractions by their leading zeros.</summary>
    public static int CountDigits(double number)
    {
        number = Math.Abs(number);
        if (number == 0 || !double.IsFinite(number))
            return 1;

        // Comparing is exact where a logarithm may fall just short of a whole number.
        var digits = 1;
        for (var limit = 10.0; number >= limit; limit *= 10)
            digits++;
        for (var limit = 1.0; number < limit; limit /= 10)
            digits--;
        return digits;
    }

    private static ArgumentOutOfRangeException UnknownMode(RoundingMode roundingMode) => new(nameof(roundingMode), roundingMode, null);
}
