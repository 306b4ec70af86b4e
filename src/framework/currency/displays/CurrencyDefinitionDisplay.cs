/*
 * Keeps one currency definition, authored or assigned, and calls UpdateVisual on each assignment,
 * even when the same definition is set again.
 */
namespace Tavu.Currency;

/// <summary>Shows a currency without an amount.</summary>
public sealed class CurrencyDefinitionDisplay : ABaseCurrencyDisplay
{
    [Authored] private ABaseCurrencyDefinition? currencyDefinition;

    public override ABaseCurrencyDefinition? CurrencyDefinition
    {
        get => currencyDefinition;
        set
        {
            currencyDefinition = value;
            UpdateVisual();
        }
    }
}
