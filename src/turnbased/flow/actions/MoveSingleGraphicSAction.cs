using Engine.Animation;
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>Slides the model of an entity. Where it cannot be seen it jumps.</summary>
/// <param name="offset">How far, in the space of the model's parent.</param>
public class MoveSingleGraphicSAction : CustomTweenSequenceAction, IMakeInstantAction
{
    private readonly IVisualMapEntity? _visualMapEntity;
    private readonly float _time;
    private readonly Vector3 _offset;
    private readonly Ease _ease;

    public MoveSingleGraphicSAction(IVisualMapEntity? visualMapEntity, float time, Vector3 offset, Ease ease)
    {
        StringID = "MoveSingleGraphic";
        _visualMapEntity = visualMapEntity;
        _time = time;
        _offset = offset;
        _ease = ease;
    }

    public bool IsInstant { get; set; }
    public bool SkipBlockingWindows { get; set; }

    protected override bool TryGetAnimation([NotNullWhen(true)] out Tween? tween)
    {
        tween = null;
        if (IsInstant || !_visualMapEntity.TryGetModelOnRevealedCell(out var model))
            return false;
        tween = model.TweenLocalPosition(model.LocalPosition + _offset, _time).Eased(_ease);
        return true;
    }

    protected override void HandleActionCompleted()
    {
        if (Tween == null && _visualMapEntity != null && _visualMapEntity.TryGetModelTransform(out var model))
            model.LocalPosition += _offset;
    }
}
