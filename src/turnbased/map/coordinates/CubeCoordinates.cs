/*
 * Does the arithmetic of a hexagonal grid on cube coordinates and converts them to and from column
 * and row. RowShift holds the difference between even_q and odd_q, and both conversions go through
 * it, so that one undoes the other. The order of BaseDirectionVectors has to match the numbers of
 * Direction, because GetDirection, GetBaseDirectionVector and the walk in CubeRings all rely on
 * it. The ring and spiral methods wrap CubeRings and either yield cells on demand or fill a list.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>A cell, or the way between two, counted along the three axes of the hexagons; the three always add up to 0.</summary>
public record struct CubeCoordinates([property: Authored] int x, [property: Authored] int y, [property: Authored] int z)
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

    /// <summary>
    /// Writing one axis leaves the other two as they are, so the caller has to write the rest to
    /// bring the sum back to 0.
    /// </summary>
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

    /// <summary>
    /// Sums, differences and multiples of coordinates that add up to 0 add up to 0 again, so
    /// nothing has to be corrected afterwards.
    /// </summary>
    public static CubeCoordinates operator +(CubeCoordinates a, CubeCoordinates b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static CubeCoordinates operator -(CubeCoordinates a, CubeCoordinates b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static CubeCoordinates operator *(CubeCoordinates a, int factor) => new(a.x * factor, a.y * factor, a.z * factor);

    /// <summary>
    /// Undefined is -1 and has no entry, so it throws an IndexOutOfRangeException.
    /// </summary>
    public static CubeCoordinates GetBaseDirectionVector(Direction direction) => BaseDirectionVectors[(int)direction];

    /// <summary>Undefined unless both are neighbours.</summary>
    public static Direction GetDirection(CubeCoordinates from, CubeCoordinates to) =>
        (Direction)Array.IndexOf(BaseDirectionVectors, to - from);

    /// <summary>
    /// The difference is looked up among the six steps: from (0, 0, 0) to (1, -1, 0) is entry 1,
    /// NE. Array.IndexOf answers -1 for a difference that is not listed, which is the number of
    /// Undefined.
    /// </summary>
    public readonly Direction GetDirection(CubeCoordinates to) => GetDirection(this, to);

    public static CubeCoordinates FromOffsetCoords(Position2D position, HexGridType hexGridType) => FromOffsetCoords(position.x, position.y, hexGridType);

    public static CubeCoordinates FromOffsetCoords(int x, int y, HexGridType hexGridType)
    {
        // A row layout gives (0, 0, 0), which the caller can't tell from the real cell there.
        if (hexGridType is not (HexGridType.even_q or HexGridType.odd_q))
            return default;
        // Takes the column's shift off the row; y then follows from the sum of 0. Column 3, row 2
        // in even_q gives z = 2 - 1 = 1 and y = -3 - 1 = -4. The shift rounds down for negative
        // columns too: column -1 has -1 in even_q and 0 in odd_q.
        var z = y - RowShift(x, hexGridType);
        return new CubeCoordinates(x, -x - z, z);
    }

    public static Position2D ToOffsetCoords(CubeCoordinates coordinates, HexGridType hexGridType) => coordinates.ToOffsetCoord(hexGridType);
    public static Position2D ToOffsetCoords(int x, int y, int z, HexGridType hexGridType) => new CubeCoordinates(x, y, z).ToOffsetCoord(hexGridType);

    /// <summary>
    /// Adds back what FromOffsetCoords takes off: (3, -4, 1) in even_q gives row 1 + 1 = 2. y is
    /// not read, and a row layout gives (0, 0).
    /// </summary>
    public readonly Position2D ToOffsetCoord(HexGridType hexGridType) =>
        hexGridType is HexGridType.even_q or HexGridType.odd_q ? new Position2D(x, z + RowShift(x, hexGridType)) : default;

    /// <summary>The third follows from the other two.</summary>
    public override readonly int GetHashCode() => unchecked(x * 65537 + z);
    public override readonly string ToString() => $"({x}, {y}, {z})";

    /// <summary>
    /// Six sides of onRadius cells each; the centre needs its own case, as the product would be 0.
    /// </summary>
    public static int GetCircularCoordCount(int onRadius) => onRadius == 0 ? 1 : 6 * onRadius;
    /// <summary>
    /// Closed form of one centre plus 6 * r for each ring: radius 3 gives 3 * 3 * 4 + 1 = 37.
    /// </summary>
    public static int GetSpiralCoordCount(int onRadius) => onRadius > 0 ? 3 * onRadius * (onRadius + 1) + 1 : 1;

    /// <summary>Rings, and below filled spirals, around a cell. Cells beyond the edge of a map are included.</summary>
    public static CubeRings CircularCubeIterator(CubeCoordinates center, int onRadius, Direction startFrom = Direction.N, bool clockWise = true) =>
        new(center, onRadius, onRadius, startFrom, clockWise);

    public static CubeRings SpiralCubeIterator(CubeCoordinates center, int onRadius, Direction startFrom = Direction.N, bool clockWise = true) =>
        new(center, 0, onRadius, startFrom, clockWise);

    public static IEnumerable<Position2D> CircularOffsetIterator(CubeCoordinates center, int onRadius, HexGridType hexGridType,
        Direction startFrom = Direction.N, bool clockWise = true) =>
        ToOffsets(CircularCubeIterator(center, onRadius, startFrom, clockWise), hexGridType);

    public static IEnumerable<Position2D> SpiralOffsetIterator(CubeCoordinates center, int onRadius, HexGridType hexGridType, Direction startFrom = Direction.N, bool clockWise = true) =>
        ToOffsets(SpiralCubeIterator(center, onRadius, startFrom, clockWise), hexGridType);

    /// <summary>The forms with a list append to it and allocate nothing else.</summary>
    public static List<CubeCoordinates> GetCircularCubeCoords(CubeCoordinates center, int onRadius, List<CubeCoordinates>? destList = null,
        Direction startFrom = Direction.N, bool clockWise = true) =>
        Append(CircularCubeIterator(center, onRadius, startFrom, clockWise), destList ?? new(GetCircularCoordCount(onRadius)));

    /// <summary>
    /// Without a list, the new one gets the exact capacity, so it doesn't have to grow while it is
    /// filled.
    /// </summary>
    public static List<CubeCoordinates> GetSpiralCubeCoords(CubeCoordinates center, int onRadius, List<CubeCoordinates>? destList = null,
        Direction startFrom = Direction.N, bool clockWise = true) =>
        Append(SpiralCubeIterator(center, onRadius, startFrom, clockWise), destList ?? new(GetSpiralCoordCount(onRadius)));

    public static List<Position2D> GetCircularOffsetCoords(CubeCoordinates center, int onRadius, HexGridType hexGridType,
        List<Position2D>? destList = null, Direction startFrom = Direction.N, bool clockWise = true) =>
        Append(CircularCubeIterator(center, onRadius, startFrom, clockWise), hexGridType, destList ?? new(GetCircularCoordCount(onRadius)));

    public static List<Position2D> GetSpiralOffsetCoords(CubeCoordinates center, int onRadius, HexGridType hexGridType, List<Position2D>? destList = null,
        Direction startFrom = Direction.N, bool clockWise = true) =>
        Append(SpiralCubeIterator(center, onRadius, startFrom, clockWise), hexGridType, destList ?? new(GetSpiralCoordCount(onRadius)));

    /// <summary>The way as steps in two directions, for logs: "N:1,NE:2".</summary>
    public readonly string PrintAsDirections(HexGridType hexGridType)
    {
        // The layout is only checked and doesn't change the result, since the steps are read from
        // the cube axes alone.
        if (hexGridType is HexGridType.even_r or HexGridType.odd_r)
            throw new NotImplementedException($"{hexGridType} has no directions");
        if (hexGridType is not (HexGridType.even_q or HexGridType.odd_q))
            throw new ArgumentOutOfRangeException(nameof(hexGridType), hexGridType, null);

        // As the axes add up to 0, three that are not negative must all be 0, the "O" case. With x
        // and z both negative, y has to be positive, so its sign is not asked for.
        return (x >= 0, y >= 0, z >= 0) switch
        {
            (true, true, true) => "O",
            (true, false, true) => Steps(("N", z), ("NE", x)),
            (true, true, false) => Steps(("S", y), ("SE", x)),
            (true, false, false) => Steps(("NE", -y), ("SE", -z)),
            (false, _, false) => Steps(("S", -z), ("SW", -x)),
            (false, true, true) => Steps(("NW", z), ("SW", y)),
            (false, false, true) => Steps(("N", -y), ("NW", -x)),
        };
    }

    /// <summary>How many rows a column lies higher than the axis through column 0: half a row per column, rounded down or up.</summary>
    private static int RowShift(int column, HexGridType hexGridType) => hexGridType == HexGridType.even_q ? column >> 1 : (column + 1) >> 1;

    private static IndexOutOfRangeException InvalidIndex() => new("Invalid CubeCoordinates index!");

    /// <summary>
    /// Appends in walking order and keeps earlier entries, so several areas can be gathered in one
    /// list.
    /// </summary>
    private static List<CubeCoordinates> Append(CubeRings rings, List<CubeCoordinates> destList)
    {
        foreach (var cell in rings)
            destList.Add(cell);
        return destList;
    }

    private static List<Position2D> Append(CubeRings rings, HexGridType hexGridType, List<Position2D> destList)
    {
        foreach (var cell in rings)
            destList.Add(cell.ToOffsetCoord(hexGridType));
        return destList;
    }

    /// <summary>
    /// Being a generator, it converts each cell only when the caller asks for it; stopping early
    /// saves the rest.
    /// </summary>
    private static IEnumerable<Position2D> ToOffsets(CubeRings rings, HexGridType hexGridType)
    {
        foreach (var cell in rings)
            yield return cell.ToOffsetCoord(hexGridType);
    }

    private static string Steps(params (string Name, int Count)[] steps) =>
        string.Join(",", steps.Where(step => step.Count > 0).Select(step => $"{step.Name}:{step.Count}"));
}
