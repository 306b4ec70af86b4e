namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <summary>One value for each cell of a map of hexagons, with neighbours, rings and spirals.</summary>
public class HexValueMap<T> : ValueMap<T>
{
    public HexValueMap(Size size, HexGridType hexGridType) : base(size) => HexGridType = hexGridType;
    public HexValueMap(Size size, HexGridType hexGridType, T[] values) : base(size, values) => HexGridType = hexGridType;

    public HexGridType HexGridType { get; }

    public override HexValueMap<T> GetCopy() => new(Size, HexGridType, GetValuesCopy());

    public T GetValueAt(Position2D position) => GetValueAt(position.x, position.y);
    public void SetValueAt(Position2D position, T value) => SetValueAt(position.x, position.y, value);
    public MapEntry<T> GetValueEntryAt(Position2D position) => GetValueEntryAt(position.x, position.y);

    /// <summary>The ring clockwise from the north; cells beyond the map are included.</summary>
    public Position2D[] GetCoordsOnRadius(CubeCoordinates center, int radius)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(radius, 1);
        return [.. CubeCoordinates.CircularOffsetIterator(center, radius, HexGridType)];
    }

    public List<Position2D> GetCircularOffsetCoords(CubeCoordinates center, int onRadius, List<Position2D>? destList = null, Direction startFrom = Direction.N, bool clockWise = true) =>
        CubeCoordinates.GetCircularOffsetCoords(center, onRadius, HexGridType, destList, startFrom, clockWise);

    public List<Position2D> GetSpiralOffsetCoords(CubeCoordinates center, int onRadius, List<Position2D>? destList = null, Direction startFrom = Direction.N, bool clockWise = true) =>
        CubeCoordinates.GetSpiralOffsetCoords(center, onRadius, HexGridType, destList, startFrom, clockWise);

    /// <summary>Sets the cells at exactly this distance.</summary>
    public void SetOnRadius(CubeCoordinates center, int radius, T value) => Set(CubeCoordinates.CircularCubeIterator(center, radius), value);

    /// <summary>Sets the cells up to this distance.</summary>
    public void SetOnSpiral(CubeCoordinates center, int radius, T value) => Set(CubeCoordinates.SpiralCubeIterator(center, radius), value);

    /// <summary>The values of the six neighbours, which must all lie on the map, clockwise from the north.</summary>
    public T[] GetNearValues(CubeCoordinates centerCoords, T[]? destArray = null) => GetValues(centerCoords, CubeCoordinates.BaseDirectionVectors, destArray);

    /// <summary>The values of the twelve cells at distance two, which must all lie on the map.</summary>
    public T[] GetFarValues(CubeCoordinates centerCoords, T[]? destArray = null) => GetValues(centerCoords, CubeCoordinates.LengthTwoDirectionVectors, destArray);

    /// <summary>The six neighbours clockwise from the north; those beyond the map are not valid.</summary>
    public MapEntry<T>[] GetNearValueEntries(CubeCoordinates centerCoords, MapEntry<T>[]? destArray = null) =>
        GetEntries(centerCoords, CubeCoordinates.BaseDirectionVectors, destArray);
    public MapEntry<T>[] GetNearValueEntries(Position2D centerOffsetCoords, MapEntry<T>[]? destArray = null) =>
        GetNearValueEntries(centerOffsetCoords.ToCubeCoord(HexGridType), destArray);
    public MapEntry<T>[] GetNearValueEntries(int x, int y, MapEntry<T>[]? destArray = null) => GetNearValueEntries(new Position2D(x, y), destArray);

    /// <summary>The twelve cells at distance two; those beyond the map are not valid.</summary>
    public MapEntry<T>[] GetFarValueEntries(CubeCoordinates centerCoords, MapEntry<T>[]? destArray = null) =>
        GetEntries(centerCoords, CubeCoordinates.LengthTwoDirectionVectors, destArray);
    public MapEntry<T>[] GetFarValueEntries(Position2D centerOffsetCoords, MapEntry<T>[]? destArray = null) =>
        GetFarValueEntries(centerOffsetCoords.ToCubeCoord(HexGridType), destArray);
    public MapEntry<T>[] GetFarValueEntries(int x, int y, MapEntry<T>[]? destArray = null) => GetFarValueEntries(new Position2D(x, y), destArray);

    private void Set(CubeRings cells, T value)
    {
        foreach (var cell in cells)
            SetValueAt(cell.ToOffsetCoord(HexGridType), value);
    }

    private T[] GetValues(CubeCoordinates center, CubeCoordinates[] offsets, T[]? destArray)
    {
        destArray = RoomFor(offsets.Length, destArray);
        for (var i = 0; i < offsets.Length; i++)
            destArray[i] = GetValueAt((center + offsets[i]).ToOffsetCoord(HexGridType));
        return destArray;
    }

    private MapEntry<T>[] GetEntries(CubeCoordinates center, CubeCoordinates[] offsets, MapEntry<T>[]? destArray)
    {
        destArray = RoomFor(offsets.Length, destArray);
        for (var i = 0; i < offsets.Length; i++)
            destArray[i] = GetValueEntryAt((center + offsets[i]).ToOffsetCoord(HexGridType));
        return destArray;
    }

    private static TItem[] RoomFor<TItem>(int count, TItem[]? destArray)
    {
        if (destArray?.Length < count)
            throw new ArgumentException("Insufficient input array length");
        return destArray ?? new TItem[count];
    }
}
