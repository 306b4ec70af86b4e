using Engine.Rendering;

namespace UI.Menu;

/// <summary>Lays hexagonal tiles as letters draw them: each letter stands for the child of that name.</summary>
public sealed class HexTiles : Component
{
    private const int Sides = 6, Seed = 5;

    private static readonly HexSize _size = HexSize.FromOuterRadius(3);

    /// <summary>From the north. Every second column lies half a tile further north.</summary>
    [Authored] private List<string> Rows = [];
    /// <summary>Worn by all.</summary>
    [Authored] private Material Material = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // The last of a name counts, so that a variant of the land can bring tiles of its own.
        Dictionary<char, SceneObject> tiles = [];
        foreach (var child in Transform.Children)
            tiles[child.SceneObject.Name[0]] = child.SceneObject;
        var random = new RandomXS(Seed);
        for (var row = 0; row < Rows.Count; row++)
            for (var column = 0; column < Rows[row].Length; column++)
                if (tiles.TryGetValue(Rows[row][column], out var tile))
                    Lay(tile, new Position2D(column, -row), random.NextInt(Sides));
    }

    private void Lay(SceneObject tile, Position2D cell, int turn)
    {
        var laid = Copy(tile, Transform);
        laid.Name = "Tile";
        laid.Transform.LocalPosition = _size.PlaceOf(cell.ToCubeCoord(HexGridType.even_q));
        laid.Transform.LocalEulerAngles = new Vector3(0, turn * 360f / Sides, 0);
        laid.Require<Renderer>().SharedMaterial = Material;
        laid.SetActive(true);
    }
}
