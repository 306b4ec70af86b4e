using Engine.Rendering;

namespace Map.Presentation;

/// <summary>The sea in which the land lies: shallows along its coast, open water beyond. It is no part of the map, so nothing can go there.</summary>
public sealed partial class WorldGraphics
{
    /// <summary>Hexagons of open water differ a little, so that they are seen.</summary>
    private const float Tints = 0.045f;
    private const float WaterLevel = -0.78f;

    private MeshFilter? _sea;

    [Authored] private Material _seaMaterial = null!;
    [Authored] public Color Shallows = new(0.33f, 0.706f, 0.867f);
    [Authored] public Color OpenSea = new(0.165f, 0.486f, 0.753f);

    /// <param name="isSeen">Other cells lie under water.</param>
    /// <param name="hasShore">The water breaks at them. Those in the fog must not differ.</param>
    /// <param name="width">How far it reaches, in cells. 2 are the shallows alone.</param>
    public void LaySea(Func<HexCell, bool> isSeen, Func<HexCell, bool> hasShore, int width)
    {
        Dictionary<Position2D, HexCell> land = [];
        foreach (var graphic in _hexCellGraphics)
            if (graphic.TargetCell is { } cell && isSeen(cell))
                land[cell.OffsetCoord] = cell;
        Dictionary<Position2D, int> distances = [];
        List<Position2D> ring = [.. land.Keys];
        for (var distance = 1; distance <= width; distance++)
        {
            List<Position2D> next = [];
            foreach (var place in ring)
                for (var heading = 0; heading < 6; heading++)
                    if (Beside(place, heading) is var beside && !land.ContainsKey(beside) && distances.TryAdd(beside, distance))
                        next.Add(beside);
            ring = next;
        }
        // Where open water follows, the land of the match must stay the brightest.
        var shallows = width > 2 ? Color.Lerp(Shallows, OpenSea, 0.55f) : Shallows;
        SeaMesh sea = new(InnerHexRadius, WaterLevel);
        foreach (var (place, distance) in distances)
            if (distance == 1 || distance == 2 && Chance(place) < 0.55f)
                sea.Add(place, shallows, IsShore);
            else if (width > 2)
                sea.Add(place, Color.Lerp(OpenSea, Color.White, Chance(place) * Tints), IsShore);
        // The fog at the rim of the map is thin: the sea goes on below it.
        foreach (var place in land.Keys)
            for (var heading = 0; heading < 6; heading++)
                if (!land.ContainsKey(Beside(place, heading)))
                {
                    sea.Add(place, shallows, _ => false, below: 0.15f);
                    break;
                }
        _sea ??= CreateSea();
        Destroy(_sea.SharedMesh);
        _sea.SharedMesh = sea.ToMesh();

        bool IsShore(Position2D place) => land.TryGetValue(place, out var cell) && hasShore(cell);
    }

    private MeshFilter CreateSea()
    {
        var sea = new SceneObject("Sea", TerrainParentTransform);
        var filter = sea.Add<MeshFilter>();
        var renderer = sea.Add<MeshRenderer>();
        renderer.SharedMaterial = _seaMaterial;
        renderer.CastShadows = false;
        return filter;
    }

    /// <summary>Every second column lies half a cell further north.</summary>
    internal static Position2D Beside(Position2D place, int heading)
    {
        var up = place.x & 1;
        return heading switch
        {
            0 => new(place.x, place.y + 1),
            1 => new(place.x + 1, place.y + up),
            2 => new(place.x + 1, place.y + up - 1),
            3 => new(place.x, place.y - 1),
            4 => new(place.x - 1, place.y + up - 1),
            _ => new(place.x - 1, place.y + up),
        };
    }

    /// <summary>0 to 1, always the same for a place.</summary>
    internal static float Chance(Position2D place) => ((uint)(place.x * 73856093 ^ place.y * 19349663) * 2654435761u >> 16 & 255) / 255f;
}
