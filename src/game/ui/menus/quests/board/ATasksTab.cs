using Tavu.Services;
using Tavu.View;

namespace Questboard.QuestboardWindow;

/// <summary>A side of the questboard. While it is seen it follows what the service has.</summary>
public abstract class ATasksTab : AViewBehaviour
{
    [Authored] protected RowList Entries = null!;
    /// <summary>Counts what waits on this side.</summary>
    [Authored] private GlobalNotificationHolder Notes = null!;

    private readonly EventSubscriptions _events = new();
    private Routine? _following;

    public int CountWaiting() => Notes.TotalNotificationsCount;

    /// <summary>Only called while the service is ready.</summary>
    protected abstract void UpdateEntries(QuestboardManager board);

    /// <summary>Shows the lists as they are, at once.</summary>
    protected void UpdateEntries()
    {
        _following?.Stop();
        foreach (var row in Entries.Rows)
            row.Require<PoppingRow>().Stand();
        if (IsVisible && AGame.TryGetService(out QuestboardManager? board) && board.IsReady)
            UpdateEntries(board);
    }

    /// <summary>What waits comes first, and of that the first one is the thing to do next.</summary>
    protected void Fill(IEnumerable<Quest> quests, Func<Quest, bool> isNew)
    {
        var ordered = quests.OrderByDescending(quest => quest.IsClaimable).ToList();
        Entries.Fill<Quest, QuestboardEntryDisplay>(ordered, (entry, quest) => entry.DisplayQuest(quest, isFirst: quest == ordered[0], isNew(quest)));
    }

    protected override void OnShow()
    {
        base.OnShow();
        // Comes after every change of the lists, and when something is complete.
        _events.Add<QuestboardViewNotificationUpdatedEvent>(VevIvaz.EventAggregator, _ => Follow());
        UpdateEntries();
    }

    protected override void OnHide()
    {
        _events.End();
        base.OnHide();
    }

    private void Follow()
    {
        if (_following is not { IsRunning: true })
            _following = StartRoutine(Change());
    }

    /// <summary>What has gone shrinks away before the others take its place, and what is new grows.</summary>
    private IEnumerator Change()
    {
        // All quests of a week change one by one, in one frame.
        yield return null;
        var before = Entries.Rows.Select(row => row.Require<QuestboardEntryDisplay>()).ToList();
        var known = before.Select(entry => entry.LinkedQuest).ToHashSet();
        var gone = before.FindAll(entry => !entry.IsQuestHeld);
        gone.ForEach(entry => entry.Require<PoppingRow>().PopOut());
        if (gone.Count > 0)
            yield return Wait.RealSeconds(PoppingRow.Seconds);
        UpdateEntries();
        foreach (var row in Entries.Rows.Where(row => !known.Contains(row.Require<QuestboardEntryDisplay>().LinkedQuest)))
            row.Require<PoppingRow>().PopIn();
    }
}

public sealed class AchievementsTab : ATasksTab
{
    protected override void UpdateEntries(QuestboardManager board) => Fill(board.ActiveAchievements, _ => false);
}
