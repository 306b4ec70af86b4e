/*
 * Runs one coroutine from the start that asks the registered pockets about every 0.2 seconds to
 * regenerate. Pockets register themselves when constructed and reckon their gain from clock time,
 * so a late round loses no units.
 */
namespace Tavu.Currency;

/// <summary>Lets energies refill, several times a second.</summary>
public class CurrencyManagerRegen : CurrencyManager
{
    private readonly object _regenCheckInterval = Wait.Seconds(0.2f);
    private readonly HandlerList<ICurrencyPocketRegen> _regeneratingCurrencies = new();

    public virtual void RegisterCurrency(ICurrencyPocketRegen currencyPocket) => _regeneratingCurrencies.Add(currencyPocket);

    protected override void WhenStarted()
    {
        base.WhenStarted();
        StartRoutine(RegenCoroutine());
    }

    protected virtual IEnumerator RegenCoroutine()
    {
        while (true)
        {
            _regeneratingCurrencies.CallAll(static pocket => pocket.TryRegenerate());
            yield return _regenCheckInterval;
        }
    }
}
