using Tavu.Currency;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A kind of building that brings more beside certain others, like a mill beside farms.</summary>
public interface IAggregationBMOPreset
{
    List<AggregatedObjectEntry>? GetAggregatedObjects();
}

public record struct AggregatedObjectEntry
{
    [Authored] public AMapObjectPreset? AggregatedObject;
    /// <summary>Population that the city gets for each of them.</summary>
    [Authored] public CurrencyAmountInt? CityDevelopment;
}

public abstract class AAggregationBMOPreset<TData, TObject> : ACityDevelopmentSourcePreset<TData, TObject>, IAggregationBMOPreset
    where TData : ABuildableCityDevelopmentPersistentData where TObject : AAggregationBuildableMO<TData>
{
    /// <summary>The objects that count on the cells around it.</summary>
    [Authored] public List<AggregatedObjectEntry>? AggregatedObjects;

    public List<AggregatedObjectEntry>? GetAggregatedObjects() => AggregatedObjects;
}
