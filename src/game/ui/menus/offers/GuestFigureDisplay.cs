/*
 * Displays a reward that is a unit card: the model of the unit in the player's colour, with the
 * name and colours of its rarity. The colour is put on both when a reward is set and when the
 * display is shown, because a model may be absent at the first moment and is made anew at the
 * second.
 */
using Engine.Ui;
using InventorySystem;
using ItemRewards;
using Rewards;
using Tavu.Rewards;
using UI.LevelUI;

namespace Shop.PremiumUnits;

/// <summary>Shows the unit of a certain card as it moves, on the colour of its rarity.</summary>
public sealed class GuestFigureDisplay : ABaseRewardDefinitionDisplay
{
    [Authored] private ModelImage Figure = null!;
    [Authored] private Color PlayerColor;
    [Authored] private Text Rarity = null!;
    [Authored] private Panel Ground = null!;

    public override bool CanDisplay(IRewardDefinition? rewardDefinition) => rewardDefinition is ItemRewardDefinition { OverrideItem: true, Item: UnitItemDefinition };

    public override void DisplayRewardDefinition(IRewardDefinition rewardDefinition, float totalWeight)
    {
        // Without a unit card or a rarity to show, the display keeps what it had.
        if (rewardDefinition is not ItemRewardDefinition { Item: UnitItemDefinition card } reward || reward.GetShownRarity() is not { } rarity)
            return;
        Figure.Template = card.UnitPreset.OrNull()?.GetPrefab();
        ColourFigure();
        Rarity.Value = rarity.NameLocalized;
        // Halfway to white: a channel of 0.4 becomes 0.7.
        Rarity.Color = Color.Lerp(rarity.TextColor, Color.White, 0.5f);
        Ground.Color = rarity.Color;
        // The lower edge is 35% darker: a channel of 0.8 becomes 0.52.
        Ground.LowerColor = Color.Lerp(rarity.Color, Color.Black, 0.35f);
    }

    /// <summary>The figure is made anew each time that it is shown.</summary>
    protected override void OnShow()
    {
        base.OnShow();
        ColourFigure();
    }

    private void ColourFigure()
    {
        if (Figure.Model is { } model)
            OwnerColor.Put(model, PlayerColor);
    }
}
