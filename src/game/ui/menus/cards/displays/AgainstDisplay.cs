using Engine.Ui;
using InventorySystem;

namespace UI.Menu.EquipView;

/// <summary>Whom a unit is strong or weak against.</summary>
public sealed class AgainstDisplay : Component
{
    [Authored] private Image Icon = null!;
    [Authored] private Text Names = null!;

    /// <summary>Nobody: it is not shown.</summary>
    public void Show(IReadOnlyList<ItemTypeDefinition>? types)
    {
        SceneObject.SetActive(types is { Count: > 0 });
        if (types is not { Count: > 0 })
            return;
        Icon.Sprite = types[0].SmallIcon;
        Names.Value = string.Join(", ", types.Select(type => (string)type.NameLocalized));
    }
}
