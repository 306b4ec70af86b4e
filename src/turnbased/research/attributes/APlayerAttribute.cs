using Engine.Rendering;
using Engine.Ui;

namespace Tavu.TurnBasedGame.Research;

/// <summary>
/// A number or switch of the player before the screen, which cards and talents change. What changes it is not saved: it is
/// applied again after every refresh.
/// </summary>
public abstract class APlayerAttribute : SavedDefinition
{
    [Authored] private LocalizedString nameLocalized;
    [Authored] private Sprite? icon;

    public LocalizedString NameLocalized => nameLocalized;
    public Sprite? Icon => icon;

    /// <summary>Told after every change.</summary>
    public Signal AttributeRecalculated { get; } = new();

    public virtual void Recalculate() => AttributeRecalculated.Dispatch();
    public abstract void ClearModifiers();

    /// <summary>Takes away all that the given one has changed.</summary>
    public abstract void RemoveModifier(string id);
}

/// <summary>What one card or talent adds to an attribute.</summary>
public abstract class AModifierItem(string id)
{
    public string ID { get; } = id;
}

public sealed class FloatModifierItem(string id, float value) : AModifierItem(id)
{
    public float Value { get; set; } = value;
}

public sealed class BoolModifierItem(string id, bool value) : AModifierItem(id)
{
    public bool Value { get; set; } = value;
}

/// <summary>All attributes of the game.</summary>
public sealed class PlayerAttributesDefinition : ADefinitionsTranslator<APlayerAttribute>
{
    protected override APlayerAttribute CreateInvalidatedDefinition(string saveID)
    {
        var definition = Make<FloatPlayerAttribute>(saveID);
        definition.Invalidate(saveID);
        return definition;
    }
}
