/*
 * Bakes the present pose of a jointed renderer into a mesh at each build and lets the base class
 * add that to the canvas.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Tavu.CustomUI.CanvasMeshRendering;

/// <summary>Shows a jointed model in its present pose.</summary>
public class CanvasSkinnedMeshProvider : ACanvasMeshProvider
{
    /// <summary>
    /// One mesh serves all providers of this kind: AddMesh has copied its triangles out before the
    /// next one bakes over it.
    /// </summary>
    private static Mesh? _tempMesh;

    [Authored] public SkinnedRenderer? MeshRenderer { get; set; }

    public override Material? Material
    {
        get => MeshRenderer.OrNull()?.SharedMaterial;
        set
        {
            if (MeshRenderer.Exists())
                MeshRenderer.SharedMaterial = value;
        }
    }

    public override void Build(VertexBuilder v, Matrix4x4 place, Matrix4x4 normals, Color tint)
    {
        if (!MeshRenderer.Exists())
            return;
        UpdateDrawColor(tint);
        _tempMesh ??= new Mesh();
        MeshRenderer.Bake(_tempMesh);
        // The pose comes with the scale of the world.
        AddMesh(v, _tempMesh, Matrix4x4.CreateScale(Vector3.One / Transform.LossyScale) * place, normals);
    }

    public override void Reset()
    {
        MeshRenderer = Get<SkinnedRenderer>();
        // Leaves only the scale of the parents for Build to divide out.
        Transform.LocalScale = Vector3.One;
    }
}
