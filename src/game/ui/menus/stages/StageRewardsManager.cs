using Tavu.View.Window;

namespace UI.Menu;

/// <summary>Knows how many stage rewards wait for the player, and tells when one has been taken.</summary>
public sealed class StageRewardsManager : AServiceManager<StageRewardsManager>
{
    [Authored] private WindowDefinition? _windowDefinition;

    /// <summary>The window that lists them.</summary>
    public WindowDefinition? WindowDefinition => _windowDefinition;

    /// <summary>It is the player's, and he has seen it.</summary>
    public Signal<StageRewardDefinition> RewardClaimed { get; } = new();

    /// <summary>Reached and not taken yet, in all worlds of the current campaign.</summary>
    public int GetUnclaimedRewardCount() => AGame.Service<WorldManager>().CurrentModeWorlds.Sum(world => world.GetUnclaimedStageRewards().Count);
}
