namespace Tavu.TurnBasedGame.Map;

/// <summary>A cell, or the way between two, counted along the three axes of the hexagons; the three always add up to 0.</summary>
public partial record struct CubeCoordinates([property: Authored] int x, [property: Authored] int y, [property: Authored] int z)
{
    /// <summary>The steps to the six neighbours, by <see cref="Direction"/>.</summary>
    public static readonly CubeCoordinates[] BaseDirectionVectors =
        [new(0, -1, 1), new(1, -1, 0), new(1, 0, -1), new(0, 1, -1), new(-1, 1, 0), new(-1, 0, 1)];

    /// <summary>The steps to the twelve cells at distance two, clockwise from the north.</summary>
    public static readonly CubeCoordinates[] LengthTwoDirectionVectors =
    [
        new(0, -2, 2), new(1, -2, 1), new(2, -2, 0), new(2, -1, -1), new(2, 0, -2), new(1, 1, -2),
        new(0, 2, -2), new(-1, 2, -1), new(-2, 2, 0), new(-2, 1, 1), new(-2, 0, 2), new(-1, -1, 2),
    ];

    public int this[int index]
    {
        readonly get => index switch { 0 => x, 1 => y, 2 => z, _ => throw InvalidIndex() };
        set
        {
            switch (index)
            {
                case 0: x = value; break;
                case 1: y = value; break;
                case 2: z = value; break;
                default: throw InvalidIndex();
            }
        }
    }

    public static CubeCoordinates operator +(CubeCoordinates a, CubeCoordinates b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static CubeCoordinates operator -(CubeCoordinates a, CubeCoordinates b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static CubeCoordinates operator *(CubeCoordinates a, int factor) => new(a.x * factor, a.y * factor, a.z * factor);

    public static CubeCoordinates GetBaseDirectionVector(Direction direction) => BaseDirectionVectors[(int)direction];

    /// <summary>Undefined unless both are neighbours.</summary>
    public static Direction GetDirection(CubeCoordinates from, CubeCoordinates to) =>
        (Direction)Array.IndexOf(BaseDirectionVectors, to - from);

    public readonly Direction GetDirection(CubeCoordinates to) => GetDirection(this, to);

    public static CubeCoordinates FromOffsetCoords(Position2D position, HexGridType hexGridType) => FromOffsetCoords(position.x, position.y, hexGridType);

    public static CubeCoordinates FromOffsetCoords(int x, int y, HexGridType hexGridType)
    {
        if (hexGridType is not (HexGridType.even_q or HexGridType.odd_q))
            return default;
        var z = y - RowShift(x, hexGridType);
        return new CubeCoordinates(x, -x - z, z);
    }

    public static Position2D ToOffsetCoords(CubeCoordinates coordinates, HexGridType hexGridType) => coordinates.ToOffsetCoord(hexGridType);
    public static Position2D ToOffsetCoords(int x, int y, int z, HexGridType hexGridType) => new CubeCoordinates(x, y, z).ToOffsetCoord(hexGridType);

    public readonly Position2D ToOffsetCoord(HexGridType hexGridType) =>
        hexGridType is HexGridType.even_q or HexGridType.odd_q ? new Position2D(x, z + RowShift(x, hexGridType)) : default;

    /// <summary>The third follows from the other two.</summary>
    public override readonly int GetHashCode() => unchecked(x * 65537 + z);
    public override readonly string ToString() => $"({x}, {y}, {z})";

    /// <summary>How many rows a column lies higher than the axis through column 0: half a row per column, rounded down or up.</summary>
    private static int RowShift(int column, HexGridType hexGridType) => hexGridType == HexGridType.even_q ? column >> 1 : (column + 1) >> 1;

    private static IndexOutOfRangeException InvalidIndex() => new("Invalid CubeCoordinates index!");
}
