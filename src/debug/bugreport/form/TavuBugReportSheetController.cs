/*
 * Runs the form in which a player describes a problem, from the check of the input to the result.
 * Submit refuses an empty description, locks the form and starts SubmitReport, which takes a
 * picture if one is wanted and missing, gathers the report and hands it to TavuBugReportService.
 * That service answers through OnBugReportProgress and OnBugReportComplete, and the latter unlocks
 * the form and passes the result on through SubmitComplete. The picture travels through the static
 * slot of TavuBugReportScreenshotUtil. The form may be gone by the time the answer comes.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.View;
using Tavu.View.Notifications;

namespace Tavu.BugReport;

/// <summary>The form of a report: what happened, and who may be asked about it.</summary>
public sealed class TavuBugReportSheetController : Component
{
    /// <summary>
    /// The player's address is kept in the preferences under this key and filled in the next time.
    /// </summary>
    private const string EmailKey = "BugReportEmail";

    [Authored] public InputField DescriptionField = null!;
    /// <summary>A form may do without.</summary>
    [Authored] public InputField? EmailField;
    [Authored] public Button SubmitButton = null!;
    [Authored] public Button CancelButton = null!;
    [Authored] public SceneObject ButtonContainer = null!;
    [Authored] public DeltaProgressBarController ProgressBar = null!;
    /// <summary>Tells what came of it, in place of the words below.</summary>
    [Authored] public Text ResultMessageText = null!;
    /// <summary>What is sent along.</summary>
    [Authored] public SceneObject Facts = null!;
    /// <summary>Shown while the description is missing.</summary>
    [Authored] public SceneObject NotFilledEnoughText = null!;
    [Authored] public Color NormalBgColor = Color.White;
    [Authored] public Color NotFilledBgColor = Color.White;
    [Authored, Term] private string SuccessTerm = "";
    [Authored, Term] private string FailureTerm = "";
    /// <summary>Of the message that tells the same in the game.</summary>
    [Authored] private Sprite Icon = null!;

    /// <summary>
    /// This and the three below are set by TavuBugReportPopoverService once it has copied the form,
    /// and the form works without them.
    /// </summary>
    public TavuBugReportCompleteCallback? SubmitComplete { get; set; }
    public Action? CancelPressed { get; set; }
    public Action? TakingScreenshot { get; set; }
    public Action? ScreenshotComplete { get; set; }

    public bool IsCancelButtonEnabled { get => CancelButton.SceneObject.ActiveSelf; set => CancelButton.SceneObject.SetActive(value); }

    public void Submit()
    {
        Pointers.Selected = null;
        ProgressBar.JumpToProgress(0);
        ClearErrorMessage();
        // Marks the field and shows the hint. It returns nothing, so the same test is made again
        // below to decide whether to go on. A description of blanks alone counts as missing.
        ValidateDescription(DescriptionField.Value);
        if (!IsInputValid(DescriptionField.Value))
            return;
        // Locks the form before the routine starts, so the button cannot send the same report
        // twice.
        SetSending(true);
        RememberEmail();
        StartRoutine(SubmitReport());
    }

    /// <summary>A report that is on its way still arrives.</summary>
    public void Cancel() => CancelPressed?.Invoke();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        SubmitButton.Clicked.Add(Submit);
        CancelButton.Clicked.Add(Cancel);
        SetSending(false);
        ClearErrorMessage();
        ClearForm();
        DescriptionField.EditEnded.Add(ValidateDescription);
    }

    private static bool IsInputValid(string text) => !string.IsNullOrWhiteSpace(text);

    private void ValidateDescription(string text) => SetFilledEnough(IsInputValid(text));

    private void SetFilledEnough(bool filled)
    {
        DescriptionField.Colors = DescriptionField.Colors with { Normal = filled ? NormalBgColor : NotFilledBgColor };
        NotFilledEnoughText.SetActive(!filled);
    }

    private void ClearForm()
    {
        EmailField?.Value = Preferences.GetText(EmailKey);
        DescriptionField.Value = "";
        // The fresh form is empty but not yet marked as such. The mark comes when an edit ends or
        // on Submit.
        SetFilledEnough(true);
    }

    private void RememberEmail()
    {
        // An empty field leaves the address stored earlier as it is.
        if (EmailField is not { Value.Length: > 0 })
            return;
        Preferences.SetText(EmailKey, EmailField.Value);
        Preferences.Save();
    }

    /// <summary>
    /// The progress bar and the buttons take turns, and the inputs are locked as long as the bar is
    /// shown.
    /// </summary>
    private void SetSending(bool sending)
    {
        ProgressBar.SceneObject.SetActive(sending);
        ButtonContainer.SetActive(!sending);
        foreach (var control in new Control?[] { SubmitButton, CancelButton, EmailField, DescriptionField })
            control?.Interactable = !sending;
    }

    private IEnumerator SubmitReport()
    {
        // A picture taken before the form opened is used as it is. Otherwise one is taken now if
        // the settings ask for it, with the form faded out between the two callbacks.
        if (TavuBugReportScreenshotUtil.ScreenshotData == null && CustomBugReportSettings.Instance is { EnableBugReportScreenshot: true })
        {
            TakingScreenshot?.Invoke();
            yield return StartRoutine(TavuBugReportScreenshotUtil.ScreenshotCaptureCo());
            ScreenshotComplete?.Invoke();
        }
        var report = new TavuBugReport
        {
            Email = EmailField?.Value ?? "",
            UserDescription = DescriptionField.Value,
            SystemInformation = TavuSystemInformationService.CreateReport(includePrivate: false),
            ScreenshotData = TavuBugReportScreenshotUtil.ScreenshotData,
        };
        // The report holds the picture from here on. With the slot empty, a later Submit takes a
        // new one where the settings allow it.
        TavuBugReportScreenshotUtil.ScreenshotData = null;
        // When the device is offline or another report is on its way, OnBugReportComplete runs
        // within this call.
        AGame.Service<TavuBugReportService>().SendBugReport(report, OnBugReportComplete, OnBugReportProgress);
    }

    private void OnBugReportProgress(float progress) => ProgressBar.Progress = progress;

    private void OnBugReportComplete(bool didSucceed, string errorMessage)
    {
        var resultTerm = didSucceed ? SuccessTerm : FailureTerm;
        // A form that has closed, as it does after a success, tells nobody anything.
        if (didSucceed || !this.Exists())
            VevIvaz.Tell(new CustomLocalizedNotificationEvent(resultTerm, Icon));
        // The controls of a destroyed form must not be touched, so nothing below runs for one.
        if (!this.Exists())
            return;
        // After a failure the text stays, so that the player can send it again.
        if (didSucceed)
            ClearForm();
        ShowResult(Localization.Translate(resultTerm), errorMessage);
        SetSending(false);
        // Comes last, because after a success the popover service destroys this form in answer to
        // it.
        SubmitComplete?.Invoke(didSucceed, errorMessage);
    }

    private void ClearErrorMessage()
    {
        ResultMessageText.Value = "";
        ShowResultLine(false);
    }

    private void ShowResult(string userMessage, string serverMessage)
    {
        // A success brings an empty message and shows the translated words alone. A failure adds
        // its reason, as in "(<b>No Internet Connection</b>)".
        ResultMessageText.Value = serverMessage.Length > 0 ? $"{userMessage} (<b>{serverMessage}</b>)" : userMessage;
        ShowResultLine(true);
    }

    private void ShowResultLine(bool isShown)
    {
        ResultMessageText.SceneObject.SetActive(isShown);
        Facts.SetActive(!isShown);
    }
}
