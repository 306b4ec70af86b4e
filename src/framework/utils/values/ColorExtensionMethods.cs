/*
 * Returns changed copies of a colour; the one passed in stays as it was. Only Clamp limits the
 * channels, so the other methods can leave the range 0 to 1.
 */
namespace Tavu.Core.ExtensionMethods;

/// <summary>Colours with single channels replaced or multiplied.</summary>
public static class ColorExtensionMethods
{
    public static Color WithR(this Color c, float r) => c with { R = r };
    public static Color WithG(this Color c, float g) => c with { G = g };
    public static Color WithB(this Color c, float b) => c with { B = b };
    public static Color WithA(this Color c, float a) => c with { A = a };
    public static Color WithRGB(this Color c, float r, float g, float b) => new(r, g, b, c.A);

    /// <summary>
    /// Passes 1 for alpha, which keeps it unchanged.
    /// </summary>
    public static Color MultiplyComponents(this Color c, float r, float g, float b) => c.MultiplyComponents(r, g, b, 1);
    public static Color MultiplyComponents(this Color c, float r, float g, float b, float a) => c * new Color(r, g, b, a);
    public static Color MultiplyRGB(this Color c, float scale) => c.MultiplyComponents(scale, scale, scale);
    /// <summary>
    /// Scales alpha too: 0.5 makes an opaque colour half transparent, while MultiplyRGB leaves it
    /// opaque.
    /// </summary>
    public static Color MultiplyRGBA(this Color c, float scale) => c * scale;

    public static Color Clamp(this Color c) => new(Math.Clamp(c.R, 0, 1), Math.Clamp(c.G, 0, 1), Math.Clamp(c.B, 0, 1), Math.Clamp(c.A, 0, 1));
}
