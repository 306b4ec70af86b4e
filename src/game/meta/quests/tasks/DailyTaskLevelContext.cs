using Newtonsoft.Json;
using Shop;

namespace Questboard;

/// <summary>Says that the saved match is a daily task.</summary>
[JsonTypeName("TaskLvlCtx")]
public sealed class DailyTaskLevelContext(DailyTaskDefinition definition, IUniversalPrice? price, Version version = default) : ABaseLevelContext(version)
{
    [JsonProperty] public DailyTaskDefinition Definition { get; } = definition;

    /// <summary>Paid for this start.</summary>
    [JsonProperty] public IUniversalPrice? Price { get; } = price;

    public override string UniqueID => Definition.SaveID;
}
