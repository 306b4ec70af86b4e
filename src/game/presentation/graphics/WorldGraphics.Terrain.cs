using Engine.Rendering;
using Tavu.Render.MeshMerge;
using Tavu.Render.MeshModification;

namespace Map.Presentation;

/// <summary>Draws the resting land of all cells as a few large meshes.</summary>
public sealed partial class WorldGraphics
{
    /// <summary>How well a corner of water must lie in the heading of a shore to belong to it.</summary>
    private const float ShoreWidth = 0.51f;

    private readonly Dictionary<(Mesh Original, int Shores), Mesh> _waterTops = [];

    [Authored] public MeshMerger TerrainMeshMerger = null!;
    /// <summary>Lies below the sides of all terrain that has no column of its own.</summary>
    [Authored] public SceneObject? ColumnSide;

    public MergedMeshID EnqueueTerrainMesh(Material material, Mesh mesh, Matrix4x4 localToWorldMatrix, IMeshModification? modification) =>
        TerrainMeshMerger.EnqueueMesh(material, mesh, localToWorldMatrix, modification);

    public bool EnqueueTerrainMeshDeletion(MergedMeshID id) => TerrainMeshMerger.OrNull()?.EnqueueMeshRemoval(id) ?? false;
    public void MergeEnqueuedTerrain(OnMergeAction onMergeAction) => TerrainMeshMerger.Apply(onMergeAction);

    /// <summary>The top of a water tile, where the normals of the corners at a shore lean north: there the water breaks.</summary>
    /// <param name="shores">The headings as bits.</param>
    internal Mesh GetWaterTop(Mesh original, int shores)
    {
        if (shores == 0)
            return original;
        if (_waterTops.TryGetValue((original, shores), out var known))
            return known;
        var top = Copy(original);
        using var vertices = TempList<Vector3>.GetList();
        using var normals = TempList<Vector3>.GetList();
        top.GetVertices(vertices);
        top.GetNormals(normals);
        for (var heading = Direction.N; heading <= Direction.NW; heading++)
            if ((shores & 1 << (int)heading) != 0)
                MarkShore(vertices, normals, Vector3.Transform(Vector3.UnitZ, heading.ToQuaternion()));
        top.SetNormals(normals);
        return _waterTops[(original, shores)] = top;
    }

    private static void MarkShore(List<Vector3> vertices, List<Vector3> normals, Vector3 way)
    {
        for (var i = 0; i < vertices.Count; i++)
        {
            var corner = vertices[i] with { Y = 0 };
            if (corner.Length() > 0.1f && Vector3.Dot(Vector3.Normalize(corner), way) > ShoreWidth)
                normals[i] = normals[i] with { Z = 1 };
        }
    }
}
