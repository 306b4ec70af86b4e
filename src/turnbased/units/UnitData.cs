namespace Tavu.TurnBasedGame.Units;

/// <summary>The numbers of a unit.</summary>
public interface IBaseUnitData : IOwnerEntityData, IUniqueEntity;

public interface ITransporterUnitData : IBaseUnitData;

public interface ITransporterUnit : IMovableMapEntity, IOwnedEntity, IOwnerEntity
{
    EntityContainerBehaviourInUnit TransportContainer { get; }
}
