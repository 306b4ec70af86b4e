using Engine.Ui;

namespace UI.LevelUI;

/// <summary>On the picture of a unit: how good the card is that its player has brought along. Units without a card show nothing.</summary>
public sealed class BroughtCardDisplay : Component
{
    [Authored] private Image frameImage = null!;
    /// <summary>Out of the highest one.</summary>
    [Authored] private Text maxLevelText = null!;
    [Authored] private Text rarityText = null!;

    public void Show(HexPlayer? player, BaseUnitPreset? preset)
    {
        var card = player?.Data.UnitsData is { } units && units.HasUnit(preset) ? units.GetUnitDefinition(preset) : default;
        SceneObject.SetActive(card is { ItemDefinition: not null, ItemRarity: not null });
        if (card is not { ItemDefinition: { } definition, ItemRarity: { } rarity })
            return;
        frameImage.Sprite = rarity.FrameImage;
        maxLevelText.Value = $"{card.Level}/{definition.GetMaxLevelForRarity(rarity)}";
        (rarityText.Value, rarityText.Color) = (rarity.NameLocalized, rarity.TextColor);
    }
}
