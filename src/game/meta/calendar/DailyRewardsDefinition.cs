namespace Shop;

/// <summary>The gifts of the calendar, day by day.</summary>
public sealed class DailyRewardsDefinition : DataAsset, IRemoteConfigUpdatable
{
    public const int DaysInWeek = 7;

    /// <summary>At least a week. When all are given, the last week comes again and again.</summary>
    [Authored] private List<IRewardDefinition> dailyRewards = [];
    [Authored] private RemoteConfigValueUpdater remoteDefinition = new();

    public IReadOnlyList<IRewardDefinition> DailyRewards => dailyRewards;

    /// <param name="day">From 0.</param>
    public IRewardDefinition GetRewardForDay(int day) => dailyRewards[day < dailyRewards.Count ? day : dailyRewards.Count - DaysInWeek + day % DaysInWeek];

    public void OnRemoteUpdate() => remoteDefinition.ReplaceValue<List<IRewardDefinition>>(Replace);

    private void Replace(List<IRewardDefinition> rewards)
    {
        if (rewards.Count >= DaysInWeek)
            dailyRewards = rewards;
        else
            Debug.LogError($"[{GetType().Name}] The calendar needs a week at least: the one from outside is not used", this);
    }
}
