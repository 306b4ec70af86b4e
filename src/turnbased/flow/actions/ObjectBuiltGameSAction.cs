using Engine.Animation;
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>A new object rises out of the ground.</summary>
public sealed class ObjectBuiltGameSAction(IBuildableMapObject mapObject, float time, Ease ease) : CustomTweenSequenceAction
{
    private const float Depth = 2.5f;

    protected override void HandleActionCompleted() { }

    protected override bool TryGetAnimation([NotNullWhen(true)] out Tween? tween)
    {
        tween = null;
        if (!mapObject.TryGetModelTransform(out var model))
            return false;
        var place = model.LocalPosition;
        model.LocalPosition = place with { Y = place.Y - Depth };
        tween = model.TweenLocalPosition(place, time).Eased(ease);
        return true;
    }
}
