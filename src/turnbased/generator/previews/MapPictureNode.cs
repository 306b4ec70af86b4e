/*
 * Paints one colour per cell in two passes: first the ground from terrain, biome and woods, then
 * the cities, whose tint is mixed with the ground already in the picture. If one of the four
 * inputs cannot be read, there is no picture. The first pass matches cells by index, so terrain,
 * biomes and objects must be laid out alike.
 */
using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Draws the map as a player would: land in the colours of its biomes, woods, and cities in the colours of their owners.</summary>
public sealed class MapPictureNode : StageNode<TextureColorData>
{
    private const float HillShade = 0.9f;
    private const float WoodShare = 0.65f;
    private const float OwnerShare = 0.5f;

    [Input] public TerrainMapData? TerrainMap;
    [Input] public BiomeMapData? BiomeMap;
    [Input] public ObjectMap? ObjectMap;
    [Input] public List<MapGeneratedCity>? GeneratedCities;

    protected override TextureColorData? Generate()
    {
        if (!TryRead(nameof(TerrainMap), out TerrainMapData? terrain) || !TryRead(nameof(BiomeMap), out BiomeMapData? biomes)
            || !TryRead(nameof(ObjectMap), out ObjectMap? objects) || !TryRead(nameof(GeneratedCities), out List<MapGeneratedCity>? cities))
            return null;

        var picture = new TextureColorData(objects.Size, objects.HexGridType);
        for (var i = 0; i < picture.Colors.Length; i++)
            picture.Colors[i] = ColorOf(terrain.TerrainMap.Values[i] as TerrainTilePreset, biomes.BiomeMap.Values[i], objects.Values[i]);
        foreach (var city in cities)
        {
            // Land of player 0 or below keeps its ground colour, as do water and mountains; other
            // land becomes half ground, half city colour.
            foreach (var land in city.CityLand)
                if (city.PlayerNumber > 0 && terrain.TerrainMap.TryGetValueAt(land.x, land.y, out var tile) && !HasOwnColor(tile as TerrainTilePreset))
                    picture.SetColorAt(land.x, land.y, Color.Lerp(picture.GetColorAt(land.x, land.y), city.EditorColor, OwnerShare));
            // Comes after the tint of the city's land, so that its own cell gets the full colour,
            // whoever owns it.
            picture.SetColorAt(city.OffsetPosition.x, city.OffsetPosition.y, city.EditorColor);
        }
        return picture;
    }

    protected override TextureColorData OnRequestTextureColorData(TextureColorData result) => result;

    private static Color ColorOf(TerrainTilePreset? terrain, BiomeTilePreset? biome, List<AMapObjectPreset>? things)
    {
        // Without a biome the terrain's own colour is used, and without terrain the cell is clear.
        if (terrain == null || biome == null || HasOwnColor(terrain))
            return terrain?.Color ?? Color.Clear;
        var ground = (terrain.TerrainTags & TerrainTag.Hills) == 0 ? biome.Color : biome.Color.MultiplyRGB(HillShade);
        var wood = things?.Find(thing => thing is ForestPreset);
        // One forest among the things is enough; the result is 0.65 forest and 0.35 ground, so
        // hills still show through.
        return wood == null ? ground : Color.Lerp(ground, wood.Color, WoodShare);
    }

    /// <summary>Water and rock look alike everywhere.</summary>
    private static bool HasOwnColor(TerrainTilePreset? terrain) =>
        terrain != null && (terrain.TerrainTags & (TerrainTag.Water | TerrainTag.Ocean | TerrainTag.Mountains)) != 0;
}
