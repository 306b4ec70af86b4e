using Engine.Animation;

namespace Tavu.TurnBasedGame.Map.GameActions;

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
