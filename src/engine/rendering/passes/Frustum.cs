/*
 * Takes six planes from a view and projection, so that CameraPicture can skip renderers whose
 * boxes a pass cannot show.
 */
using System.Numerics;

namespace Engine.Rendering;

/// <summary>What a camera or the sun sees, as six planes that look inwards.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 _left, _right, _bottom, _top, _near, _far;

    public Frustum(Matrix4x4 viewProjection)
    {
        // Row vectors make each clip coordinate a product with a column; transposed, the columns
        // can be read as rows. A point is inside where x, y and z lie between -w and w.
        var m = Matrix4x4.Transpose(viewProjection);
        var x = new Vector4(m.M11, m.M12, m.M13, m.M14);
        var y = new Vector4(m.M21, m.M22, m.M23, m.M24);
        var z = new Vector4(m.M31, m.M32, m.M33, m.M34);
        var w = new Vector4(m.M41, m.M42, m.M43, m.M44);
        (_left, _right, _bottom, _top, _near, _far) = (w + x, w - x, w + y, w - y, w + z, w - z);
    }

    /// <summary>False only for boxes that lie wholly outside one plane.</summary>
    public bool Sees(Bounds box)
    {
        var center = new Vector4(box.Center, 1);
        var reach = box.Size / 2;
        return Inside(_left, center, reach) && Inside(_right, center, reach) && Inside(_bottom, center, reach)
            && Inside(_top, center, reach) && Inside(_near, center, reach) && Inside(_far, center, reach);
    }

    /// <summary>
    /// Tests the box's corner farthest along the plane's normal. Only the sign counts, so planes
    /// need no unit length.
    /// </summary>
    private static bool Inside(Vector4 plane, Vector4 center, Vector3 reach) =>
        Vector4.Dot(plane, center) + Vector3.Dot(Vector3.Abs(new Vector3(plane.X, plane.Y, plane.Z)), reach) >= 0;
}
