/*
 * Fills two slots with cards to be given up and, once both are taken, raises the rarity of the
 * shown card. Show resets the slots, draws the card beside a preview of its next rarity and fills
 * the grid. Taps and the automatic choice go through SelectItem, which changes slot and grid entry
 * together; UpdateSelected must follow to redraw the slots and the confirm button. After success,
 * Finish leads to OnRarityUpFinished.
 */
using Engine.Ui;
using InventorySystem;
using UI.Menu.EquipView.InventoryDisplayPool;

namespace UI.Menu.EquipView;

/// <summary>A card with all its stars becomes rarer for two other cards.</summary>
public sealed class RarityUpModeController : AUpgradePanel
{
    [Authored] private EquipItemDisplay currentItemDisplay = null!;
    [Authored] private EquipItemDisplay upgradedItemDisplay = null!;
    [Authored] private EquipItemDisplay scrapAItemDisplay = null!;
    [Authored] private EquipItemDisplay scrapBItemDisplay = null!;
    [Authored] private LocalizedText rarityUpSelectHint = null!;
    [Authored, Term] private string rarityUpIdenticalUnitsHint = "";
    [Authored, Term] private string rarityUpSameRarityUnitsHint = "";
    [Authored, Term] private string TitleTerm = "";

    private ItemInstance _currentItem = null!;
    private ItemInstance? _scrapAItem;
    private ItemInstance? _scrapBItem;

    public Action? OnRarityUpFinished { get; set; }

    private bool HasEmptySlot => _scrapAItem == null || _scrapBItem == null;

    public override void Show(ItemInstance item)
    {
        base.Show(item);
        _currentItem = item;
        (_scrapAItem, _scrapBItem) = (null, null);
        // Show needs a card that has a next rarity; the window that opens this panel checks
        // CanEnchantRarity beforehand.
        var next = item.GetNextRarity!;
        Title.Value = UnitRarityGradeUpButtonView.MakeIt(TitleTerm, next);
        currentItemDisplay.SetItem(item, false, false);
        // A separate instance made for display, so the real card stays untouched. It keeps the
        // level but has grade 0, the same grade as is passed for the values below.
        upgradedItemDisplay.SetItem(new ItemInstance(item.Definition, next, item.Level, 0), false, false);
        attributeController.PopulateAttributes(item, 0, next, item.Level, upgrading: false);
        PopulateInventory();
        UpdateSelected();
    }

    /// <summary>The plainest cards first: they are missed least.</summary>
    private void PopulateInventory()
    {
        // The returned type says which rule the offered cards meet, and the hint must match it.
        var cards = Inventory.GetCardsForRarityUp(_currentItem, out var type);
        rarityUpSelectHint.Term = type == RarityUpType.sameItems ? rarityUpIdenticalUnitsHint : rarityUpSameRarityUnitsHint;
        Offer([.. cards.AsEnumerable().Reverse().Select(card => new InventoryItemDisplayData(card, OnItemClicked))]);
    }

    private void UpdateSelected()
    {
        ShowScrap(scrapAItemDisplay, _scrapAItem);
        ShowScrap(scrapBItemDisplay, _scrapBItem);
        confirmButton.Interactable = !HasEmptySlot;

        static void ShowScrap(EquipItemDisplay display, ItemInstance? item)
        {
            display.SceneObject.SetActive(item != null);
            if (item == null)
                return;
            display.SetItem(item, false, false);
            display.SetNewNotificationActive(false);
        }
    }

    private void OnItemClicked(InventoryItemDisplayData card)
    {
        // With both slots full, a tap on an unselected card changes nothing; one of the two has to
        // be taken out first.
        if (card.Selected)
            UnselectItem(card);
        else if (HasEmptySlot)
            SelectItem(card);
        UpdateSelected();
    }

    private void SelectItem(InventoryItemDisplayData card)
    {
        // Callers must make sure that a slot is free, as a full pair would lose its second card.
        // The first gap is filled first: after X and Y are chosen and X is taken out, Z goes into
        // slot A and Y stays in B.
        if (_scrapAItem == null)
            _scrapAItem = card.Item;
        else
            _scrapBItem = card.Item;
        card.Selected = true;
    }

    private void UnselectItem(InventoryItemDisplayData card)
    {
        // Relies on the card being in one of the slots, which its Selected flag stands for:
        // whatever is not in A is taken to be in B.
        if (_scrapAItem == card.Item)
            _scrapAItem = null;
        else
            _scrapBItem = null;
        card.Selected = false;
    }

    private protected override void OnAutoSelect()
    {
        // HasEmptySlot is checked again before each card, so the loop stops once both slots are
        // full. Cards chosen by hand keep their places, and with one slot taken just one more is
        // added.
        foreach (var card in inventoryDisplayPool.InventoryData.OfType<InventoryItemDisplayData>().Where(card => !card.Selected).TakeWhile(_ => HasEmptySlot))
            SelectItem(card);
        UpdateSelected();
    }

    private protected override void OnConfirmed()
    {
        // Both slots are known to be filled when the array is built, which is what makes the
        // null-forgiving marks hold.
        if (!HasEmptySlot && Inventory.TryRaiseRarity(_currentItem, [_scrapAItem!, _scrapBItem!], out var payBack))
            Finish(payBack, () => OnRarityUpFinished?.Invoke());
    }
}
