/*
 * Declares the authored settings of the controls and the events by which they report. Button,
 * toggle, slider, dropdown and input field take their switch, target graphic and colours from one
 * base; the events with a type argument hand listeners a value of that type.
 */
using System.Collections.Generic;

namespace Engine.Ui;

public readonly record struct ControlColors(Color Normal, Color Over, Color Pressed, Color Disabled);

/// <summary>Base of everything that answers to the pointer by a change of colour.</summary>
public abstract class Control : Component
{
    [Authored] public bool Interactable { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public Graphic? TargetGraphic { get; set; }
    /// <summary>
    /// A struct is read as a copy, so a single colour is changed by assigning a whole new value
    /// made using "with".
    /// </summary>
    [Authored] public ControlColors Colors { get; set; }
}

public class Button : Control
{
    /// <summary>
    /// The setter is private: other classes add their listeners to the object created here.
    /// </summary>
    [Authored] public BoundEvent Clicked { get; private set; } = new();
}

public sealed class Toggle : Control
{
    [Authored] public bool IsOn { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public ToggleGroup? Group { get; set; }
    [Authored] public BoundEvent<bool> Changed { get; private set; } = new();
}

/// <summary>
/// Holds a rule for toggles but no list of them; each toggle points here through its Group.
/// </summary>
public sealed class ToggleGroup : Component
{
    [Authored] public bool AllowAllOff { get; set; }
}

public sealed class Slider : Control
{
    [Authored] public float Min { get; set; }
    /// <summary>
    /// Min starts at zero, so a new slider spans 0 to 1.
    /// </summary>
    [Authored] public float Max { get; set; } = 1;
    [Authored] public float Value { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public BoundEvent<float> Changed { get; private set; } = new();
}

public sealed class Dropdown : Control
{
    /// <summary>
    /// A plain list changed in place: adding an option does not raise Changed by itself.
    /// </summary>
    [Authored] public List<string> Options { get; private set; } = [];
    [Authored] public int Selected { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public BoundEvent<int> Changed { get; private set; } = new();
}

public sealed class InputField : Control
{
    [Authored] public string Value { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public string Placeholder { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public BoundEvent<string> Changed { get; private set; } = new();
    [Authored] public BoundEvent<string> EditEnded { get; private set; } = new();
}
