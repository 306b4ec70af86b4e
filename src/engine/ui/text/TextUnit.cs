using Engine.Rendering;

namespace Engine.Ui;

/// <summary>One character or picture of a text. Lengths are shares of the font size.</summary>
internal struct TextUnit
{
    /// <summary>Where it begins in the text's value.</summary>
    public int Index;
    public int Character;
    public Font Font;
    public ushort Glyph;
    /// <summary>Drawn instead of a glyph.</summary>
    public Sprite? Sprite;
    /// <summary>Null takes the text's colour.</summary>
    public Color? Color;
    public float Advance;
    /// <summary>From the start of its line.</summary>
    public float X;

    public readonly bool IsSpace => Character is ' ' or '\t' or '\n' && Sprite == null;
    public readonly bool MayBreakAfter => Character is ' ' or '\t' or '-' or '\u2013' or '\u2014' or '\u200b' && Sprite == null;
}

/// <summary>The units from <paramref name="First"/> up to <paramref name="End"/>; spaces at the end count no width.</summary>
internal readonly record struct TextLine(int First, int End, float Width);
