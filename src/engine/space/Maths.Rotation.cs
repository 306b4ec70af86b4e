using System;
using System.Numerics;

namespace Engine;

public static partial class Maths
{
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
}
