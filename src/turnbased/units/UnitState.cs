namespace Tavu.TurnBasedGame.Units;

/// <summary>How a unit is shown at the moment. No rule asks for it.</summary>
/// <param name="relation">Of the one who looks at the unit.</param>
public abstract class UnitState(ABaseUnit unit, EntityRelation relation)
{
    public EntityRelation Relation { get; } = relation;
    protected ABaseUnit Unit { get; } = unit;

    public virtual void Apply() { }

    public virtual void MakeTransition(UnitState state)
    {
        state.Apply();
        Unit.UnitState = state;
    }
}

public class UnitStateNormal(ABaseUnit unit, EntityRelation relation) : UnitState(unit, relation);

public class UnitStateMarkedAsSelected(ABaseUnit unit, EntityRelation relation) : UnitState(unit, relation);

/// <summary>It can do nothing more this turn. Only a selection or a new turn changes that.</summary>
public class UnitStateMarkedAsFinished(ABaseUnit unit, EntityRelation relation) : UnitState(unit, relation)
{
    public override void MakeTransition(UnitState state)
    {
        if (state is UnitStateNormal or UnitStateMarkedAsSelected)
            base.MakeTransition(state);
    }
}

/// <summary>The selected unit could attack it.</summary>
public class UnitStateMarkedAsReachableEnemy(ABaseUnit unit, ABaseUnit attackerUnit) : UnitState(unit, attackerUnit.GetRelationTo(unit))
{
    public ABaseUnit AttackerUnit { get; } = attackerUnit;

    public override void Apply() => (Unit as IVisualMapEntity)?.UpdateGraphic();
}
