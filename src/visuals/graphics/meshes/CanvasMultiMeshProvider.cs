/*
 * Collects the mesh filters below an authored template at each build and adds their meshes in one
 * material colour.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Tavu.CustomUI.CanvasMeshRendering;

/// <summary>Shows all meshes of a template, the last one first.</summary>
public class CanvasMultiMeshProvider : ACanvasMeshProvider
{
    private static readonly List<MeshFilter> Filters = [];

    [Authored] public Transform? PrefabToRender { get; set; }
    [Authored] public override Material? Material { get; set; }

    public override void Build(VertexBuilder v, Matrix4x4 place, Matrix4x4 normals, Color tint)
    {
        if (!PrefabToRender.Exists())
            return;
        UpdateDrawColor(tint);
        // The list is shared by all providers of this kind and may still hold another's filters.
        Filters.Clear();
        PrefabToRender.GetAllBelow(Filters, inactive: true);
        // Counts down, so the first filter's triangles are added last.
        for (var i = Filters.Count - 1; i >= 0; i--)
            if (Filters[i].SharedMesh.OrNull() is { } mesh)
                AddMesh(v, mesh, Filters[i].Transform.LocalToWorld * place, normals);
    }
}
