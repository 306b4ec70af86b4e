using System.Numerics;

namespace Engine.Rendering;

/// <summary>Draws a jointed model: each vertex lies in the space of the one joint that it follows.</summary>
public class SkinnedRenderer : Renderer
{
    private Matrix4x4[] _pose = [];

    [Authored] public Mesh? SharedMesh { get; set; }
    [Authored] public Transform[] Joints { get; set; } = [];
    /// <summary>For each joint the box around its vertices, in its own space.</summary>
    [Authored] internal Bounds[] JointBounds { get; set; } = [];

    public override Bounds Bounds
    {
        get
        {
            Bounds? all = null;
            for (var i = 0; i < JointBounds.Length && i < Joints.Length; i++)
            {
                if (JointBounds[i].Size == default || !Joints[i].Exists())
                    continue;
                var box = JointBounds[i].Under(Joints[i].LocalToWorld);
                all = all?.Including(box) ?? box;
            }
            return all ?? new Bounds(Transform.Position, default);
        }
    }

    /// <summary>Writes the present pose in its own space, times its world scale.</summary>
    public void Bake(Mesh into)
    {
        into.Clear();
        if (!SharedMesh.Exists())
            return;
        into.CopyFrom(SharedMesh);
        UpdatePose();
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
            normals[i] = Maths.Normalized(Vector3.TransformNormal(SharedMesh.Normals[i], joint));
        }
    }

    /// <summary>Fills <see cref="JointBounds"/> from the mesh.</summary>
    internal void MeasureJoints()
    {
        var boxes = new Bounds?[Joints.Length];
        var joints = SharedMesh!.Uv(3);
        for (var i = 0; i < joints.Length; i++)
        {
            ref var box = ref boxes[(int)joints[i].X];
            box = box?.Including(SharedMesh.Vertices[i]) ?? new Bounds(SharedMesh.Vertices[i], default);
        }
        JointBounds = System.Array.ConvertAll(boxes, box => box ?? default);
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
        for (var i = 0; i < Joints.Length; i++)
            _pose[i] = Joints[i].Exists() ? Joints[i].LocalToWorld : default;
    }
}
