using Engine.Animation;
using Tavu.TurnBasedGame.Map.Graphics;
using Tavu_Local.TurnBasedGame.Map.GameActions;

namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>Base of the steps between land and boat: a jump, in which the one shrinks and the other grows.</summary>
public abstract class ATransportMoveAction(AGameStateController gameStateController, IPlayer? ownerPlayer, float speed, bool rotate)
    : ABaseMoveAction(gameStateController, ownerPlayer, speed, rotate)
{
    private const float JumpHeight = 0.5f;

    /// <summary>Jumps per second at speed 1.</summary>
    private const float JumpSpeed = 0.3f;

    /// <param name="scale">Gets how much of the jump is done, from 0 to 1, and the point on the ground below.</param>
    protected IEnumerator Jump(ABaseUnit unit, Vector3 destination, Action<float, Vector3> scale)
    {
        var origin = unit.Transform.LocalPosition;
        for (var progress = 0f; progress < 1 && unit.Exists();)
        {
            progress = Math.Min(progress + DeltaTime * Speed * JumpSpeed, 1);
            var ground = Vector3.Lerp(origin, destination, progress);
            unit.Transform.LocalPosition = ground with { Y = origin.Y + JumpHeight * 4 * progress * (1 - progress) };
            scale(progress, ground);
            yield return null;
        }
        OnVisibleUnitStoppedMoving();
    }

    /// <summary>The boat is there before the middle of the jump.</summary>
    protected static float GrowQuickly(float progress) => Math.Min(1, Eases.Evaluate(Ease.OutBack, progress));

    protected static void Scale(IVisualMapEntity? entity, float size)
    {
        if (entity.Exists() && entity!.TryCastGraphic(out UnitGraphic? graphic))
            graphic.RelativeScale = new Vector3(size);
    }
}
