namespace Tavu.Utils;

/// <summary>An authored value that can be switched off. It converts to its value either way.</summary>
public sealed class ToggleableField<T>
{
    [Authored] private bool isToggled;
    [Authored] private T @field = default!;

    public ToggleableField() { }

    public ToggleableField(T field, bool isToggled = true)
    {
        this.field = field;
        this.isToggled = isToggled;
    }

    public bool IsToggled { get => isToggled; set => isToggled = value; }
    public T Field { get => @field; set => @field = value; }

    public static implicit operator T(ToggleableField<T> toggleable) => toggleable.@field;
}
