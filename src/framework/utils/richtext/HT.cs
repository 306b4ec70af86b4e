/*
 * Lets log texts be styled by chained calls such as "x".Bold().Red(). The methods end in the /
 * operator of RichText, which gets the text and a tag: a shared preset or, for Color and Size, one
 * built on the spot. Each comes for string and for RichText, because the first call of a chain
 * starts from a string and returns a RichText, which the following calls extend.
 */
using Engine;

namespace Tavu.Core.Debugging.HtmlBuilder;

/// <summary>Puts a text into a tag. On a <see cref="RichText"/> the value itself is extended.</summary>
public static class HT
{
    /// <summary>
    /// The text stands on the left of the operator and the preset on the right; the left side is
    /// extended, so a preset must not take its place.
    /// </summary>
    public static RichText Bold(this string str) => str / RichText.BOLD;
    /// <summary>
    /// A RichText kept in a variable changes with this call too, so start from the string again
    /// where the plain version is still needed.
    /// </summary>
    public static RichText Bold(this RichText richText) => richText / RichText.BOLD;
    public static RichText Italic(this string str) => str / RichText.ITALIC;
    public static RichText Italic(this RichText richText) => richText / RichText.ITALIC;
    /// <summary>
    /// Brackets are applied like tags but come out as visible characters: "x" becomes "(x)".
    /// </summary>
    public static RichText BctRound(this string str) => str / RichText.ROUND_BRACKET;
    public static RichText BctRound(this RichText richText) => richText / RichText.ROUND_BRACKET;
    public static RichText BctCurly(this string str) => str / RichText.CURLY_BRACKET;
    public static RichText BctCurly(this RichText richText) => richText / RichText.CURLY_BRACKET;
    public static RichText BctSquare(this string str) => str / RichText.SQUARE_BRACKET;
    public static RichText BctSquare(this RichText richText) => richText / RichText.SQUARE_BRACKET;
    /// <summary>
    /// These brackets are the characters that markup tags are made of, so a viewer that reads
    /// markup may take the wrapped text for a tag.
    /// </summary>
    public static RichText BctAngle(this string str) => str / RichText.ANGLE_BRACKET;
    public static RichText BctAngle(this RichText richText) => richText / RichText.ANGLE_BRACKET;
    /// <summary>
    /// The preset holds a single text and no closing part, so it adds a blank instead of enclosing
    /// the text.
    /// </summary>
    public static RichText Space(this string str) => str / RichText.SPACE;
    public static RichText Space(this RichText richText) => richText / RichText.SPACE;
    /// <summary>
    /// Adds one line feed on each platform, not the line ending of the system.
    /// </summary>
    public static RichText NewLine(this string str) => str / RichText.NEW_LINE;
    public static RichText NewLine(this RichText richText) => richText / RichText.NEW_LINE;
    /// <summary>
    /// Has the same colour code as Cyan, so the two cannot be told apart in a log.
    /// </summary>
    public static RichText Aqua(this string str) => str / RichText.AQUA;
    public static RichText Aqua(this RichText richText) => richText / RichText.AQUA;
    public static RichText Black(this string str) => str / RichText.BLACK;
    public static RichText Black(this RichText richText) => richText / RichText.BLACK;
    public static RichText Blue(this string str) => str / RichText.BLUE;
    public static RichText Blue(this RichText richText) => richText / RichText.BLUE;
    public static RichText Brown(this string str) => str / RichText.BROWN;
    public static RichText Brown(this RichText richText) => richText / RichText.BROWN;
    public static RichText Cyan(this string str) => str / RichText.CYAN;
    public static RichText Cyan(this RichText richText) => richText / RichText.CYAN;
    public static RichText Darkblue(this string str) => str / RichText.DARKBLUE;
    public static RichText Darkblue(this RichText richText) => richText / RichText.DARKBLUE;
    /// <summary>
    /// Has the same colour code as Magenta.
    /// </summary>
    public static RichText Fuchsia(this string str) => str / RichText.FUCHSIA;
    public static RichText Fuchsia(this RichText richText) => richText / RichText.FUCHSIA;
    /// <summary>
    /// This is the darker #008000ff; the full green #00ff00ff is Lime.
    /// </summary>
    public static RichText Green(this string str) => str / RichText.GREEN;
    public static RichText Green(this RichText richText) => richText / RichText.GREEN;
    public static RichText Grey(this string str) => str / RichText.GREY;
    public static RichText Grey(this RichText richText) => richText / RichText.GREY;
    public static RichText Lightblue(this string str) => str / RichText.LIGHTBLUE;
    public static RichText Lightblue(this RichText richText) => richText / RichText.LIGHTBLUE;
    public static RichText Lime(this string str) => str / RichText.LIME;
    public static RichText Lime(this RichText richText) => richText / RichText.LIME;
    public static RichText Magenta(this string str) => str / RichText.MAGENTA;
    public static RichText Magenta(this RichText richText) => richText / RichText.MAGENTA;
    public static RichText Maroon(this string str) => str / RichText.MAROON;
    public static RichText Maroon(this RichText richText) => richText / RichText.MAROON;
    /// <summary>
    /// A little darker than Darkblue: the blue part is 80 here and a0 there, in hex.
    /// </summary>
    public static RichText Navy(this string str) => str / RichText.NAVY;
    public static RichText Navy(this RichText richText) => richText / RichText.NAVY;
    public static RichText Olive(this string str) => str / RichText.OLIVE;
    public static RichText Olive(this RichText richText) => richText / RichText.OLIVE;
    public static RichText Orange(this string str) => str / RichText.ORANGE;
    public static RichText Orange(this RichText richText) => richText / RichText.ORANGE;
    public static RichText Purple(this string str) => str / RichText.PURPLE;
    public static RichText Purple(this RichText richText) => richText / RichText.PURPLE;
    public static RichText Red(this string str) => str / RichText.RED;
    public static RichText Red(this RichText richText) => richText / RichText.RED;
    public static RichText Silver(this string str) => str / RichText.SILVER;
    public static RichText Silver(this RichText richText) => richText / RichText.SILVER;
    public static RichText Teal(this string str) => str / RichText.TEAL;
    public static RichText Teal(this RichText richText) => richText / RichText.TEAL;
    public static RichText White(this string str) => str / RichText.WHITE;
    public static RichText White(this RichText richText) => richText / RichText.WHITE;
    public static RichText Yellow(this string str) => str / RichText.YELLOW;
    public static RichText Yellow(this RichText richText) => richText / RichText.YELLOW;

    /// <summary>
    /// The code goes into the tag unchanged and unchecked, so it has to bring its own # as the
    /// presets do, for instance "#ffa500ff".
    /// </summary>
    public static RichText Color(this string str, string hexColor) => str / RichText.Color(hexColor);
    public static RichText Color(this RichText richText, string hexColor) => richText / RichText.Color(hexColor);
    /// <summary>
    /// Turns the engine's colour into a hex code and goes on through the overload for strings;
    /// alpha is included, so transparency is not lost.
    /// </summary>
    public static RichText Color(this string str, Color color) => str.Color(color.ToHex(withAlpha: true));
    public static RichText Color(this RichText richText, Color color) => richText.Color(color.ToHex(withAlpha: true));
    /// <summary>
    /// The default of 12 holds for this method and its twin below; RichText.Size called without a
    /// number uses 25.
    /// </summary>
    public static RichText Size(this string str, int size = 12) => str / RichText.Size(size);
    public static RichText Size(this RichText richText, int size = 12) => richText / RichText.Size(size);
}
