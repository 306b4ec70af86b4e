using Engine.Ui;
using Newtonsoft.Json;
using Shop;
using Tavu.Rewards.Interface;

namespace Questboard;

/// <summary>A match that is on offer for a day or so, and pays by its score.</summary>
public abstract class DailyTaskDefinition : SavedDefinition
{
    [Authored] public LocalizedString NameLocalized;

    public abstract IUniversalPrice? CurrentStartPrice { get; }

    /// <summary>On another of its maps each time.</summary>
    public abstract LevelDefinition LevelDefinition { get; }

    /// <summary>Counts the start.</summary>
    public abstract void OnMapStarted();

    /// <param name="world">The highest that the player has reached.</param>
    public abstract bool TryGetRewardForWorld(WorldDefinition? world, int score, [NotNullWhen(true)] out IRewardDefinition? reward);
}

/// <summary>Says that the saved match is a daily task.</summary>
[JsonTypeName("TaskLvlCtx")]
public sealed class DailyTaskLevelContext(DailyTaskDefinition definition, IUniversalPrice? price, Version version = default) : ABaseLevelContext(version)
{
    [JsonProperty] public DailyTaskDefinition Definition { get; } = definition;

    /// <summary>Paid for this start.</summary>
    [JsonProperty] public IUniversalPrice? Price { get; } = price;

    public override string UniqueID => Definition.SaveID;
}
