using Engine.Rendering;

namespace UI.Menu;

/// <summary>What a world gives on the way to its last level.</summary>
public sealed class StageRewardWorldDefinition : DataAsset, IRemoteConfigUpdatable
{
    /// <summary>By the number of levels that they need.</summary>
    [Authored] private List<StageRewardDefinition> definitions = [];
    [Authored] private RemoteConfigValueUpdater RemoteDefinition = new();

    public IReadOnlyList<StageRewardDefinition> Definitions => definitions;

    public void OnRemoteUpdate() => RemoteDefinition.ReplaceValue<List<StageRewardDefinition>>(value => definitions = value);
}

public sealed class StageRewardDefinition
{
    /// <summary>Levels of the world that the player must have won.</summary>
    [Authored] public int LevelsCompletedNeeded;
    [Authored] public IRewardDefinition Reward = null!;
    [Authored] public SpriteHolder? RewardSprite;
}

/// <summary>A picture that texts from outside can name.</summary>
public sealed class SpriteHolder : SavedDefinition
{
    [Authored] public Sprite? sprite;
}

public sealed class SpriteDefinitions : ADefinitionsTranslator<SpriteHolder>;
