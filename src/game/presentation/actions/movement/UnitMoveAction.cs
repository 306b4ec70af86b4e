/*
 * Adds particles to the basic move: they are played at the unit while it visibly moves and sent
 * far away when it stops.
 */
using Tavu.TurnBasedGame.Map.GameActions;

namespace Map.Presentation;

/// <summary>Walks or sails one leg of a way, with dust or spray below the unit.</summary>
public sealed class UnitMoveAction(AGameStateController gameStateController, ABaseUnit unit, CellPath cellPath, float speedFactor, bool directMovementByPlayer, bool rotate)
    : BasicUnitMoveAction(gameStateController, unit, cellPath, speedFactor, directMovementByPlayer, rotate)
{
    /// <summary>
    /// The single number fills all three coordinates.
    /// </summary>
    private static readonly Vector3 OutOfSight = new(-10000);

    private readonly bool _isShip = unit is ITransporterUnit;

    protected override void UpdateAnimator(ABaseUnit unit, bool forceStop)
    {
        // Units with another kind of preset skip the animator update altogether.
        if (unit.BaseData.BaseUnitPersistentData.UnitPreset is HexUnitPreset)
            base.UpdateAnimator(unit, forceStop);
    }

    protected override void OnVisibleUnitMoved(Vector3 position)
    {
        base.OnVisibleUnitMoved(position);
        GameStateController.World.Graphics.PlayMoveParticles(Unit.Transform.Position, ground: !_isShip);
    }

    protected override void OnVisibleUnitStoppedMoving()
    {
        base.OnVisibleUnitStoppedMoving();
        // Takes the same ground flag as during the move, so that it reaches the same kind of
        // particles.
        GameStateController.World.Graphics.PlayMoveParticles(OutOfSight, ground: !_isShip);
    }
}
