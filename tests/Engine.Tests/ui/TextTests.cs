/*
 * Checks how text is parsed, measured, broken into lines, shrunk, drawn and searched by pointer.
 * RichText and TextLayout are tested on their own with lists of units, the rest through Text
 * components on the fixture's canvas. Glyphs builds a text's vertices directly, so their places
 * can be checked without stepping a frame.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Ui;

public sealed class TextTests : UiFixture
{
    [Theory]
    [InlineData("Ham <b>and</b> eggs", "Ham and eggs")]
    [InlineData("<color=#FF0000>Red</color> or <color=#00FF0080>green</color>", "Red or green")]
    [InlineData("a < b and b > c", "a < b and b > c")]
    [InlineData("<i>as typed</i> <color=red>too</color>", "<i>as typed</i> <color=red>too</color>")]
    [InlineData("</b> alone", "</b> alone")]
    public void Known_tags_are_applied_and_all_others_show_as_typed(string value, string shown)
    {
        var units = new List<TextUnit>();
        RichText.Parse(value, true, 500, units);
        Assert.Equal(shown, string.Concat(units.Select(u => (char)u.Character)));
        // The list is used again without being cleared, so the exact count also shows that Parse
        // starts it anew.
        RichText.Parse(value, false, 500, units);
        Assert.Equal(value.Length, units.Count);
    }

    [Fact]
    public void Heavier_and_larger_texts_are_wider()
    {
        var text = New<Text>();
        text.Value = "Larkmere";
        var width = text.PreferredSize.X;
        Assert.InRange(width, 70, 100);
        foreach (var weight in new[] { 700, 800 })
        {
            text.Weight = weight;
            Assert.True(text.PreferredSize.X > width);
            width = text.PreferredSize.X;
        }
        text.Size *= 2;
        // The width is by now that of weight 800, the last one in the loop.
        Assert.Equal(2 * width, text.PreferredSize.X, 2);
    }

    /// <summary>
    /// Spaces and line feeds stay at the end of their line, and spaces may hang over: "ends here
    /// " has twelve letters for a limit of nine. The * becomes a picture that stays with a number
    /// before it, so "8 *" moves down whole although "It costs 8" would fill the ten. After a word
    /// it may stand alone.
    /// </summary>
    [Theory]
    [InlineData("one two three", 8, "one two |three")]
    [InlineData("well-known", 6, "well-|known")]
    [InlineData("Unbreakable", 6, "Unbrea|kable")]
    [InlineData("a\n\nb", 20, "a\n|\n|b")]
    [InlineData("ends here   ", 9, "ends here   ")]
    [InlineData("It costs 8 *", 10, "It costs |8 *")]
    [InlineData("a sack of *", 10, "a sack of |*")]
    public void Lines_break_at_spaces_and_hyphens_and_inside_words_only_when_they_must(string value, int letters, string lines)
    {
        var coin = Sprite.Create(Texture.White, default, default);
        var layout = new TextLayout();
        layout.SetText(value, true, 500);
        // Each unit is made one wide so that the limit counts letters. Units and letters share an
        // index because these values hold no tags.
        for (var i = 0; i < layout.Units.Count; i++)
            layout.Units[i] = layout.Units[i] with { Advance = 1, Sprite = value[i] == '*' ? coin : null };
        layout.Break(letters);
        Assert.Equal(lines, string.Join("|", layout.Lines.Select(l => value[l.First..l.End])));
    }

    [Fact]
    public void A_text_shrinks_until_it_fits_with_or_without_line_breaks()
    {
        var text = New<Text>(width: 500, height: 50);
        text.Size = 40;
        text.Value = "A rather long sentence for such a small place";
        text.Overflow = TextOverflow.Shrink;
        Assert.All(Glyphs(text), g => Assert.InRange(g.X, -253, 253));
        text.Wrap = true;
        text.RectTransform.SizeDelta = new Vector2(200, 100);
        var glyphs = Glyphs(text);
        Assert.All(glyphs, g => Assert.InRange(g.X, -103, 103));
        Assert.All(glyphs, g => Assert.InRange(g.Y, -52, 52));
        Assert.True(glyphs.Max(g => g.Y) - glyphs.Min(g => g.Y) > 70, "It uses the height it has.");
    }

    [Fact]
    public void A_long_word_shrinks_rather_than_being_split()
    {
        // The box leaves room in height for a split word, so it is the width of 150 that must
        // force the smaller size.
        var text = New<Text>(width: 150, height: 200);
        (text.Size, text.Value, text.Wrap, text.Overflow) = (40, "Readable", true, TextOverflow.Shrink);
        var glyphs = Glyphs(text);
        Assert.True(glyphs.Max(g => g.Y) - glyphs.Min(g => g.Y) < 60, "It stands on one line.");
    }

    /// <summary>
    /// From 40 the size stops at 17, even though the word is still too large for a box of 30 x 10.
    /// A size of 12 is below that floor already and is neither shrunk nor raised.
    /// </summary>
    [Theory]
    [InlineData(40, 17)]
    [InlineData(12, 12)]
    public void A_text_never_shrinks_until_it_cannot_be_read(float size, float shrunk)
    {
        foreach (var wraps in new[] { false, true })
        {
            var (text, expected) = (New<Text>(width: 30, height: 10), New<Text>(width: 30, height: 10));
            (text.Size, text.Value, text.Wrap, text.Overflow) = (size, "Readable", wraps, TextOverflow.Shrink);
            (expected.Size, expected.Value, expected.Wrap) = (shrunk, "Readable", wraps);
            Assert.Equal(Glyphs(expected), Glyphs(text));
        }
    }

    [Fact]
    public void A_character_that_the_typeface_lacks_shows_a_box()
    {
        var text = New<Text>();
        text.Value = "\u4e00\U0001F9D9";
        // Two boxes have four vertices each; the second character takes two chars in the string
        // but gives one glyph.
        Assert.Equal(8, Glyphs(text).Count);
        var atlas = CanvasModule.Current.Glyphs;
        var cell = atlas.Find(Font.Of(500), Font.Missing);
        // The pixels are read below, so waiting glyphs must be drawn first.
        atlas.DrawWaiting();
        Assert.True(At(0.11f, 0.3f) > 128 && At(0.33f, 0.36f) < 128, "A frame with nothing inside.");

        // Turns a point in the units of the glyph's quad into a texel of the atlas and gives its
        // alpha, from pixels that are stored row by row.
        int At(float x, float y)
        {
            var texel = cell.Texels.Min + (new Vector2(x, y) - cell.Quad.Min) * GlyphAtlas.GlyphSize;
            return atlas.Texture.GetPixels()[(int)texel.Y * atlas.Texture.Width + (int)texel.X].A;
        }
    }

    [Fact]
    public void The_glyph_picture_grows_and_texts_follow()
    {
        var text = New<Text>();
        text.Value = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxy";
        Host.Step();
        text.Value = "z"; // now stands some rows above the picture's edge, where its place depends on the height
        Host.Step();
        var height = CanvasModule.Current.Glyphs.Texture.Height;
        // These 500 characters make the picture grow. The mesh of "z" was built with the old
        // height, and its uv must now be divided by the new one.
        New<Text>().Value = string.Concat(Enumerable.Range(0x400, 250).Select(c => (char)c)) + string.Concat(Enumerable.Range(0x100, 250).Select(c => (char)c));
        Host.Step();
        Assert.True(CanvasModule.Current.Glyphs.Texture.Height > height);
        var atlas = CanvasModule.Current.Glyphs;
        var uv = new List<Vector4>();
        Host.DrawList(Camera)[0].Mesh.GetUv(0, uv);
        Assert.Equal(atlas.Find(Font.Of(500), Font.Of(500).GlyphOf('z')).Texels.Y / atlas.Texture.Height, uv[0].Y, 5);
    }

    [Fact]
    public void The_caret_and_the_pointer_find_the_same_places()
    {
        var text = New<Text>(width: 120, height: 200);
        text.Wrap = true;
        text.Value = "Several words over\nmany lines";
        for (var i = 0; i < text.Value.Length; i++)
        {
            var (foot, height) = text.CaretBefore(i);
            // The point lies half a unit right of the caret and halfway up the line, so it should
            // hit the letter that follows the caret.
            if (text.Value[i] is not ' ' and not '\n')
                Assert.Equal(i, text.IndexAt(foot + new Vector2(0.5f, height / 2)));
        }
        Assert.Equal(text.Value.Length, text.IndexAt(new Vector2(500, -500)));
    }

    [Fact]
    public void The_colour_can_change_without_the_alpha()
    {
        var text = New<Text>();
        text.Alpha = 0.5f;
        text.SetRgb(new Color(1, 0, 0));
        // The alpha is 0.5 x 255 = 127.5, rounded to 128.
        Assert.Equal(new Color32(255, 0, 0, 128), text.FaceColor);
    }

    /// <summary>
    /// Gives the corners of the glyphs, four to each, so ranges taken from it cover whole quads.
    /// </summary>
    private static List<Vector3> Glyphs(Text text)
    {
        var builder = new VertexBuilder();
        text.Build(builder);
        return Enumerable.Range(0, builder.Count).Select(i => builder.Get(i).Position).ToList();
    }
}
