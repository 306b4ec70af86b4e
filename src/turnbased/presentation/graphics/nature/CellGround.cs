using System.Runtime.InteropServices;
using Engine.Rendering;

namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>
/// The ground that is seen on a cell, and how high it is at each place: trees, roads and animals stand on hills, not inside them, and
/// piers on the water.
/// </summary>
public static class CellGround
{
    /// <summary>None where the terrain has no model. What people have built stands on level ground.</summary>
    public static SceneObject? GetModel(ABaseCell cell)
    {
        var terrain = cell.Data.TerrainTilePreset!;
        if (terrain.LevelGround is { } level && IsBuiltOn(cell))
            return level;
        return cell.Data.MainTile is { ObjectIndex: >= 0 } tile ? terrain.Tiles[tile.ObjectIndex] : null;
    }

    /// <summary>How the model is turned.</summary>
    public static Direction GetHeading(ABaseCell cell) => cell.Data.TerrainTilePreset!.KeepsHeading ? Direction.N : cell.Data.MainTile!.Direction;

    /// <param name="offset">From the middle of the cell.</param>
    public static float HeightAt(ABaseCell cell, Vector3 offset)
    {
        var surface = cell.Data.TerrainTilePreset!.UnitModelOffset.Y;
        // Level land and water need no closer look.
        if (surface <= 0 || GetModel(cell)?.Get<MeshFilter>()?.SharedMesh is not { } mesh)
            return surface;
        using var vertices = TempList<Vector3>.GetList();
        using var triangles = TempList<int>.GetList();
        mesh.GetVertices(vertices);
        mesh.GetTriangles(0, triangles);
        var place = Vector3.Transform(offset, Quaternion.Conjugate(GetHeading(cell).ToQuaternion()));
        return HighestAt(CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(triangles), place);
    }

    /// <summary>Where the model of an object stands.</summary>
    internal static Vector3 GetGroundPosition(this IMapObject mapObject)
    {
        return mapObject.ContainerLocation is ABaseCell cell ? cell.GetObjectPosition() : mapObject.GetPosition();
    }

    /// <summary>A hill that nobody has levelled.</summary>
    public static bool IsSteep(ABaseCell cell) => cell.Data.TerrainTilePreset is { UnitModelOffset.Y: > 0 } terrain && !(terrain.LevelGround.Exists() && IsBuiltOn(cell));

    private static bool IsBuiltOn(ABaseCell cell)
    {
        for (var i = 0; i < cell.MapEntityContainer?.Count; i++)
            if (cell.MapEntityContainer[i] is BaseCity or IBuildableMapObject and not (Forest or Road))
                return true;
        return false;
    }

    private static float HighestAt(ReadOnlySpan<Vector3> vertices, ReadOnlySpan<int> triangles, Vector3 place)
    {
        var highest = 0f;
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (vertices[triangles[i]], vertices[triangles[i + 1]], vertices[triangles[i + 2]]);
            var area = Cross(b - a, c - a);
            var (toB, toC) = (Cross(place - a, c - a) / area, Cross(b - a, place - a) / area);
            if (area != 0 && toB >= 0 && toC >= 0 && toB + toC <= 1)
                highest = MathF.Max(highest, a.Y + (b.Y - a.Y) * toB + (c.Y - a.Y) * toC);
        }
        return highest;
    }

    /// <summary>Seen from above.</summary>
    private static float Cross(Vector3 a, Vector3 b) => a.X * b.Z - a.Z * b.X;
}
