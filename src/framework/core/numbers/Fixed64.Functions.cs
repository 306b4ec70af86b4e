/*
 * Computes roots, logarithms, powers and angles on the raw fixed-point value without floating
 * point. Log2 and Pow2 are the base of their group: Ln scales Log2, and Pow joins both. Atan is
 * the precise arctangent on which Acos builds through Sqrt, whereas Atan2 uses a short formula of
 * its own.
 */
namespace Tavu.DataStructures;

/// <summary>Roots, powers and angles, by series of whole-number steps.</summary>
public readonly partial struct Fixed64
{
    /// <summary>
    /// Raw values are the number times 2 to the power 32: 13493037704 / 4294967296 is about
    /// 3.14159.
    /// </summary>
    public static readonly Fixed64 Pi = FromRaw(13493037704);
    public static readonly Fixed64 PiOver2 = FromRaw(6746518852);
    public static readonly Fixed64 PiTimes2 = FromRaw(26986075409);
    public static readonly Fixed64 PiInv = FromRaw(1367130551);
    public static readonly Fixed64 PiOver2Inv = FromRaw(2734261102);

    private static readonly Fixed64 Ln2 = FromRaw(2977044471);
    /// <summary>
    /// 2 to the power 31 would need the sign bit of the raw value, so Pow2 stops below it.
    /// </summary>
    private static readonly Fixed64 Log2Max = new(31);
    private static readonly Fixed64 Two = new(2);
    private static readonly Fixed64 Three = new(3);

    public static Fixed64 Sqrt(Fixed64 x)
    {
        if (x < Zero)
            throw new ArgumentOutOfRangeException(nameof(x), "Negative value passed to Sqrt");
        var number = (ulong)x._rawValue;
        var result = 0UL;
        var bit = 1UL << 62;
        // Starts at the largest power of four that fits. For zero the bit runs out to 0 and both
        // passes leave the result at 0.
        while (bit > number)
            bit >>= 2;

        // The first pass finds the upper half of the digits, the second the lower one.
        for (var pass = 0; pass < 2; pass++)
        {
            for (; bit != 0; bit >>= 2)
            {
                if (number >= result + bit)
                {
                    number -= result + bit;
                    result = (result >> 1) + bit;
                }
                else
                {
                    result >>= 1;
                }
            }
            if (pass > 0)
                break;
            // A remainder this large would overflow when shifted by 32. The next digit of the root
            // is therefore set by hand and its part subtracted beforehand, which brings the
            // remainder into range.
            if (number > uint.MaxValue)
            {
                number = ((number - result) << 32) - 0x80000000UL;
                result = (result << 32) + 0x80000000UL;
            }
            else
            {
                number <<= 32;
                result <<= 32;
            }
            bit = 1UL << 30;
        }
        // Rounds to nearest: a remainder above the root means that the next binary digit would be
        // 1.
        return new((long)(number > result ? result + 1 : result));
    }

    public static Fixed64 Log2(Fixed64 x)
    {
        if (x <= Zero)
            throw new ArgumentOutOfRangeException(nameof(x), "Non-positive value passed to Ln");
        var whole = 0L;
        var rest = x._rawValue;
        // Shifts the value into the range from 1 to below 2 and counts the shifts as the whole
        // part: 8 gives 3, and 0.25 gives -2.
        for (; rest < ONE; rest <<= 1)
            whole -= ONE;
        for (; rest >= 2 * ONE; rest >>= 1)
            whole += ONE;

        var z = FromRaw(rest);
        for (var digit = ONE / 2; digit > 0; digit >>= 1)
        {
            // Squaring doubles the logarithm, so reaching 2 means that this binary digit is set.
            // From 1.5 comes 2.25, which adds 1/2 and goes on with 1.125; its square 1.27 adds no
            // 1/4.
            z = FastMul(z, z);
            if (z < Two)
                continue;
            z = FromRaw(z._rawValue >> 1);
            whole += digit;
        }
        return FromRaw(whole);
    }

    public static Fixed64 Ln(Fixed64 x) => FastMul(Log2(x), Ln2);

    /// <summary>2 to the power x.</summary>
    public static Fixed64 Pow2(Fixed64 x)
    {
        if (x < Zero)
            return One / Pow2(-x);
        if (x == One)
            return Two;
        if (x >= Log2Max)
            return MaxValue;

        // The series handles the fraction alone, and the whole part becomes a shift: for 3.5, 2 to
        // the 0.5 is about 1.414, shifted by 3 to 11.31.
        var fraction = FromRaw(x._rawValue & FractionMask);
        var result = One;
        var term = One;
        // Each term is the last one times fraction times Ln2 / i, so it shrinks until it
        // underflows to zero and ends the loop.
        for (var i = 1; term != Zero; i++)
        {
            term = FastMul(FastMul(fraction, term), Ln2) / new Fixed64(i);
            result += term;
        }
        return FromRaw(result._rawValue << (int)(x._rawValue >> FRACTIONAL_PLACES));
    }

    public static Fixed64 Pow(Fixed64 b, Fixed64 exp)
    {
        if (b == One || exp == Zero)
            return One;
        // A negative base throws in Log2, even for a whole exponent.
        if (b != Zero)
            return Pow2(exp * Log2(b));
        return exp > Zero ? Zero : throw new DivideByZeroException();
    }

    public static Fixed64 Atan(Fixed64 z)
    {
        if (z == Zero)
            return Zero;
        if (z < Zero)
            return -Atan(-z);
        // The series converges fast only up to 1, so larger values use the reciprocal: Atan(2) is
        // PiOver2 - Atan(0.5).
        if (z > One)
            return PiOver2 - Atan(One / z);

        var square = z * z;
        var twiceSquare = square * Two;
        var squarePlusOne = square + One;
        var step = squarePlusOne * Two;
        var dividend = twiceSquare;
        var divisor = squarePlusOne * Three;
        var result = One;
        var term = One;
        for (var i = 2; i < 30 && term != Zero; i++)
        {
            // The factors are 2/3, 4/5, 6/7 and so on, times square / (1 + square). As that is at
            // most 1/2 here, each term is less than half the one before.
            term *= dividend / divisor;
            result += term;
            dividend += twiceSquare;
            divisor += step;
        }
        return result * z / squarePlusOne;
    }

    public static Fixed64 Acos(Fixed64 x)
    {
        if (x < -One || x > One)
            throw new ArgumentOutOfRangeException(nameof(x));
        if (x == Zero)
            return PiOver2;
        var result = Atan(Sqrt(One - x * x) / x);
        // For negative x the arctangent is negative and Pi moves it into the second quadrant: -0.5
        // gives -1.047 + 3.142 = 2.094.
        return x < Zero ? result + Pi : result;
    }

    /// <summary>The angle of (x, y), exact to about a quarter of a degree.</summary>
    public static Fixed64 Atan2(Fixed64 y, Fixed64 x)
    {
        if (x == Zero)
            return Sign(y) switch { > 0 => PiOver2, 0 => Zero, _ => -PiOver2 };
        var c = (Fixed64)0.28m;
        var z = y / x;
        // A quotient so steep that the sum ends at MaxValue counts as a right angle.
        if (One + c * z * z == MaxValue)
            return y < Zero ? -PiOver2 : PiOver2;
        if (Abs(z) < One)
        {
            var flat = z / (One + c * z * z);
            if (x > Zero)
                return flat;
            // The quotient loses the signs of its parts, so the left half plane is shifted by Pi
            // towards the side of y.
            return y < Zero ? flat - Pi : flat + Pi;
        }
        // For y = 1 and x = -1 this gives 1.571 + 1 / 1.28 = 2.352, against an exact 2.356.
        var steep = PiOver2 - z / (z * z + c);
        return y < Zero ? steep - Pi : steep;
    }
}
