/*
 * Adds the mesh of a filter to the canvas, coloured by the material of a renderer, both of which
 * Reset takes from its own object.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Tavu.CustomUI.CanvasMeshRendering;

/// <summary>Shows what a renderer of the scene shows.</summary>
public class CanvasSceneMeshProvider : ACanvasMeshProvider
{
    [Authored] public MeshFilter? MeshFilter { get; set; }
    [Authored] public MeshRenderer? MeshRenderer { get; set; }

    public override Material? Material
    {
        // Null without a renderer; UpdateDrawColor then uses the plain tint.
        get => MeshRenderer.OrNull()?.SharedMaterial;
        set
        {
            // Writes to the renderer itself, and drops the value when there is none.
            if (MeshRenderer.Exists())
                MeshRenderer.SharedMaterial = value;
        }
    }

    public override void Build(VertexBuilder v, Matrix4x4 place, Matrix4x4 normals, Color tint)
    {
        if (MeshFilter.OrNull()?.SharedMesh.OrNull() is not { } mesh)
            return;
        UpdateDrawColor(tint);
        AddMesh(v, mesh, place, normals);
    }

    public override void Reset()
    {
        MeshFilter = Get<MeshFilter>();
        MeshRenderer = Get<MeshRenderer>();
    }
}
