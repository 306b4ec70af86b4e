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

    /// <summary>The player has written something else and is done with it.</summary>
    public event Action? Changed;

    public InputField Field => Require<InputField>();

    /// <summary>What stands there, or stood there before the player began to write.</summary>
    public int Number { get; private set; }

    /// <summary>Words for the player if the last input was no such number; else empty.</summary>
    public string Mistake { get; private set; } = "";

    /// <summary>Not by the player.</summary>
    public void Write(int value)
    {
        Number = value;
        Field.Value = $"{value}";
    }

    /// <summary>The player has been told.</summary>
    public void ForgetMistake() => Mistake = "";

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
        Number = int.TryParse(Field.Value, out var authored) ? authored : Min;
        Field.EditEnded.Add(_ => Tell());
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (Field.IsEditing && (Input.WasPressed(Key.Up) || Input.WasPressed(Key.Down)))
            Add(Input.WasPressed(Key.Up) ? 1 : -1);
    }

    /// <summary>A number beyond the limits becomes the nearest, and what is none gives way to the last one.</summary>
    private void Tell()
    {
        if (Field.Value == $"{Number}")
            return;
        var isNumber = System.Numerics.BigInteger.TryParse(Field.Value.Trim(), out var written);
        var value = isNumber ? (int)System.Numerics.BigInteger.Clamp(written, Min, Max) : Number;
        Mistake = isNumber && value == written ? "" : Localization.Fill(Localization.Translate(Rule), name => name == nameof(Min) ? $"{Min}" : $"{Max}");
        Write(value);
        Changed?.Invoke();
    }
}
