using Tavu.StateControls.Toggle;

namespace Currency;

/// <summary>A price that is seen to be too dear for as long as it is.</summary>
public sealed class PriceDisplay : CurrencyDisplay
{
    /// <summary>On while the player can pay.</summary>
    [Authored] private AToggleableBehaviour Affordable = null!;

    public override void UpdateText()
    {
        base.UpdateText();
        UpdateLook();
    }

    protected override void OnShow()
    {
        base.OnShow();
        AGame.Service<ICurrencyManager>().SignalOnCurrencyChange.AddListener(OnCurrencyChanged);
        UpdateLook();
    }

    protected override void OnHide()
    {
        if (AGame.HasInstance && AGame.TryGetService(out ICurrencyManager? currencies))
            currencies.SignalOnCurrencyChange.RemoveListener(OnCurrencyChanged);
        base.OnHide();
    }

    private void OnCurrencyChanged(ACurrencyPocket pocket, object change) => UpdateLook();

    private void UpdateLook()
    {
        if (AGame.TryGetService(out ICurrencyManager? currencies))
            Affordable.State = currencies.HasEnoughCurrency(CurrentAmount);
    }
}
