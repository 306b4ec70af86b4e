using Tavu.Services;
using Tavu.View;

namespace Questboard.QuestboardWindow;

using Tavu.Core.Events;

/// <summary>A side of the questboard. While it is seen it follows what the service has.</summary>
public abstract class ATasksTab : Component
{
    [Authored] protected RowList Entries = null!;
    /// <summary>Counts what waits on this side.</summary>
    [Authored] private GlobalNotificationHolder Notes = null!;

    private readonly EventSubscriptions _events = new();

    public int CountWaiting() => Notes.TotalNotificationsCount;

    /// <summary>Only called while the service is ready.</summary>
    protected abstract void UpdateEntries(QuestboardManager board);

    protected void UpdateEntries()
    {
        if (IsActiveAndEnabled && AGame.TryGetService(out QuestboardManager? board) && board.IsReady)
            UpdateEntries(board);
    }

    /// <summary>What waits comes first, and of that the first one is the thing to do next.</summary>
    protected void Fill(IEnumerable<Quest> quests, Func<Quest, bool> isNew)
    {
        var ordered = quests.OrderByDescending(quest => quest.IsClaimable).ToList();
        Entries.Fill<Quest, QuestboardEntryDisplay>(ordered, (entry, quest) => entry.DisplayQuest(quest, isFirst: quest == ordered[0], isNew(quest)));
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // Comes after every change of the lists, and when something is complete.
        _events.Add<QuestboardViewNotificationUpdatedEvent>(VevIvaz.EventAggregator, _ => UpdateEntries());
        UpdateEntries();
    }

    protected override void WhenDisabled()
    {
        _events.End();
        base.WhenDisabled();
    }
}

public sealed class AchievementsTab : ATasksTab
{
    protected override void UpdateEntries(QuestboardManager board) => Fill(board.ActiveAchievements, _ => false);
}
