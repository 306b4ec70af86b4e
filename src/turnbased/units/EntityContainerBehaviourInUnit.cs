/*
 * Holds the units carried by another unit and moves them between it and the cells of the map.
 * Embarking and disembarking follow one order: the new place must accept the unit first, and only
 * then is its location changed, so a refusal leaves the location as it was.
 */
namespace Tavu.TurnBasedGame.Units;

/// <summary>The room for other units inside a unit. Who is in it stands on no cell: it neither fights nor is attacked.</summary>
public class EntityContainerBehaviourInUnit : BaseEntityContainerBehaviour
{
    public ABaseUnit? TransporterUnit { get; set; }

    public void Initialize(ABaseUnit transporterUnit) => TransporterUnit = transporterUnit;

    public override bool TryGetWorldPosition(out Vector3 position)
    {
        position = Transform.Position;
        return true;
    }

    public virtual bool EmbarkUnit(ABaseUnit transportedUnit)
    {
        if (!AddMapEntity(transportedUnit))
            return false;
        transportedUnit.SetContainerLocation(this);
        transportedUnit.DefensiveStanceActive = false;
        return true;
    }

    public virtual bool TryGetTransportedUnit<T>([NotNullWhen(true)] out T? transportedUnit) where T : class
    {
        // Looks only at the first one in the container; if that is not a T, the answer is false
        // even when a later one would fit.
        transportedUnit = MapEntityContainer is { Count: > 0 } container ? container[0] as T : null;
        return transportedUnit != null;
    }

    public virtual bool TryDisembarkUnit(ABaseCell targetCell, [NotNullWhen(true)] out ABaseUnit? disembarkedUnit)
    {
        if (TryGetTransportedUnit(out disembarkedUnit) && DisembarkUnit(disembarkedUnit, targetCell))
            return true;
        // The unit was found but could not land, so the out value must be cleared to match the
        // false answer.
        disembarkedUnit = null;
        return false;
    }

    public virtual bool DisembarkUnit(ABaseUnit transportedUnit, ABaseCell targetCell)
    {
        if (!targetCell.AddMapEntity(transportedUnit))
            return false;
        transportedUnit.SetContainerLocation(targetCell);
        return true;
    }
}
