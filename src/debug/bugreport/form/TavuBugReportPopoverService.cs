/*
 * Puts the bug report form over the game and takes it down again when it is sent or cancelled.
 * ShowBugReporter loads and copies the two templates, wires the sheet's callbacks to this service
 * and starts Open, which may take a picture before the form appears. Results from the sheet, its
 * cancel button and the back key all end in OnComplete, which decides whether the form closes and
 * then tells the caller. IsShowingPopover guards all of this: it is true from a successful load
 * until the form closes.
 */
using Engine.Ui;
using Tavu.View;
using Tavu.View.Screen;

namespace Tavu.BugReport;

/// <summary>The root of what lies over the game while a report is written.</summary>
public sealed class TavuBugReportPopoverRoot : Component
{
    /// <summary>All that must not be in the picture.</summary>
    [Authored] public CanvasGroup FadeGroup = null!;
    /// <summary>Takes the form.</summary>
    [Authored] public RectTransform Container = null!;
}

/// <summary>Shows the form of a report above everything else, and takes it away again.</summary>
public sealed class TavuBugReportPopoverService : Component, IBackKeyHandler
{
    private const string PopoverPath = "bugreport/CustomBugReportPopover";
    private const string SheetPath = "bugreport/CustomBugReportSheet";
    private const string Header = "[BugReport] ";

    private TavuBugReportCompleteCallback? _callback;
    private TavuBugReportPopoverRoot? _popover;
    private TavuBugReportSheetController? _sheet;

    public bool IsShowingPopover { get; private set; }

    /// <param name="callback">Hears what came of it when the form has closed.</param>
    public void ShowBugReporter(TavuBugReportCompleteCallback callback, bool takeScreenshotFirst, string descriptionText)
    {
        // Callers are to look at IsShowingPopover first, as TavuBugReportService does.
        if (IsShowingPopover)
            throw new InvalidOperationException("Bug report popover is already visible.");
        // When a template is missing the callback is called at once, and the service stays ready
        // for another try.
        if (!Load())
        {
            Debug.LogWarning(Header + "Bug report popover failed loading, executing callback with fail result");
            callback(false, "Resource load failed");
            return;
        }
        _callback = callback;
        // Set before the routine starts, so that a second form is refused even while the picture
        // is still being taken.
        IsShowingPopover = true;
        StartRoutine(Open(takeScreenshotFirst, descriptionText));
    }

    public void HandleBackKeyPress() => CancelPressed();

    private bool Load()
    {
        // Both templates must be there before anything is copied, so a failure leaves no
        // half-built form behind.
        if (!TryFind(PopoverPath, out TavuBugReportPopoverRoot? popover) || !TryFind(SheetPath, out TavuBugReportSheetController? sheet))
            return false;
        // Switched off before the copy is made; Open switches the copy on after the picture, which
        // would otherwise show the form.
        popover.SceneObject.SetActive(false);
        _popover = Copy(popover, Transform);
        _sheet = Copy(sheet, _popover.Container);
        _sheet.SubmitComplete = (didSucceed, errorMessage) => OnComplete(didSucceed, errorMessage, close: false);
        _sheet.CancelPressed = CancelPressed;
        // The sheet may take a picture while the form is open. It is then made transparent for
        // that moment and not closed.
        _sheet.TakingScreenshot = () => Fade(0);
        _sheet.ScreenshotComplete = () => Fade(1);
        return true;
    }

    private static bool TryFind<T>(string path, [NotNullWhen(true)] out T? template) where T : Component
    {
        template = Assets.Load<T>(path);
        if (template == null)
            Debug.LogError($"{Header}The template {path} is missing");
        return template != null;
    }

    private IEnumerator Open(bool takeScreenshotFirst, string descriptionText)
    {
        // Routines of their own: the form opens, even if there is no picture.
        if (takeScreenshotFirst)
            yield return StartRoutine(TavuBugReportScreenshotUtil.ScreenshotCaptureCo());
        _popover!.SceneObject.SetActive(true);
        if (AGame.TryGetService(out ScreenManager? screens))
            screens.BackKeyOwner = this;
        // Comes last because the sheet empties this field in WhenCreated, and a text written
        // before that would be lost.
        if (!string.IsNullOrEmpty(descriptionText))
            _sheet!.DescriptionField.Value = descriptionText;
    }

    private void CancelPressed() => OnComplete(false, "User Cancelled", close: true);

    /// <summary>After a failure the form stays, to be sent again.</summary>
    private void OnComplete(bool success, string errorMessage, bool close)
    {
        // A success closes the form whatever close says, a cancel closes it through close, and a
        // failed sending does neither and returns here.
        if (!IsExpected() || !success && !close)
            return;
        IsShowingPopover = false;
        if (AGame.TryGetService(out ScreenManager? screens))
            screens.BackKeyOwner = null;
        Destroy(_popover!.SceneObject);
        (_popover, _sheet) = (null, null);
        // A picture taken for a form that was cancelled must not go out with the next report.
        TavuBugReportScreenshotUtil.ScreenshotData = null;
        // Called after the state is cleared, so the callback may open a new form.
        _callback!(success, errorMessage);
    }

    private void Fade(float alpha)
    {
        if (IsExpected())
            _popover!.FadeGroup.Alpha = alpha;
    }

    private bool IsExpected()
    {
        if (!IsShowingPopover)
            Debug.LogWarning(Header + "Received callback at unexpected time. ???");
        return IsShowingPopover;
    }
}
