using Engine.Rendering;

namespace Map.Presentation;

/// <summary>The sea in which the land lies: shallows along its coast, open water beyond. It is only drawn: nothing can go there.</summary>
public sealed partial class WorldGraphics
{
    private const float WaterLevel = -0.78f;
    /// <summary>How much deeper it lies below the cells at the rim of the map, whose fog is thin.</summary>
    private const float BelowRim = 0.15f;
    /// <summary>In cells. Of the second ring some are left out.</summary>
    private const int ShallowsWidth = 2;
    private const float ShareOfSecondRing = 0.55f;
    /// <summary>How much of the open sea is in the shallows where both are seen: the land of a match must stay the brightest.</summary>
    private const float Depth = 0.55f;
    /// <summary>Hexagons of open water differ a little, so that they are seen.</summary>
    private const float Tints = 0.045f;
    private const int Seed = 8;

    private MeshFilter? _sea;

    [Authored] private Material _seaMaterial = null!;
    [Authored] public Color Shallows = new(0.33f, 0.706f, 0.867f);
    [Authored] public Color OpenSea = new(0.165f, 0.486f, 0.753f);

    /// <param name="width">In cells. Up to 2 there are shallows alone.</param>
    /// <param name="isKnown">It covers what is hidden, and breaks at land only. Otherwise it tells nothing of what lies in the fog: the whole map looks like one shore.</param>
    public void LaySea(int width, bool isKnown)
    {
        var shores = FindShores(isKnown);
        SeaMesh sea = new(shores.GetValueOrDefault, HexSize.FromInnerRadius(InnerHexRadius), WaterLevel);
        var hasOpenSea = width > ShallowsWidth;
        var shallows = hasOpenSea ? Color.Lerp(Shallows, OpenSea, Depth) : Shallows;
        foreach (var place in shores.Keys)
            if (Array.Exists(CubeCoordinates.BaseDirectionVectors, step => !shores.ContainsKey(place + step)))
                sea.Add(place, shallows, BelowRim);
        var chance = GetCustomRng(Seed);
        HashSet<CubeCoordinates> covered = [.. shores.Keys];
        List<CubeCoordinates> ring = [.. shores.Keys];
        for (var distance = 1; distance <= width; distance++)
        {
            ring = GetRingAround(ring, covered);
            foreach (var place in ring)
                if (distance < ShallowsWidth || distance == ShallowsWidth && chance.NextFloat() < ShareOfSecondRing)
                    sea.Add(place, shallows);
                else if (hasOpenSea)
                    sea.Add(place, Color.Lerp(OpenSea, Color.White, chance.NextFloat(Tints)));
        }
        _sea ??= CreateSea();
        Destroy(_sea.SharedMesh);
        _sea.SharedMesh = sea.ToMesh();
    }

    /// <summary>All cells that the sea goes around, and whether it breaks there.</summary>
    private Dictionary<CubeCoordinates, bool> FindShores(bool isKnown)
    {
        Dictionary<CubeCoordinates, bool> shores = [];
        foreach (var graphic in _hexCellGraphics)
            if (graphic.TargetCell is { } cell && (!isKnown || cell.IsRevealed))
                shores[cell.CubeCoord] = !isKnown || IsLand(cell);
        return shores;
    }

    internal static bool IsLand(HexCell cell) => (cell.Data.TerrainTilePreset!.TerrainTags & TerrainTag.Land) != 0;

    private static List<CubeCoordinates> GetRingAround(List<CubeCoordinates> places, HashSet<CubeCoordinates> covered)
    {
        List<CubeCoordinates> ring = [];
        foreach (var place in places)
            foreach (var step in CubeCoordinates.BaseDirectionVectors)
                if (covered.Add(place + step))
                    ring.Add(place + step);
        return ring;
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
}
