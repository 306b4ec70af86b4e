using Engine.Animation;
using Wendamar.Framework.Animation.TimeControler;

namespace Wendamar.Framework.Visuals.DynamicMaterial.Animator;

/// <summary>Fades or colours the element on its object.</summary>
public sealed class ColorBasicAnimator : TimeAnimatorEngine
{
    public enum Transition { Alpha = 1, Color }

    [Authored] public Transition _Transition = Transition.Alpha;
    /// <summary>The alpha at the start and at the end.</summary>
    [Authored] public Vector2 FromTo = new(0, 1);
    /// <summary>The colours from start to end.</summary>
    [Authored] public Gradient Color = new();

    private RendererWrapper? _element;

    protected override void UpdateProgress(float progressValue, bool turnOff)
    {
        _element ??= new RendererWrapper(SceneObject);
        _element.SetColor(_Transition == Transition.Color
            ? Color.Evaluate(progressValue)
            : _element.GetColor() with { A = turnOff ? 0 : Maths.Lerp(FromTo.X, FromTo.Y, progressValue) });
    }
}
