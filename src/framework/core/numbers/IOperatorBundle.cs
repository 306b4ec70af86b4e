namespace Tavu.Utils.NumericUtils;

/// <summary>The arithmetic of one number type, for code that is generic over it, such as currencies.</summary>
public interface IOperatorBundle<T>
{
    T Zero { get; }
    T One { get; }
    T Add(T a, T b);
    T Subtract(T a, T b);

    /// <summary>Stops at the greatest and the least number.</summary>
    T AddLimited(T a, T b);
    T SubtractLimited(T a, T b);

    T Multiply(T a, T b);
    T Divide(T a, T b);
    bool Equals(T a, T b);
    int CompareTo(T a, T b);
}

/// <summary>Whole numbers wrap at their ends, fractions follow the rules of floating point.</summary>
public abstract class OperatorBundle<T> : IOperatorBundle<T> where T : struct, INumber<T>, IMinMaxValue<T>
{
    public T Zero => T.Zero;
    public T One => T.One;
    public T Add(T a, T b) => unchecked(a + b);
    public T Subtract(T a, T b) => unchecked(a - b);

    public T AddLimited(T a, T b)
    {
        var sum = Add(a, b);
        return b > T.Zero && sum < a ? T.MaxValue : b < T.Zero && sum > a ? T.MinValue : sum;
    }

    public T SubtractLimited(T a, T b)
    {
        var difference = Subtract(a, b);
        return b > T.Zero && difference > a ? T.MinValue : b < T.Zero && difference < a ? T.MaxValue : difference;
    }

    public T Multiply(T a, T b) => unchecked(a * b);
    public T Divide(T a, T b) => a / b;

    /// <summary>True when nothing lies between them, so never for infinities.</summary>
    public bool Equals(T a, T b) => a - b == T.Zero;
    public int CompareTo(T a, T b) => a.CompareTo(b);
}

public sealed class IntOperatorBundle : OperatorBundle<int>;
public sealed class FloatOperatorBundle : OperatorBundle<float>;
public sealed class DoubleOperatorBundle : OperatorBundle<double>;
