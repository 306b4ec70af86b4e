/*
 * Holds a colour as floats and converts it to and from hex text and Color32. Parsing and printing
 * both pass through Color32, so text carries 256 steps per part. Parts are clamped only on the way
 * to bytes; the arithmetic can leave them above 1.
 */
using System;
using System.Globalization;

namespace Engine;

/// <summary>A colour of four floats, normally between 0 and 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1f)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA".</summary>
    public static bool TryParse(string? text, out Color color)
    {
        color = default;
        if (text is not { Length: 7 or 9 } || text[0] != '#' ||
            !uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;
        // Six digits bring no alpha, so full alpha is put in at the low end: "#FF8000" reads as
        // FF8000 and becomes FF8000FF.
        if (text.Length == 7)
            bits = bits << 8 | 0xFF;
        color = new Color32((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    /// <summary>"#RRGGBB", or "#RRGGBBAA" with the alpha.</summary>
    public string ToHex(bool withAlpha = false)
    {
        var c = (Color32)this;
        return withAlpha ? $"#{c.R:X2}{c.G:X2}{c.B:X2}{c.A:X2}" : $"#{c.R:X2}{c.G:X2}{c.B:X2}";
    }

    public static Color Lerp(Color a, Color b, float t) =>
        new(Maths.Lerp(a.R, b.R, t), Maths.Lerp(a.G, b.G, t), Maths.Lerp(a.B, b.B, t), Maths.Lerp(a.A, b.A, t));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public static Color operator *(Color a, float factor) => new(a.R * factor, a.G * factor, a.B * factor, a.A * factor);
    public static implicit operator Color(Color32 c) => new(c.R / 255f, c.G / 255f, c.B / 255f, c.A / 255f);
    public static implicit operator Color32(Color c) => new(ToByte(c.R), ToByte(c.G), ToByte(c.B), ToByte(c.A));

    /// <summary>
    /// Clamping comes first, so 1.5 gives 255 and does not wrap round. Halves go to the even
    /// number: 0.5 makes 127.5, which gives 128.
    /// </summary>
    private static byte ToByte(float part) => (byte)Maths.Round(Math.Clamp(part, 0, 1) * 255);
}
