/*
 * Provides two city buildings and a bare graphic for tests. For each building a preset makes the
 * data record, the record keeps a reference to that preset, and the map object is typed by the
 * record. TestWorld calls CreateGraphic when it loads or creates a building, and both kinds answer
 * through TestBuildingGraphic.For. The mill also logs the objects that the game reports to it.
 */
using Newtonsoft.Json;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Larkmere.Tests.Map;

/// <summary>A building of a city that joins land and water.</summary>
public sealed class TestPort : ABuildableCityDevelopmentMO<TestPortData>, IWaterwayBuilding
{
    public override IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics) => TestBuildingGraphic.For(this);
}

public sealed class TestPortPreset : ACityDevelopmentSourcePreset<TestPortData, TestPort>
{
    /// <summary>
    /// The id comes from the given provider, so it belongs to the match in which the building will
    /// stand.
    /// </summary>
    public override TestPortData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction) =>
        new(entityIDProvider.GetNewUniqueEntityID()) { Preset = this, Direction = direction };
}

[JsonTypeName("testPort")]
public sealed class TestPortData(int entityID) : ABuildableCityDevelopmentPersistentData(entityID)
{
    /// <summary>
    /// Answers both preset questions below. TestWorld loads a building through BuildablePreset, so
    /// a saved record needs this to be set.
    /// </summary>
    [JsonProperty("Pr")] public TestPortPreset? Preset { get; set; }
    public override ABuildablePreset? BuildablePreset => Preset;
    public override ICityDevelopmentSourcePreset? CityDevelopmentSourcePreset => Preset;
}

/// <summary>A building of a city that writes down what it finds around it.</summary>
public sealed class TestMill : AAggregationBuildableMO<TestMillData>
{
    /// <summary>
    /// Entries in order of arrival, with the kind of report first and the amount after it.
    /// </summary>
    public List<string> Finds { get; } = [];

    public override List<AggregatedObjectEntry>? GetAggregatedObjects() => Data.Preset!.AggregatedObjects;
    /// <summary>
    /// Looks for the preset itself among the entries; without a list nothing counts as aggregated.
    /// </summary>
    public override bool IsAggregatedObject(AMapObjectPreset preset) => GetAggregatedObjects()?.Exists(entry => entry.AggregatedObject == preset) ?? false;
    public override IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics) => TestBuildingGraphic.For(this);

    /// <summary>
    /// Expects an amount: a report without one throws before anything is written down.
    /// </summary>
    protected override void OnAggregatedObjectFound(IMapObject mapObject, CurrencyAmountInt? cityDevelopment) => Finds.Add($"found {cityDevelopment!.Value}");
    protected override void OnAggregatedObjectBuilt(IMapObject mapObject, CurrencyAmountInt? cityDevelopment) => Finds.Add($"built {cityDevelopment!.Value}");
}

public sealed class TestMillPreset : AAggregationBMOPreset<TestMillData, TestMill>
{
    public override TestMillData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction) =>
        new(entityIDProvider.GetNewUniqueEntityID()) { Preset = this, Direction = direction };
}

[JsonTypeName("testMill")]
public sealed class TestMillData(int entityID) : ABuildableCityDevelopmentPersistentData(entityID)
{
    [JsonProperty("Pr")] public TestMillPreset? Preset { get; set; }
    public override ABuildablePreset? BuildablePreset => Preset;
    public override ICityDevelopmentSourcePreset? CityDevelopmentSourcePreset => Preset;
}

/// <summary>A model that the player can see.</summary>
public sealed class TestBuildingGraphic : AMapEntityGraphic
{
    /// <summary>
    /// Attaches the graphic to the building before returning it, so a caller such as TestWorld can
    /// ignore the result.
    /// </summary>
    public static TestBuildingGraphic For(AUniqueBuildableMapObject building)
    {
        var graphic = new TestBuildingGraphic { ModelTransform = new SceneObject("Model").Transform };
        building.SetGraphic(graphic);
        return graphic;
    }

    public override void UpdateState(IVisualMapEntity visualMapEntity) { }
}
