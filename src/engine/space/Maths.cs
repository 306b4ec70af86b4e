using System;
using System.Numerics;

namespace Engine;

/// <summary>Calculations on numbers, vectors and turns, with the same results on every machine.</summary>
public static partial class Maths
{
    /// <summary>Whether the difference is below a millionth of the larger number, or both are next to 0.</summary>
    public static bool Near(float a, float b) =>
        Math.Abs(b - a) < Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), float.Epsilon * 8);

    /// <summary>Whether the points are less than a hundred-thousandth apart.</summary>
    public static bool Near(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < 1e-10f;

    public static Vector2 Normalized(Vector2 v) => v.Length() is > 0 and var length ? v / length : Vector2.Zero;
    public static Vector3 Normalized(Vector3 v) => v.Length() is > 0 and var length ? v / length : Vector3.Zero;

    public static float Lerp(float a, float b, float t) => t >= 1 ? b : LerpFree(a, b, Math.Max(t, 0));
    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => t >= 1 ? b : LerpFree(a, b, Math.Max(t, 0));
    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => t >= 1 ? b : LerpFree(a, b, Math.Max(t, 0));

    /// <summary>Goes on beyond both ends.</summary>
    public static float LerpFree(float a, float b, float t) => a + (b - a) * t;
    public static Vector2 LerpFree(Vector2 a, Vector2 b, float t) => a + (b - a) * t;
    public static Vector3 LerpFree(Vector3 a, Vector3 b, float t) => a + (b - a) * t;

    /// <summary>Stops at the target; a negative step leads away from it.</summary>
    public static float MoveTowards(float from, float to, float step) =>
        Math.Abs(to - from) <= step ? to : from + Math.Sign(to - from) * step;

    public static Vector2 MoveTowards(Vector2 from, Vector2 to, float step) =>
        Vector2.Distance(from, to) <= step ? to : from + Normalized(to - from) * step;

    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float step) =>
        Vector3.Distance(from, to) <= step ? to : from + Normalized(to - from) * step;

    /// <summary>To the nearest whole number, halves to the even one.</summary>
    public static int Round(float value) => ToInt(MathF.Round(value));
    public static int Floor(float value) => ToInt(MathF.Floor(value));
    public static int Ceil(float value) => ToInt(MathF.Ceiling(value));

    /// <summary>Cuts off the fraction and stops at the ends of the range; but +infinity gives the smallest int.</summary>
    public static int ToInt(float value) => float.IsPositiveInfinity(value) ? int.MinValue : (int)value;
}
