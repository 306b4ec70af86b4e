/*
 * Fills the window with a chest's name and the rows of its reward, both chosen by the kind of
 * reward definition it is opened with.
 */
using ChestRewards;
using Engine.Ui;
using Shop;
using Tavu.Rewards;

namespace UI.Menu.Shop;

/// <summary>Tells all that a chest can hold, and how sure each thing is.</summary>
public sealed class ChestRewardDetailWindowController : WindowControllerExtended<IRewardDefinition>
{
    [Authored] private Text Title = null!;
    [Authored] private ARewardDefinitionDisplayController Rows = null!;

    protected override void Prepare(IRewardDefinition reward)
    {
        AChest? chest = reward switch
        {
            ChestRewardDefinition shop => shop.ChestDefinition,
            TimedChestOfferDefinition won => won.ChestDefinition,
            _ => null,
        };
        // Other kinds of reward have no chest here, and the empty title replaces the last name.
        Title.Value = chest?.ChestNameLocalized ?? "";
        Rows.CleanDisplay();
        // An offer is unwrapped to the reward inside it; other kinds go to the rows as they are.
        Rows.SetRewardDefinition(reward is TimedChestOfferDefinition offer ? offer.RewardDefinition : reward);
    }
}
