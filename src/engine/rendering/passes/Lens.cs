/*
 * Builds projection matrices for row vectors, with the depth range that Frustum's near and far
 * planes expect.
 */
using System;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Projections from the eye (z negative before it) to depths from -1 to 1.</summary>
internal static class Lens
{
    /// <summary>
    /// The angle is the full vertical one in degrees; 360 also halves it, so 90 gives a height of
    /// 1.
    /// </summary>
    public static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far)
    {
        var height = 1 / MathF.Tan(fieldOfView * MathF.PI / 360);
        return new Matrix4x4(
            height / aspect, 0, 0, 0,
            0, height, 0, 0,
            0, 0, (far + near) / (near - far), -1,
            0, 0, 2 * far * near / (near - far), 0);
    }

    /// <summary>
    /// With near 1 and far 3, z -1 becomes -1 and z -3 becomes 1.
    /// </summary>
    public static Matrix4x4 Parallel(float halfWidth, float halfHeight, float near, float far) => new(
        1 / halfWidth, 0, 0, 0,
        0, 1 / halfHeight, 0, 0,
        0, 0, 2 / (near - far), 0,
        0, 0, (far + near) / (near - far), 1);
}
