using Engine.Rendering;
using Engine.Ui;

namespace InventorySystem;

/// <summary>A number of units that cards raise, as the interface shows it.</summary>
public sealed class UnitAttributeType : SavedDefinition
{
    [Authored] public UnitAttributeEnum AttributeType;
    [Authored] public LocalizedString NameLocalized;
    [Authored] public Sprite? Icon;
}
