using Map.Presentation;
using Tavu.TurnBasedGame.Map.GameActions;

namespace Map.Rules;

/// <summary>Units set out, and arriving somewhere means something: a siege, a boat, a place to discover.</summary>
public sealed class MovementRules(ClassicGameStateController controller)
{
    private const TerrainTag AnyWater = TerrainTag.Water | TerrainTag.Ocean;

    private GameWorld World => controller.GameWorld;

    public void HandleUnitCompoundMovePAEvent(UnitCompoundMovePAEvent evt)
    {
        if (!MoveValidation.ValidateCompoundMove(evt.Unit, evt.Path, World))
        {
            Debug.LogWarning($"[{controller.GetType().Name}] HandleUnitCompoundMovePAEvent() - path did not pass validation - no action");
            return;
        }
        var destination = evt.Path.GetDestinationCell();
        controller.DeselectAll();
        Walk(evt.Unit, evt.Path, directMovementByPlayer: true, destination, evt.DirectMoveByPlayer);
    }

    /// <summary>Moves that nobody has to judge: into the place of a defeated enemy, or by a push.</summary>
    public void HandleUnitMoveEvent(UnitMoveEvent evt)
    {
        controller.DeselectAll();
        evt.Unit.SetState(new UnitStateNormal(evt.Unit, evt.Unit.UnitState.Relation));
        if (HexPathfinding.TryToConvertPathToPathWithTransformation(evt.CellPath, evt.Unit, World, out var path))
            Walk(evt.Unit, path, evt.DirectMoveByPlayer, evt.CellPath.DestinationCell, evt.DirectMoveByPlayer);
        else
            Debug.LogError($"[{controller.GetType().Name}] Cannot transform path into path with transformation");
    }

    public void HandleUnitRotateEvent(UnitRotateEvent evt)
    {
        World.MapSequencer.AppendMapEvent(new BasicUnitRotateAction(controller, evt.Unit, evt.Direction));
        controller.WaitForActions();
    }

    public void HandleUnitStoppedOnCellEvent(UnitStoppedOnCellEvent evt)
    {
        var (unit, cell) = (evt.Unit, evt.Cell);
        if (cell.GetMapEntityOnCell<BaseCity>() is { } city && !ReferenceEquals(city.GetOwnerPlayer(), unit.GetOwnerPlayer())
            && unit is HumanoidHexUnit { UnitData.CapableOfCityCapture: true } soldier && soldier.IsInEnemyCity())
            World.MapEventAggregator.Trigger(new CitySiegeStartedEvent(city, unit.GetOwnerPlayer()!));

        if (unit is not ShipHexUnit && MustSwim(unit, cell))
            World.MapEventAggregator.Trigger(new UnitEmbarkEvent(unit, cell, unit.GetOwnerPlayer()!, DirectMoveByPlayer: false, SpeedMultiplier: 1, Rotate: true));
        else
            unit.UpdateUnitStatBonuses(World);

        if (cell.GetMapEntityOnCell<IInteractableMO>() is { } place)
            World.MapEventAggregator.Trigger(new SteppedOnInteractableMOEvent(place, unit));
    }

    /// <summary>The unit is still listed on its cell. Only when it is the last one there, the cell is left.</summary>
    public void HandleUnitLeftCellEvent(UnitLeftCellEvent evt)
    {
        if (evt.Cell is not { Units.Count: 1 } cell)
            return;
        if (cell.GetMapEntityOnCell<BaseCity>() is { SiegeTurn: >= 0 } city)
            World.MapEventAggregator.Trigger(new CitySiegeEndedEvent(city));
        else if (cell.GetMapEntityOnCell<IInteractableMO>() is { } place)
            World.MapEventAggregator.Trigger(new ExitedInteractableMOEvent(place, (ABaseUnit)evt.Unit));
    }

    private void Walk(ABaseUnit unit, CellPathWithTransformation path, bool directMovementByPlayer, ABaseCell? destination, bool isShown)
    {
        World.MapSequencer.AppendMapEvent(new HexUnitCompoundMoveAction(controller, unit, path, directMovementByPlayer));
        controller.WaitForActions(unit.EntityID);
        if (isShown && destination != null && controller.GameState is not AITurnState && unit.GetOwnerPlayer() is { IsLocalPlayer: true })
            World.WorldGraphics.PlayMoveUnitParticles(destination.Transform.Position with { Y = destination.Data.TerrainTilePreset!.UnitModelOffset.Y });
    }

    private static bool MustSwim(ABaseUnit unit, ABaseCell cell)
    {
        var stats = unit.BaseData.BaseUnitPersistentData.UnitPreset!.GetStats(unit.BaseData.Level);
        return (stats.ForbiddenTerrain & cell.Data.TerrainTilePreset!.TerrainTags & AnyWater) != 0;
    }
}
