using Tavu.BugReport;

namespace UI.Menu;

/// <summary>What players can do for the game. A row that leads nowhere is not there.</summary>
public sealed class CommunityWindowController : WindowControllerExtended
{
    [Authored] private SceneObject ReportRow = null!;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        ReportRow.SetActive(CustomBugReportSettings.HasHost);
    }
}
