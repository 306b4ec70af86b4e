using System;

namespace Engine.Ui;

/// <summary>A text being edited: the caret, what is selected, and what keys do to them.</summary>
internal sealed class TextEditor
{
    public string Value { get; private set; } = "";
    public int Caret { get; private set; }
    /// <summary>The other end of the selection; at the caret when nothing is selected.</summary>
    public int Anchor { get; private set; }
    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public string Selection => Value[Start..End];

    public void SetValue(string value)
    {
        Value = value;
        Caret = Math.Min(Caret, value.Length);
        Anchor = Math.Min(Anchor, value.Length);
    }

    public void SelectAll() => (Anchor, Caret) = (0, Value.Length);

    public void MoveTo(int place, bool select)
    {
        Caret = Math.Clamp(place, 0, Value.Length);
        if (!select)
            Anchor = Caret;
    }

    /// <summary>One character or word to the side; without <paramref name="select"/> a selection is left at its end on that side.</summary>
    public void Step(int direction, bool byWord, bool select)
    {
        if (Start != End && !select)
            MoveTo(direction < 0 ? Start : End, false);
        else
            MoveTo(Next(Caret, direction, byWord), select);
    }

    /// <summary>Replaces the selection.</summary>
    public void Insert(string text, int mostLetters)
    {
        var room = mostLetters - (Value.Length - (End - Start));
        if (text.Length > room)
            text = text[..Math.Max(0, room)];
        if (text.Length > 0 && char.IsHighSurrogate(text[^1]))
            text = text[..^1];
        var caret = Start + text.Length;
        Value = string.Concat(Value.AsSpan(0, Start), text, Value.AsSpan(End));
        Caret = Anchor = caret;
    }

    /// <summary>Removes the selection, or what stands beside the caret.</summary>
    public void Delete(int direction, bool byWord)
    {
        if (Start == End)
            Anchor = Next(Caret, direction, byWord);
        Insert("", int.MaxValue);
    }

    private int Next(int place, int direction, bool byWord)
    {
        var next = place + direction;
        if (next < 0 || next > Value.Length)
            return place;
        if (next > 0 && next < Value.Length && char.IsLowSurrogate(Value[next]))
            next += direction;
        if (!byWord)
            return next;
        while (next > 0 && next < Value.Length && !(IsWord(next) && !IsWord(next - 1)))
            next += direction;
        return next;
    }

    private bool IsWord(int place) => char.IsLetterOrDigit(Value[place]);
}
