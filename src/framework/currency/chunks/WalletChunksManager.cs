namespace Tavu.Currency;

/// <summary>Animates a currency of a wallet that it is given, such as that of the player in a match.</summary>
public sealed class WalletChunksManager : AWalletChunksManager
{
    private Wallet? _wallet;

    public Wallet? Wallet { get => _wallet; set => SetWallet(value); }

    public void SetWallet(Wallet? wallet)
    {
        LinkCurrencyPocket(wallet?.GetCurrencyPocket(CurrencyDefinition));
        _wallet = wallet;
    }

    public void SetWalletAndCurrency(Wallet? wallet, ABaseCurrencyDefinition? currencyDefinition)
    {
        CurrencyDefinition = currencyDefinition;
        SetWallet(wallet);
    }
}
