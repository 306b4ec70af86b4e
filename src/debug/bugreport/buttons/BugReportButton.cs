using Engine.Ui;

namespace Tavu.BugReport;

/// <summary>Lets the player tell of a mistake.</summary>
public class BugReportButton : Component
{
    /// <summary>A picture of the game is sent along.</summary>
    [Authored] public bool TakeScreenshot;
    /// <summary>Stands before what the player writes.</summary>
    [Authored] public string GamePrefix = "";
    /// <summary>Without one, the one on the same object.</summary>
    [Authored] private Button? _button;
    /// <summary>Closes first, so that the picture shows what lies below.</summary>
    [Authored] private BaseWindowController? Window;

    protected virtual void OnClick() => SubmitBug(null);

    protected virtual void SubmitBug(IReadOnlyDictionary<string, string>? additionalData)
    {
        if (AGame.TryGetService(out TavuBugReportService? service))
            service.ShowBugReportSheet(GamePrefix, null, TakeScreenshot, "", additionalData);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        _button ??= Get<Button>();
        _button?.Clicked.Add(LeaveWindow);
    }

    protected override void WhenDisabled()
    {
        _button?.Clicked.Remove(LeaveWindow);
        base.WhenDisabled();
    }

    private void LeaveWindow()
    {
        if (Window.Exists())
            Window.CloseWindow(null, _ => OnClick());
        else
            OnClick();
    }
}
