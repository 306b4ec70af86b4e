using ChestRewards;
using Engine.Ui;
using Tavu.Rewards;
using Tavu.Rewards.Interface;

namespace UI.Menu.Shop;

/// <summary>Tells all that a chest can hold, and how sure each thing is.</summary>
public sealed class ChestContentWindowController : WindowControllerExtended<IRewardDefinition>
{
    [Authored] private Text Title = null!;
    [Authored] private ARewardDefinitionDisplayController Rows = null!;

    protected override void Prepare(IRewardDefinition reward)
    {
        var chest = (reward as ChestRewardDefinition)?.ChestDefinition;
        Title.Value = chest?.ChestNameLocalized ?? "";
        Rows.CleanDisplay();
        Rows.SetRewardDefinition(chest?.ChestDropDefinition ?? reward);
    }
}
