using Tavu.Currency;

namespace Currency;

/// <summary>A price that is seen to be too dear for as long as it is.</summary>
public sealed class PriceDisplay : CurrencyDisplay
{
    [Authored] private Color Affordable = Color.White;
    [Authored] private Color TooDear = Color.White;

    public override void UpdateText()
    {
        base.UpdateText();
        UpdateColor();
    }

    protected override void OnShow()
    {
        base.OnShow();
        AGame.Service<ICurrencyManager>().SignalOnCurrencyChange.AddListener(OnCurrencyChanged);
        UpdateColor();
    }

    protected override void OnHide()
    {
        if (AGame.TryGetService(out ICurrencyManager? currencies))
            currencies.SignalOnCurrencyChange.RemoveListener(OnCurrencyChanged);
        base.OnHide();
    }

    private void OnCurrencyChanged(ACurrencyPocket pocket, object change) => UpdateColor();

    private void UpdateColor()
    {
        if (_valueText.Exists() && AGame.TryGetService(out ICurrencyManager? currencies))
            _valueText.Color = currencies.HasEnoughCurrency(CurrentAmount) ? Affordable : TooDear;
    }
}
