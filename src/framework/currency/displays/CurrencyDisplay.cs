using Engine.Ui;

namespace Tavu.Currency;

/// <summary>Shows an amount: a price, a reward, or what a controller tells it that the player owns.</summary>
public class CurrencyDisplay : ABaseCurrencyDisplay
{
    /// <summary>Until there is one, the text belongs to others.</summary>
    private static readonly ICurrencyAmount NoAmount = new CurrencyAmountInt();

    [Authored] protected Text? _valueText;
    [Authored] private string _prefix = "";
    [Authored] private string _suffix = "";
    [Authored] private bool _useThousandsSeparator = true;
    private ICurrencyAmount _currentAmount = NoAmount;

    public ICurrencyAmount CurrentAmount { get => _currentAmount; set => SetAmount(value); }

    /// <summary>Another currency starts with an amount of 0.</summary>
    public override ABaseCurrencyDefinition? CurrencyDefinition
    {
        get => _currentAmount.CurrencyDefinition;
        set => SetAmount(value.OrNull()?.GetEmptyCurrencyAmount());
    }

    /// <summary>No amount changes nothing.</summary>
    public void SetAmount(ICurrencyAmount? amount)
    {
        if (amount == null)
            return;
        _currentAmount = amount;
        ShowAnew();
    }

    public void SetAmount(ACurrencyPocket? pocket) => SetAmount(pocket?.DisplayCurrencyAmount);
    public void SetAmount<T>(ABaseCurrencyDefinition? currencyDefinition, T value) where T : struct => SetAmount(CurrencyAmount<T>.CreateNew(currencyDefinition, value));

    /// <summary>Keeps the currency, which must be in that kind of number.</summary>
    public void SetAmount<T>(T value) where T : struct
    {
        if (!TrySetAmount(value))
            Debug.LogError("Failed to set amount!", this);
    }

    public bool TrySetAmount<T>(T value) where T : struct
    {
        if (_currentAmount is not CurrencyAmount<T> amount)
            return false;
        SetAmount(amount.CopyWithValue(value));
        return true;
    }

    public virtual void UpdateText() => SetValueText(Format(_currentAmount));

    protected override void WhenCreated()
    {
        base.WhenCreated();
        WriteInEachLanguage(() =>
        {
            if (_currentAmount != NoAmount)
                ShowAnew();
        });
    }

    protected virtual void SetValueText(string text) => Write(_valueText, Frame(text));

    /// <summary>Two numbers with a slash between them.</summary>
    protected void SetValueText(string first, string second) => Write(_valueText, $"{Frame(first)}/{Frame(second)}");

    protected string Format(ICurrencyAmount amount) => amount.GetFormattedValue(_useThousandsSeparator).InLanguage();

    private void ShowAnew()
    {
        UpdateText();
        UpdateVisual();
    }

    private string Frame(string number) => _prefix + number + _suffix;
}
