namespace Tavu.Currency;

/// <summary>Shows a currency of a wallet that it is given, such as that of the player in a match.</summary>
public sealed class CurrencyController : ACurrencyController
{
    private Wallet? _wallet;

    public Wallet? Wallet { get => _wallet; set => SetWallet(value); }

    /// <summary>Stays on the pocket it is on: use <see cref="SetWalletAndCurrency"/> to change that too.</summary>
    public override ABaseCurrencyDefinition? CurrencyDefinition
    {
        get => base.CurrencyDefinition;
        set
        {
            UnregisterCallbacks();
            SetCurrencyDefinition(value);
            TryRegisterCallbacks();
            if (IsVisible)
                UpdateValue();
        }
    }

    public void SetWallet(Wallet? wallet)
    {
        LinkCurrencyPocket(wallet?.GetCurrencyPocket(CurrencyDefinition));
        _wallet = wallet;
    }

    public void SetWalletAndCurrency(Wallet? wallet, ABaseCurrencyDefinition? currencyDefinition)
    {
        SetCurrencyDefinitionSilent(currencyDefinition);
        SetWallet(wallet);
    }
}
