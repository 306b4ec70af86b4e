namespace Tavu.TurnBasedGame.Units;

public interface IBaseUnit : IOwnedEntity, IOwnerEntity, ICellMovable, IMovableMapEntity, ISelectableMapObject, IMapObject
{
    IBaseUnitData BaseData { get; }
}

/// <summary>A unit that carries others, as a ship does.</summary>
public interface ITransporterUnit : IBaseUnit
{
    EntityContainerBehaviourInUnit TransportContainer { get; }
}
