using Newtonsoft.Json;
using Shop;

namespace Levels;

/// <summary>The chests that victories have brought.</summary>
public sealed partial class AppDataSO
{
    [JsonProperty("TimedChestsOf")] public TimedChestsSO TimedChestsSO { get; private set; } = new();
}
