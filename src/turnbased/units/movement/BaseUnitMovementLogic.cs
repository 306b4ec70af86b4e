using Tavu.Modules;

namespace Tavu.TurnBasedGame.Units;

/// <summary>How units move, for numbers that belong to no unit on the map: the boat into which a planned way would lead.</summary>
public class BaseUnitMovementLogic : DataAsset
{
    private static readonly Fixed64 Half = Fixed64.FromThousands(500);

    public virtual bool IsCellVisible(ABaseCell cell, IBaseUnitData unitData, IOwnerEntity? owner) =>
        owner.TryGetOwnerPlayerOrSelf(out var player) && cell.IsRevealedForPlayer(player.PlayerNumber);

    public virtual bool IsCellAccessible(ABaseCell cell, IBaseUnitData unitData, IOwnerEntity? owner) =>
        IsTerrainOpen(cell, unitData, owner.TryGetOwnerPlayerOrSelf(out var player) ? player : null);

    public virtual bool IsCellMovableTo(ABaseCell cell, IBaseUnitData unitData, IOwnerEntity? owner) => !cell.IsTaken;

    public virtual bool IsCellTraversable(ABaseCell targetCell, ABaseCell fromCell, IBaseUnitData unitData, IOwnerEntity? owner) =>
        IsLetPast(targetCell, unitData, owner);

    public virtual Fixed64 GetMovementCost(ABaseCell fromCell, ABaseCell toCell, IBaseUnitData unitData, IOwnerEntity? owner, Fixed64 currentCost) =>
        GetStepCost(GetMovementCost(fromCell), GetMovementCost(toCell));

    public virtual Fixed64 GetMovementPoints(IBaseUnitData unitData, IOwnerEntity? owner) => unitData.MovementPoints;
    public virtual int GetMovementActionPoints(IBaseUnitData unitData, IOwnerEntity? owner) => unitData.MovementActionPoints;

    /// <summary>A forbidden kind of terrain is open all the same if the unit or its player allows it.</summary>
    public static bool IsTerrainOpen(ABaseCell cell, IBaseUnitData unitData, IPlayer? player)
    {
        var allowed = unitData.AllowedTerrain;
        if (player != null)
            allowed |= player.GetAllowUnitMovementMaskFor(unitData.BaseUnitPersistentData.UnitPreset);
        return (unitData.ForbiddenTerrain & ~allowed & cell.Data.TerrainTilePreset!.TerrainTags) == 0;
    }

    /// <summary>By whoever stands there: friends let each other pass, though not stay.</summary>
    /// <param name="traveller">The unit or its owner.</param>
    public static bool IsLetPast(ABaseCell cell, IBaseUnitData unitData, IOwnerEntity? traveller)
    {
        if (!cell.IsTaken)
            return true;
        if (!unitData.CanPassThroughFriendlyUnit)
            return false;
        if (cell.Units is not [var unit, ..])
            throw new InvalidOperationException("WTF, cell is taken but without unit?");
        return traveller?.GetRelationTo(unit) is EntityRelation.Owned or EntityRelation.Friendly;
    }

    /// <summary>The mean of both cells.</summary>
    public static Fixed64 GetStepCost(Fixed64 fromCellCost, Fixed64 toCellCost) => (fromCellCost + toCellCost) * Half;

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
