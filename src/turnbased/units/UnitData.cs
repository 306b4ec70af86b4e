namespace Tavu.TurnBasedGame.Units;

/// <summary>The numbers of a unit.</summary>
public interface IBaseUnitData : IOwnerEntityData, IUniqueEntity
{
    IBaseUnitPersistentData BaseUnitPersistentData { get; }

    /// <summary>How far it sees, in cells, before any effect.</summary>
    int BaseViewDistance { get; }
    int MaxMovementPoints { get; }
}

public interface ITransporterUnitData : IBaseUnitData;

public interface ITransporterUnit : IMovableMapEntity, IOwnedEntity, IOwnerEntity
{
    EntityContainerBehaviourInUnit TransportContainer { get; }
}
