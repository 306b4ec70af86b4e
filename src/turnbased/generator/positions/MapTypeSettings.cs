using Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

/// <summary>The outline of a map: a rectangle, or a hexagon in the middle of a square.</summary>
public enum MapTopography { Rect, Hex }

/// <summary>Shape, size and grid of a map that is to be made.</summary>
public record struct MapTypeSettings
{
    /// <summary>Of a side, in cells. What players type may be anything.</summary>
    public const int MaxSize = 255;

    [Authored] public MapTopography Topography;
    [Authored] public Size RectSize;
    [Authored] public int Radius;
    [Authored] public HexGridType HexGridType;

    public MapTypeSettings(Size size, HexGridType hexGridType)
    {
        Topography = MapTopography.Rect;
        RectSize = size;
        Radius = 1;
        HexGridType = hexGridType;
    }

    public MapTypeSettings(int radius, HexGridType hexGridType)
    {
        Topography = MapTopography.Hex;
        RectSize = new Size(1, 1);
        Radius = radius;
        HexGridType = hexGridType;
    }

    public readonly Size HexSize => new(2 * Radius + 1, 2 * Radius + 1);

    /// <summary>Of the grid that holds the map.</summary>
    public readonly Size Size => Topography == MapTopography.Hex ? HexSize : RectSize;

    /// <summary>The nearest size for which a map can be made.</summary>
    public readonly MapTypeSettings Clamp() => this with
    {
        RectSize = new Size(Math.Clamp(RectSize.Width, 1, MaxSize), Math.Clamp(RectSize.Height, 1, MaxSize)),
        Radius = Math.Clamp(Radius, 0, MaxSize / 2),
    };

    /// <summary>Walks the cells that belong to the map.</summary>
    public readonly IGridPositionGenerator GetGridPositionGenerator() => Topography switch
    {
        MapTopography.Rect => new SquareGridPositionGenerator(RectSize),
        MapTopography.Hex => new HexagonGridPositionGenerator(Radius, HexGridType, new Position2D(Radius, Radius).ToCubeCoord(HexGridType)),
        _ => throw new ArgumentOutOfRangeException(null, Topography, "Unknown outline of a map"),
    };
}
