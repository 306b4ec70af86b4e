/*
 * Leads a card through two modes in one window, of which one is shown at a time. The card's grade
 * picks the first mode; the end of the last grade calls ShowRarityUp, and the end of the rarity
 * step closes the window.
 */
using InventorySystem;

namespace UI.Menu.EquipView;

/// <summary>The next star of a basic unit. With the last star it turns to the next rarity.</summary>
public sealed class UnitRankUpWindowController : ACardWindow
{
    [Authored] private EnchantModeController enchantController = null!;
    [Authored] private RarityUpModeController rarityUpModeController = null!;

    private ItemInstance _currentItem = null!;

    /// <param name="context">The card.</param>
    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        _currentItem = context as ItemInstance ?? throw new ArgumentException($"{nameof(UnitRankUpWindowController)} opens with a card, not with {context ?? "nothing"}", nameof(context));
        // Assigned, not added, so opening the window again replaces the callbacks. They are set
        // before either mode is shown.
        rarityUpModeController.OnRarityUpFinished = CloseWindow;
        enchantController.OnMaxGradeFinished = ShowRarityUp;
        if (_currentItem.IsMaxGrade)
            ShowRarityUp();
        else
            ShowGradeUp();
    }

    public void ShowRarityUp()
    {
        // A card without a next rarity has nothing to show here, so the window closes.
        if (!_currentItem.HasNextRarity)
        {
            CloseWindow();
            return;
        }
        enchantController.SetInactive();
        rarityUpModeController.Show(_currentItem);
    }

    public void ShowGradeUp()
    {
        rarityUpModeController.SetInactive();
        enchantController.Show(_currentItem);
    }
}
