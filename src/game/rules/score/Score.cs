using Engine.Ui;
using Newtonsoft.Json;

namespace Map.Rules;

/// <summary>Something that earns score.</summary>
/// <param name="ActionId">Points are added up under it.</param>
/// <param name="Value">Points each time.</param>
public readonly record struct ScoreAction([property: Authored] string ActionId, [property: Authored] int Value = 0, [property: Authored, Term] string Title = "");

/// <summary>The score of one player by action.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class PlayerScoreData
{
    [JsonProperty("ScoreDict", ObjectCreationHandling = ObjectCreationHandling.Replace)] public Dictionary<string, int> Score { get; private set; } = [];

    public void AddScore(string actionId, int value) => Score[actionId] = GetScore(actionId) + value;
    public int GetScore(string actionId) => Score.GetValueOrDefault(actionId);
    public int GetTotalScore() => Score.Values.Sum();
}

/// <summary>A player has done something that earns score.</summary>
/// <param name="SourceContainerLocation">Where on the map the points appear.</param>
/// <param name="Number">How many times it was done.</param>
/// <param name="Animate">The points fly to the display.</param>
public readonly record struct AddPlayerScoreEvent(int SourcePlayerNumber, ScoreAction Action, IMapEntityContainerLocation? SourceContainerLocation, int Number, bool Animate) : IEvent;
