using Engine.Rendering;
using Engine.Ui;
using InventorySystem;
using Tavu.View.Behaviour;
using UI.LevelUI;

namespace UI.Menu;

/// <summary>A card that can be found from now on, in the colour of its lowest rarity.</summary>
public sealed class StageRewardUnlockedUnitDisplay : ParentViewBehaviour
{
    [Authored] private Text Name = null!;
    /// <summary>The sign of its type.</summary>
    [Authored] private Image itemType = null!;
    [Authored] private UnitPortrait Portrait = null!;
    [Authored] private Color PlayerColor;
    [Authored] private List<Graphic> RarityGraphics = [];

    public void SetUnit(UnitItemDefinition unit)
    {
        Name.Value = unit.NameLocalized;
        itemType.Sprite = unit.Type?.SmallIcon;
        Portrait.Show(unit.UnitPreset, PlayerColor);
        foreach (var graphic in RarityGraphics)
            graphic.Color = unit.GetLowestAvailableRarity().Color;
    }
}
