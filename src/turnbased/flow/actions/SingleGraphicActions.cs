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

/// <summary>Slides the model of an entity.</summary>
public class MoveSingleGraphicSAction : ASingleGraphicSAction
{
    private readonly Vector3 _offset;

    /// <param name="offset">How far, in the space of the model's parent.</param>
    public MoveSingleGraphicSAction(IVisualMapEntity? visualMapEntity, float time, Vector3 offset, Ease ease) : base(visualMapEntity, time, ease)
    {
        StringID = "MoveSingleGraphic";
        _offset = offset;
    }

    protected override Tween Animate(Transform model, float time) => model.TweenLocalPosition(model.LocalPosition + _offset, time);
    protected override void ChangeAtOnce(Transform model) => model.LocalPosition += _offset;
}

/// <summary>Lets the model of an entity grow or shrink.</summary>
public class ScaleSingleGraphicSAction : ASingleGraphicSAction
{
    private readonly Vector3 _targetScale;

    public ScaleSingleGraphicSAction(IVisualMapEntity? visualMapEntity, float time, Vector3 scale, Ease ease) : base(visualMapEntity, time, ease)
    {
        StringID = "ScaleSingleGraphic";
        _targetScale = scale;
    }

    protected override Tween Animate(Transform model, float time) => model.TweenScale(_targetScale, time);
    protected override void ChangeAtOnce(Transform model) => model.LocalScale = _targetScale;
}

internal static class RevealedModelExtensions
{
    /// <summary>The model of an entity that stands on a cell without fog.</summary>
    public static bool TryGetModelOnRevealedCell(this IVisualMapEntity? entity, [NotNullWhen(true)] out Transform? model)
    {
        model = null;
        return entity is { ContainerLocation: ABaseCell { IsRevealed: true } } && entity.TryGetModelTransform(out model);
    }
}
