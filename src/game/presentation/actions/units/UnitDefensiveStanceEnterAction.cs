/*
 * Spends what a unit has left of its action and movement points and turns its defensive stance on,
 * all within one callback.
 */
namespace Map.Presentation;

/// <summary>A unit gives up the rest of its turn to hold its ground.</summary>
public sealed class UnitDefensiveStanceEnterAction : CallbackSequenceAction
{
    public UnitDefensiveStanceEnterAction(ABaseUnit unit, GameWorld world) : base(() => Enter(unit, world)) => StringID = "UnitDefensiveStanceEnter";

    private static void Enter(ABaseUnit unit, GameWorld world)
    {
        // Particles need a visible model; the points and the stance below change for unseen units
        // too.
        if (unit.TryGetVisibleModelTransform(out var model))
            world.WorldGraphics.PlayOnCellActionParticles(model.Position);
        unit.BaseData.ActionPoints = 0;
        unit.BaseData.MovementActionPoints = 0;
        unit.BaseData.MovementPoints = Fixed64.Zero;
        unit.DefensiveStanceActive = true;
    }
}
