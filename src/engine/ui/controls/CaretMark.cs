/*
 * Draws the marked range and a blinking caret for a text as plain fills. Show stores what to draw
 * and EachFrame turns the blink; both mark the geometry only on a change, and Build reads the
 * stored state.
 */
using System.Numerics;

namespace Engine.Ui;

/// <summary>The blinking caret and the marked part of a text being written.</summary>
internal sealed class CaretMark : Graphic
{
    private const float BlinkSeconds = 0.5f, Width = 2;

    private Text? _text;
    private int _start, _end, _caret;
    private float _shownAt;
    private bool _isOn;

    public void Show(Text text, int start, int end, int caret)
    {
        CatchesPointer = false;
        if (_text == text && (_start, _end, _caret) == (start, end, caret))
            return;
        (_text, _start, _end, _caret) = (text, start, end, caret);
        // Blink time counts from here, so a caret that has just moved starts in a lit phase.
        _shownAt = Clock.UnscaledTime;
        MarkGeometry();
    }

    public override void Build(VertexBuilder v)
    {
        if (_text == null)
            return;
        var (marked, room) = (_text.Color with { A = 0.3f }, _text.RectTransform.Rect);
        for (var i = _start; i < _end; i++)
        {
            // The next caret place gives the character's right edge; both corners are then cut to
            // the text's rectangle.
            var ((foot, height), (next, _)) = (_text.CaretBefore(i), _text.CaretBefore(i + 1));
            var (min, max) = (Vector2.Max(foot, room.Min), Vector2.Min(new Vector2(next.X, foot.Y + height), room.Max));
            // A next place on another line gives no width for this one, so that step is left out.
            if (next.Y == foot.Y && min.X < max.X && min.Y < max.Y)
                v.AddFill(new Rect(min, max - min), marked);
        }
        if (!_isOn)
            return;
        var (place, tall) = _text.CaretBefore(_caret);
        v.AddFill(new Rect(place - new Vector2(Width / 2, 0), new Vector2(Width, tall)), _text.Color with { A = 1 });
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        // Even half seconds are lit: 0.7 s gives 1, dark; 1.2 s gives 2, lit.
        var isOn = (int)((Clock.UnscaledTime - _shownAt) / BlinkSeconds) % 2 == 0;
        if (isOn == _isOn)
            return;
        _isOn = isOn;
        MarkGeometry();
    }
}
