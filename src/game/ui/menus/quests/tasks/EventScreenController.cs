using UI.Menu;

namespace Questboard;

/// <summary>The tasks that are on offer, side by side. The first that can be played is the one to play next.</summary>
public sealed class EventScreenController : ScreenControllerExtended
{
    [Authored] private List<DailyTasksTabController> Tabs = [];

    private DailyTasksManager? _tasks;

    /// <summary>One picture in each frame: all at once would hold up the first visit.</summary>
    public override IEnumerator InitializeScreen()
    {
        foreach (var tab in Tabs)
        {
            tab.ShowPicture();
            yield return null;
        }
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
        Tabs.ForEach(tab => tab.Forget());
        UpdateTabs();
    }

    protected override void OnHide()
    {
        _tasks?.TasksChanged.RemoveListener(UpdateTabs);
        base.OnHide();
    }

    private void UpdateTabs()
    {
        var first = Tabs.Find(tab => tab.CurrentTask is { Completed: false });
        Tabs.ForEach(tab => tab.UpdateDisplays(isFirst: tab == first));
    }
}
