using Tavu.Modules;

namespace Tavu.TurnBasedGame.Units;

/// <summary>How units move, for numbers that belong to no unit on the map: the boat into which a planned way would lead.</summary>
public class BaseUnitMovementLogic : DataAsset
{
    private static readonly Fixed64 Half = Fixed64.FromThousands(500);

    public virtual bool IsCellVisible(ABaseCell cell, IBaseUnitData unitData, IOwnerEntity? owner) =>
        owner.TryGetOwnerPlayerOrSelf(out var player) && cell.IsRevealedForPlayer(player.PlayerNumber);

    /// <summary>A forbidden kind of terrain is open all the same if the unit or its player allows it.</summary>
    public virtual bool IsCellAccessible(ABaseCell cell, IBaseUnitData unitData, IOwnerEntity? owner)
    {
        var allowed = unitData.AllowedTerrain;
        if (owner.TryGetOwnerPlayerOrSelf(out var player))
            allowed |= player.GetAllowUnitMovementMaskFor(unitData.BaseUnitPersistentData.UnitPreset);
        return (unitData.ForbiddenTerrain & ~allowed & cell.Data.TerrainTilePreset!.TerrainTags) == 0;
    }

    public virtual bool IsCellMovableTo(ABaseCell cell, IBaseUnitData unitData, IOwnerEntity? owner) => !cell.IsTaken;

    /// <summary>Friends may let it pass, though not stay.</summary>
    public virtual bool IsCellTraversable(ABaseCell targetCell, ABaseCell fromCell, IBaseUnitData unitData, IOwnerEntity? owner)
    {
        if (!targetCell.IsTaken)
            return true;
        if (!unitData.CanPassThroughFriendlyUnit)
            return false;
        if (targetCell.Units is not [var unit, ..])
            throw new InvalidOperationException("WTF, cell is taken but without unit?");
        return owner?.GetRelationTo(unit) is EntityRelation.Owned or EntityRelation.Friendly;
    }

    /// <summary>Of one step: the mean of both cells.</summary>
    public virtual Fixed64 GetMovementCost(ABaseCell fromCell, ABaseCell toCell, IBaseUnitData unitData, IOwnerEntity? owner, Fixed64 currentCost) =>
        (GetMovementCost(fromCell) + GetMovementCost(toCell)) * Half;

    public virtual Fixed64 GetMovementPoints(IBaseUnitData unitData, IOwnerEntity? owner) => unitData.MovementPoints;
    public virtual int GetMovementActionPoints(IBaseUnitData unitData, IOwnerEntity? owner) => unitData.MovementActionPoints;

    /// <summary>Of its terrain, changed by what lies on it, such as a road.</summary>
    public static Fixed64 GetMovementCost(ABaseCell cell)
    {
        var cost = (Fixed64)cell.MovementCost;
        using var modifiers = TempPriorityList<IFixed64Modifier>.GetList();
        for (var i = 0; i < cell.MapEntityContainer?.Count; i++)
            (cell.MapEntityContainer[i] as ICellMovementCostModifier)?.GetModifiers(modifiers);
        foreach (var modifier in modifiers)
            cost = modifier.ApplyModification(cost);
        return cost;
    }
}

/// <summary>Whom such a unit could attack.</summary>
public class BaseUnitAttackLogic : DataAsset
{
    public virtual bool CanAttackUnitFromCell(IBaseUnitData unitData, IOwnerEntity? owner, ABaseUnit? target, ABaseCell? fromCell, bool onlyIfEnemy) =>
        target.Exists() && (!onlyIfEnemy || owner?.GetRelationTo(target) == EntityRelation.Enemy)
        && CanAttackTargetCellFromCell(unitData, owner, fromCell, target.ContainerLocation as ABaseCell);

    public virtual bool CanAttackTargetCellFromCell(IBaseUnitData unitData, IOwnerEntity? owner, ABaseCell? fromCell, ABaseCell? targetCell) =>
        fromCell.Exists() && targetCell.Exists() && fromCell.GetCellDistance(targetCell) <= unitData.AttackRange
        && owner.TryGetOwnerPlayerOrSelf(out var player) && targetCell.IsRevealedForPlayer(player.PlayerNumber);
}
