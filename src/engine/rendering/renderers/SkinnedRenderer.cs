/*
 * Poses a mesh by giving each vertex the world matrix of a single joint. UpdatePose refills _pose
 * from Joints, and Collect, GetVertices and Bake call it before they read the array. Collect hands
 * the matrices to the pass, while the other two transform the vertices here on the processor.
 * Bounds works without the pose, from the mesh's box for each joint.
 */
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Draws a jointed model: each vertex lies in the space of the one joint that it follows.</summary>
public class SkinnedRenderer : Renderer
{
    private Matrix4x4[] _pose = [];

    [Authored] public Mesh? SharedMesh { get; set; }
    [Authored] public Transform[] Joints { get; set; } = [];

    public override Bounds Bounds
    {
        get
        {
            Bounds? all = null;
            var boxes = SharedMesh.OrNull()?.JointBounds ?? [];
            for (var i = 0; i < boxes.Length && i < Joints.Length; i++)
            {
                // Joints with an empty box or without an object add nothing; if none is left, the
                // result is an empty box at the object's position.
                if (boxes[i].Size == default || !Joints[i].Exists())
                    continue;
                var box = boxes[i].Under(Joints[i].LocalToWorld);
                all = all?.Including(box) ?? box;
            }
            return all ?? new Bounds(Transform.Position, default);
        }
    }

    /// <summary>Where its vertices are now, in the world.</summary>
    public void GetVertices(List<Vector3> into)
    {
        into.Clear();
        if (!SharedMesh.Exists())
            return;
        UpdatePose();
        var vertices = SharedMesh.Vertices;
        // The X of texture coordinate set 3 holds the index into Joints, so it must be below
        // Joints.Length.
        var joints = SharedMesh.Uv(3);
        for (var i = 0; i < vertices.Length; i++)
            into.Add(Vector3.Transform(vertices[i], _pose[(int)joints[i].X]));
    }

    /// <summary>Writes the present pose in its own space, times its world scale.</summary>
    public void Bake(Mesh into)
    {
        into.Clear();
        if (!SharedMesh.Exists())
            return;
        into.CopyFrom(SharedMesh);
        UpdatePose();
        // Undoes position, then rotation, but not scale. For an unrotated object at (5, 0, 0) with
        // scale 2, a vertex at world (7, 0, 0) is baked as (2, 0, 0).
        var toOwn = Matrix4x4.CreateTranslation(-Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation));
        for (var i = 0; i < _pose.Length; i++)
            _pose[i] *= toOwn;

        var joints = SharedMesh.Uv(3);
        var vertices = into.WriteVertices(SharedMesh.VertexCount);
        var normals = into.WriteNormals();
        for (var i = 0; i < joints.Length; i++)
        {
            var joint = _pose[(int)joints[i].X];
            vertices[i] = Vector3.Transform(SharedMesh.Vertices[i], joint);
            // Joint scale changes the length of a normal, hence the normalizing.
            normals[i] = Maths.Normalized(Vector3.TransformNormal(SharedMesh.Normals[i], joint));
        }
    }

    internal override void Collect(PassBuilder pass)
    {
        if (SharedMesh.OrNull() is not { VertexCount: > 0 } mesh)
            return;
        UpdatePose();
        CollectMesh(pass, mesh, Transform.LocalToWorld, _pose);
    }

    private void UpdatePose()
    {
        if (_pose.Length != Joints.Length)
            _pose = new Matrix4x4[Joints.Length];
        // A missing joint gets an all-zero matrix, which draws its vertices together at the origin
        // in GetVertices and Bake instead of failing.
        for (var i = 0; i < Joints.Length; i++)
            _pose[i] = Joints[i].Exists() ? Joints[i].LocalToWorld : default;
    }
}
