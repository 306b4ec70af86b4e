using Engine.Rendering;

namespace UI.Menu;

/// <summary>A reward that several places of the content share.</summary>
public class RewardDefinitionPreset : DataAsset
{
    [Authored] public IRewardDefinition? RewardDefinition;
}

public sealed class StageRewardDefinitionPreset : RewardDefinitionPreset
{
    [Authored] public Sprite? RewardSprite;
}
