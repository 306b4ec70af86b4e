using Engine.Animation;
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>Lets the model of an entity grow or shrink. Where it cannot be seen it does so at once.</summary>
public class ScaleSingleGraphicSAction : CustomTweenSequenceAction, IMakeInstantAction
{
    private readonly IVisualMapEntity? _visualMapEntity;
    private readonly float _time;
    private readonly Vector3 _targetScale;
    private readonly Ease _ease;

    public ScaleSingleGraphicSAction(IVisualMapEntity? visualMapEntity, float time, Vector3 scale, Ease ease)
    {
        StringID = "ScaleSingleGraphic";
        _visualMapEntity = visualMapEntity;
        _time = time;
        _targetScale = scale;
        _ease = ease;
    }

    public bool IsInstant { get; set; }
    public bool SkipBlockingWindows { get; set; }

    protected override bool TryGetAnimation([NotNullWhen(true)] out Tween? tween)
    {
        tween = null;
        if (IsInstant || !_visualMapEntity.TryGetModelOnRevealedCell(out var model))
            return false;
        tween = model.TweenScale(_targetScale, _time).Eased(_ease);
        return true;
    }

    protected override void HandleActionCompleted()
    {
        if (Tween == null && _visualMapEntity != null && _visualMapEntity.TryGetModelTransform(out var model))
            model.LocalScale = _targetScale;
    }
}
