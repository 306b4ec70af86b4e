namespace Tavu.Currency;

/// <summary>All currencies of the game; turns the ids of save files back into them.</summary>
public sealed class CurrencyDefinitions : ADefinitionsTranslator<ABaseCurrencyDefinition>
{
    protected override ABaseCurrencyDefinition CreateInvalidatedDefinition(string saveID)
    {
        var definition = DataAsset.Make<CurrencyDefinitionInt>(saveID);
        definition.Invalidate(saveID);
        return definition;
    }
}
