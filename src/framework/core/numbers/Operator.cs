/*
 * Lets generic code calculate with a T through static calls: each method of Operator hands its
 * arguments to the bundle that Operator<T> holds for that type. The compiler infers T from the
 * arguments, except for Zero and One, where the caller must name it.
 */
namespace Tavu.Utils.NumericUtils;

/// <summary>The bundle of one number type, chosen at its first use.</summary>
public static class Operator<T>
{
    /// <summary>
    /// The as operator gives null unless the bundle is made for T, so the first match stays. T must
    /// be int, double or float.
    /// </summary>
    public static IOperatorBundle<T> OperatorBundle { get; } =
        (new IntOperatorBundle() as IOperatorBundle<T> ?? new DoubleOperatorBundle() as IOperatorBundle<T> ?? new FloatOperatorBundle() as IOperatorBundle<T>)!;
}

public static class Operator
{
    public static T Zero<T>() => Operator<T>.OperatorBundle.Zero;
    public static T One<T>() => Operator<T>.OperatorBundle.One;
    public static T Add<T>(T a, T b) => Operator<T>.OperatorBundle.Add(a, b);
    public static T Subtract<T>(T a, T b) => Operator<T>.OperatorBundle.Subtract(a, b);
    /// <summary>
    /// For int, int.MaxValue and 1 give int.MaxValue, where Add wraps to int.MinValue.
    /// </summary>
    public static T AddLimited<T>(T a, T b) => Operator<T>.OperatorBundle.AddLimited(a, b);
    public static T SubtractLimited<T>(T a, T b) => Operator<T>.OperatorBundle.SubtractLimited(a, b);
    public static T Multiply<T>(T a, T b) => Operator<T>.OperatorBundle.Multiply(a, b);
    public static T Divide<T>(T a, T b) => Operator<T>.OperatorBundle.Divide(a, b);
    /// <summary>
    /// Goes by the difference, so two equal infinities give false here but 0 from CompareTo.
    /// </summary>
    public static bool Equals<T>(T a, T b) => Operator<T>.OperatorBundle.Equals(a, b);
    public static int CompareTo<T>(T a, T b) => Operator<T>.OperatorBundle.CompareTo(a, b);
}
