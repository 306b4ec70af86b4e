namespace Tavu.TurnBasedGame.Units;

/// <summary>A place in the graph of a path search.</summary>
public interface IGraphNode
{
    int GetCellDistance(IGraphNode other);
}

/// <summary>Something that finds its way over the map: a unit, or the form that it would have further on.</summary>
public interface ICellMovable
{
    bool IsCellVisible(ABaseCell cell);

    /// <summary>Whether it may be there at all.</summary>
    bool IsCellAccessible(ABaseCell cell);

    /// <summary>Whether it may end its way there.</summary>
    bool IsCellMovableTo(ABaseCell cell);

    /// <summary>Whether its way may lead over the cell.</summary>
    bool IsCellTraversable(ABaseCell targetCell, ABaseCell fromCell);

    /// <summary>Of the step to a neighbour.</summary>
    /// <param name="currentCost">Of the way so far.</param>
    Fixed64 GetMovementCost(ABaseCell fromCell, ABaseCell toCell, Fixed64 currentCost);
    Fixed64 MovementPoints { get; }
    int MovementActionPoints { get; }
}

/// <summary>Something that may change its form on the way, as when it steps into a boat.</summary>
public interface ICellTransformedMovable : ICellMovable
{
    bool TryGetTransformation(ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld,
        [NotNullWhen(true)] out ICellTransformedMovable? transformationResult, out Fixed64 moveCost);

    /// <summary>The price alone.</summary>
    /// <param name="movable">Not asked: it answers for itself.</param>
    bool TryGetTransformationMovementCost(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld, out Fixed64 moveCost);
}

/// <summary>A unit in one of its forms.</summary>
public interface ITransformableUnit : ICellTransformedMovable
{
    /// <summary>The one that stands on the map.</summary>
    IBaseUnit OriginalUnit { get; }
    IBaseUnitData BaseData { get; }
    ITechPlayer? OwnerPlayer { get; }
}

/// <summary>Lets computer players weigh attacks from cells that a unit has yet to reach.</summary>
public interface ICellCombatant
{
    bool CanAttackUnitFromCell(ABaseUnit? other, ABaseCell? fromCell, bool onlyIfEnemy);
    bool CanAttackTargetCellFromCell(ABaseCell? fromCell, ABaseCell? targetCell);
}
