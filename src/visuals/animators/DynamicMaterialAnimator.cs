/*
 * Turns the progress handed to UpdateProgress into one property of the DynamicMaterial on the same
 * object, chosen by _Transition. The material is fetched at creation and written to on every call:
 * brightness, saturation, contrast and hue as offsets, alpha and colour as plain values.
 */
using Engine.Animation;
using Wendamar.Framework.Animation.TimeControler;

namespace Wendamar.Framework.Visuals.DynamicMaterial.Animator;

/// <summary>Lets the material on its object pulse. Adjustments are added to the authored ones.</summary>
[Requires(typeof(DynamicMaterial))]
public sealed class DynamicMaterialAnimator : TimeAnimatorEngine
{
    public enum Transition { BrightnessMultiply, BrightnessAdditive, Alpha, Color, Saturation, Contrast, Hue }

    [Authored] public Transition _Transition;
    /// <summary>The values at the start and at the end.</summary>
    [Authored] public Vector2 FromTo = new(0, 0.75f);
    /// <summary>The colours from start to end.</summary>
    [Authored] public Gradient Color = new();

    private DynamicMaterial _material = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _material = Require<DynamicMaterial>();
    }

    protected override void UpdateProgress(float progressValue, bool turnOff)
    {
        // Zero is neutral even for the multiplier, because the value is an offset and not a
        // factor. All five offsets are cleared and not just the chosen one, so a change of
        // _Transition while running leaves no old offset behind.
        if (turnOff)
        {
            _material.SetBrightnessMultiply(0, offset: true);
            _material.SetBrightnessAddictive(0, offset: true);
            _material.SetSaturation(0, offset: true);
            _material.SetHue(0, offset: true);
            _material.SetContrast(0, offset: true);
            return;
        }
        // With the default FromTo of 0 and 0.75, a progress of 0.5 gives 0.375. The colour case
        // leaves this value aside and reads the gradient at the progress itself.
        var value = Maths.Lerp(FromTo.X, FromTo.Y, progressValue);
        switch (_Transition)
        {
            case Transition.BrightnessMultiply:
                _material.SetBrightnessMultiply(value, offset: true);
                break;
            case Transition.BrightnessAdditive:
                _material.SetBrightnessAddictive(value, offset: true);
                break;
            case Transition.Saturation:
                _material.SetSaturation(value, offset: true);
                break;
            case Transition.Contrast:
                _material.SetContrast(value, offset: true);
                break;
            case Transition.Hue:
                _material.SetHue(value, offset: true);
                break;
            case Transition.Alpha:
                _material.SetAlpha(value);
                break;
            case Transition.Color:
                _material.SetColor(Color.Evaluate(progressValue));
                break;
        }
    }
}
