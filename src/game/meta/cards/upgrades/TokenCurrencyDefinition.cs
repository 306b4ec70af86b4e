namespace InventorySystem;

/// <summary>A currency that pays for grades.</summary>
public sealed class TokenCurrencyDefinition : CurrencyDefinitionInt
{
    /// <summary>How many tokens one unit is worth.</summary>
    [Authored] public int TokenValue;

    public override string CurrencyDescription => base.CurrencyDescription.Replace("{[PARAM1]}", $"{TokenValue}");
}
