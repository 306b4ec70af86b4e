using Newtonsoft.Json;

namespace TalentSystem;

/// <summary>What the next talent costs, by the number of levels that the player has of all of them.</summary>
public sealed class TalentsPricingDefinition : DataAsset, IRemoteConfigUpdatable
{
    /// <summary>By rising levels.</summary>
    [Authored] private List<TalentPricingItem> pricing = [new(1, 0, 0)];
    [Authored] private RemoteConfigValueUpdater remoteDefinition = new();

    /// <param name="level">The one that is bought.</param>
    public CurrencyAmountInt GetPriceForLevel(int level, CurrencyDefinitionInt toCurrency)
    {
        if (pricing.Count == 0)
        {
            Debug.LogError("No pricing defined!", this);
            return new CurrencyAmountInt(toCurrency, 0);
        }
        var band = pricing.TakeWhile(item => item.FromLevel <= level).DefaultIfEmpty(pricing[0]).Last();
        return new CurrencyAmountInt(toCurrency, band.BasePrice + band.Increment * (level - band.FromLevel));
    }

    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);
    public void RemoteUpdate() => remoteDefinition.UpdateValue<List<TalentPricingItem>>(UpdateDefinitionsFunc, logWarnings: true);

    public void UpdateDefinitionsFunc(List<TalentPricingItem>? remoteValue, RemoteUpdateResolveResult result)
    {
        if (result == RemoteUpdateResolveResult.Success && remoteValue != null)
            pricing = remoteValue;
    }
}

/// <param name="Increment">For each level beyond the first of the band.</param>
public readonly record struct TalentPricingItem(
    [property: Authored, JsonProperty("fromLevel")] int FromLevel,
    [property: Authored, JsonProperty("basePrice")] int BasePrice,
    [property: Authored, JsonProperty("increment")] int Increment);

/// <summary>How many levels of talents a player may have at his own level.</summary>
public sealed class TalentsLevelingDefinition : DataAsset, IRemoteConfigUpdatable
{
    /// <summary>By rising levels of the player.</summary>
    [Authored] private List<TalentLevelDefinitionItem> levelSetup = [new(1, 0)];
    [Authored] private RemoteConfigValueUpdater remoteDefinition = new();

    public int GetAllowedTalentLevel(int playerLevel)
    {
        if (levelSetup.Count > 0)
            return levelSetup.TakeWhile(item => item.PlayerLevel <= playerLevel).DefaultIfEmpty(levelSetup[0]).Last().AllowedTalentLevel;
        Debug.LogError("No pricing defined!", this);
        return 0;
    }

    /// <summary>The next level of the player that may allow more; 0 when there is none.</summary>
    public int GetNextLevelAllowingUpgrade(int playerLevel) => levelSetup.Find(item => item.PlayerLevel > playerLevel).PlayerLevel;

    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);
    public void RemoteUpdate() => remoteDefinition.UpdateValue<List<TalentLevelDefinitionItem>>(UpdateDefinitionsFunc, logWarnings: true);

    public void UpdateDefinitionsFunc(List<TalentLevelDefinitionItem>? remoteValue, RemoteUpdateResolveResult result)
    {
        if (result == RemoteUpdateResolveResult.Success && remoteValue != null)
            levelSetup = remoteValue;
    }
}

public readonly record struct TalentLevelDefinitionItem(
    [property: Authored, JsonProperty("playerLevel")] int PlayerLevel,
    [property: Authored, JsonProperty("allowedTalentLevel")] int AllowedTalentLevel);
