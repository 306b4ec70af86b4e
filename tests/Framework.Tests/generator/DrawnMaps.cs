/*
 * Turns rows of letters into terrain maps and maps back into rows, so that generator tests can
 * state input and result as drawings. Terrain looks each letter up among the tiles by asset name,
 * and Draw writes the names back, both with the northernmost row first. Bare puts a list of its
 * own on each cell, so adding a thing to one leaves the others alone. Names used in drawings
 * should be a single letter, or the columns shift.
 */
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.Utils.Logic;

namespace Larkmere.Tests.Generator;

/// <summary>Small maps for tests of single steps, drawn with one letter per cell, the northernmost row first.</summary>
internal static class DrawnMaps
{
    public static readonly TerrainTilePreset Plain = Tile("p", TerrainTag.Land);
    public static readonly TerrainTilePreset Hills = Tile("h", TerrainTag.Land | TerrainTag.Hills);
    public static readonly TerrainTilePreset Rock = Tile("r", TerrainTag.Land | TerrainTag.Impassable);
    public static readonly TerrainTilePreset Water = Tile("w", TerrainTag.Water);
    public static readonly TerrainTilePreset Deep = Tile("d", TerrainTag.Ocean);

    /// <summary>
    /// Must stay below the five tiles: static fields are filled in the order they are written, and
    /// further up this array would hold nulls.
    /// </summary>
    private static readonly TerrainTilePreset[] Tiles = [Plain, Hills, Rock, Water, Deep];

    public static TerrainMapData Terrain(params string[] rows)
    {
        var size = new Size(rows[0].Length, rows.Length);
        var terrain = new HexValueMap<AMapObjectPreset?>(size, HexGridType.even_q);
        // y grows northwards while the rows start in the north, so the index is turned round: of
        // three rows, y = 0 reads rows[2]. The first row sets the width. A letter without a tile
        // leaves its cell null.
        for (var y = 0; y < size.Height; y++)
            for (var x = 0; x < size.Width; x++)
                terrain.SetValueAt(x, y, Array.Find(Tiles, tile => tile.AssetName == rows[size.Height - 1 - y][x..(x + 1)]));
        return new TerrainMapData(new HexValueMap<float>(size, HexGridType.even_q), terrain);
    }

    public static TerrainMapData Land(int width, int height) => Terrain([.. Enumerable.Repeat(new string('p', width), height)]);

    /// <summary>Nothing is on its cells, but things can be added to them.</summary>
    public static ObjectMap Bare(TerrainMapData terrain, AMapObjectPreset ground) =>
        new(terrain.TerrainMap.Size, HexGridType.even_q, Array.ConvertAll(terrain.TerrainMap.Values, _ => (List<AMapObjectPreset>?)[ground]));

    public static string[] Draw<T>(HexValueMap<T> map) where T : AMapObjectPreset? => Draw(map, preset => preset?.AssetName);
    /// <summary>
    /// Shows the last thing in a cell's list, the one added latest. A cell must be null, drawn as a
    /// space, or hold at least one thing.
    /// </summary>
    public static string[] Draw(ObjectMap map) => Draw(map, cell => cell?[^1].AssetName);

    public static T Preset<T>(string name) where T : DataAsset => DataAsset.Make<T>(name);

    /// <summary>A thing that may appear on the given terrain, or anywhere.</summary>
    public static MapObjectRestrictionPreset Rule(AMapObjectPreset thing, TerrainTilePreset? onlyOn = null)
    {
        var gate = Preset<SpawnRestrictionGateNode>("Gate");
        // Without a terrain the gate is simply true, whatever its input says. With one, AND over
        // the single input asks for just that terrain.
        gate.Gate = onlyOn == null ? LogicGate.TRUE : LogicGate.AND;
        var ground = Preset<MapObjectAddedNode>("Ground");
        ground.MapObjectPreset = onlyOn;
        gate.Inputs.Add(ground);
        var rule = Preset<MapObjectRestrictionPreset>("Rule");
        (rule.MapObject, rule.Logic) = (thing, gate);
        return rule;
    }

    /// <summary>
    /// Belongs to player 1 and owns the cell to its north, plus a position off the map that the
    /// steps have to put up with.
    /// </summary>
    public static MapGeneratedCity City(int x, int y) => new(null!, new Position2D(x, y), 1, 0, [new Position2D(x, y + 1), new Position2D(-1, 0)], Color.White);

    /// <summary>
    /// Reversed so that the highest y comes first, as in Terrain. A missing name becomes a space,
    /// which keeps the columns in line.
    /// </summary>
    private static string[] Draw<T>(HexValueMap<T> map, Func<T, string?> nameOf) => [.. Enumerable.Range(0, map.Size.Height).Reverse().Select(y =>
        string.Concat(Enumerable.Range(0, map.Size.Width).Select(x => nameOf(map.GetValueAt(x, y)) ?? " ")))];

    private static TerrainTilePreset Tile(string name, TerrainTag tags)
    {
        var tile = Preset<TerrainTilePreset>(name);
        tile.TerrainTags = tags;
        return tile;
    }
}
