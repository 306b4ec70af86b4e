using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

/// <summary>Walks the cells of a map.</summary>
public interface IGridPositionGenerator
{
    /// <summary>Of the grid that holds the map.</summary>
    Size Size { get; }
    void Reset();
    bool MoveNext();
    Position2D Current { get; }
}

/// <summary>Gives each cell a point of the plane at which noise is sampled: the closer the points, the smoother the land.</summary>
public abstract class APositionGenerator
{
    public abstract MapTypeSettings Settings { get; }
    public abstract Vector2 Offset { get; }
    public abstract Vector2 MapScale { get; }

    public Vector3 GetPosition2D(Position2D position) => GetPosition2D(position.x, position.y);

    /// <summary>The plane lies along x and z.</summary>
    public abstract Vector3 GetPosition2D(int x, int y);

    public abstract void ChangeSettings(MapTypeSettings settings);
    public abstract APositionGenerator GetCopy();
}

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

/// <summary>Every cell of a rectangle, row by row.</summary>
public sealed class SquareGridPositionGenerator(Size size) : IGridPositionGenerator
{
    private int _iteratorIndex;

    public Size Size { get; } = size;
    public Position2D Current { get; private set; }

    public void Reset() => _iteratorIndex = 0;

    public bool MoveNext()
    {
        if (_iteratorIndex >= Size.Length)
            return false;
        Current = new Position2D(_iteratorIndex % Size.Width, _iteratorIndex / Size.Width);
        _iteratorIndex++;
        return true;
    }
}
