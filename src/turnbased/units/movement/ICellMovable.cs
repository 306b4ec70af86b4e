namespace Tavu.TurnBasedGame.Units;

/// <summary>A place in the graph of a path search.</summary>
public interface IGraphNode
{
    int GetCellDistance(IGraphNode other);
}

/// <summary>Something that finds its way over the map.</summary>
public interface ICellMovable;

/// <summary>Something that may change its form on the way, as when it steps into a boat.</summary>
public interface ICellTransformedMovable : ICellMovable;
