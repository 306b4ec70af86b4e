using Engine.Ui;
using InventorySystem;
using ItemRewards;
using Tavu.Render;
using Tavu.Rewards;
using UI.LevelUI;

namespace Rewards;

/// <summary>Shows a card that the player has got. All parts may be missing.</summary>
public sealed class ItemRewardInstanceDisplay : ABaseRewardInstanceDisplay
{
    [Authored] private Text? Name;
    [Authored] private Text? RarityName;
    [Authored] private Image? ItemImage;
    [Authored] private Image? ItemBkg;
    /// <summary>The sign of its type.</summary>
    [Authored] private Image? SlotIcon;
    /// <summary>The unit itself, in the colour of the player.</summary>
    [Authored] private UnitPortrait? Portrait;
    [Authored] private Color PlayerColor;
    /// <summary>Of the unit: how it shines.</summary>
    [Authored] private UIColorizedEffect? Light;
    /// <summary>They take the colour of the rarity.</summary>
    [Authored] private List<Graphic> RarityGraphics = [];
    /// <summary>For a hero whom the player had already.</summary>
    [Authored, Term] private string FragmentsTerm = "";

    public override bool CanDisplay(IRewardInstance? rewardInstance) => rewardInstance is ItemRewardInstance;

    public override void DisplayRewardInstance(IRewardInstance rewardInstance)
    {
        if (rewardInstance is not ItemRewardInstance { Item: { Definition: { } definition, Rarity: { } rarity } } reward)
            return;
        Name.OrNull()?.Value = reward.ReceivedFragments == 0
            ? definition.NameLocalized
            : Localization.TranslateWith(FragmentsTerm, ("Name", definition.NameLocalized), ("Count", $"{reward.ReceivedFragments}"));
        RarityName.OrNull()?.Value = rarity.NameLocalized;
        RarityName.OrNull()?.Color = rarity.TextColor;
        ItemImage.OrNull()?.Sprite = definition.Icon;
        ItemBkg.OrNull()?.Sprite = rarity.FrameImage;
        SlotIcon.OrNull()?.Sprite = definition.Type?.SmallIcon;
        foreach (var graphic in RarityGraphics)
            graphic.Color = rarity.Color;
        Light.OrNull()?.ApplyMaterial(rarity.Light);
        Portrait.OrNull()?.Show((definition as UnitItemDefinition)?.UnitPreset, PlayerColor);
    }
}
