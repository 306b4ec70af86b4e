namespace Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

/// <summary>The cells of a hexagon from its centre outwards. The corners of the square around it are left out.</summary>
public sealed class HexagonGridPositionGenerator(int radius, HexGridType hexGridType, CubeCoordinates center) : IGridPositionGenerator
{
    private readonly CubeRings _sequence = CubeCoordinates.SpiralCubeIterator(center, radius);
    private CubeRings.Enumerator _iterator = CubeCoordinates.SpiralCubeIterator(center, radius).GetEnumerator();

    public Size Size { get; } = new(2 * radius + 1, 2 * radius + 1);
    public CubeCoordinates CurrentCubeCoordinates => _iterator.Current;
    public Position2D Current => CurrentCubeCoordinates.ToOffsetCoord(hexGridType);

    public void Reset() => _iterator = _sequence.GetEnumerator();
    public bool MoveNext() => _iterator.MoveNext();
}
