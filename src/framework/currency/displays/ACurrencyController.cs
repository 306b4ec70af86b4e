/*
 * Links a pocket to a number display and relays its changes as events. Subclasses pass the pocket
 * to LinkCurrencyPocket, which moves the listeners over and redraws if visible. Listeners are
 * attached only while a currency is set, the view is visible and auto update is on; hiding removes
 * them.
 */
using Tavu.View.Behaviour;

namespace Tavu.Currency;

/// <summary>Keeps a display on the number that a pocket shows, while it is visible itself.</summary>
public abstract class ACurrencyController : ParentViewBehaviour
{
    [Authored] private bool _autoUpdate = true;

    /// <summary>The one on the same object when none is given.</summary>
    [Authored] public CurrencyDisplay? Display;
    [Authored] private ABaseCurrencyDefinition? _currencyDefinition;

    public event Action<ACurrencyController>? OnCurrencyDefinitionChange;

    /// <summary>After every change of the shown number.</summary>
    public event Action<ACurrencyController>? OnCurrencyChange;
    public event Action<CurrencyChange<int>>? OnIntCurrencyChange;
    public event Action<CurrencyChange<double>>? OnDoubleCurrencyChange;

    public ACurrencyPocket? CurrencyPocket { get; private set; }

    public virtual ABaseCurrencyDefinition? CurrencyDefinition { get => _currencyDefinition; set => SetCurrencyDefinition(value); }

    /// <summary>Follows the pocket by itself.</summary>
    public bool AutoUpdate
    {
        get => _autoUpdate;
        // Switching it on attaches the listeners but does not redraw, so the number moves with the
        // next change, link or show.
        set
        {
            _autoUpdate = value;
            if (value)
                TryRegisterCallbacks();
            else
                UnregisterCallbacks();
        }
    }

    /// <summary>
    /// Stores the display it finds in Display, so later calls reuse it.
    /// </summary>
    public CurrencyDisplay? GetCurrencyDisplay() => Display = Display.OrNull() ?? Get<CurrencyDisplay>();

    public virtual void UpdateValue() => GetCurrencyDisplay()?.SetAmount(CurrencyPocket);

    /// <summary>
    /// Raises the event but leaves the linked pocket as it is.
    /// </summary>
    protected virtual void SetCurrencyDefinition(ABaseCurrencyDefinition? definition)
    {
        _currencyDefinition = definition;
        OnCurrencyDefinitionChange?.Invoke(this);
    }

    /// <summary>For callers that tell the change themselves.</summary>
    protected void SetCurrencyDefinitionSilent(ABaseCurrencyDefinition? definition) => _currencyDefinition = definition;

    protected void LinkCurrencyPocket(ACurrencyPocket? pocket)
    {
        // Unregistering works on the current CurrencyPocket, so it has to run before the pocket is
        // replaced.
        UnregisterCallbacks();
        CurrencyPocket = pocket;
        TryRegisterCallbacks();
        // A new pocket is drawn even when auto update is off.
        if (IsVisible)
            UpdateValue();
    }

    /// <summary>
    /// A pocket holds one kind of number, so at most one of the two casts finds something to listen
    /// to.
    /// </summary>
    protected virtual void TryRegisterCallbacks()
    {
        if (!_currencyDefinition.Exists() || !IsVisible || !_autoUpdate)
            return;
        (CurrencyPocket as ACurrencyPocket<int>)?.SignalOnCurrencyDisplayValueChange.AddListener(OnCurrencyDisplayValueChange);
        (CurrencyPocket as ACurrencyPocket<double>)?.SignalOnCurrencyDisplayValueChange.AddListener(OnCurrencyDisplayValueChange);
    }

    /// <summary>
    /// Checks no conditions, so listeners come off even after the view is hidden or auto update is
    /// switched off.
    /// </summary>
    protected virtual void UnregisterCallbacks()
    {
        (CurrencyPocket as ACurrencyPocket<int>)?.SignalOnCurrencyDisplayValueChange.RemoveListener(OnCurrencyDisplayValueChange);
        (CurrencyPocket as ACurrencyPocket<double>)?.SignalOnCurrencyDisplayValueChange.RemoveListener(OnCurrencyDisplayValueChange);
    }

    protected override void OnShow()
    {
        base.OnShow();
        // With auto update off, showing the view leaves the number for the caller to set through
        // UpdateValue.
        if (!_autoUpdate)
            return;
        TryRegisterCallbacks();
        UpdateValue();
    }

    protected override void OnHide()
    {
        base.OnHide();
        UnregisterCallbacks();
    }

    /// <summary>What was spent before its coins have landed makes no debts.</summary>
    protected virtual void OnCurrencyDisplayValueChange(ACurrencyPocket<int> pocket, CurrencyChange<int> change)
    {
        // With 0 shown and a gain of 10 still in flight, spending 10 brings the value to -10; the
        // display gets 0, while the event below carries -10.
        GetCurrencyDisplay()?.SetAmount(Math.Max(0, change.CurrentValue));
        OnIntCurrencyChange?.Invoke(change);
        OnCurrencyChange?.Invoke(this);
    }

    /// <summary>
    /// The same for fractions: -0.5 is displayed as 0 and reported unchanged. The display is
    /// written first, so handlers find it up to date.
    /// </summary>
    protected virtual void OnCurrencyDisplayValueChange(ACurrencyPocket<double> pocket, CurrencyChange<double> change)
    {
        GetCurrencyDisplay()?.SetAmount(Math.Max(0, change.CurrentValue));
        OnDoubleCurrencyChange?.Invoke(change);
        OnCurrencyChange?.Invoke(this);
    }
}
