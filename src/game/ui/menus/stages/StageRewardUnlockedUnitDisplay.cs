using Engine.Ui;
using InventorySystem;
using UI.Menu.EquipView;
using UI.LevelUI;

namespace UI.Menu;

/// <summary>A card that can be found from now on, in the colour of its lowest rarity. A tap tells about it.</summary>
public sealed class StageRewardUnlockedUnitDisplay : ParentViewBehaviour
{
    [Authored] private Text Name = null!;
    /// <summary>The sign of its type.</summary>
    [Authored] private Image itemType = null!;
    [Authored] private UnitPortrait Portrait = null!;
    [Authored] private Color PlayerColor;
    [Authored] private List<Graphic> RarityGraphics = [];
    [Authored] private Button button = null!;
    [Authored] private WindowDefinition unitDetailWindow = null!;

    private UnitItemDefinition? _unitDefinition;

    public void SetUnit(UnitItemDefinition unit)
    {
        _unitDefinition = unit;
        Name.Value = unit.NameLocalized;
        itemType.Sprite = unit.Type?.SmallIcon;
        Portrait.Show(unit.UnitPreset, PlayerColor);
        foreach (var graphic in RarityGraphics)
            graphic.Color = unit.GetLowestAvailableRarity().Color;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        button.Clicked.Add(() =>
        {
            if (_unitDefinition != null)
                VevIvaz.WindowManager.OpenWindowOnRoot(unitDetailWindow, new ItemPreview(_unitDefinition));
        });
    }
}
