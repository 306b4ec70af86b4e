/*
 * Connects a currency controller with a button and an animator. While shown, it listens to the
 * controller's int and double changes and sets a trigger by the direction of the change. Clicks
 * end in OnClick, which subclasses can override like the change handlers. What OnShow subscribes,
 * OnHide removes again.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Tavu.View.Behaviour;

namespace Tavu.Currency;

/// <summary>A counter that can be clicked and moves when its number does.</summary>
public class CurrencyOverlayItem : ParentViewBehaviour
{
    [Authored] public GlobalCurrencyController CurrencyController = null!;
    [Authored] public Button? Button;
    [Authored] private Animator? animator;

    /// <summary>Triggers of the animator for a larger and a smaller number.</summary>
    [Authored] public string FlashStateName = "Flash";
    [Authored] public string SpentStateName = "Spent";
    [Authored] private bool _clickable = true;

    public virtual ABaseCurrencyDefinition? CurrencyDefinition => CurrencyController.CurrencyDefinition;

    public bool Clickable
    {
        get => _clickable;
        set
        {
            _clickable = value;
            ListenToButton(value);
        }
    }

    public virtual void SetCurrencyDefinition(ABaseCurrencyDefinition currencyDefinition) => CurrencyController.CurrencyDefinition = currencyDefinition;

    /// <summary>Opens what belongs to the currency; here nothing.</summary>
    protected virtual void OnClick() { }

    /// <summary>
    /// Only the sign of the comparison counts: 10 to 25 is positive and triggers FlashStateName, 25
    /// to 10 is negative and triggers SpentStateName, and an equal number triggers nothing.
    /// </summary>
    protected virtual void HandleIntCurrencyChange(CurrencyChange<int> change) => Move(change.CurrentValue.CompareTo(change.PreviousValue));
    protected virtual void HandleDoubleCurrencyChange(CurrencyChange<double> change) => Move(change.CurrentValue.CompareTo(change.PreviousValue));

    protected override void OnShow()
    {
        base.OnShow();
        ListenToButton(_clickable);
        CurrencyController.OnIntCurrencyChange += HandleIntCurrencyChange;
        CurrencyController.OnDoubleCurrencyChange += HandleDoubleCurrencyChange;
    }

    protected override void OnHide()
    {
        base.OnHide();
        ListenToButton(false);
        CurrencyController.OnIntCurrencyChange -= HandleIntCurrencyChange;
        CurrencyController.OnDoubleCurrencyChange -= HandleDoubleCurrencyChange;
    }

    private void ListenToButton(bool listen)
    {
        // Removed before it is added, so that repeated calls, such as setting Clickable to true on
        // a shown counter, leave one listener and a click runs OnClick once.
        Button?.Clicked.Remove(OnClick);
        if (listen)
            Button?.Clicked.Add(OnClick);
    }

    private void Move(int direction)
    {
        if (direction != 0)
            animator?.SetTrigger(NameId.Of(direction > 0 ? FlashStateName : SpentStateName));
    }
}
