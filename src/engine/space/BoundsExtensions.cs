using System.Numerics;

namespace Engine;

public static class BoundsExtensions
{
    /// <summary>The smallest box along the world's axes around a box that was placed by a matrix.</summary>
    public static Bounds Under(this Bounds box, in Matrix4x4 matrix)
    {
        var half = box.Size / 2;
        var x = Vector3.Abs(new Vector3(matrix.M11, matrix.M12, matrix.M13)) * half.X;
        var y = Vector3.Abs(new Vector3(matrix.M21, matrix.M22, matrix.M23)) * half.Y;
        var z = Vector3.Abs(new Vector3(matrix.M31, matrix.M32, matrix.M33)) * half.Z;
        return new Bounds(Vector3.Transform(box.Center, matrix), (x + y + z) * 2);
    }

    /// <summary>Where a ray from outside comes into the box, in multiples of its direction, and the side that it meets.</summary>
    internal static bool Enters(this Bounds box, Ray ray, out float distance, out Vector3 normal)
    {
        var (first, last) = (float.NegativeInfinity, float.PositiveInfinity);
        normal = default;
        for (var axis = 0; axis < 3; axis++)
        {
            var (start, way, min, max) = (ray.Origin[axis], ray.Direction[axis], box.Min[axis], box.Max[axis]);
            if (way == 0)
            {
                if (start < min || start > max) last = float.NegativeInfinity;
                continue;
            }
            var (near, far) = way > 0 ? ((min - start) / way, (max - start) / way) : ((max - start) / way, (min - start) / way);
            if (near > first)
            {
                first = near;
                normal = default;
                normal[axis] = way > 0 ? -1 : 1;
            }
            last = System.MathF.Min(last, far);
        }
        distance = first;
        return first >= 0 && first <= last;
    }
}
