/*
 * Lets the player edit a string that a Text label displays. The TextEditor holds the string, caret
 * and selection; the methods here turn keys, typed text, the clipboard and pointer positions into
 * calls on it, and ShowValue copies the result to the label. An edit runs from BeginTyping through
 * a Type per frame to EndTyping, driven by which object the pointers have selected. The caret mark
 * exists for just that span, so its existence is the editing state that the other methods test.
 */
using System;
using System.Linq;
using System.Numerics;

namespace Engine.Ui;

/// <summary>A line, or several, that the player can write.</summary>
public sealed class InputField : Control, IBeforeDrag, IDrag
{
    private readonly TextEditor _editor = new();
    private readonly KeyRepeat _keys = new();
    private string _placeholder = "", _before = "";
    /// <summary>
    /// Taken from the label before any paling, so that both shades are worked out from the full
    /// colour.
    /// </summary>
    private Color _labelColor;
    private CaretMark? _mark;
    /// <summary>
    /// The label that FindLabel has already prepared; when it differs from Label, the preparation
    /// runs again.
    /// </summary>
    private Text? _label;

    [Authored]
    public string Value
    {
        get => _editor.Value;
        set
        {
            // Null is stored as an empty string. A value set here raises no Changed and is not cut
            // to MaxLength.
            _editor.SetValue(value ?? "");
            ShowValue();
        }
    }

    /// <summary>A term, or words as they stand, shown paler while nothing is written.</summary>
    [Authored, Term]
    public string Placeholder
    {
        get => _placeholder;
        set
        {
            _placeholder = value;
            ShowValue();
        }
    }

    /// <summary>Shows what is written; the first text below when none is named.</summary>
    [Authored] public Text? Label { get; set; }
    /// <summary>Enter begins a new line instead of ending the input, and Escape keeps what is written.</summary>
    [Authored] public bool MultiLine { get; set; }
    /// <summary>
    /// Counted in UTF-16 units, and applied when text is inserted.
    /// </summary>
    [Authored] public int MaxLength { get; set; } = 10000;
    /// <summary>The press that begins the input selects everything, for values that are mostly written anew.</summary>
    [Authored] public bool SelectsAll { get; set; }

    /// <summary>After each change by the player.</summary>
    [Authored] public BoundEvent<string> Changed { get; private set; } = new();
    /// <summary>When the player is done: Enter, Escape, or a press elsewhere.</summary>
    [Authored] public BoundEvent<string> EditEnded { get; private set; } = new();

    public bool IsEditing => _mark.Exists();

    public override void WhenPointerDown(PointerEvent e)
    {
        base.WhenPointerDown(e);
        if (!IsPressed)
            return;
        // Read before the selection is assigned, since selecting may begin the typing and
        // IsEditing would then already be true.
        var begins = !IsEditing;
        Pointers.Selected = SceneObject;
        // BeginTyping selects everything, and placing the caret would undo that; so with
        // SelectsAll the first press skips it and later presses do not.
        if (!begins || !SelectsAll)
            PutCaret(e, Input.IsDown(Key.Shift));
    }

    public void WhenBeforeDrag(PointerEvent e) => e.Dragging = IsEditing;
    /// <summary>
    /// Moves the caret and leaves the anchor, so the selection grows from where the press put it.
    /// </summary>
    public void WhenDragged(PointerEvent e) => PutCaret(e, true);

    /// <summary>Called by the pointers when its object is selected, then each frame with what was typed, until another is.</summary>
    internal void BeginTyping()
    {
        // Leaving here creates no mark, and then Type and EndTyping do nothing either.
        if (!FindLabel() || !CanAct)
            return;
        // Escape goes back to this value in a single-line field.
        _before = Value;
        _mark = new SceneObject("Caret", Label!.Transform) { Layer = Label.SceneObject.Layer }.Add<CaretMark>();
        _mark.RectTransform.Fill();
        _editor.SelectAll();
        ShowValue();
    }

    internal void Type(string text)
    {
        if (!IsEditing)
            return;
        // Compared once after keys and text are both handled, so a frame with several edits raises
        // one Changed.
        var before = Value;
        var isDone = UseKeys();
        // With Control held the letters are shortcuts, which UseKeys has handled, and must not be
        // written too.
        if (!Input.IsDown(Key.Control))
            Insert(text);
        ShowValue();
        if (Value != before)
            Changed.Invoke(Value);
        // Comes last, so that listeners of Changed have heard the final value before the selection
        // is given up.
        if (isDone)
            Pointers.Selected = null;
    }

    internal void EndTyping()
    {
        if (!IsEditing)
            return;
        EngineObject.Destroy(_mark!.SceneObject);
        // Cleared before the event, so that listeners of EditEnded find IsEditing false.
        _mark = null;
        // A long text returns to showing its beginning; the label itself may be gone by now.
        if (Label.Exists())
            Label.Shift = default;
        EditEnded.Invoke(Value);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // The placeholder may be a term, whose words change with the language.
        Localization.LanguageChanged += ShowValue;
        ShowValue();
    }

    protected override void WhenDisabled()
    {
        Localization.LanguageChanged -= ShowValue;
        // Gives up the selection if it is this object's own, not when another control holds it.
        if (PointerModule.Current.Selected == SceneObject)
            Pointers.Selected = null;
        base.WhenDisabled();
    }

    /// <summary>Gives true when the input ends.</summary>
    private bool UseKeys()
    {
        bool select = Input.IsDown(Key.Shift), control = Input.IsDown(Key.Control);
        if (_keys.IsHit(Key.Left))
            _editor.Step(-1, control, select);
        if (_keys.IsHit(Key.Right))
            _editor.Step(1, control, select);
        if (_keys.IsHit(Key.Up))
            MoveLine(1, select);
        if (_keys.IsHit(Key.Down))
            MoveLine(-1, select);
        if (Input.WasPressed(Key.Home))
            _editor.MoveTo(0, select);
        if (Input.WasPressed(Key.End))
            _editor.MoveTo(Value.Length, select);
        if (_keys.IsHit(Key.Backspace))
            _editor.Delete(-1, control);
        if (_keys.IsHit(Key.Delete))
            _editor.Delete(1, control);
        if (control)
            UseClipboard();
        // A single-line field gets its old value back. If nothing had changed, the key is not
        // taken, so others can still react to it.
        if (Input.WasPressed(Key.Back))
        {
            // It leaves what was written, not the window around it too.
            if (MultiLine || Value != _before)
                InputModule.Current.Take(Key.Back);
            if (!MultiLine)
                _editor.SetValue(_before);
            return true;
        }
        if (!Input.WasPressed(Key.Enter))
            return false;
        if (MultiLine)
            _editor.Insert("\n", MaxLength);
        return !MultiLine;
    }

    private void UseClipboard()
    {
        if (Input.WasPressed(Key.A))
            _editor.SelectAll();
        if (Input.WasPressed(Key.V))
            Insert(Device.Clipboard);
        var cuts = Input.WasPressed(Key.X);
        // Without a selection the clipboard keeps what it holds.
        if (_editor.Selection.Length == 0 || !cuts && !Input.WasPressed(Key.C))
            return;
        Device.Clipboard = _editor.Selection;
        // The selection is not empty here, so the direction 0 is never used.
        if (cuts)
            _editor.Delete(0, false);
    }

    private void Insert(string text)
    {
        // Line endings go first, while a lone carriage return still counts as one; the next step
        // drops control characters. In a single line "a\r\nb" becomes "a b", and a tab vanishes.
        text = text.ReplaceLineEndings(MultiLine ? "\n" : " ");
        text = string.Concat(text.Where(c => c == '\n' || !char.IsControl(c)));
        // Inserting replaces the selection, so an empty text, as in a frame without typing, would
        // erase it.
        if (text.Length > 0)
            _editor.Insert(text, MaxLength);
    }

    private void PutCaret(PointerEvent e, bool select)
    {
        // While the value is empty the label shows the placeholder, whose letter positions mean
        // nothing to the editor.
        if (!IsEditing || Value.Length == 0)
            return;
        _editor.MoveTo(Label!.IndexAt(Label.RectTransform.ScreenToLocal(e.Position)), select);
        ShowCaret();
    }

    private void MoveLine(int up, bool select)
    {
        if (!MultiLine || Value.Length == 0)
            return;
        // Aims at the middle of the neighbouring line: with the foot at 100 and a height of 20, up
        // looks at 130 and down at 90.
        var (foot, height) = Label!.CaretBefore(_editor.Caret);
        _editor.MoveTo(Label.IndexAt(foot + new Vector2(0, height * (up + 0.5f))), select);
    }

    private void ShowValue()
    {
        if (!FindLabel())
            return;
        Label!.Value = Value.Length > 0 ? Value : Localization.TermOr(Placeholder);
        Label.Color = Value.Length > 0 ? _labelColor : _labelColor with { A = _labelColor.A * 0.5f };
        ShowCaret();
    }

    private bool FindLabel()
    {
        // Returning early keeps the colour from being read again after ShowValue has halved its
        // alpha, which would pale it further each time.
        if (_label.Exists() && _label == Label)
            return true;
        if ((Label.OrNull() ?? GetBelow<Text>(true)) is not { } label)
            return false;
        Label = _label = label;
        // Tags the player writes are shown as plain letters.
        label.RichText = false;
        _labelColor = label.Color;
        return true;
    }

    /// <summary>A text that is too long for its place is shifted so that the caret stays in sight.</summary>
    private void ShowCaret()
    {
        if (!IsEditing)
            return;
        var (room, shift) = (Label!.RectTransform.Rect, Label.Shift);
        var (foot, height) = Label.CaretBefore(_editor.Caret);
        // Shift.Y stays at 0 or above and Shift.X at 0 or below, which keeps the limits of both
        // Clamp calls in order. Moving back stops at 0, so no gap opens before the text. On one
        // line, a caret at 130 in a room ending at 100 takes the shift from 0 to -30.
        if (MultiLine)
            shift.Y += Math.Max(0, room.Y - foot.Y) - Math.Clamp(foot.Y + height - room.Max.Y, 0, shift.Y);
        else
            shift.X += Math.Clamp(room.X - foot.X, 0, -shift.X) - Math.Max(0, foot.X - room.Max.X);
        Label.Shift = shift;
        _mark!.Show(Label, Value.Length > 0 ? _editor.Start : 0, Value.Length > 0 ? _editor.End : 0, Value.Length > 0 ? _editor.Caret : 0);
    }
}
