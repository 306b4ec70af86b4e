/*
 * Holds a switch whose value is worked out from a default and a list of modifiers, one per id.
 * Each method that changes the list ends in Recalculate, which stores CurrentValue first and then
 * tells the listeners, so they read the new value.
 */
namespace Tavu.TurnBasedGame.Research;

/// <summary>Whether all must agree, or one is enough.</summary>
public enum BoolAttributeEvaluation { All, Any }

/// <summary>A switch.</summary>
public sealed class BoolPlayerAttribute : APlayerAttribute
{
    /// <summary>Counts like one more modifier.</summary>
    [Authored] public bool DefaultValue;
    [Authored] public BoolAttributeEvaluation Evaluation = BoolAttributeEvaluation.Any;

    private readonly List<BoolModifierItem> _modifiers = [];

    public bool CurrentValue { get; private set; }

    public void SetModifier(string id, bool value)
    {
        // Setting a known id again replaces its value, so repeated calls don't pile up.
        if (_modifiers.Find(item => item.ID == id) is { } known)
            known.Value = value;
        else
            _modifiers.Add(new(id, value));
        Recalculate();
    }

    public bool TryGetModifier(string id, out bool value)
    {
        var modifier = _modifiers.Find(item => item.ID == id);
        value = modifier?.Value ?? false;
        return modifier != null;
    }

    public override void RemoveModifier(string id)
    {
        _modifiers.RemoveAll(item => item.ID == id);
        Recalculate();
    }

    public override void ClearModifiers()
    {
        _modifiers.Clear();
        Recalculate();
    }

    public override void Recalculate()
    {
        // With no modifiers both ways give DefaultValue. With DefaultValue true and modifiers true
        // and false, All gives false and Any gives true. Under Any, a false modifier cannot switch
        // off a true default.
        CurrentValue = Evaluation == BoolAttributeEvaluation.All
            ? DefaultValue && _modifiers.TrueForAll(item => item.Value)
            : DefaultValue || _modifiers.Exists(item => item.Value);
        base.Recalculate();
    }
}
