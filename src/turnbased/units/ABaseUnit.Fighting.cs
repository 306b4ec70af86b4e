using Engine.Hosting;

namespace Tavu.TurnBasedGame.Units;

/// <summary>Points, ranks, attacks and damage.</summary>
public abstract partial class ABaseUnit
{
    /// <summary>Damage was done to this unit.</summary>
    public event Action<AttackResult>? OnDamageTaken;

    /// <summary>This unit has done damage.</summary>
    public event Action<AttackResult>? OnDamageDealt;

    public int ActionPoints => BaseData.ActionPoints;
    public bool DefensiveStanceActive { get => BaseData.BaseUnitPersistentData.DefensiveStanceActive; set => BaseData.BaseUnitPersistentData.DefensiveStanceActive = value; }

    /// <summary>Beaten, though it may still be shown.</summary>
    public bool IsDestroyed => BaseData is not { HitPoints: > 0 };

    /// <summary>Some units must attack before they move.</summary>
    public virtual bool CanAttack => ActionPoints > 0 && (BaseData.CanAttackAfterMoving || MovementPoints > Fixed64.Zero && MovementActionPoints > 0);

    public void ResetActionPoints() => BaseData.ActionPoints = BaseData.TotalActionPoints;
    public void ResetRetaliatePoints() => BaseData.RetaliatePoints = BaseData.TotalRetaliatePoints;

    public void ResetMovementPoints()
    {
        BaseData.MovementPoints = (Fixed64)BaseData.MaxMovementPoints;
        BaseData.MovementActionPoints = BaseData.MaxMovementActionPoints;
    }

    /// <summary>With its last action a unit also ends its way.</summary>
    public bool SpendActionPoint()
    {
        if (ActionPoints < 1)
            return false;
        BaseData.ActionPoints--;
        if (ActionPoints > 0)
            return true;
        BaseData.MovementPoints = Fixed64.Zero;
        BaseData.MovementActionPoints = 0;
        return true;
    }

    /// <summary>Whether it is of a kind that goes by water: such units do not rise.</summary>
    public bool IsOnWater() => (BaseData.AllowedTerrain & (TerrainTag.Water | TerrainTag.Ocean)) != 0;

    public bool IsReadyToLevelUp() =>
        BaseData.Level < BaseData.MaxLevel && BaseData.KillCountToLevelUp > 0 && BaseData.KillCount >= BaseData.KillCountToLevelUp && !IsOnWater();

    /// <summary>Kills beyond those it needed count for the next rank.</summary>
    public bool LevelUp()
    {
        if (!IsReadyToLevelUp())
            return false;
        BaseData.KillCount -= BaseData.KillCountToLevelUp;
        BaseData.Level++;
        OnLeveledUp();
        return true;
    }

    public virtual bool IsUnitFriendly(ABaseUnit other) => GetRelationTo(other) is EntityRelation.Owned or EntityRelation.Friendly;

    /// <summary>Those who are carried neither attack nor are attacked.</summary>
    public virtual bool CanAttackUnit(ABaseUnit? other, bool onlyIfEnemy) =>
        this.Exists() && ContainerLocation is ABaseCell cell && CanAttackUnitFromCell(other, cell, onlyIfEnemy);

    public virtual bool CanAttackUnitFromCell(ABaseUnit? other, ABaseCell? fromCell, bool onlyIfEnemy) =>
        other.Exists() && (!onlyIfEnemy || GetRelationTo(other) == EntityRelation.Enemy)
        && CanAttackTargetCellFromCell(fromCell, other!.ContainerLocation as ABaseCell);

    public virtual bool CanAttackTargetCell(ABaseCell? targetCell) => CanAttackTargetCellFromCell(ContainerLocation as ABaseCell, targetCell);

    /// <summary>In reach and seen.</summary>
    public virtual bool CanAttackTargetCellFromCell(ABaseCell? fromCell, ABaseCell? targetCell) =>
        fromCell.Exists() && targetCell.Exists() && fromCell!.GetCellDistance(targetCell) <= BaseData.AttackRange
        && IsCellVisible(targetCell!);

    /// <summary>Attacks and its damage without the rules of combat.</summary>
    public abstract bool DealDamage(ABaseUnit otherUnit, bool isRetaliate);
    public abstract int GetFinalDamage(ABaseUnit targetUnit);

    public virtual void DealDamage(AttackResult attackResult) => Guard.Raise(OnDamageDealt, attackResult);

    /// <summary>Whoever is told and fails does not keep the unit alive.</summary>
    /// <param name="dispatchDeathEvents">Nobody else takes care of its death, as the end of an attack does.</param>
    public virtual void TakeDamage(AttackResult attackResult, bool dispatchDeathEvents)
    {
        attackResult.InvokeOnDamageApplied();
        if (BaseData.HitPoints < 1)
            return;
        var change = BaseData.ChangeHitPointsBy(-attackResult.Damage.Amount, notify: true);
        Guard.Raise(OnDamageTaken, attackResult);
        Guard.Call(MapEvents.Raise, new UnitAttackedEvent(attackResult.Attacker, attackResult.Target, attackResult.Damage, attackResult.IsCritical));
        if (change == 0 || BaseData.HitPoints > 0)
            return;
        Guard.Call(MapEvents.Raise, new UnitDeathSoundReactionEvent(this, attackResult.Attacker));
        if (dispatchDeathEvents)
            Guard.Call(MapEvents.Raise, new UnitDeathEvent(this, attackResult.Attacker));
    }

    /// <summary>What a unit does for a friend instead of attacking.</summary>
    public abstract bool CanBoostUnit(ABaseUnit otherUnit);
    public abstract bool ApplyBoost(ABaseUnit otherUnit);

    protected virtual void OnLeveledUp() { }
}
