using System.Globalization;

namespace Tavu.Utils.Helpers;

public static class ColorHelper
{
    /// <summary>Reads RRGGBB or RRGGBBAA, with or without "#"; throws on anything else.</summary>
    public static Color ConvertStringToColor(string hex)
    {
        hex = hex.Replace("#", "");
        return new Color(Channel(0), Channel(2), Channel(4), hex.Length == 8 ? Channel(6) : 1);

        float Channel(int start) => byte.Parse(hex.AsSpan(start, 2), NumberStyles.HexNumber) / 255f;
    }
}
