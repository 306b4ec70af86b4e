/*
 * Turns movement events into actions on the map, and arrivals and departures into further events.
 * A planned move goes through the controller's gate, while a move that nobody judges is queued on
 * the map sequencer and looked at again when its turn comes. Both then pass through Watch, which
 * makes the controller wait and may mark the goal. Stopping on a cell can start a siege, an
 * embarkation and a discovery; leaving it can end a siege or a visit.
 */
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
        controller.DeselectAll();
        controller.Gate.Queue(evt, () => new HexUnitCompoundMoveAction(controller, evt.Unit, evt.Path, directMovementByPlayer: true));
        Watch(evt.Unit, evt.Path.GetDestinationCell(), evt.DirectMoveByPlayer);
    }

    /// <summary>Moves that nobody has to judge: into the place of a defeated enemy, or by a push.</summary>
    public void HandleUnitMoveEvent(UnitMoveEvent evt)
    {
        controller.DeselectAll();
        // The unit returns to its normal state but keeps its relation, even if the path then
        // proves unusable.
        evt.Unit.SetState(new UnitStateNormal(evt.Unit, evt.Unit.UnitState.Relation));
        if (!HexPathfinding.TryToConvertPathToPathWithTransformation(evt.CellPath, evt.Unit, World, out var path))
        {
            Debug.LogError($"[{controller.GetType().Name}] Cannot transform path into path with transformation");
            return;
        }
        // Checked only when the queue gets here, since earlier events may have moved the unit or
        // filled its goal. A way that is still open is walked right after this event, ahead of
        // what else is queued; otherwise the move is dropped.
        World.MapSequencer.AppendMapEvent(() =>
        {
            if (MoveValidation.IsOpen(evt.Unit, path))
                World.MapSequencer.PrependMapEvent(new HexUnitCompoundMoveAction(controller, evt.Unit, path, evt.DirectMoveByPlayer), afterCurrentlyPlayingAction: true);
        });
        Watch(evt.Unit, evt.CellPath.DestinationCell, evt.DirectMoveByPlayer);
    }

    public void HandleUnitRotateEvent(UnitRotateEvent evt)
    {
        World.MapSequencer.AppendMapEvent(new BasicUnitRotateAction(controller, evt.Unit, evt.Direction));
        controller.WaitForActions();
    }

    public void HandleUnitStoppedOnCellEvent(UnitStoppedOnCellEvent evt)
    {
        var (unit, cell) = (evt.Unit, evt.Cell);
        // A city without an owner passes the comparison too, and IsInEnemyCity then decides.
        if (cell.GetMapEntityOnCell<BaseCity>() is { } city && !ReferenceEquals(city.GetOwnerPlayer(), unit.GetOwnerPlayer())
            && unit is HumanoidHexUnit { UnitData.CapableOfCityCapture: true } soldier && soldier.IsInEnemyCity())
            World.MapEventAggregator.Trigger(new CitySiegeStartedEvent(city, unit.GetOwnerPlayer()!));

        // An embarking unit does not get its bonuses updated here.
        if (unit is not ShipHexUnit && MustSwim(unit, cell))
            World.MapEventAggregator.Trigger(new UnitEmbarkEvent(unit, cell, unit.GetOwnerPlayer()!, DirectMoveByPlayer: false, SpeedMultiplier: 1, Rotate: true));
        else
            unit.UpdateUnitStatBonuses(World);

        // Looked for independently of siege and embarkation, so one stop can trigger several
        // events.
        if (cell.GetMapEntityOnCell<IInteractableMO>() is { } place)
            World.MapEventAggregator.Trigger(new SteppedOnInteractableMOEvent(place, unit));
    }

    /// <summary>The unit is still listed on its cell. Only when it is the last one there, the cell is left.</summary>
    public void HandleUnitLeftCellEvent(UnitLeftCellEvent evt)
    {
        // With two units listed, one stays behind and nothing ends.
        if (evt.Cell is not { Units.Count: 1 } cell)
            return;
        // A negative SiegeTurn means no siege, and the cell is then searched for a place instead.
        if (cell.GetMapEntityOnCell<BaseCity>() is { SiegeTurn: >= 0 } city)
            World.MapEventAggregator.Trigger(new CitySiegeEndedEvent(city));
        else if (cell.GetMapEntityOnCell<IInteractableMO>() is { } place)
            World.MapEventAggregator.Trigger(new ExitedInteractableMOEvent(place, (ABaseUnit)evt.Unit));
    }

    /// <param name="isShown">Where the unit goes.</param>
    private void Watch(ABaseUnit unit, ABaseCell? destination, bool isShown)
    {
        controller.WaitForActions(unit.EntityID);
        // Particles are for the human's own moves. They take the height of the tile's model offset
        // instead of that of the cell.
        if (isShown && destination != null && controller.GameState is not AITurnState && unit.GetOwnerPlayer() is { IsLocalPlayer: true })
            World.WorldGraphics.PlayMoveUnitParticles(destination.Transform.Position with { Y = destination.Data.TerrainTilePreset!.UnitModelOffset.Y });
    }

    private static bool MustSwim(ABaseUnit unit, ABaseCell cell)
    {
        var stats = unit.BaseData.BaseUnitPersistentData.UnitPreset!.GetStats(unit.BaseData.Level);
        // The same water tag must be both forbidden to the unit and present on the cell: a unit
        // barred from Ocean alone does not swim on a cell tagged only Water. Forbidden land is
        // masked out.
        return (stats.ForbiddenTerrain & cell.Data.TerrainTilePreset!.TerrainTags & AnyWater) != 0;
    }
}
