using Tavu.View.Behaviour;

namespace Tavu.Currency;

/// <summary>While it is shown, it passes a pocket's changes on to whoever animates them in a way of their own.</summary>
public sealed class WalletChunksWrapper : AViewBehaviour
{
    private ACurrencyPocket? _currencyPocket;

    /// <summary>Tells the difference, where in the world it came from, and the currency.</summary>
    public event Action<int, Vector3?, ABaseCurrencyDefinition>? OnCurrencyChanged;

    public void SetWalletAndCurrency(Wallet? wallet, ABaseCurrencyDefinition? currencyDefinition)
    {
        Listen(false);
        _currencyPocket = wallet?.GetCurrencyPocket(currencyDefinition);
        Listen(IsVisible);
    }

    /// <summary>Part of a change has arrived at the counter.</summary>
    public void UpdateCurrency(int chunkSize) => _currencyPocket?.AddDisplayDifference(chunkSize);

    protected override void OnShow()
    {
        base.OnShow();
        Listen(true);
    }

    protected override void OnHide()
    {
        base.OnHide();
        Listen(false);
    }

    private void Listen(bool on)
    {
        if (on)
            _currencyPocket?.SignalOnAnimateDifference.AddListener(PassOn);
        else
            _currencyPocket?.SignalOnAnimateDifference.RemoveListener(PassOn);
    }

    private void PassOn(ACurrencyPocket pocket, CurrencyAnimatedDifference change) =>
        OnCurrencyChanged?.Invoke(change.Difference, change.FromPosition, pocket.Definition);
}
