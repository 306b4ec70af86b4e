using Tavu.View.Behaviour;

namespace Tavu.Currency;

/// <summary>The strip of counters that every screen and window of the menu shares.</summary>
public abstract class ACurrencyOverlay : ParentViewBehaviour
{
    /// <summary>Shows the currencies of the screen or window in front; null for none.</summary>
    public abstract void SetWindowCurrencies(IReadOnlyList<ABaseCurrencyDefinition>? currencies);

    /// <summary>Lets go in advance of what the next screen or window will not need.</summary>
    public abstract void WillRequireCurrencies(IReadOnlyList<ABaseCurrencyDefinition>? currencies);

    /// <summary>Something else takes the place of the bar: counters that only linger leave now.</summary>
    public abstract void ClearLingering();

    /// <summary>The player wanted to pay with what is not there.</summary>
    public abstract void IndicateNotEnoughCurrency(ABaseCurrencyDefinition currency);
}
