/*
 * Shows a reward that is one particular hero, with picture, name and rarity, and with a model if
 * the template has a ModelImage. CanDisplay looks at the reward's class and override flag;
 * DisplayRewardDefinition also checks the item itself before passing its data to
 * SingleItemController. The model is coloured through an event subscribed to at creation.
 */
using Engine.Ui;
using InventorySystem;
using ItemRewards;
using Tavu.Rewards;
using UI.LevelUI;

namespace Rewards;

/// <summary>A certain hero, large. It must stand before the general display in a list.</summary>
public sealed class HeroBigItemRewardDefinitionDisplay : RandomAmountRewardDefinitionDisplay
{
    [Authored] private SingleItemRewardDefinitionDisplay SingleItemController = null!;
    /// <summary>The hero himself, who moves, instead of his picture.</summary>
    [Authored] private ModelImage? Figure;
    [Authored] private Color PlayerColor;

    public override bool CanDisplay(IRewardDefinition? rewardDefinition) => rewardDefinition is ItemRewardDefinition { ItemClass: ItemType.hero, OverrideItem: true };

    public override void DisplayRewardDefinition(IRewardDefinition rewardDefinition, float totalWeight)
    {
        base.DisplayRewardDefinition(rewardDefinition, totalWeight);
        // Comparing with true makes a hero without a Type fail like one whose type does not fit
        // the hero slot.
        if (rewardDefinition is not ItemRewardDefinition { OverrideItem: true, Item: UnitItemDefinition hero } reward || hero.Type?.IsAllowedInSlot(ItemSlotType.Hero) != true)
        {
            Debug.LogError("Cannot display hero without the type.", this);
            return;
        }
        // The pose picture is preferred to the plain icon; null for the background leaves that
        // picture alone.
        SingleItemController.SetData(hero.UnitPoseIcon ?? hero.Icon, null, hero.NameLocalized, reward.GetShownRarity());
        Figure.OrNull()?.Template = hero.UnitPreset.OrNull()?.GetPrefab();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (Figure.Exists())
            Figure.ModelMade += model => OwnerColor.Put(model, PlayerColor);
    }
}
