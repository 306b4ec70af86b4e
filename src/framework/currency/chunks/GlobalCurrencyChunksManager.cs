namespace Tavu.Currency;

/// <summary>Animates one currency of what the player owns outside the matches.</summary>
public sealed class GlobalCurrencyChunksManager : AWalletChunksManager
{
    public override ABaseCurrencyDefinition? CurrencyDefinition
    {
        get => base.CurrencyDefinition;
        set
        {
            base.CurrencyDefinition = value;
            LinkCurrencyPocket(CurrencyDefinition.GetGlobalPocket());
        }
    }

    protected override void OnShow()
    {
        LinkCurrencyPocket(CurrencyDefinition.GetGlobalPocket());
        base.OnShow();
    }
}

/// <summary>Adds what arrives to the number that the player sees of a currency.</summary>
public sealed class GlobalMultiCurrencyChunksManager : MultiCurrencyChunksManager
{
    protected override void UpdateCurrency(int chunkSize, ABaseCurrencyDefinition currency) =>
        currency.GetGlobalPocket()?.AddDisplayDifference(chunkSize);
}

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
