namespace Tavu.TurnBasedGame.Map;

/// <summary>The radius of a hexagon to the middle of its edges and to its corners; setting one sets the other.</summary>
public record struct HexSize
{
    [Authored] private float _innerRadius;
    [Authored] private float _outerRadius;

    public float InnerRadius
    {
        readonly get => _innerRadius;
        set => (_innerRadius, _outerRadius) = (value, InnerToOuterRadius(value));
    }

    public float OuterRadius
    {
        readonly get => _outerRadius;
        set => (_innerRadius, _outerRadius) = (OuterToInnerRadius(value), value);
    }

    /// <summary>The cell that a place of the world lies on. Every second column lies half a cell further north.</summary>
    public readonly Position2D CellAt(Vector3 place)
    {
        var x = place.X / (1.5f * OuterRadius);
        var z = place.Z / (2 * InnerRadius) - x / 2;
        var (column, row, rest) = (MathF.Round(x), MathF.Round(z), MathF.Round(-x - z));
        var (offColumn, offRow, offRest) = (MathF.Abs(column - x), MathF.Abs(row - z), MathF.Abs(rest + x + z));
        // The three add up to 0: the one that was rounded furthest follows from the others.
        if (offColumn > offRow && offColumn > offRest)
            column = -row - rest;
        else if (offRow > offRest)
            row = -column - rest;
        return new CubeCoordinates((int)column, (int)(-column - row), (int)row).ToOffsetCoord(HexGridType.even_q);
    }

    /// <summary>The middle of a cell, on the ground.</summary>
    public readonly Vector3 PlaceOf(CubeCoordinates cell) => new(cell.x * 1.5f * OuterRadius, 0, (cell.z - cell.y) * InnerRadius);

    public static HexSize FromInnerRadius(float innerRadius) => new() { InnerRadius = innerRadius };
    public static HexSize FromOuterRadius(float outerRadius) => new() { OuterRadius = outerRadius };
    public static float InnerToOuterRadius(float innerRadius) => innerRadius * 1.1547005f;
    public static float OuterToInnerRadius(float outerRadius) => outerRadius * 0.8660254f;
}
