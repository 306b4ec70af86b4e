/*
 * Turns a generated map into coloured meshes, all of it within the constructor. Build lays the
 * cells, then the cities, then the sea; these steps use Put to set the place and colour of the
 * current MeshBuilder and then add shapes to it. Put also starts a new builder when the current
 * one is full, so the result is the whole list in Pieces. Heights are counted from 0, with the
 * bottom of the columns at -Depth. Bounds and AboveCity answer from the same positions afterwards.
 */
using Engine.Rendering;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;
using Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

namespace UI.Menu;

/// <summary>Builds a whole map as a toy of few pieces: columns of land, woods, towns and their borders. Any thread may do it.</summary>
internal sealed class MapModel
{
    private const float Radius = 3, Step = 0.4f, Bevel = 0.18f;
    /// <summary>How deep the board goes below the water.</summary>
    private const float Depth = 1.6f, SeaDepth = 1.2f;
    private const int FullPiece = 50000;
    /// <summary>Cells of sea around the map.</summary>
    private const int SeaWidth = 30;

    /// <summary>Darker than any water of the map, so that its edge is seen.</summary>
    private static readonly Color Sea = new Color32(42, 120, 184);
    private static readonly Color Soil = new Color32(156, 115, 80);
    private static readonly Color Foam = new Color32(201, 241, 251);

    private readonly HexValueMap<AMapObjectPreset?> _terrain;
    private readonly HexGridPositionGenerator _positions;
    /// <summary>
    /// The fixed seed gives the same map the same trees and shades at each build. An added or moved
    /// draw changes those that come after it.
    /// </summary>
    private readonly Random _random = new(7);
    private readonly HashSet<Position2D> _towns;
    private MeshBuilder _piece;

    public MapModel(MapGenerationResult map)
    {
        (Map, _terrain, _piece) = (map, map.TerrainObjectMap!, new MeshBuilder());
        Pieces.Add(_piece);
        _towns = [.. map.Cities.Select(city => city.OffsetPosition)];
        _positions = new HexGridPositionGenerator(new MapTypeSettings(_terrain.Size, _terrain.HexGridType), Vector2.One, Vector2.Zero);
        _positions.SetScalingModeToCustomOuterRadius(Radius);
        Build();
    }

    public MapGenerationResult Map { get; }
    public List<MeshBuilder> Pieces { get; } = [];

    /// <summary>Of the map without the sea around it.</summary>
    public Bounds Bounds => Bounds.FromMinMax(
        _positions.GetPosition2D(0, 0) + new Vector3(-Radius, -Depth, -Radius), _positions.GetPosition2D(_terrain.Size.Width - 1, _terrain.Size.Height - 1) + new Vector3(Radius, 2, Radius * 1.5f));

    /// <summary>Where a mark over the city stands.</summary>
    public Vector3 AboveCity(MapGeneratedCity city) => PlaceOf(city.OffsetPosition) + new Vector3(0, 5.5f, 0);

    private void Build()
    {
        for (var y = 0; y < _terrain.Size.Height; y++)
            for (var x = 0; x < _terrain.Size.Width; x++)
                AddCell(new Position2D(x, y));
        foreach (var city in Map.Cities)
            AddCity(city);
        AddSea();
    }

    private void AddCell(Position2D cell)
    {
        if (_terrain.GetValueAt(cell) is not TerrainTilePreset tile)
            return;
        var place = PlaceOf(cell);
        if (IsWater(tile))
            AddWater(place, tile.Color);
        else
            AddLand(cell, place, tile);
        // A town's cell keeps its ground but gets no trees or other models, which would stand
        // inside the city's own.
        if (_towns.Contains(cell))
            return;
        foreach (var thing in Map.ObjectMaps.SelectMany(things => things.GetValueAt(cell) ?? []))
            if (thing is ForestPreset forest)
                AddTrees(forest, Map.BiomeObjectMap!.GetValueAt(cell), place);
            else if (thing is MapObjectPreset { Prefab: { } model } and not (HiddenResourcePreset or BaseUnitPreset))
                AddModel(model, Matrix4x4.CreateTranslation(place));
    }

    /// <summary>The map lies on it like a board.</summary>
    private void AddSea()
    {
        for (var y = -SeaWidth; y < _terrain.Size.Height + SeaWidth; y++)
            for (var x = -SeaWidth; x < _terrain.Size.Width + SeaWidth; x++)
            {
                var place = _positions.GetPosition2D(x, y) with { Y = -SeaDepth };
                Put(place, Sea * (0.985f + _random.Next(4) * 0.01f));
                AddSurface(place, Radius * 1.003f);
            }
    }

    private void AddWater(Vector3 place, Color color)
    {
        Put(place with { Y = -Depth }, color);
        // From -1.6 it rises 1.57 and ends at -0.03, just below a surface at height 0, so that the
        // two faces don't lie in one plane.
        _piece.Frustum(Radius, Depth - 0.03f, 1, 6);
        AddSurface(place, Radius * 1.003f);
    }

    /// <summary>A little too wide, it leaves no gap to the next.</summary>
    private void AddSurface(Vector3 place, float radius)
    {
        // Sets the place only; the colour is still that of the last Put, so the caller does that
        // first.
        _piece.Matrix = Matrix4x4.CreateTranslation(place);
        _piece.Face(Corner(0, radius), Corner(1, radius), Corner(2, radius), Corner(3, radius), Corner(4, radius), Corner(5, radius));
    }

    private void AddLand(Position2D cell, Vector3 place, TerrainTilePreset tile)
    {
        var ground = Map.BiomeObjectMap!.GetValueAt(cell)?.Color ?? tile.Color;
        // IsValid leaves out neighbours beyond the map, so its edge alone makes no shore. The foam
        // has a radius of 3.36 against the land's 3 and ends at 0.02, so a rim shows above water
        // at height 0.
        if (Array.Exists(_terrain.GetNearValueEntries(cell), near => near.IsValid && near.Value is TerrainTilePreset other && IsWater(other)))
        {
            Put(place with { Y = -0.1f }, Foam);
            _piece.Frustum(Radius * 1.12f, 0.12f, 1, 6);
        }
        if ((tile.TerrainTags & TerrainTag.Mountains) != 0)
        {
            // Turns by sixths of a circle keep the model's six sides on those of the cell. The
            // turn comes before the move, else the model would swing around the map's origin.
            AddModel(tile.Tiles[0], Matrix4x4.CreateRotationY(_random.Next(6) * MathF.PI / 3) * Matrix4x4.CreateTranslation(place));
            // Its model has a column of its own, which ends at the water.
            place.Y -= 0.3f;
            ground = tile.Color;
        }
        Put(place with { Y = -Depth }, ground * (0.94f + _random.Next(3) * 0.03f));
        // The height is counted from the bottom, so the top ends at place.Y: a plain tile of level
        // 2 lies at 0.8 and its column is 2.4 high.
        _piece.HexTile(Radius, place.Y + Depth, Bevel, Soil);
        if ((tile.TerrainTags & TerrainTag.Hills) != 0)
            AddHill(place, ground);
    }

    private void AddHill(Vector3 place, Color ground)
    {
        _piece.Roughness = 0.05f;
        // Sunk by 0.05 so that no gap shows at the foot. This part ends at -0.05 + 0.62 = 0.57,
        // just where the upper one begins; the third is a small mound beside them.
        Put(place + new Vector3(0.15f, -0.05f, 0.25f), ground * 0.96f);
        _piece.Frustum(1.9f, 0.62f, 0.62f, 9);
        Put(place + new Vector3(0.15f, 0.57f, 0.25f), ground * 1.02f);
        _piece.Frustum(1.18f, 0.42f, 0.4f, 9);
        Put(place + new Vector3(-1.3f, -0.05f, -0.85f), ground * 0.93f);
        _piece.Frustum(0.8f, 0.42f, 0.45f, 7);
        _piece.Roughness = 0;
    }

    private void AddTrees(ForestPreset forest, BiomeTilePreset? biome, Vector3 place)
    {
        if (forest.GetPrefab(biome) is not { } tree)
            return;
        var turn = _random.NextSingle() * MathF.Tau;
        for (var i = 0; i < 6; i++)
        {
            // One tree stands near the middle, the other five in steps of 72 degrees at 1.6 to
            // 1.9, inside the cell, whose sides are about 2.6 away.
            var distance = i == 0 ? 0.2f : 1.6f + _random.NextSingle() * 0.3f;
            var (sin, cos) = MathF.SinCos(turn + i * MathF.Tau / 5);
            var (width, height) = (1 + _random.NextSingle() * 0.3f, 1 + _random.NextSingle() * 0.5f);
            AddModel(tree, Matrix4x4.CreateScale(width, height, width) * Matrix4x4.CreateRotationY(_random.NextSingle() * MathF.Tau)
                * Matrix4x4.CreateTranslation(place + new Vector3(cos, 0, sin) * distance));
        }
    }

    private void AddCity(MapGeneratedCity city)
    {
        var place = PlaceOf(city.OffsetPosition);
        // As large as it may become, so that it is found at once.
        var models = city.CityPreset.LeveledPrefabs;
        // The third level at most, or the last there is: two models give index 1, one gives 0. The
        // list needs at least one.
        AddModel(models[Math.Min(2, models.Count - 1)], Matrix4x4.CreateScale(1.5f) * Matrix4x4.CreateTranslation(place), city.EditorColor);
        if (city.PlayerNumber > 0)
            AddBorder(city);
    }

    private void AddBorder(MapGeneratedCity city)
    {
        HashSet<Position2D> land = [.. city.CityLand, city.OffsetPosition];
        foreach (var cell in land)
        {
            if (!_terrain.Size.Contains(cell))
                continue;
            var neighbours = _terrain.GetNearValueEntries(cell);
            Put(PlaceOf(cell) + new Vector3(0, 0.04f, 0), city.EditorColor);
            // Needs the neighbours in the order of the corners: number 0 lies across the northern
            // side, between corners 0 and 1. A side gets its strip only where the land of the city
            // ends.
            for (var side = 0; side < neighbours.Length; side++)
                if (!land.Contains(new Position2D(neighbours[side].X, neighbours[side].Y)))
                    _piece.Face(Corner(side, 2.3f), Corner(side, 2.78f), Corner(side + 1, 2.78f), Corner(side + 1, 2.3f));
        }
    }

    /// <summary>Corners clockwise, the first one left of the northern side.</summary>
    private static Vector3 Corner(int number, float radius)
    {
        // Corner 0 lies at 120 degrees, 1 at 60, 2 at 0. Number 6 is corner 0 again, so AddBorder
        // can ask for side + 1 on the last side.
        var (sin, cos) = MathF.SinCos((2 - number) * MathF.PI / 3);
        return new Vector3(cos * radius, 0, sin * radius);
    }

    private void AddModel(SceneObject model, Matrix4x4 place, Color? owner = null)
    {
        var toModel = model.Transform.WorldToLocal;
        using var parts = TempList<MeshFilter>.GetList();
        model.GetAllBelow(parts, true);
        foreach (var part in parts)
        {
            if (part.SharedMesh is not { } mesh)
                continue;
            // The leftmost matrix works first: from the part to the world, back into the model's
            // root, then to the place on the map. So it doesn't matter where the model itself
            // stands.
            Put(part.Transform.LocalToWorld * toModel * place, part.SceneObject.Tag == "Flag" && owner is { } color ? color : Color.White);
            _piece.Add(mesh);
        }
    }

    private void Put(Vector3 place, Color color) => Put(Matrix4x4.CreateTranslation(place), color);

    /// <summary>Says where the next shape goes.</summary>
    private void Put(Matrix4x4 place, Color color)
    {
        // Looked at only here, so what follows one Put is never torn between two pieces; a piece
        // may therefore end somewhat above FullPiece.
        if (_piece.VertexCount > FullPiece)
            Pieces.Add(_piece = new MeshBuilder());
        (_piece.Matrix, _piece.Color) = (place, color);
    }

    private Vector3 PlaceOf(Position2D cell) =>
        _positions.GetPosition2D(cell.x, cell.y) with { Y = _terrain.GetValueAt(cell) is TerrainTilePreset tile ? tile.HeightLevel * Step : 0 };

    private static bool IsWater(TerrainTilePreset tile) => (tile.TerrainTags & (TerrainTag.Water | TerrainTag.Ocean)) != 0;
}
