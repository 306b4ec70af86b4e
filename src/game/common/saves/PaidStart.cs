using Newtonsoft.Json;
using Questboard;

namespace Levels;

/// <summary>The player has paid for a match that is in no file yet: should it never get there, he gets back what he gave.</summary>
/// <param name="Price">None for a song.</param>
/// <param name="Task">Whose start it uses up.</param>
/// <param name="HasBegun">The last match has left its files, and the start of the task is counted.</param>
[JsonObject(MemberSerialization.OptIn)]
public sealed record PaidStart(
    [property: JsonProperty("price")] CurrencyAmountInt? Price,
    [property: JsonProperty("task")] DailyTaskDefinition? Task,
    [property: JsonProperty("begun")] bool HasBegun = false);
