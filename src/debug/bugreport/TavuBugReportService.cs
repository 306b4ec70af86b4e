using Engine.Hosting;

namespace Tavu.BugReport;

/// <summary>
/// Stands on the root of the game and listens to its log from the beginning. It opens the form of a report, and sends what comes
/// of it, one at a time.
/// </summary>
public sealed class TavuBugReportService : Component
{
    private bool _isBusy;

    public TavuConsoleService ConsoleService { get; private set; } = null!;

    /// <summary>Does nothing while the form is open.</summary>
    /// <param name="gamePrefix">Stands before what the player writes.</param>
    /// <param name="onComplete">Hears whether a report was sent.</param>
    /// <param name="takeScreenshot">Of the game as it is now, before the form covers it.</param>
    /// <param name="descriptionContent">What the player finds written already.</param>
    /// <param name="additionalData">Is sent with the report.</param>
    public void ShowBugReportSheet(string gamePrefix, ActionCompleteCallback? onComplete, bool takeScreenshot, string descriptionContent,
        IReadOnlyDictionary<string, string>? additionalData)
    {
        var popover = SceneObject.GetOrAdd<TavuBugReportPopoverService>();
        if (popover.IsShowingPopover)
            return;
        TavuBugReportAdditionalData.AdditionalData = additionalData;
        TavuBugReportAdditionalData.GamePrefix = gamePrefix;
        popover.ShowBugReporter((didSucceed, _) =>
        {
            TavuBugReportAdditionalData.AdditionalData = null;
            onComplete?.Invoke(didSucceed);
        }, takeScreenshot, descriptionContent);
    }

    /// <summary>Calls the handler exactly once, at once when the report cannot be sent.</summary>
    public void SendBugReport(TavuBugReport report, TavuBugReportCompleteCallback completeHandler, TavuBugReportProgressCallback? progressCallback)
    {
        ArgumentNullException.ThrowIfNull(report);
        ArgumentNullException.ThrowIfNull(completeHandler);
        if (!CustomBugReportSettings.TryGetInstance(out var settings))
            completeHandler(false, "CustomBugReportSettings not found");
        else if (_isBusy)
            completeHandler(false, "BugReportApiService is already sending a bug report");
        else if (!Device.IsOnline)
            completeHandler(false, "No Internet Connection");
        else
            StartRoutine(Send(new TavuBugReportApi(report, settings.Host, settings.ApiKey), completeHandler, progressCallback));
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ConsoleService = new TavuConsoleService();
    }

    protected override void WhenDestroyed()
    {
        ConsoleService.Dispose();
        base.WhenDestroyed();
    }

    private IEnumerator Send(TavuBugReportApi api, TavuBugReportCompleteCallback completeHandler, TavuBugReportProgressCallback? progressCallback)
    {
        _isBusy = true;
        StartRoutine(api.Submit());
        var told = 0f;
        while (!api.IsComplete)
        {
            if (api.Progress != told)
            {
                told = api.Progress;
                Guard.Call(() => progressCallback?.Invoke(told));
            }
            yield return null;
        }
        _isBusy = false;
        completeHandler(api.WasSuccessful, api.ErrorMessage);
    }
}
