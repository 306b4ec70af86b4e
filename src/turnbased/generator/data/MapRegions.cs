namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <summary>Tells which open cells hang together. Regions are numbered from 1 up in the order of their first cells.</summary>
internal sealed class MapRegions
{
    /// <summary>Of a cell that is not open.</summary>
    public const int Closed = 0;
    private const int Unknown = -1;

    private readonly HexValueMap<int> _regions;
    private readonly List<int> _sizes = [0];
    private readonly List<Position2D> _found = [];

    /// <param name="isOpen">Asked once for each cell, by its index.</param>
    public MapRegions(Size size, HexGridType hexGridType, Predicate<int> isOpen)
    {
        _regions = new HexValueMap<int>(size, hexGridType);
        for (var i = 0; i < _regions.Values.Length; i++)
            _regions.Values[i] = isOpen(i) ? Unknown : Closed;
        for (var i = 0; i < _regions.Values.Length; i++)
            if (_regions.Values[i] == Unknown)
                AddRegion(_regions.IndexToPosition(i));
    }

    /// <summary>Of equally large ones the first; <see cref="Closed"/> when nothing is open.</summary>
    public int Largest { get; private set; }

    public int RegionOf(int index) => _regions.Values[index];
    public int SizeOf(int region) => _sizes[region];

    private void AddRegion(Position2D start)
    {
        var region = _sizes.Count;
        _found.Clear();
        Take(start);
        for (var i = 0; i < _found.Count; i++)
            foreach (var direction in CubeCoordinates.BaseDirectionVectors)
            {
                var neighbour = (_found[i].ToCubeCoord(_regions.HexGridType) + direction).ToOffsetCoord(_regions.HexGridType);
                if (_regions.TryGetValueAt(neighbour.x, neighbour.y, out var known) && known == Unknown)
                    Take(neighbour);
            }
        _sizes.Add(_found.Count);
        if (_found.Count > _sizes[Largest])
            Largest = region;

        void Take(Position2D cell)
        {
            _regions.SetValueAt(cell, region);
            _found.Add(cell);
        }
    }
}
