/*
 * Turns a look into a material through GetMaterial. A look with nothing but a blend mode gets the
 * shared material, which is not written to here. Any other look gets a material that this instance
 * keeps and sets up again on each call, so a later call can change what an earlier one returned. A
 * layer takes precedence over the blend mode.
 */
using Engine.Rendering;
using BlendMode = Wendamar.Framework.Visuals.DynamicMaterial.BlendModeFast.BlendMode;

namespace Wendamar.Framework.Visuals.DynamicMaterial;

/// <summary>Finds the cheapest material that shows a look. One of its own is made for each blend mode that needs it, and kept.</summary>
internal sealed class DynamicShaderCore
{
    private readonly Dictionary<BlendMode, Material> _adjusted = [];
    private Material? _layers;
    private string? _layerKeyword;

    /// <summary>Null for the element's usual look.</summary>
    public Material? GetMaterial(in DynamicLook look)
    {
        if (look is { Layer: null, IsShiny: false, HasAdjustments: false })
            return SharedMaterial.GetFast(look.BlendMode);
        var material = look.Layer is { } layer ? GetLayerMaterial(layer) : GetAdjustedMaterial(look.BlendMode);
        material.SetKeyword("SHINY", look.IsShiny && look.Layer == null);
        // The sign picks the factor: saturation -0.5 gives 0.5, but 0.5 gives -1.5. Likewise
        // contrast 0.5 gives 6 and -0.5 gives 0.5.
        Adjust(material, "SATURATION", "_Saturation", look.Saturation, look.Saturation * (look.Saturation < 0 ? -1 : -3));
        Adjust(material, "CONTRAST", "_Contrast", look.Contrast, 1 + look.Contrast * (look.Contrast > 0 ? 10 : 1));
        Adjust(material, "HUE", "_Hue", look.Hue, look.Hue * MathF.PI);
        Adjust(material, "BRIGHTNESS_ADDITIVE", "_BrightnessAdditive", look.BrightnessAdditive, look.BrightnessAdditive);
        Adjust(material, "BRIGHTNESS_MULTIPLY", "_BrightnessMultiply", look.BrightnessMultiply, 1 + look.BrightnessMultiply * (look.BrightnessMultiply > 0 ? 5 : 1));
        return material;
    }

    /// <summary>
    /// Tests the raw adjustment, as the value for no change may be 1. The keyword is also switched
    /// off, because a kept material still carries its last look.
    /// </summary>
    private static void Adjust(Material material, string keyword, string property, float adjustment, float value)
    {
        material.SetKeyword(keyword, adjustment != 0);
        if (adjustment != 0)
            material.SetFloat(property, value);
    }

    private Material GetAdjustedMaterial(BlendMode mode)
    {
        if (!_adjusted.TryGetValue(mode, out var material))
            _adjusted.Add(mode, material = SharedMaterial.Make(mode));
        return material;
    }

    private Material GetLayerMaterial(BlendModeFast._BlendMode mode)
    {
        _layers ??= new Material("DynamicMaterial/LayerBlendModes");
        // One material serves all layer modes, so the previous keyword goes off first; otherwise
        // two modes would be on together.
        if (_layerKeyword != null)
            _layers.SetKeyword(_layerKeyword, false);
        _layerKeyword = "BLENDMODES_MODE_" + mode.ToString().ToUpperInvariant();
        _layers.SetKeyword(_layerKeyword, true);
        return _layers;
    }
}
