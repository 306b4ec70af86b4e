/*
 * Holds constant texts for log lines, written as Unicode escapes so that the encoding of the
 * source cannot garble them; being const, they are copied into the code that uses them at compile
 * time.
 */
namespace Tavu.Core.Debugging.HtmlBuilder;

/// <summary>Signs that stand out in a long log.</summary>
public static class Emoji
{
    public const string Love = "\u2764";
    public const string CrossMarkOk = "\u2714";
    public const string CrossMarkNo = "\u2718";
    public const string Biohazard = "\u2623";
    public const string Radioactive = "\u2622";
    public const string Skull = "\u2620";
    public const string WhiteStar = "\u2606";
    public const string BlackStar = "\u2605";
    public const string ArrowLeft = "\u2190";
    public const string ArrowRight = "\u2192";
    public const string ArrowUp = "\u2191";
    public const string ArrowDown = "\u2193";
    public const string TradeMark = "\u2122";
    /// <summary>
    /// Several signs in one text, unlike the single ones above.
    /// </summary>
    public const string Sniper = "(\u3000-_\uFF65) \uFE3B\u30C7\u2550\u4E00 \u25B8";
    public const string Bug = "\u00AF\\_(\u30C4)_/\u00AF";
}
