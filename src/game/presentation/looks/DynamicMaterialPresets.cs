/*
 * Each class here carries one value of a state to one property of a DynamicMaterial. The base
 * class AStateValuePreset holds the value as _presetState, and ApplyTo copies it to the target it
 * is given. The presets share no state and write different properties, so several can act on the
 * same material without undoing each other.
 */
using Tavu.StateControls.StateChange;
using Wendamar.Framework.Visuals.DynamicMaterial;

namespace PluginsExternal.WendamarTogglePresets;

/// <summary>Values that a state gives to the material of an element. They show with the next frame.</summary>
public sealed class DynamicMaterialColorPreset : AStateValuePreset<DynamicMaterial, Color>
{
    /// <summary>
    /// Replaces the colour instead of mixing it with the one before, so applying the preset twice
    /// gives the same result as once.
    /// </summary>
    public override void ApplyTo(DynamicMaterial target) => target.Color = _presetState;
}

public sealed class DynamicMaterialFastBlendModesPreset : AStateValuePreset<DynamicMaterial, bool>
{
    public override void ApplyTo(DynamicMaterial target) => target.FastBlendModes = _presetState;
}

/// <summary>Counts while fast blend modes are on.</summary>
public sealed class DynamicMaterialBlendModePreset : AStateValuePreset<DynamicMaterial, BlendModeFast.BlendMode>
{
    public override void ApplyTo(DynamicMaterial target) => target.BlendMode = _presetState;
}

public sealed class DynamicMaterialSaturationPreset : AStateValuePreset<DynamicMaterial, float>
{
    public override void ApplyTo(DynamicMaterial target) => target.Saturation = _presetState;
}

public sealed class DynamicMaterialHuePreset : AStateValuePreset<DynamicMaterial, float>
{
    public override void ApplyTo(DynamicMaterial target) => target.Hue = _presetState;
}

public sealed class DynamicMaterialBrightnessAdditivePreset : AStateValuePreset<DynamicMaterial, float>
{
    /// <summary>
    /// The property of the material is spelled BrightnessAddictive; the class name is not a guide
    /// to it.
    /// </summary>
    public override void ApplyTo(DynamicMaterial target) => target.BrightnessAddictive = _presetState;
}

public sealed class DynamicMaterialBrightnessMultiplyPreset : AStateValuePreset<DynamicMaterial, float>
{
    /// <summary>
    /// Leaves the additive brightness as it is; a state that wants both changed needs both presets.
    /// </summary>
    public override void ApplyTo(DynamicMaterial target) => target.BrightnessMultiply = _presetState;
}

public sealed class DynamicMaterialContrastPreset : AStateValuePreset<DynamicMaterial, float>
{
    public override void ApplyTo(DynamicMaterial target) => target.Contrast = _presetState;
}
