using Engine.Ui;
using InventorySystem;
using Tavu.TurnBasedGame.Research;

namespace UI.ResearchUI;

/// <summary>The picture of a research: its own, or the unit that it lets the player train, framed like the card of that unit.</summary>
public sealed class ResearchDisplay : Component
{
    private static readonly Color _withoutCard = new(0.5f, 0.5f, 0.5f);

    [Authored] public Image Icon = null!;
    [Authored] public Graphic? Bg;

    public void SetResearch(Research research)
    {
        var (icon, color) = (research.Preset!.Icon, research.Preset.Color);
        foreach (var technology in research.Technologies)
            if (technology.Preset is ABuildUnitTechnologyPreset { UnlockedUnitPreset: { } unit })
                (icon, color) = (unit.Icon, GetCardColor(unit) ?? _withoutCard);
        Icon.Sprite = icon;
        Bg.OrNull()?.Color = color;
    }

    private static Color? GetCardColor(BaseUnitPreset unit) => AGame.TryGetService(out InventoryManager? cards)
        ? cards.GetAllEquipped().FindLast(pair => pair.Item.Definition is UnitItemDefinition card && card.UnitPreset == unit).Item?.Rarity?.Color
        : null;
}
