/*
 * Hands one authored mesh to the base class for drawing, and adds nothing while there is none.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Tavu.CustomUI.CanvasMeshRendering;

/// <summary>Shows one mesh.</summary>
public class CanvasMeshProvider : ACanvasMeshProvider
{
    [Authored] public Mesh? Mesh { get; set; }
    [Authored] public override Material? Material { get; set; }

    public override void Build(VertexBuilder v, Matrix4x4 place, Matrix4x4 normals, Color tint)
    {
        if (!Mesh.Exists())
            return;
        // AddMesh colours its vertices with what this stores, so it comes first.
        UpdateDrawColor(tint);
        AddMesh(v, Mesh, place, normals);
    }
}
