/*
 * Does exact arithmetic on a long that counts steps of 2^-32, so 1.5 is held as 6442450944. Sums,
 * products and quotients are worked out in integers alone; floating point comes in only with the
 * conversions from and to float and double. The operators +, -, * and / notice overflow and then
 * give MinValue or MaxValue through End, while FastAdd, FastSub and FastMul skip that test. In
 * JSON the step count is kept, through Fixed64Converter.
 */
using Newtonsoft.Json;

namespace Tavu.DataStructures;

/// <summary>
/// The number of the match rules wherever every machine must get the same result: a whole number of 2^-32 steps.
/// What leaves the range stays at its end.
/// </summary>
[JsonConverter(typeof(Fixed64Converter))]
public readonly partial struct Fixed64 : IEquatable<Fixed64>, IComparable<Fixed64>, IParsable<Fixed64>
{
    private const int FRACTIONAL_PLACES = 32;
    private const long ONE = 1L << FRACTIONAL_PLACES;
    private const long FractionMask = ONE - 1;

    public static readonly Fixed64 MaxValue = FromRaw(long.MaxValue);
    public static readonly Fixed64 MinValue = FromRaw(long.MinValue);
    public static readonly Fixed64 One = FromRaw(ONE);
    public static readonly Fixed64 Zero;

    private readonly long _rawValue;

    /// <summary>
    /// Fits for each int: int.MinValue times 2^32 is exactly long.MinValue.
    /// </summary>
    public Fixed64(int value) => _rawValue = value * ONE;
    /// <summary>
    /// The type of the argument picks the constructor: an int 5 means the number 5, a long 5 means
    /// five steps. Raw results must therefore be passed as long.
    /// </summary>
    private Fixed64(long rawValue) => _rawValue = rawValue;

    public long RawValue => _rawValue;

    public static Fixed64 FromRaw(long rawValue) => new(rawValue);

    /// <summary>1500 gives 1.5.</summary>
    public static Fixed64 FromThousands(int thousands) => new Fixed64(thousands) / new Fixed64(1000);

    /// <summary>Only the low 32 bits of the number count.</summary>
    public static Fixed64 FromThousands(long thousands) => FromThousands(unchecked((int)thousands));

    /// <summary>
    /// Keeps the low 64 bits of the product, so the number must lie in the int range to keep its
    /// value.
    /// </summary>
    public static explicit operator Fixed64(long value) => new(unchecked(value * ONE));
    public static explicit operator Fixed64(float value) => new((long)(value * ONE));
    public static explicit operator Fixed64(double value) => new((long)(value * ONE));
    /// <summary>
    /// Cuts off what is smaller than a step, towards zero. A decimal outside the range throws an
    /// OverflowException.
    /// </summary>
    public static explicit operator Fixed64(decimal value) => new((long)(value * ONE));

    /// <summary>Rounds down: -0.5 gives -1.</summary>
    public static explicit operator long(Fixed64 value) => value._rawValue >> FRACTIONAL_PLACES;
    public static explicit operator float(Fixed64 value) => (float)value._rawValue / ONE;
    public static explicit operator double(Fixed64 value) => (double)value._rawValue / ONE;
    public static explicit operator decimal(Fixed64 value) => (decimal)value._rawValue / ONE;

    public static Fixed64 operator +(Fixed64 x, Fixed64 y)
    {
        var sum = unchecked(x._rawValue + y._rawValue);
        // Overflow: both have one sign and the sum has the other.
        return ((x._rawValue ^ sum) & (y._rawValue ^ sum)) < 0 ? End(x._rawValue) : new(sum);
    }

    public static Fixed64 operator -(Fixed64 x, Fixed64 y)
    {
        // Overflow needs operands of different signs and a difference whose sign is not that of x;
        // the true result then lies beyond the end on the side of x.
        var difference = unchecked(x._rawValue - y._rawValue);
        return ((x._rawValue ^ y._rawValue) & (x._rawValue ^ difference)) < 0 ? End(x._rawValue) : new(difference);
    }

    public static Fixed64 operator *(Fixed64 x, Fixed64 y)
    {
        // The full product has 128 bits, 64 of them fractional. Dropping 32 leaves a number that
        // fits a long just when the high half fits an int. The shift rounds down: minus one step
        // times 0.5 gives minus one step.
        var high = Math.BigMul(x._rawValue, y._rawValue, out var low);
        return high == (int)high ? new(Shifted(high, low)) : End(high);
    }

    /// <summary>Rounds to the nearest step, halves away from zero.</summary>
    public static Fixed64 operator /(Fixed64 x, Fixed64 y)
    {
        if (y._rawValue == 0)
            throw new DivideByZeroException();
        var sign = x._rawValue ^ y._rawValue;
        // The quotient is taken from magnitudes and with one extra bit, which tells whether the
        // rest is at least half a step. One step divided by 2 gives twice = 1 and so result = 1;
        // the sign is put back at the end.
        var twice = ((UInt128)Magnitude(x._rawValue) << (FRACTIONAL_PLACES + 1)) / Magnitude(y._rawValue);
        var result = (twice + 1) >> 1;
        if (result > long.MaxValue)
            return End(sign);
        return new(sign < 0 ? -(long)result : (long)result);
    }

    /// <summary>
    /// In .NET long.MinValue % -1 throws, though the remainder by a single step is zero for every
    /// x. Otherwise the result takes the sign of x: -1.5 % 1 gives -0.5. A zero y throws a
    /// DivideByZeroException.
    /// </summary>
    public static Fixed64 operator %(Fixed64 x, Fixed64 y) => y._rawValue == -1 ? Zero : FastMod(x, y);
    public static Fixed64 operator -(Fixed64 x) => x._rawValue == long.MinValue ? MaxValue : new(-x._rawValue);

    // The fast forms are for callers who know that nothing can overflow.
    public static Fixed64 FastAdd(Fixed64 x, Fixed64 y) => new(unchecked(x._rawValue + y._rawValue));
    public static Fixed64 FastSub(Fixed64 x, Fixed64 y) => new(unchecked(x._rawValue - y._rawValue));
    public static Fixed64 FastMul(Fixed64 x, Fixed64 y) => new(Shifted(Math.BigMul(x._rawValue, y._rawValue, out var low), low));
    public static Fixed64 FastMod(Fixed64 x, Fixed64 y) => new(x._rawValue % y._rawValue);
    /// <summary>
    /// MinValue has no positive counterpart and comes back unchanged, where Abs gives MaxValue.
    /// </summary>
    public static Fixed64 FastAbs(Fixed64 x) => x._rawValue < 0 ? new(unchecked(-x._rawValue)) : x;

    public static Fixed64 Abs(Fixed64 x) => x._rawValue < 0 ? -x : x;
    public static int Sign(Fixed64 x) => Math.Sign(x._rawValue);
    /// <summary>
    /// Clearing the fraction bits goes down for negative numbers too: -0.5 gives -1.
    /// </summary>
    public static Fixed64 Floor(Fixed64 x) => new(x._rawValue & ~FractionMask);
    public static Fixed64 Ceiling(Fixed64 x) => (x._rawValue & FractionMask) == 0 ? x : Floor(x) + One;

    /// <summary>To the nearest whole number, halves to the even one.</summary>
    public static Fixed64 Round(Fixed64 x)
    {
        const long half = ONE / 2;
        // The fraction counts up from the floor, also below zero: -2.5 has the floor -3 and the
        // fraction 0.5, and since -3 is odd it goes to -2. 2.5 has the even floor 2 and goes
        // there.
        var fraction = x._rawValue & FractionMask;
        var isOdd = (x._rawValue & ONE) != 0;
        return fraction > half || fraction == half && isOdd ? Floor(x) + One : Floor(x);
    }

    public static Fixed64 Max(Fixed64 x, Fixed64 y) => x < y ? y : x;
    public static Fixed64 Min(Fixed64 x, Fixed64 y) => y < x ? y : x;
    /// <summary>
    /// With min above max the result is min, since Max is applied last.
    /// </summary>
    public static Fixed64 Clamp(Fixed64 value, Fixed64 min, Fixed64 max) => Max(Min(value, max), min);

    public static bool operator ==(Fixed64 x, Fixed64 y) => x._rawValue == y._rawValue;
    public static bool operator !=(Fixed64 x, Fixed64 y) => x._rawValue != y._rawValue;
    public static bool operator <(Fixed64 x, Fixed64 y) => x._rawValue < y._rawValue;
    public static bool operator >(Fixed64 x, Fixed64 y) => x._rawValue > y._rawValue;
    public static bool operator <=(Fixed64 x, Fixed64 y) => x._rawValue <= y._rawValue;
    public static bool operator >=(Fixed64 x, Fixed64 y) => x._rawValue >= y._rawValue;

    public bool Equals(Fixed64 other) => _rawValue == other._rawValue;
    public override bool Equals(object? obj) => obj is Fixed64 other && Equals(other);
    public override int GetHashCode() => _rawValue.GetHashCode();
    public int CompareTo(Fixed64 other) => _rawValue.CompareTo(other._rawValue);

    public override string ToString() => ((decimal)this).ToString("0.##########");

    /// <summary>Content gives the number as it is: 1.5.</summary>
    public static Fixed64 Parse(string s, IFormatProvider? provider = null) => (Fixed64)decimal.Parse(s, provider);

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, out Fixed64 result)
    {
        // The size is tested before the cast below, which would throw on a number that is too
        // large. Anything beyond 2147483647 on either side gives false and Zero.
        var isNumber = decimal.TryParse(s, provider, out var number) && Math.Abs(number) <= int.MaxValue;
        result = isNumber ? (Fixed64)number : Zero;
        return isNumber;
    }

    private static Fixed64 End(long sign) => sign < 0 ? MinValue : MaxValue;
    /// <summary>
    /// Takes bits 32 to 95 of the product. The low half is shifted as unsigned, or its top bit
    /// would spread over the bits that come from the high half.
    /// </summary>
    private static long Shifted(long high, long low) => (high << FRACTIONAL_PLACES) | (long)((ulong)low >> FRACTIONAL_PLACES);
    /// <summary>
    /// Negating long.MinValue wraps to itself, and read as ulong that is 2^63, the right magnitude.
    /// </summary>
    private static ulong Magnitude(long value) => value < 0 ? unchecked((ulong)-value) : (ulong)value;
}
