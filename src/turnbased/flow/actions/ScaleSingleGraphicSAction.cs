/*
 * Brings a model to a given scale, by a tween if the base class asks for one, else in one step on
 * completion.
 */
using Engine.Animation;

namespace Tavu.TurnBasedGame.Map.GameActions;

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
    /// <summary>
    /// Sets the scale and does not multiply it, so doing it twice changes nothing more.
    /// </summary>
    protected override void ChangeAtOnce(Transform model) => model.LocalScale = _targetScale;
}
