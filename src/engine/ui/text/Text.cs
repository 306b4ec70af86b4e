using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Ui;

/// <summary>What happens to a text that is too large for its rectangle.</summary>
public enum TextOverflow { Visible, Clip, Shrink }

/// <summary>Shows words in the game's typeface, with inline pictures.</summary>
public class Text : Graphic, IPreferredSize
{
    /// <summary>Words below this size cannot be read on a small window: they rather stand out.</summary>
    private const float SmallestShrunk = 17;

    private readonly TextLayout _layout = new();
    private string _value = "";
    private float _size = 20, _outlineWidth, _shadowBlur = 2;
    private int _weight = 500;
    private Alignment _align = Alignment.Left;
    private bool _wrap, _richText = true, _isParsed;
    private TextOverflow _overflow;
    private Color _outlineColor = Color.Black, _shadowColor = Color.Clear;
    private Vector2 _shadowOffset = new(0, -2), _shift;

    [Authored] public string Value { get => _value; set => ChangeText(ref _value, value ?? ""); }
    /// <summary>Height of the font in canvas units.</summary>
    [Authored] public float Size { get => _size; set => ChangeText(ref _size, Math.Max(0, value)); }
    /// <summary>500, 700 or 800.</summary>
    [Authored] public int Weight { get => _weight; set => ChangeText(ref _weight, value); }
    [Authored] public bool RichText { get => _richText; set => ChangeText(ref _richText, value); }
    /// <summary>Breaks lines at the width of the rectangle.</summary>
    [Authored] public bool Wrap { get => _wrap; set => ChangeText(ref _wrap, value); }
    [Authored] public Alignment Align { get => _align; set => Change(ref _align, value); }
    [Authored] public TextOverflow Overflow { get => _overflow; set => Change(ref _overflow, value); }
    [Authored] public Color OutlineColor { get => _outlineColor; set => Change(ref _outlineColor, value); }
    /// <summary>In canvas units, at most an eighth of the size; 0 draws none.</summary>
    [Authored] public float OutlineWidth { get => _outlineWidth; set => Change(ref _outlineWidth, value); }
    /// <summary>A clear colour, the default, draws no shadow.</summary>
    [Authored] public Color ShadowColor { get => _shadowColor; set => Change(ref _shadowColor, value); }
    [Authored] public Vector2 ShadowOffset { get => _shadowOffset; set => Change(ref _shadowOffset, value); }
    /// <summary>Canvas units over which the shadow's edge fades.</summary>
    [Authored] public float ShadowBlur { get => _shadowBlur; set => Change(ref _shadowBlur, value); }

    /// <summary>Moves the lines in the rectangle, for texts being written.</summary>
    internal Vector2 Shift { get => _shift; set => Change(ref _shift, value); }

    public Color32 FaceColor { get => Color; set => Color = value; }

    /// <summary>The width of the longest line without breaks, and the height that the text has at the present width.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            var layout = Parsed;
            layout.Break(float.PositiveInfinity);
            var size = layout.Size * Size;
            if (!Wrap)
                return size;
            layout.Break(RectTransform.Rect.Width / Size);
            return size with { Y = layout.Size.Y * Size };
        }
    }

    private TextLayout Parsed
    {
        get
        {
            if (!_isParsed)
                _layout.SetText(Value, RichText, Weight);
            _isParsed = true;
            return _layout;
        }
    }

    /// <summary>Changes the colour and keeps the alpha.</summary>
    public void SetRgb(Color color) => Color = color with { A = Color.A };

    public override void Build(VertexBuilder v)
    {
        if (Size <= 0 || Value.Length == 0)
            return;
        var pen = Arrange();
        var painter = new TextPainter(v, _layout, pen, Overflow == TextOverflow.Clip ? RectTransform.Rect : null);
        if (ShadowColor.A > 0)
            painter.DrawGlyphs(ShadowColor with { A = ShadowColor.A * Color.A }, ShadowOffset, OutlineWidth, ShadowBlur, false);
        if (OutlineWidth > 0)
            painter.DrawGlyphs(OutlineColor with { A = OutlineColor.A * Color.A }, default, OutlineWidth, 0, false);
        painter.DrawGlyphs(Color, default, 0, 0, true);
        if (ShadowColor.A > 0)
            painter.DrawSprites(Color.A, ShadowOffset, ShadowColor);
        painter.DrawSprites(Color.A);
    }

    /// <summary>Where the caret stands before a character of the value: the lower end, in the space of the rectangle, and its height.</summary>
    internal (Vector2 Foot, float Height) CaretBefore(int index)
    {
        var pen = Arrange();
        var units = _layout.Units;
        for (var i = 0; i < _layout.Lines.Count; i++)
        {
            var line = _layout.Lines[i];
            var isLast = i == _layout.Lines.Count - 1;
            for (var k = line.First; k < line.End; k++)
                if (units[k].Index >= index)
                    return CaretAt(i, units[k].X);
            if (isLast)
                return CaretAt(i, line.End > line.First ? units[line.End - 1].X + units[line.End - 1].Advance : 0);
        }
        return default;

        (Vector2, float) CaretAt(int line, float x) =>
            (pen.LineStart(_layout, line) + new Vector2(x, -_layout.Font.Descent) * pen.Size, _layout.Font.LineHeight * pen.Size);
    }

    /// <summary>The place in the value that is nearest to a point of the rectangle.</summary>
    internal int IndexAt(Vector2 point)
    {
        var pen = Arrange();
        var units = _layout.Units;
        var number = Math.Clamp((int)((pen.Top - point.Y) / (_layout.Font.LineHeight * pen.Size)), 0, _layout.Lines.Count - 1);
        var line = _layout.Lines[number];
        var x = (point.X - pen.LineStart(_layout, number).X) / pen.Size;
        for (var i = line.First; i < line.End; i++)
            if (x < units[i].X + units[i].Advance / 2 || units[i].Character == '\n')
                return units[i].Index;
        return line.End < units.Count ? units[line.End].Index : Value.Length;
    }

    /// <summary>Breaks the lines for the present rectangle and gives the place of the first.</summary>
    private TextPen Arrange()
    {
        var layout = Parsed;
        var rect = RectTransform.Rect;
        var size = Overflow == TextOverflow.Shrink ? FindSize(layout, rect.Size) : Size;
        layout.Break(Wrap ? rect.Width / size : float.PositiveInfinity);
        var top = rect.Y + rect.Height - (rect.Height - layout.Size.Y * size) * (1 - Align.Share().Y);
        return new TextPen(size, rect with { X = rect.X + Shift.X }, top + Shift.Y, Align.Share().X);
    }

    /// <summary>The largest size, up to the authored one, at which the text fits or cannot shrink further.</summary>
    private float FindSize(TextLayout layout, Vector2 room)
    {
        layout.Break(Wrap ? room.X / Size : float.PositiveInfinity);
        if (Fits(Size) || room.X <= 0 || room.Y <= 0)
            return Size;
        var smallest = Math.Min(SmallestShrunk, Size);
        if (!Wrap)
            return Math.Max(smallest, Math.Min(room.X / layout.Size.X, room.Y / layout.Size.Y));
        float fits = smallest, fails = Size;
        while (fails - fits > 0.25f)
        {
            var middle = (fits + fails) / 2;
            layout.Break(room.X / middle);
            if (Fits(middle))
                fits = middle;
            else
                fails = middle;
        }
        return fits;

        bool Fits(float size) => !layout.SplitsWord && layout.Size.X * size <= room.X + 0.01f && layout.Size.Y * size <= room.Y + 0.01f;
    }

    private void ChangeText<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        Change(ref field, value);
        _isParsed = false;
        Layouts.Mark(this);
    }
}
