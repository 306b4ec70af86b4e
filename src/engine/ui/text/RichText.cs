/*
 * Turns a string into the units that TextLayout breaks into lines and TextPainter draws. Parse
 * walks the string once and carries a State of the tags that are open. At each '<' ReadTag either
 * applies a tag, by changing the state or adding a picture, or gives 0, and then the '<' becomes a
 * character like any other. Add gives each character its glyph and advance.
 */
using System;
using System.Collections.Generic;
using System.Text;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Splits a text into characters and inline pictures and applies its tags; what is no known tag shows as typed.</summary>
internal static class RichText
{
    private const float SpriteHeight = 1.15f;

    private struct State
    {
        public int Bold;
        /// <summary>
        /// Innermost colour on top; null until the first colour tag, so text without one takes no
        /// stack.
        /// </summary>
        public Stack<Color> Colors;
    }

    public static void Parse(string value, bool withTags, int weight, List<TextUnit> into)
    {
        into.Clear();
        var state = new State();
        // Bold is one step above the text's own weight: 500 becomes 700, and 700 becomes 800.
        Font plain = Font.Of(weight), bold = Font.Of(weight < 600 ? 700 : 800);
        for (var i = 0; i < value.Length;)
        {
            var font = state.Bold > 0 ? bold : plain;
            if (withTags && value[i] == '<' && ReadTag(value, i, ref state, font, into) is > 0 and var length)
            {
                i += length;
                continue;
            }
            // A surrogate pair gives one unit and moves on by 2. A lone surrogate decodes to
            // U+FFFD with size 1, so the loop still advances.
            Rune.DecodeFromUtf16(value.AsSpan(i), out var rune, out var size);
            if (rune.Value != '\r')
                Add(into, i, rune.Value, font, ColorOf(state));
            i += size;
        }
    }

    private static Color? ColorOf(in State state) => state.Colors is { Count: > 0 } colors ? colors.Peek() : null;

    private static void Add(List<TextUnit> into, int index, int character, Font font, Color? color)
    {
        var glyph = character < ' ' ? font.GlyphOf(' ') : font.GlyphOf(character);
        // Control characters carry the glyph of the space, so a tab is four spaces wide. A line
        // break and a zero-width space take no room.
        var advance = character switch { '\n' or '\u200b' => 0, '\t' => 4 * font.Advance(glyph), _ => font.Advance(glyph) };
        // Kerning belongs to a pair, so it is added to the advance of the character before. Units
        // are structs, hence the changed copy is written back.
        if (into.Count > 0 && into[^1] is { Sprite: null } last && last.Font == font && last.Character > ' ' && character > ' ')
            into[^1] = last with { Advance = last.Advance + font.Kerning(last.Character, character) };
        into.Add(new TextUnit { Index = index, Character = character, Font = font, Glyph = glyph, Color = color, Advance = advance });
    }

    /// <summary>Applies the tag that begins at <paramref name="start"/> and gives its length, 0 if it is none.</summary>
    private static int ReadTag(string value, int start, ref State state, Font font, List<TextUnit> into)
    {
        // The first '>' ends the tag, even inside quotes. In "1 < 2 <b>" the first '<' reads as "
        // 2 <b", which is no tag, so it shows as typed and "<b>" is still found later.
        var end = value.IndexOf('>', start);
        if (end < 0)
            return 0;
        var tag = value.AsSpan(start + 1, end - start - 1);
        // The arms do the work while they match. A closing tag with nothing open gives false and
        // shows as typed.
        var known = tag switch
        {
            "b" => (state.Bold += 1) > 0,
            "/b" => state.Bold > 0 && (state.Bold -= 1) >= 0,
            "/color" => state.Colors is { Count: > 0 } && state.Colors.TryPop(out _),
            _ when tag.StartsWith("color=") => PushColor(tag[6..], ref state),
            _ when tag.StartsWith("sprite ") => AddSprite(tag, start, font, into),
            _ => false,
        };
        // The length counts both brackets: "<b>" gives 3.
        return known ? end + 1 - start : 0;
    }

    private static bool PushColor(ReadOnlySpan<char> text, ref State state)
    {
        // A colour that cannot be read leaves the state untouched, and the tag stays visible.
        if (!Color.TryParse(text.Trim('"').ToString(), out var color))
            return false;
        (state.Colors ??= new Stack<Color>()).Push(color);
        return true;
    }

    private static bool AddSprite(ReadOnlySpan<char> tag, int index, Font font, List<TextUnit> into)
    {
        var name = Attribute(tag, "name=");
        if (name.IsEmpty)
            return false;
        // A picture takes only the colour of its own tag, not that of a colour tag around it.
        Color? color = Color.TryParse(Attribute(tag, "color=").ToString(), out var parsed) ? parsed : null;
        var sprite = Assets.Load<Sprite>(name.ToString());
        if (sprite == null)
        {
            // A picture that cannot be loaded leaves a glyph in its place, and the tag still
            // counts as read.
            Add(into, index, char.MaxValue, font, color);
            return true;
        }
        // The height is fixed, so the advance follows from the shape: 32 by 16 gives 2 * 1.15 =
        // 2.3. A sprite without height counts as square.
        var aspect = sprite.Size.Y > 0 ? sprite.Size.X / sprite.Size.Y : 1;
        into.Add(new TextUnit { Index = index, Character = char.MaxValue, Font = font, Sprite = sprite, Color = color, Advance = aspect * SpriteHeight });
        return true;
    }

    private static ReadOnlySpan<char> Attribute(ReadOnlySpan<char> tag, string name)
    {
        // Searches the whole tag, so the attributes may stand in either order.
        var at = tag.IndexOf(name);
        if (at < 0)
            return default;
        var rest = tag[(at + name.Length)..];
        // For "coin" in quotes the closing quote is found at 4 behind the opening one, and 1..5 is
        // the word. Without a closing quote the value is empty.
        if (rest.StartsWith("\""))
            return rest[1..].IndexOf('"') is >= 0 and var quote ? rest[1..(quote + 1)] : default;
        return rest.IndexOf(' ') is >= 0 and var space ? rest[..space] : rest;
    }
}
