using Tavu.Services;

namespace UI.Menu;

/// <summary>Counts the rewards that wait on the isles, and tells when one has been taken.</summary>
public sealed class StageRewardsManager : AServiceManager<StageRewardsManager>
{
    [Authored] private GlobalNotificationHolder notification = null!;
    [Authored] private WindowDefinition _windowDefinition = null!;

    /// <summary>The window that lists them.</summary>
    public WindowDefinition WindowDefinition => _windowDefinition;

    /// <summary>It is the player's, and he has seen it.</summary>
    public Signal<StageRewardDefinition> RewardClaimed { get; } = new();

    private static WorldManager Worlds => AGame.Service<WorldManager>();

    /// <summary>Reached and not taken yet, in all worlds of the current campaign.</summary>
    public int GetUnclaimedRewardCount() => Worlds.CurrentModeWorlds.Sum(world => world.GetUnclaimedStageRewards().Count);

    public void UpdateNotification() => notification.OwnNotificationsCount = GetUnclaimedRewardCount();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Worlds.WorldDataChanged.AddListener(UpdateNotification);
        Worlds.GameModeChanged.AddListener(OnGameModeChanged);
        UpdateNotification();
    }

    protected override void WhenDestroyed()
    {
        if (AGame.TryGetService(out WorldManager? worlds))
        {
            worlds.WorldDataChanged.RemoveListener(UpdateNotification);
            worlds.GameModeChanged.RemoveListener(OnGameModeChanged);
        }
        base.WhenDestroyed();
    }

    private void OnGameModeChanged(WorldModeDiffType mode) => UpdateNotification();
}
