namespace Tavu.Currency;

/// <summary>Lets energies refill, several times a second.</summary>
public class CurrencyManagerRegen : CurrencyManager
{
    private readonly object _regenCheckInterval = Wait.Seconds(0.2f);
    private readonly List<ICurrencyPocketRegen> _regeneratingCurrencies = [];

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
            // By number, since a listener may bring in another energy.
            for (var i = 0; i < _regeneratingCurrencies.Count; i++)
                _regeneratingCurrencies[i].TryRegenerate();
            yield return _regenCheckInterval;
        }
    }
}
