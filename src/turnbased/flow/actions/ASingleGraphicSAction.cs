using Engine.Animation;
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>Changes the model of an entity before the player's eyes. Where it cannot be seen it changes at once.</summary>
/// <param name="time">In seconds.</param>
public abstract class ASingleGraphicSAction(IVisualMapEntity? visualMapEntity, float time, Ease ease) : CustomTweenSequenceAction, IMakeInstantAction
{
    public bool IsInstant { get; set; }
    public bool SkipBlockingWindows { get; set; }

    protected abstract Tween Animate(Transform model, float time);
    protected abstract void ChangeAtOnce(Transform model);

    protected override bool TryGetAnimation([NotNullWhen(true)] out Tween? tween)
    {
        tween = !IsInstant && visualMapEntity.TryGetModelOnRevealedCell(out var model) ? Animate(model, time).Eased(ease) : null;
        return tween != null;
    }

    protected override void HandleActionCompleted()
    {
        if (Tween == null && visualMapEntity != null && visualMapEntity.TryGetModelTransform(out var model))
            ChangeAtOnce(model);
    }
}
