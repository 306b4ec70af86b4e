namespace Tavu.TurnBasedGame.Research;

/// <summary>The way in which a card or talent changes an attribute, and how windows write its value.</summary>
public abstract class AAttributeModifierPreset<T> : DataAsset where T : APlayerAttribute
{
    [Authored] private T playerAttribute = null!;
    /// <summary>Behind the value, such as "%".</summary>
    [Authored] private string suffix = "";
    /// <summary>Before what the next level adds, such as "+".</summary>
    [Authored] private string incrementPrefix = "";

    public T PlayerAttribute => playerAttribute;
    public string Suffix => suffix;
    public string IncrementPrefix => incrementPrefix;
}

public sealed class FloatAttributeModifierPreset : AAttributeModifierPreset<FloatPlayerAttribute>
{
    [Authored] private FloatAttributeModifierType attributeType;

    public FloatAttributeModifierType AttributeType => attributeType;

    public void ApplyValue(string id, float value) => PlayerAttribute.SetValueModifier(id, value, attributeType);
}
