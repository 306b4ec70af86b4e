/*
 * Lets tests see what the game tells a city and its graphic, and gives the player record the
 * fields for a capital and connected cities. TestWorld hands each city it loads or creates a new
 * TestCityGraphic. City and graphic append to their lists in order of arrival and do nothing else
 * with the calls.
 */
using Newtonsoft.Json;
using Tavu.TurnBasedGame.Map.Entities.Structures;

namespace Larkmere.Tests.Map;

public sealed class TestCity : BaseCity
{
    /// <summary>
    /// One entry for each change, true for a siege that begins and false for one that ends.
    /// </summary>
    public List<bool> Sieges { get; } = [];

    protected override void OnSiegeChanged(bool besieged) => Sieges.Add(besieged);
}

/// <summary>Writes down what it is told.</summary>
public sealed class TestCityGraphic : AMapEntityGraphic, IBaseCityGraphic
{
    public List<string> Calls { get; } = [];
    public List<SceneObject>? Border { get; set; }

    public void OnSelectionChange(BaseCity city, bool selected, bool unit) => Calls.Add($"selected {selected} {unit}");
    public void OnProgress() => Calls.Add("progress");
    public override void UpdateState(IVisualMapEntity visualMapEntity) => Calls.Add("state");
}

/// <summary>A player with a capital, who is told about connected cities once.</summary>
[JsonTypeName("testPlayer")]
public sealed class TestPlayerPersistentData(int entityID) : TechPlayerPersistentData(entityID), IPlayerCapitalCityPersistentData, IPlayerRoadPersistentData
{
    [JsonProperty("Cap")] public int CapitalCityEID { get; set; } = -1;
    /// <summary>
    /// This list and the next stay null until something assigns them, so a reader has to expect
    /// null.
    /// </summary>
    [JsonProperty("CC")] public List<int>? ConnectedCities { get; set; }
    [JsonProperty("CCC")] public List<int>? ConnectedCitiesToCapital { get; set; }
}
