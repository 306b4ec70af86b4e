namespace Tavu.Utils;

/// <summary>
/// Functions whose last digit differs between the maths libraries of platforms, made of basic operations
/// that are exact everywhere: a seed gives the same numbers on every machine.
/// </summary>
public static class StableMath
{
    private const double Ln2 = 0.6931471805599453;

    /// <summary>The natural logarithm of a positive, finite number.</summary>
    public static double Log(double value)
    {
        // value = mantissa * 2^exponent with the mantissa near 1, where the series ends quickly.
        var exponent = Math.ILogB(value);
        var mantissa = Math.ScaleB(value, -exponent);
        if (mantissa > 1.4142135623730951)
        {
            mantissa /= 2;
            exponent++;
        }

        var ratio = (mantissa - 1) / (mantissa + 1);
        var square = ratio * ratio;
        var sum = 0.0;
        for (var n = 23; n >= 1; n -= 2)
            sum = sum * square + 1.0 / n;
        return 2 * ratio * sum + exponent * Ln2;
    }

    /// <summary>The sine of an angle between 0 and a full turn, in radians.</summary>
    public static double Sin(double angle)
    {
        var folded = angle <= Math.PI / 2 ? angle : angle <= 1.5 * Math.PI ? Math.PI - angle : angle - 2 * Math.PI;
        var square = folded * folded;
        var sum = 1.0;
        for (var n = 22; n >= 2; n -= 2)
            sum = 1 - sum * square / (n * (n + 1));
        return folded * sum;
    }
}
