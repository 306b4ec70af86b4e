using Engine.Rendering;
using BlendMode = Wendamar.Framework.Visuals.DynamicMaterial.BlendModeFast.BlendMode;

namespace Wendamar.Framework.Visuals.DynamicMaterial;

/// <summary>The materials of all elements that have a blend mode and nothing else, so that they are drawn together.</summary>
internal static class SharedMaterial
{
    private static readonly Dictionary<BlendMode, Material> Materials = [];

    /// <summary>Null, the usual look, for the usual mode. An element's own colour tints it in any of them.</summary>
    public static Material? GetFast(BlendMode mode)
    {
        if (mode == BlendMode.Alpha)
            return null;
        if (!Materials.TryGetValue(mode, out var material))
            Materials.Add(mode, material = Make(mode));
        return material;
    }

    /// <summary>A new material in a fast mode, on which colours can be adjusted.</summary>
    public static Material Make(BlendMode mode)
    {
        if (mode == BlendMode.Multiply)
            return new Material("DynamicMaterial/ColorOperation/Multiply");
        if (mode == BlendMode.Overlay)
            return new Material("DynamicMaterial/ColorOperation/Overlay");
        var material = new Material("DynamicMaterial/ColorOperation/NoAlphaAdditive");
        BlendModeFast.SetBlendMode(material, mode);
        return material;
    }

    [ResetStatics]
    private static void ResetStatics() => Materials.Clear();
}
