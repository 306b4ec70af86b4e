using Engine.Rendering;
using Tavu.Render.MeshMerge;
using Tavu.Render.MeshModification;

namespace Map.Presentation;

/// <summary>Draws the resting land of all cells as a few large meshes.</summary>
public sealed partial class WorldGraphics
{
    /// <summary>How well a corner of water must lie in the heading of a shore to belong to it.</summary>
    private const float ShoreWidth = 0.51f;

    private readonly Dictionary<(Mesh Original, int Shores, int Depths), Mesh> _waterTops = [];

    [Authored] public MeshMerger TerrainMeshMerger = null!;
    /// <summary>Lies below the sides of all terrain that has no column of its own.</summary>
    [Authored] public SceneObject? ColumnSide;
    /// <summary>How much of the colour of shallows is left where the water is deep.</summary>
    [Authored] public Color DeepWater = new(0.56f, 0.745f, 0.91f);

    public MergedMeshID EnqueueTerrainMesh(Material material, Mesh mesh, Matrix4x4 localToWorldMatrix, IMeshModification? modification) =>
        TerrainMeshMerger.EnqueueMesh(material, mesh, localToWorldMatrix, modification);

    public bool EnqueueTerrainMeshDeletion(MergedMeshID id) => TerrainMeshMerger.OrNull()?.EnqueueMeshRemoval(id) ?? false;
    public void MergeEnqueuedTerrain(OnMergeAction onMergeAction) => TerrainMeshMerger.Apply(onMergeAction);

    /// <summary>
    /// The top of a water tile. The normals of the corners at a shore lean north: there the water breaks. And at its corners it takes
    /// on the colour of what it meets.
    /// </summary>
    /// <param name="shores">The headings as bits.</param>
    /// <param name="depths">For each corner, clockwise from the one after the north, three bits: how many sixths of the water there are deep.</param>
    internal Mesh GetWaterTop(Mesh original, int shores, int depths)
    {
        if (_waterTops.TryGetValue((original, shores, depths), out var known))
            return known;
        var top = Copy(original);
        using var vertices = TempList<Vector3>.GetList();
        using var normals = TempList<Vector3>.GetList();
        using var colors = TempList<Color32>.GetList();
        top.GetVertices(vertices);
        top.GetNormals(normals);
        top.GetColors(colors);
        for (var heading = Direction.N; heading <= Direction.NW; heading++)
            if ((shores & 1 << (int)heading) != 0)
                MarkShore(vertices, normals, Vector3.Transform(Vector3.UnitZ, heading.ToQuaternion()));
        for (var i = 0; i < vertices.Count; i++)
            if (CornerAt(vertices[i]) is { } corner)
                colors[i] = (Color32)Color.Lerp(Color.White, DeepWater, (depths >> corner * 3 & 7) / 6f);
        top.SetNormals(normals);
        top.SetColors(colors);
        return _waterTops[(original, shores, depths)] = top;
    }

    /// <summary>Null in the middle.</summary>
    private static int? CornerAt(Vector3 place)
    {
        if (new Vector2(place.X, place.Z).Length() < 0.1f)
            return null;
        var angle = float.RadiansToDegrees(MathF.Atan2(place.X, place.Z));
        return ((int)MathF.Round((angle - 30) / 60) + 6) % 6;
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
