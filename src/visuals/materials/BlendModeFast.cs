using Engine.Rendering;

namespace Wendamar.Framework.Visuals.DynamicMaterial;

/// <summary>How elements mix with what lies behind them.</summary>
public static class BlendModeFast
{
    /// <summary>Cheap ones.</summary>
    public enum BlendMode { NoAlpha, Alpha, Additive, Multiply, Overlay }

    /// <summary>Those of drawing programs. Each element makes the graphics card copy the picture behind it.</summary>
    public enum _BlendMode
    {
        Darken, Multiply, ColorBurn, LinearBurn, DarkerColor,
        Lighten, Screen, ColorDodge, LinearDodge, LighterColor,
        Overlay, SoftLight, HardLight, VividLight, LinearLight, PinLight, HardMix,
        Difference, Exclusion, Subtract, Divide,
        Hue, Saturation, Color, Luminosity,
    }

    /// <summary>For materials whose shader leaves it to them.</summary>
    public static void SetBlendMode(Material material, BlendMode mode)
    {
        // Factors: 0 zero, 1 one, 2 the colour behind, 3 the own colour, 5 the own alpha, 10 the rest of the own alpha.
        (int Source, int Behind)? factors = mode switch
        {
            BlendMode.NoAlpha => (3, 0),
            BlendMode.Alpha => (5, 10),
            BlendMode.Additive => (5, 1),
            BlendMode.Multiply => (2, 0),
            _ => null,
        };
        if (factors == null)
        {
            EngineLog.Write(LogKind.Error, "BLEND MODE IS NOT DEFINED", material);
            return;
        }
        material.SetInt("MySrcMode", factors.Value.Source);
        material.SetInt("MyDstMode", factors.Value.Behind);
    }
}
