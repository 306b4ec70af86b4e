using System;
using System.Numerics;

namespace Engine;

/// <summary>Calculations on numbers, vectors and turns, with the same results on every machine.</summary>
public static class Maths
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

    private const float ToRadians = MathF.PI / 180;

    /// <summary>The turn between two turns by the short way; <paramref name="t"/> stays within 0 to 1.</summary>
    public static Quaternion Slerp(Quaternion a, Quaternion b, float t) =>
        Quaternion.Slerp(OrNoTurn(a), OrNoTurn(b), Math.Clamp(t, 0, 1));

    /// <summary>Degrees about the axes: first roll (z), then pitch (x), then yaw (y).</summary>
    public static Quaternion Euler(float x, float y, float z) =>
        Quaternion.CreateFromYawPitchRoll(y * ToRadians, x * ToRadians, z * ToRadians);

    public static Quaternion Euler(Vector3 degrees) => Euler(degrees.X, degrees.Y, degrees.Z);

    /// <summary>Degrees from 0 up to 360. Looking straight up or down, all turning about the vertical counts as yaw.</summary>
    public static Vector3 ToEuler(Quaternion rotation)
    {
        var m = Matrix4x4.CreateFromQuaternion(Quaternion.Normalize(OrNoTurn(rotation)));
        var level = MathF.Sqrt(m.M12 * m.M12 + m.M22 * m.M22);
        var pitch = MathF.Atan2(-m.M32, level);
        return level < 1e-4f
            ? new Vector3(ToDegrees(pitch), ToDegrees(MathF.Atan2(-m.M13, m.M11)), 0)
            : new Vector3(ToDegrees(pitch), ToDegrees(MathF.Atan2(m.M31, m.M33)), ToDegrees(MathF.Atan2(m.M12, m.M22)));
    }

    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.UnitY);

    /// <summary>Turns +z to <paramref name="forward"/> and +y as near as it gets to <paramref name="up"/>.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        forward = Normalized(forward);
        if (forward == Vector3.Zero)
            return Quaternion.Identity;
        var right = Vector3.Cross(Normalized(up), forward);
        if (right.LengthSquared() < 1e-10f)
            return ShortestTurn(Vector3.UnitZ, forward);
        right = Vector3.Normalize(right);
        var above = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0,
            above.X, above.Y, above.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1));
    }

    private static Quaternion ShortestTurn(Vector3 from, Vector3 to)
    {
        var cosine = Vector3.Dot(from, to);
        return cosine < -0.99999f
            ? new Quaternion(0, 1, 0, 0)
            : Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + cosine));
    }

    /// <summary>The all-zero quaternion means "none" and turns nothing.</summary>
    internal static Quaternion OrNoTurn(Quaternion q) => q == default ? Quaternion.Identity : q;

    private static float ToDegrees(float radians)
    {
        var degrees = radians / ToRadians;
        if (degrees < 0)
            degrees += 360;
        return degrees >= 360 ? 0 : degrees;
    }

    private static readonly byte[] _permutation = Shuffled256();

    /// <summary>Smooth noise between 0 and 1, one half at whole coordinates; it repeats every 256 units.</summary>
    public static float Perlin(float x, float y)
    {
        var (left, bottom) = (MathF.Floor(x), MathF.Floor(y));
        var (cellX, cellY) = ((int)left & 255, (int)bottom & 255);
        var (dx, dy) = (x - left, y - bottom);
        var (blendX, blendY) = (Smooth(dx), Smooth(dy));
        var low = LerpFree(Slope(cellX, cellY, dx, dy), Slope(cellX + 1, cellY, dx - 1, dy), blendX);
        var high = LerpFree(Slope(cellX, cellY + 1, dx, dy - 1), Slope(cellX + 1, cellY + 1, dx - 1, dy - 1), blendX);
        return Math.Clamp(0.5f + LerpFree(low, high, blendY) * MathF.Sqrt(0.5f), 0, 1);
    }

    private static float Smooth(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    /// <summary>Height of the slope that belongs to a grid point, at a distance from it. It rises in one of eight directions.</summary>
    private static float Slope(int cellX, int cellY, float dx, float dy)
    {
        const float diagonal = 0.70710678f;
        return (_permutation[(_permutation[cellX & 255] + cellY) & 255] & 7) switch
        {
            0 => dx,
            1 => -dx,
            2 => dy,
            3 => -dy,
            4 => (dx + dy) * diagonal,
            5 => (dx - dy) * diagonal,
            6 => (dy - dx) * diagonal,
            _ => -(dx + dy) * diagonal,
        };
    }

    /// <summary>0 to 255 in an order that is always the same.</summary>
    private static byte[] Shuffled256()
    {
        var numbers = new byte[256];
        for (var i = 0; i < numbers.Length; i++)
            numbers[i] = (byte)i;
        var state = 20260u;
        for (var i = numbers.Length - 1; i > 0; i--)
        {
            state = state * 1664525 + 1013904223;
            var other = (int)((ulong)state * (ulong)(i + 1) >> 32);
            (numbers[i], numbers[other]) = (numbers[other], numbers[i]);
        }
        return numbers;
    }
}
