namespace Tavu.Currency;

/// <summary>A part of a display that takes its colour or picture from the currency. No two presets of a list update the same part.</summary>
public sealed class CurrencyVisualSwitchPreset<TUpdated, TVisualID> : IEquatable<CurrencyVisualSwitchPreset<TUpdated, TVisualID>>
    where TUpdated : class where TVisualID : ABaseVisualID
{
    [Authored] private bool enabled = true;
    [Authored] private TUpdated? updatedObject;
    [Authored] private TVisualID? visualId;

    public CurrencyVisualSwitchPreset() { }

    public CurrencyVisualSwitchPreset(TUpdated? updatedObject, TVisualID? visualId, bool enabled)
    {
        this.updatedObject = updatedObject;
        this.visualId = visualId;
        this.enabled = enabled;
    }

    public bool Enabled => enabled;
    public TUpdated? UpdatedObject => updatedObject;
    public TVisualID? VisualId => visualId;

    public bool Equals(CurrencyVisualSwitchPreset<TUpdated, TVisualID>? other) => other != null && Equals(updatedObject, other.updatedObject);
    public override bool Equals(object? obj) => Equals(obj as CurrencyVisualSwitchPreset<TUpdated, TVisualID>);
    public override int GetHashCode() => updatedObject?.GetHashCode() ?? 0;
}
