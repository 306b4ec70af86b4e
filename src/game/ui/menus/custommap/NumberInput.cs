using Engine.Ui;

namespace UI.Menu;

/// <summary>A whole number that the player types, or changes by buttons, arrow keys and the wheel.</summary>
[Requires(typeof(InputField))]
public sealed class NumberInput : Component, IWheel
{
    [Authored] private int Min;
    [Authored] private int Max = int.MaxValue;
    /// <summary>Says which numbers are meant, with {[Min]} and {[Max]}.</summary>
    [Authored, Term] private string Rule = "";

    private string _known = "";

    /// <summary>The player has written something else and is done with it.</summary>
    public event Action? Changed;

    public InputField Field => Require<InputField>();

    /// <summary>Words for the player if the last input was no such number; else empty.</summary>
    public string Mistake { get; private set; } = "";

    /// <summary>False when no number is written there. One beyond the limits becomes the nearest.</summary>
    public bool TryRead(out int value)
    {
        var isNumber = System.Numerics.BigInteger.TryParse(Field.Value.Trim(), out var written);
        value = (int)System.Numerics.BigInteger.Clamp(written, Min, Max);
        Mistake = isNumber && value == written ? "" : Localization.Fill(Localization.Translate(Rule), name => name == nameof(Min) ? $"{Min}" : $"{Max}");
        if (isNumber)
            Write(value);
        return isNumber;
    }

    /// <summary>Not by the player.</summary>
    public void Write(int value) => Field.Value = _known = $"{value}";

    public void Add(int steps)
    {
        if (!int.TryParse(Field.Value, out var value))
            return;
        Field.Value = $"{Math.Clamp((long)value + steps, Min, Max)}";
        Tell();
    }

    public void WhenWheelTurned(PointerEvent e) => Add(Math.Sign(e.Wheel.Y));

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _known = Field.Value;
        Field.EditEnded.Add(_ => Tell());
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (Field.IsEditing && (Input.WasPressed(Key.Up) || Input.WasPressed(Key.Down)))
            Add(Input.WasPressed(Key.Up) ? 1 : -1);
    }

    private void Tell()
    {
        if (Field.Value == _known)
            return;
        _known = Field.Value;
        Changed?.Invoke();
    }
}
