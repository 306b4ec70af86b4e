/*
 * Swaps the model of a city when played: the new one is put below the ground, tweens are appended
 * that raise it and lower the old one, and the old one is destroyed on completion. A city that is
 * gone or hidden gets no tweens and keeps its model.
 */
using Engine.Animation;
using Tavu.TurnBasedGame.Map.Entities.Structures;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Map.Presentation;

/// <summary>The model of a city sinks into the ground while that of its new level or people rises. Hidden cities get theirs when they are seen.</summary>
public sealed class CityModelChangeAction : Sequence
{
    private const float Hold = 0.2f;
    private const float Depth = 4;

    private static readonly Color _gold = new(1, 235 / 255f, 4 / 255f);

    private readonly HexCity _city;
    private readonly float _duration;
    private Transform? _oldModelTransform;

    /// <param name="duration">In seconds; the old model stands still for the first 0.2.</param>
    public CityModelChangeAction(HexCity city, float duration)
    {
        StringID = "CityModelChange";
        (_city, _duration) = (city, duration);
    }

    public override void Play()
    {
        base.Play();
        if (!_city.Exists() || !_city.BaseCell.IsRevealed || _city.Graphic is not BaseCityGraphic graphic)
            return;
        _oldModelTransform = graphic.ModelTransform.OrNull();
        if (graphic.UpdateModel(_city, null) is not { } model)
            return;
        // The height at which the new model must end, read before it is lowered. From a height of
        // 1 it starts at 1 - 4 = -3 and rises back to 1.
        var height = model.Position.Y;
        graphic.ModelTransform = model;
        _city.UpdateGraphic();

        Flash(_oldModelTransform, 1, 0);
        Flash(model, -1, _duration + Hold);
        model.Position = model.Position with { Y = height - Depth };
        // With a duration of 1.2 this is (1.2 - 0.2) * 0.5 = 0.5, so hold, rise and sinking add up
        // to 0.2 + 0.5 + 0.5 = 1.2.
        var half = (_duration - Hold) * 0.5f;
        // The target is the height it already has, so this tween moves nothing and serves as the
        // pause.
        if (_oldModelTransform is { } old)
            Append(new TweenSequenceAction(old.TweenPositionY(old.Position.Y, Hold)));
        Append(new TweenSequenceAction(model.TweenPositionY(height, half)));
        if (_oldModelTransform is { } sinking)
            Append(new TweenSequenceAction(sinking.TweenPositionY(sinking.Position.Y - Depth, half)));
    }

    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        // The old model has to last until here, because the last tween still moves it.
        EngineObject.Destroy(_oldModelTransform.OrNull()?.SceneObject);
        _oldModelTransform = null;
    }

    private static void Flash(Transform? model, float direction, float delay) => model?.Get<HexUnitColor>()?.Flash(_gold, direction, delay, force: true);
}
