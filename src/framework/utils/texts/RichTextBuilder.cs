/*
 * Chains calls that append text and tags to one StringBuilder, until Export returns the result.
 * Colored runs the whole chain on the shared CachedBuilder, so a text begun there must be exported
 * before anything calls Colored, which resets it.
 */
using System.Text;

namespace Tavu.I2Utils;

/// <summary>Writes markup into translated texts. Begin with <see cref="Reset"/> and end with <see cref="Export"/>: one instance serves all.</summary>
public sealed class RichTextBuilder(StringBuilder stringBuilder)
{
    public static RichTextBuilder CachedBuilder { get; } = new(new StringBuilder(40));

    /// <summary>The text in a colour, without its alpha.</summary>
    public static string Colored(string text, Color color) =>
        CachedBuilder.Reset().BeginColorRGB(color).AddText(text).EndColor().Export(true);

    public RichTextBuilder Reset()
    {
        stringBuilder.Clear();
        return this;
    }

    public RichTextBuilder BeginBold() => AddText("<b>");
    public RichTextBuilder EndBold() => AddText("</b>");
    /// <summary>
    /// Takes the digits without "#", which the tag adds: "FF0000" gives &lt;color=#FF0000&gt;. The
    /// colour lasts until EndColor.
    /// </summary>
    public RichTextBuilder BeginColor(string colorHexCode) => AddText("<color=#").AddText(colorHexCode).AddText(">");
    public RichTextBuilder BeginColorRGB(Color color) => BeginColor(Digits(color, false));
    public RichTextBuilder BeginColorRGBA(Color color) => BeginColor(Digits(color, true));
    public RichTextBuilder EndColor() => AddText("</color>");

    /// <summary>
    /// The tag starts with a space, which sets the sprite off from the text before it.
    /// </summary>
    public RichTextBuilder AddSprite(string spriteName) => AddText(" <sprite name=\"").AddText(spriteName).AddText("\">");
    public RichTextBuilder AddHexColoredSprite(string spriteName, string colorHexCode) =>
        AddText(" <sprite name=\"").AddText(spriteName).AddText("\" color=#").AddText(colorHexCode).AddText(">");
    public RichTextBuilder AddColoredRGBSprite(string spriteName, Color color) => AddHexColoredSprite(spriteName, Digits(color, false));
    public RichTextBuilder AddColoredRGBASprite(string spriteName, Color color) => AddHexColoredSprite(spriteName, Digits(color, true));

    /// <summary>
    /// Appends the text as it is, so tags inside it stay markup.
    /// </summary>
    public RichTextBuilder AddText(string text)
    {
        stringBuilder.Append(text);
        return this;
    }

    /// <summary>
    /// The string is taken before the clearing. With false the content stays, and later calls
    /// append to it.
    /// </summary>
    public string Export(bool clear)
    {
        var text = stringBuilder.ToString();
        if (clear)
            Reset();
        return text;
    }

    /// <summary>
    /// Drops the first character of ToHex, because the tags write the "#" themselves.
    /// </summary>
    private static string Digits(Color color, bool withAlpha) => color.ToHex(withAlpha)[1..];
}
