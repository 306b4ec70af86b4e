using UI.Menu;

namespace Questboard;

/// <summary>The tasks that are on offer, side by side. The first that can be played is the one to play next.</summary>
public sealed class EventScreenController : ScreenControllerExtended
{
    [Authored] private List<DailyTasksTabController> Tabs = [];

    private DailyTasksManager? _tasks;
    private LevelManager? _matches;

    /// <summary>One picture after the other: all at once would hold up the first visit.</summary>
    public override IEnumerator InitializeScreen()
    {
        foreach (var tab in Tabs)
            yield return tab.PreparePicture();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        WriteInEachLanguage(UpdateTabs);
    }

    protected override void OnShow()
    {
        base.OnShow();
        _tasks = AGame.Service<DailyTasksManager>();
        _tasks.TasksChanged.AddListener(UpdateTabs);
        _matches = AGame.Service<LevelManager>();
        _matches.OnLevelFinished.AddListener(OnMatchGivenUp);
        Tabs.ForEach(tab => tab.Forget());
        UpdateTabs();
    }

    protected override void OnHide()
    {
        _tasks?.TasksChanged.RemoveListener(UpdateTabs);
        _matches?.OnLevelFinished.RemoveListener(OnMatchGivenUp);
        base.OnHide();
    }

    /// <summary>It no longer stands in the way of any task.</summary>
    private void OnMatchGivenUp(ILevelContext? match) => UpdateTabs();

    private void UpdateTabs()
    {
        var first = Tabs.Find(tab => tab.CurrentTask is { Completed: false });
        Tabs.ForEach(tab => tab.UpdateDisplays(isFirst: tab == first));
    }
}
