/*
 * Turns a unit's transform towards a direction over about a second, then records that direction in
 * its persistent data. The coroutine only changes what is seen; SetAsComplete sets the exact
 * rotation and the data, so the result does not depend on how far the turn got.
 */
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>Turns a unit on the spot, fast at first.</summary>
public class BasicUnitRotateAction : ACoroutineSequenceAction
{
    public BasicUnitRotateAction(AGameStateController gameStateController, ABaseUnit unit, Direction direction)
    {
        StringID = "UnitRotate";
        GameStateController = gameStateController;
        Unit = unit;
        Transform = unit.Transform;
        Direction = direction;
    }

    public ABaseUnit Unit { get; }
    public AGameStateController GameStateController { get; }
    public Transform Transform { get; }

    /// <summary>Where it looks in the end; undefined leaves it alone.</summary>
    public Direction Direction { get; }

    /// <summary>In seconds.</summary>
    public float RotationDuration { get; } = 1;

    protected override IEnumerator CoroutineMethod()
    {
        if (Direction == Direction.Undefined || Unit.IsDestroyed)
            yield break;
        var target = Direction.ToQuaternion();
        for (var time = 0f; time <= RotationDuration; time += Clock.Delta)
        {
            // Starts from the current rotation, not the first one, so each update covers a share
            // of the angle still left: at 0.5 seconds, half of the rest.
            Transform.Rotation = Maths.Slerp(Transform.Rotation, target, time / RotationDuration);
            yield return null;
        }
    }

    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        // An undefined direction must not reach the data either.
        if (Direction == Direction.Undefined || !Unit.Exists())
            return;
        Transform.Rotation = Direction.ToQuaternion();
        Unit.PersistentData.Direction = Direction;
    }
}
