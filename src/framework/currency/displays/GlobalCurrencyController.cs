/*
 * Follows the global pocket of its currency: showing links it before the base class runs,
 * assigning another currency links that one's pocket at once, and hiding links null after the base
 * class is done.
 */
namespace Tavu.Currency;

/// <summary>Shows what the player owns outside the matches.</summary>
public sealed class GlobalCurrencyController : ACurrencyController
{
    public override ABaseCurrencyDefinition? CurrencyDefinition
    {
        get => base.CurrencyDefinition;
        set
        {
            SetCurrencyDefinition(value);
            LinkCurrencyPocket(CurrencyDefinition.GetGlobalPocket());
        }
    }

    protected override void OnShow()
    {
        LinkCurrencyPocket(CurrencyDefinition.GetGlobalPocket());
        base.OnShow();
    }

    protected override void OnHide()
    {
        base.OnHide();
        LinkCurrencyPocket(null);
    }
}
