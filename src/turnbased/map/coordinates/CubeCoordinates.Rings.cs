/*
 * Turns a centre and a radius into a walk over cells. Each method builds a CubeRings value, which
 * holds only the parameters and works out the cells while it is walked. The iterators hand that
 * walk out, in cube or in offset coordinates; the list forms run it to the end through Append. The
 * count methods size a new list when the caller brings none, so they have to agree with what
 * CubeRings yields.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>
/// Rings and filled spirals around a cell. The forms with a list append to it and allocate nothing else, the iterators
/// give the same cells one by one. Cells beyond the edge of a map are included.
/// </summary>
public partial record struct CubeCoordinates
{
    /// <summary>
    /// Radius 0 is the centre alone, where 6 * 0 would give no cell; radius 2 has 12.
    /// </summary>
    public static int GetCircularCoordCount(int onRadius) => onRadius == 0 ? 1 : 6 * onRadius;
    /// <summary>
    /// The sum of the rings, 1 + 6 + 12 and so on: radius 2 gives 3 * 2 * 3 + 1 = 19. A negative
    /// radius counts 1, as the walk then still yields the centre.
    /// </summary>
    public static int GetSpiralCoordCount(int onRadius) => onRadius > 0 ? 3 * onRadius * (onRadius + 1) + 1 : 1;

    public static CubeRings CircularCubeIterator(CubeCoordinates center, int onRadius, Direction startFrom = Direction.N, bool clockWise = true) =>
        new(center, onRadius, onRadius, startFrom, clockWise);

    /// <summary>
    /// Starts at radius 0, so the centre comes first and the outermost ring last.
    /// </summary>
    public static CubeRings SpiralCubeIterator(CubeCoordinates center, int onRadius, Direction startFrom = Direction.N, bool clockWise = true) =>
        new(center, 0, onRadius, startFrom, clockWise);

    public static IEnumerable<Position2D> CircularOffsetIterator(CubeCoordinates center, int onRadius, HexGridType hexGridType, Direction startFrom = Direction.N, bool clockWise = true) =>
        ToOffsets(CircularCubeIterator(center, onRadius, startFrom, clockWise), hexGridType);

    public static IEnumerable<Position2D> SpiralOffsetIterator(CubeCoordinates center, int onRadius, HexGridType hexGridType, Direction startFrom = Direction.N, bool clockWise = true) =>
        ToOffsets(SpiralCubeIterator(center, onRadius, startFrom, clockWise), hexGridType);

    public static List<CubeCoordinates> GetCircularCubeCoords(CubeCoordinates center, int onRadius, List<CubeCoordinates>? destList = null, Direction startFrom = Direction.N, bool clockWise = true) =>
        Append(CircularCubeIterator(center, onRadius, startFrom, clockWise), destList ?? new(GetCircularCoordCount(onRadius)));

    public static List<CubeCoordinates> GetSpiralCubeCoords(CubeCoordinates center, int onRadius, List<CubeCoordinates>? destList = null, Direction startFrom = Direction.N, bool clockWise = true) =>
        Append(SpiralCubeIterator(center, onRadius, startFrom, clockWise), destList ?? new(GetSpiralCoordCount(onRadius)));

    public static List<Position2D> GetCircularOffsetCoords(CubeCoordinates center, int onRadius, HexGridType hexGridType, List<Position2D>? destList = null, Direction startFrom = Direction.N, bool clockWise = true) =>
        Append(CircularCubeIterator(center, onRadius, startFrom, clockWise), hexGridType, destList ?? new(GetCircularCoordCount(onRadius)));

    public static List<Position2D> GetSpiralOffsetCoords(CubeCoordinates center, int onRadius, HexGridType hexGridType, List<Position2D>? destList = null, Direction startFrom = Direction.N, bool clockWise = true) =>
        Append(SpiralCubeIterator(center, onRadius, startFrom, clockWise), hexGridType, destList ?? new(GetSpiralCoordCount(onRadius)));

    /// <summary>
    /// Cells go behind whatever the list already holds, and the same list comes back; a caller that
    /// reuses one has to clear it first.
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
    /// Runs only while the caller enumerates, so an Undefined start direction throws there and not
    /// at the call.
    /// </summary>
    private static IEnumerable<Position2D> ToOffsets(CubeRings rings, HexGridType hexGridType)
    {
        foreach (var cell in rings)
            yield return cell.ToOffsetCoord(hexGridType);
    }
}
