/*
 * Binds pooled displays to the entries of the grid. SetData subscribes to the entry's change event
 * and draws its present state; later changes arrive through UpdateData. A tap changes the entry,
 * not the display, so choices made by code and by hand are drawn the same way. Clear must come
 * before the next SetData, or the old entry stays subscribed.
 */
using Engine.Ui;

namespace UI.Menu.EquipView.InventoryDisplayPool;

/// <summary>Shows one place of the grid; it shows another one after the list was scrolled.</summary>
public abstract class AInventoryDisplay : Component
{
    private InventoryDisplayData? _data;

    public virtual void SetData(InventoryDisplayData data)
    {
        _data = data;
        data.OnDataUpdated += UpdateData;
    }

    public void Clear()
    {
        if (_data != null)
            _data.OnDataUpdated -= UpdateData;
        _data = null;
    }

    private protected virtual void UpdateData() { }

    private protected static void Wire(Button button, Action clicked)
    {
        // A display gets SetData again for each entry it comes to show; without the removal, one
        // tap would also act on the earlier entries.
        button.Clicked.RemoveAll();
        button.Clicked.Add(clicked);
    }
}

public sealed class EmptyInventorySpaceDisplay : AInventoryDisplay;

public sealed class InventoryItemDisplay : AInventoryDisplay
{
    [Authored] private EquipItemDisplay itemDisplay = null!;

    private InventoryItemDisplayData _card = null!;

    public override void SetData(InventoryDisplayData data)
    {
        base.SetData(data);
        _card = (InventoryItemDisplayData)data;
        itemDisplay.SetItem(_card.Item, false, false);
        itemDisplay.SetNewNotificationActive(false);
        // Silent here, because scrolling a chosen card back into view is no new choice; UpdateData
        // plays the sound when the choice changes.
        itemDisplay.SetSelectionActive(_card.Selected, playSound: false);
        Wire(itemDisplay.Button!, () => _card.OnItemClicked(_card));
    }

    private protected override void UpdateData() => itemDisplay.SetSelectionActive(_card.Selected, playSound: true);
}

/// <summary>A tap gives one more, its minus takes one back.</summary>
public sealed class InventoryCurrencyDisplay : AInventoryDisplay
{
    [Authored] private EquipCurrencyDisplay currencyDisplay = null!;

    private InventoryCurrencyDisplayData _token = null!;

    public override void SetData(InventoryDisplayData data)
    {
        base.SetData(data);
        _token = (InventoryCurrencyDisplayData)data;
        currencyDisplay.SetCurrency(_token.Currency, showSelected: true);
        currencyDisplay.SetSelectedAmount(_token.SelectedAmount, playSound: false);
        Wire(currencyDisplay.Button, () => Change(1));
        Wire(currencyDisplay.UnselectButton, () => Change(-1));
    }

    private protected override void UpdateData() => currencyDisplay.SetSelectedAmount(_token.SelectedAmount, playSound: true);

    private void Change(int by)
    {
        // Adding needs both the panel's consent and room in the display; taking back stops at
        // zero.
        if (by > 0 ? !_token.CanAdd() || !currencyDisplay.CanSelectMore : _token.SelectedAmount == 0)
            return;
        // The setter redraws this display through OnDataUpdated; OnChange then lets the panel
        // recalculate, so the amount must be stored first.
        _token.SelectedAmount += by;
        _token.OnChange();
    }
}
