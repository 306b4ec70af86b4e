/*
 * Selecting a unit or marking it as a target builds a new state for it, and SetState hands that to
 * the state the unit is in now, which makes the transition. Setting UnitState directly skips that
 * step. Movement points are read from the persistent data on each call, so no copy here can go
 * stale.
 */
namespace Tavu.TurnBasedGame.Units;

/// <summary>What the player sees of a unit and sends it to do. The rules behind it are still to come.</summary>
public abstract partial class ABaseUnit
{
    private UnitState? _unitState;

    /// <summary>
    /// Created on first read, so SetState has a state to ask even on a unit that was never given
    /// one. Storing null makes the next read start again from normal.
    /// </summary>
    public UnitState UnitState { get => _unitState ??= new UnitStateNormal(this, EntityRelation.Undefined); set => _unitState = value; }
    public bool IsMoving { get; set; }
    public virtual bool CanAttack => throw new NotImplementedException();
    public Fixed64 MovementPoints => BaseData.BaseUnitPersistentData.MovementPoints;

    public void SetState(UnitState state) => UnitState.MakeTransition(state);
    public virtual void UnitSelectedHandler(EntityRelation relation) => SetState(new UnitStateMarkedAsSelected(this, relation));
    public virtual void UnitDeselectedHandler() { }
    public virtual void MarkAsReachableEnemy(ABaseUnit attacker) => SetState(new UnitStateMarkedAsReachableEnemy(this, attacker));

    public virtual bool CanAttackUnitFromCell(ABaseUnit other, ABaseCell fromCell, bool onlyIfEnemy) => throw new NotImplementedException();
    public virtual bool CanBoostUnit(ABaseUnit otherUnit) => throw new NotImplementedException();
    /// <summary>
    /// The player's own units count as friendly too; false does not mean enemy, as an undefined
    /// relation also gives it.
    /// </summary>
    public virtual bool IsUnitFriendly(ABaseUnit other) => GetRelationTo(other) is EntityRelation.Owned or EntityRelation.Friendly;

    public virtual Dictionary<ABaseCell, CellPath>? CreateCachedPaths(Fixed64 movementFactor, bool useVisibilityCheck) => throw new NotImplementedException();
    public virtual void ReleaseCachedPaths() { }
    public virtual List<ABaseCell>? FindPath(IReadOnlyList<ABaseCell> cells, ABaseCell destination) => throw new NotImplementedException();
    public virtual CellPath FindCellPath(IReadOnlyList<ABaseCell> cells, ABaseCell destination) => throw new NotImplementedException();
    public virtual CellPath FindClosestCashedPath(ABaseCell destination) => throw new NotImplementedException();
}
