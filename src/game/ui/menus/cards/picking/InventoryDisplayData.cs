using InventorySystem;

namespace UI.Menu.EquipView.InventoryDisplayPool;

/// <summary>A place of the grid from which the player picks what he gives away.</summary>
public abstract class InventoryDisplayData
{
    /// <summary>For the one display that shows it at present.</summary>
    public event Action? OnDataUpdated;

    private protected void Set<T>(ref T field, T value)
    {
        field = value;
        OnDataUpdated?.Invoke();
    }
}

/// <summary>Fills the last row.</summary>
public sealed class EmptyInventoryDisplayData : InventoryDisplayData;

public sealed class InventoryItemDisplayData(ItemInstance item, Action<InventoryItemDisplayData> onItemClicked) : InventoryDisplayData
{
    private bool _selected;

    public ItemInstance Item => item;
    public Action<InventoryItemDisplayData> OnItemClicked => onItemClicked;
    public bool Selected { get => _selected; set => Set(ref _selected, value); }
}

/// <param name="canAdd">Whether more would be of any use.</param>
public sealed class InventoryCurrencyDisplayData(TokenCurrencyDefinition currency, int ownedAmount, Func<bool> canAdd, Action onChange) : InventoryDisplayData
{
    private int _selectedAmount;

    public TokenCurrencyDefinition Currency => currency;
    public int OwnedAmount => ownedAmount;
    public Func<bool> CanAdd => canAdd;
    public Action OnChange => onChange;
    public int SelectedAmount { get => _selectedAmount; set => Set(ref _selectedAmount, value); }
}
