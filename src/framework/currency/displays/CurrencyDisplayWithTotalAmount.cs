/*
 * Writes the owned amount and the price as one text, in either order, and switches a toggle by
 * comparing the two. While shown it listens to the manager's signals for the value and for the
 * display value, but reacts only to the one that _UseGlobalDisplayValue selects, and only for its
 * own currency. GetTotal looks the global pocket up anew on each call, so no total is stored that
 * could go stale. Without a pocket the text shows the price alone and the toggle keeps its state.
 */
using Tavu.StateControls.Toggle;

namespace Tavu.Currency;

public enum CurrencyDisplayTotalAmountOrder { FirstTotal, FirstCurrent }

/// <summary>Shows a price beside what the player owns, and whether that is enough.</summary>
public sealed class CurrencyDisplayWithTotalAmount : CurrencyDisplay
{
    [Authored] private bool _ShowTotalAmount = true;
    [Authored] private CurrencyDisplayTotalAmountOrder _TotalAmountOrder;

    /// <summary>Goes by the number that the currency bar shows, not by the balance that runs ahead of it.</summary>
    [Authored] private bool _UseGlobalDisplayValue = true;

    /// <summary>On while the player can pay.</summary>
    [Authored] private AToggleableBehaviour? _AmountCheckToggle;

    private ICurrencyManager? _listenedTo;

    /// <summary>The number follows with the next change.</summary>
    public bool ShowTotalAmount
    {
        get => _ShowTotalAmount;
        set
        {
            _ShowTotalAmount = value;
            UpdateVisual();
        }
    }

    public override void UpdateVisual()
    {
        base.UpdateVisual();
        UpdateToggle();
    }

    public override void UpdateText()
    {
        if (!_ShowTotalAmount || GetTotal() is not { } total)
        {
            base.UpdateText();
            return;
        }
        var (owned, price) = (Format(total), Format(CurrentAmount));
        if (_TotalAmountOrder == CurrencyDisplayTotalAmountOrder.FirstTotal)
            SetValueText(owned, price);
        else
            SetValueText(price, owned);
        UpdateToggle();
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (!AGame.TryGetService(out _listenedTo))
            return;
        _listenedTo.SignalOnCurrencyChange.AddListener(OnValueChanged);
        _listenedTo.SignalOnCurrencyDisplayValueChange.AddListener(OnDisplayValueChanged);
    }

    protected override void OnHide()
    {
        base.OnHide();
        // The manager kept from OnShow is used instead of a new lookup, so the listeners leave the
        // same object they joined.
        _listenedTo?.SignalOnCurrencyChange.RemoveListener(OnValueChanged);
        _listenedTo?.SignalOnCurrencyDisplayValueChange.RemoveListener(OnDisplayValueChanged);
        _listenedTo = null;
    }

    private void OnValueChanged(ACurrencyPocket pocket, object _) => OnChanged(pocket, !_UseGlobalDisplayValue);
    private void OnDisplayValueChanged(ACurrencyPocket pocket, object _) => OnChanged(pocket, _UseGlobalDisplayValue);

    /// <summary>
    /// Paying 30 out of 100 moves the value to 70 at once, while the display value stays 100 until
    /// the change is applied or animated; the signal that doesn't count must not trigger a redraw.
    /// </summary>
    private void OnChanged(ACurrencyPocket pocket, bool counts)
    {
        if (!counts || !ReferenceEquals(pocket.Definition, CurrencyDefinition))
            return;
        UpdateText();
        UpdateToggle();
    }

    private void UpdateToggle()
    {
        // Exactly enough counts as enough: 50 owned against a price of 50 compares as 0 and turns
        // the toggle on.
        if (_AmountCheckToggle.Exists() && GetTotal() is { } total)
            _AmountCheckToggle.State = total.CompareTo(CurrentAmount) >= 0;
    }

    private ICurrencyAmount? GetTotal()
    {
        var pocket = CurrencyDefinition.GetGlobalPocket();
        return _UseGlobalDisplayValue ? pocket?.DisplayCurrencyAmount : pocket?.CurrencyAmount;
    }
}
