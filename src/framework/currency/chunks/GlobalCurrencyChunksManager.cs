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
