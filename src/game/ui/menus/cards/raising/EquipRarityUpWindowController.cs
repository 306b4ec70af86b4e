using UI.Menu.EquipView;

namespace UI.Menu.ItemEquipWindow;

/// <summary>The next rarity of a card that has all its stars.</summary>
public sealed class EquipRarityUpWindowController : ACardWindow
{
    [Authored] private RarityUpModeController rarityUpModeController = null!;

    /// <param name="context">The card, as the army screen hands it over.</param>
    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        if (context is not EquipItemContext { Item: { CanEnchantRarity: true } card })
            throw new ArgumentException($"{nameof(EquipRarityUpWindowController)} opens with a card that can become rarer, not with {context ?? "nothing"}", nameof(context));
        rarityUpModeController.OnRarityUpFinished = CloseWindow;
        rarityUpModeController.Show(card);
    }
}
