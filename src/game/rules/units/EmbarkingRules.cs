/*
 * Answers a UnitEmbarkEvent by queueing the move that puts the unit aboard a ship. The handler
 * first finds a ship preset, then asks whether the unit may change on the target cell and at what
 * cost. Only when both succeed is the action appended to the map sequencer; otherwise the unit
 * stays as it is.
 */
using Tavu.TurnBasedGame.Map.GameActions;
using Tavu.TurnBasedGame.Research;

namespace Map.Rules;

/// <summary>A land unit that has come to a stop on water takes to its boat.</summary>
public sealed class EmbarkingRules(ClassicGameStateController controller)
{
    public void HandleEmbarkUnitEvent(UnitEmbarkEvent evt)
    {
        var unit = evt.Unit;
        if (unit.GetRootOwner() is not ATechPlayer player || unit.ContainerLocation is not ABaseCell fromCell)
            return;
        var preset = unit.BaseData.BaseUnitPersistentData.UnitPreset!;
        if (GetShipPreset(preset, player) is { } shipPreset && TryGetCost(unit, preset, player, fromCell, evt.OnCell, out var cost))
            controller.World.MapSequencer.AppendMapEvent(new EmbarkUnitMoveAction(controller, unit, shipPreset, cost, (AHexagonCell)evt.OnCell, evt.Rotate));
        (unit.Owner as BaseCity)?.ForceUpdateData();
    }

    private bool TryGetCost(ABaseUnit unit, BaseUnitPreset preset, ATechPlayer player, ABaseCell fromCell, ABaseCell toCell, out Fixed64 cost)
    {
        // Set beforehand because a unit that is not an ITransformableUnit skips the first test
        // below; if the player's right to transform then lets it pass, it embarks at cost zero.
        cost = Fixed64.Zero;
        return unit is ITransformableUnit transformable && transformable.TryGetTransformationMovementCost(transformable, toCell, fromCell, controller.World, out cost)
            || player.HasTransformationAllowingMovementToCell(preset, toCell);
    }

    /// <summary>Land units name their own; all others take the first that their player can build.</summary>
    private static BaseUnitPreset? GetShipPreset(BaseUnitPreset preset, ATechPlayer player)
    {
        if (preset is LandHexUnitPreset land)
            return land.ShipOverrideUnit;
        using var technologies = TempList<AvailableTechnology>.GetList();
        player.GetUnitTechnologies<ShipHexUnitPreset>(ResearchScope.OnlyUnlocked, technologies);
        if (technologies.Count == 0)
            return null;
        // Throws both when the first technology has another preset type and when its preset
        // unlocks no unit.
        return technologies[0].CastPreset<ABuildUnitTechnologyPreset>()?.UnlockedUnitPreset
            ?? throw new InvalidOperationException("Technology is not of type ABuildUnitTechnologyPreset");
    }
}
