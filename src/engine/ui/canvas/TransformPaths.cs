using System.Numerics;

namespace Engine.Ui;

internal static class TransformPaths
{
    /// <summary>From the transform's space into that of one above it, without the detour through the world that would cost precision.</summary>
    /// <param name="asShown">Also as pressed buttons look, not only as they stand.</param>
    public static Matrix4x4 MatrixIn(this Transform transform, Transform above, bool asShown = false)
    {
        var matrix = Matrix4x4.Identity;
        for (Transform? at = transform; at != null && at != above; at = at.Parent)
        {
            if (asShown && at is RectTransform { IsShownApart: true } rect)
                matrix *= rect.ShownApart;
            if (at.LocalScale != Vector3.One)
                matrix *= Matrix4x4.CreateScale(at.LocalScale);
            if (!at.LocalRotation.IsIdentity)
                matrix *= Matrix4x4.CreateFromQuaternion(at.LocalRotation);
            matrix.Translation += at.LocalPosition;
        }
        return matrix;
    }

    /// <summary>The upright rectangle around another on the plane of the canvas.</summary>
    public static Rect AreaIn(this RectTransform rect, Transform canvas)
    {
        var toCanvas = rect.MatrixIn(canvas);
        var min = new Vector2(float.PositiveInfinity);
        var max = new Vector2(float.NegativeInfinity);
        for (var corner = 0; corner < 4; corner++)
        {
            var point = Vector2.Transform(QuadBuilding.At(rect.Rect, corner), toCanvas);
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }
        return new Rect(min, max - min);
    }

    /// <summary>Which of two transforms is drawn first: the one that stands further up in the hierarchy of all scenes.</summary>
    public static int CompareOrder(Transform a, Transform b)
    {
        Transform rootA = Root(a), rootB = Root(b);
        if (rootA != rootB)
            return rootA.SceneObject.Scene == rootB.SceneObject.Scene
                ? rootA.SiblingIndex.CompareTo(rootB.SiblingIndex)
                : rootA.SceneObject.Scene.Id.CompareTo(rootB.SceneObject.Scene.Id);
        int depthA = Depth(a), depthB = Depth(b);
        for (; depthA > depthB; depthA--)
            a = a.Parent!;
        for (; depthB > depthA; depthB--)
            b = b.Parent!;
        while (a.Parent != b.Parent)
            (a, b) = (a.Parent!, b.Parent!);
        return a.SiblingIndex.CompareTo(b.SiblingIndex);
    }

    private static Transform Root(Transform transform)
    {
        while (transform.Parent is { } parent)
            transform = parent;
        return transform;
    }

    private static int Depth(Transform transform)
    {
        var depth = 0;
        for (; transform.Parent is { } parent; transform = parent)
            depth++;
        return depth;
    }
}
