namespace Map.World;

/// <summary>The boat that a land unit is while it is on water. It fights with the numbers of its own kind and the hit points of its crew.</summary>
public sealed class ShipHexUnit : BaseHexUnit, ITransporterUnit
{
    private ShipUnitData _data = null!;
    private EntityContainerBehaviourInShip? _transportContainer;

    public override IHexUnitData HexData => _data;
    public ShipUnitData ShipData => _data;
    public EntityContainerBehaviourInUnit TransportContainer => _transportContainer!;

    /// <summary>None while it is empty.</summary>
    public ABaseUnit? TransportedUnit => _transportContainer.OrNull()?.TryGetTransportedUnit(out ABaseUnit? unit) == true ? unit : null;

    public void Initialize(ShipUnitData data, IMapEntityContainerLocation? containerLocation)
    {
        _data = data;
        Initialize(containerLocation);
        _transportContainer = SceneObject.GetOrAdd<EntityContainerBehaviourInShip>();
        _transportContainer.Initialize(this);
    }

    /// <summary>Whether its crew could land there.</summary>
    public bool CanDisembarkOnCell(ABaseCell cell) => TransportedUnit?.IsCellAccessible(cell) ?? false;
    public bool IsCellAccessibleByTransportUnit(ABaseCell cell) => base.IsCellAccessible(cell);

    public override bool IsCellTraversable(ABaseCell targetCell, ABaseCell fromCell) =>
        base.IsCellTraversable(targetCell, fromCell) || (TransportedUnit?.IsCellTraversable(targetCell, fromCell) ?? false);

    /// <summary>Landing takes all the movement that the boat has left, at least.</summary>
    public override Fixed64 GetMovementCost(ABaseCell fromCell, ABaseCell toCell, Fixed64 currentCost) =>
        IsCellAccessibleByTransportUnit(toCell) || TransportedUnit is not { } crew
            ? base.GetMovementCost(fromCell, toCell, currentCost)
            : Fixed64.Max(crew.GetMovementCost(fromCell, toCell, currentCost), MovementPoints - currentCost);

    public override bool CanBeDisbanded() => TransportedUnit is IDisbandableUnit && base.CanBeDisbanded();

    public override CurrencyAmountInt GetDisbandValue()
    {
        if (TransportedUnit is IDisbandableUnit crew)
            return crew.GetDisbandValue();
        Debug.LogError($"[{this}] Trying to get disband value of transported non-disbandable unit {TransportedUnit}");
        return new CurrencyAmountInt();
    }

    /// <summary>The crew goes down with it.</summary>
    public override void RemoveFromGameWorld()
    {
        _transportContainer.OrNull()?.RemoveEntitiesFromGameWorld();
        base.RemoveFromGameWorld();
    }
}

public static class CrewExtensions
{
    /// <summary>Signs and cards are those of whom a boat carries.</summary>
    public static ABaseUnit GetCrewOrSelf(this ABaseUnit unit) => (unit as ShipHexUnit)?.TransportedUnit ?? unit;
}
