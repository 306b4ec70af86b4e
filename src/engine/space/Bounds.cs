using System;
using System.Numerics;

namespace Engine;

/// <summary>A box along the axes, given by its centre and full size.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Size)
{
    public Vector3 Min => Center - Size / 2;
    public Vector3 Max => Center + Size / 2;

    public static Bounds FromMinMax(Vector3 min, Vector3 max) => new((min + max) / 2, max - min);
    public Bounds Including(Vector3 point) => FromMinMax(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public Bounds Including(Bounds other) => FromMinMax(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));
    public bool Contains(Vector3 point) => Vector3.Clamp(point, Min, Max) == point;

    /// <summary>The smallest box along the world's axes around this one when a matrix has placed it.</summary>
    public Bounds Under(in Matrix4x4 matrix)
    {
        var half = Size / 2;
        var x = Vector3.Abs(new Vector3(matrix.M11, matrix.M12, matrix.M13)) * half.X;
        var y = Vector3.Abs(new Vector3(matrix.M21, matrix.M22, matrix.M23)) * half.Y;
        var z = Vector3.Abs(new Vector3(matrix.M31, matrix.M32, matrix.M33)) * half.Z;
        return new Bounds(Vector3.Transform(Center, matrix), (x + y + z) * 2);
    }

    /// <summary>Where a ray from outside comes in, in multiples of its direction, and the side that it meets.</summary>
    internal bool Enters(Ray ray, out float distance, out Vector3 normal)
    {
        var (first, last) = (float.NegativeInfinity, float.PositiveInfinity);
        normal = default;
        for (var axis = 0; axis < 3; axis++)
        {
            var (start, way, min, max) = (ray.Origin[axis], ray.Direction[axis], Min[axis], Max[axis]);
            if (way == 0)
            {
                if (start < min || start > max)
                    last = float.NegativeInfinity;
                continue;
            }
            var (near, far) = way > 0 ? ((min - start) / way, (max - start) / way) : ((max - start) / way, (min - start) / way);
            if (near > first)
            {
                first = near;
                normal = default;
                normal[axis] = way > 0 ? -1 : 1;
            }
            last = MathF.Min(last, far);
        }
        distance = first;
        return first >= 0 && first <= last;
    }
}
