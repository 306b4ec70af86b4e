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
