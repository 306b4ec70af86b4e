/*
 * Works out a number from an authored base and two lists of modifiers, flat and percentage.
 * TotalValue is a stored result: it is 0 until the first Recalculate and changes only there.
 * SetValueModifier, the RemoveModifier methods and ClearModifiers call it themselves, while the
 * ClearAllModifiers methods leave that to the caller.
 */
namespace Tavu.TurnBasedGame.Research;

public enum FloatAttributeModifierType { Flat, Percentage }

/// <summary>A number: first all flat modifiers are added, then the percentages of all together.</summary>
public sealed class FloatPlayerAttribute : APlayerAttribute
{
    [Authored] private float baseValue;

    private readonly List<FloatModifierItem> _flatValueModifiers = [];
    private readonly List<FloatModifierItem> _percentageValueModifiers = [];

    public float BaseValue => baseValue;
    public float TotalValue { get; private set; }

    public void SetValueModifier(string id, float value, FloatAttributeModifierType type)
    {
        var modifiers = GetModifierList(type);
        // An id is unique within one list only, so the same card or talent can hold a flat and a
        // percentage modifier at once.
        if (modifiers.Find(item => item.ID == id) is { } known)
            known.Value = value;
        else
            modifiers.Add(new(id, value));
        Recalculate();
    }

    public bool TryGetValueModifier(string id, out float value, FloatAttributeModifierType type)
    {
        var modifier = GetModifierList(type).Find(item => item.ID == id);
        value = modifier?.Value ?? 0;
        return modifier != null;
    }

    public override void RemoveModifier(string id)
    {
        _flatValueModifiers.RemoveAll(item => item.ID == id);
        _percentageValueModifiers.RemoveAll(item => item.ID == id);
        Recalculate();
    }

    public void RemoveModifier(string id, FloatAttributeModifierType type)
    {
        var modifiers = GetModifierList(type);
        // An unknown id returns without telling the listeners, unlike the overload without a type,
        // which recalculates in either case.
        if (modifiers.Find(item => item.ID == id) is not { } modifier)
            return;
        modifiers.Remove(modifier);
        Recalculate();
    }

    public override void ClearModifiers()
    {
        ClearAllModifiers();
        Recalculate();
    }

    /// <summary>These two leave the total as it is until the next change.</summary>
    public void ClearAllModifiers()
    {
        _flatValueModifiers.Clear();
        _percentageValueModifiers.Clear();
    }

    public void ClearAllModifiers(FloatAttributeModifierType type) => GetModifierList(type).Clear();

    /// <summary>
    /// Hands out the list itself, not a copy. Whoever changes it must call Recalculate for
    /// TotalValue to follow.
    /// </summary>
    public List<FloatModifierItem> GetModifierList(FloatAttributeModifierType type) => type switch
    {
        FloatAttributeModifierType.Flat => _flatValueModifiers,
        FloatAttributeModifierType.Percentage => _percentageValueModifiers,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };

    public override void Recalculate()
    {
        // Percentages are summed, not multiplied one after another: base 10, flat 5, percentages
        // 20 and 30 give (10 + 5) * (1 + 50 / 100) = 22.5.
        TotalValue = (baseValue + Sum(_flatValueModifiers)) * (1 + Sum(_percentageValueModifiers) / 100);
        base.Recalculate();
    }

    private static float Sum(List<FloatModifierItem> modifiers)
    {
        var sum = 0f;
        foreach (var modifier in modifiers)
            sum += modifier.Value;
        return sum;
    }
}
