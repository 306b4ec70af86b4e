namespace Wendamar.Framework.Visuals.DynamicMaterial;

/// <summary>All that the material of an element depends on. Adjustments of 0 change nothing.</summary>
/// <param name="Layer">Counts instead of the fast mode if there is one.</param>
internal readonly record struct DynamicLook(
    BlendModeFast.BlendMode BlendMode,
    BlendModeFast._BlendMode? Layer,
    float Saturation,
    float Hue,
    float Contrast,
    float BrightnessAdditive,
    float BrightnessMultiply,
    bool IsShiny)
{
    public bool HasAdjustments => (Saturation, Hue, Contrast, BrightnessAdditive, BrightnessMultiply) != default;
}
