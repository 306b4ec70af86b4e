/*
 * Holds the units of one text and breaks them into lines for a given width. SetText must come
 * first, then Break; only after that do Lines, Size and the X of each unit fit together. Since
 * widths are shares of the font size, Text divides its rectangle by the size before it calls
 * Break, and may call it again with other sizes without parsing anew.
 */
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Ui;

/// <summary>Breaks a text into lines. Everything is measured in shares of the font size.</summary>
internal sealed class TextLayout
{
    private readonly List<TextUnit> _units = [];
    private readonly List<TextLine> _lines = [];
    /// <summary>
    /// Width of the last break; SetText puts it back to -1 so that the next Break does not keep
    /// lines of the old text.
    /// </summary>
    private float _width = -1;

    public List<TextUnit> Units => _units;
    public List<TextLine> Lines => _lines;
    public Font Font { get; private set; } = Font.Of(500);
    /// <summary>Of the lines as they are broken now.</summary>
    public Vector2 Size { get; private set; }
    /// <summary>A word is longer than a line.</summary>
    public bool SplitsWord { get; private set; }

    public void SetText(string value, bool withTags, int weight)
    {
        Font = Font.Of(weight);
        RichText.Parse(value, withTags, weight, _units);
        _width = -1;
    }

    /// <summary>Breaks at spaces and hyphens, and inside words that are longer than a line. An amount keeps its picture.</summary>
    public void Break(float width)
    {
        if (width == _width)
            return;
        _width = width;
        _lines.Clear();
        SplitsWord = false;
        // The span reaches the structs inside the list, so X is written in place. The list must
        // not grow or shrink while it is in use.
        var units = CollectionsMarshal.AsSpan(_units);
        int first = 0, breakAt = -1;
        float x = 0, widest = 0;
        for (var i = 0; i < units.Length; i++)
        {
            ref var unit = ref units[i];
            // Spaces may hang over the edge, and a line takes at least one unit however narrow it
            // is.
            if (x + unit.Advance > width + 1e-4f && !unit.IsSpace && i > first)
            {
                // With units 1 wide and a width of 5, "ab cdef" overflows at 'e'. The break goes
                // back to 3, behind the space, and 'c' and 'd' move to 0 and 1 on the new line.
                var next = breakAt > first ? breakAt : i;
                SplitsWord |= next == i && breakAt != i;
                AddLine(first, next, ref widest);
                x = 0;
                for (var k = next; k < i; k++)
                {
                    units[k].X = x;
                    x += units[k].Advance;
                }
                first = next;
                breakAt = -1;
            }
            unit.X = x;
            x += unit.Advance;
            // No break between a number and the picture behind it, as in "100" with a space and a
            // coin.
            if (unit.MayBreakAfter && !(i > 0 && i + 1 < units.Length && units[i + 1].Sprite != null && units[i - 1].Character is >= '0' and <= '9'))
                breakAt = i + 1;
            if (unit.Character != '\n')
                continue;
            AddLine(first, i + 1, ref widest);
            first = i + 1;
            breakAt = -1;
            x = 0;
        }
        // Runs even with no units left, so an empty text, or one that ends in a line break, still
        // has a last line for the caret.
        AddLine(first, units.Length, ref widest);
        Size = new Vector2(widest, _lines.Count * Font.LineHeight);
    }

    private void AddLine(int first, int end, ref float widest)
    {
        var last = end - 1;
        while (last >= first && _units[last].IsSpace)
            last--;
        var width = last < first ? 0 : _units[last].X + _units[last].Advance;
        _lines.Add(new TextLine(first, end, width));
        if (width > widest)
            widest = width;
    }
}
