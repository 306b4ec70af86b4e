using Engine.Ui;
using Tavu.StateControls.Toggle;
using Tavu.Timer;
using UI.Menu;

namespace Tavu.Services;

/// <param name="SecondsLeftInMigrationPeriod">0 or less when it is over.</param>
public readonly record struct MigrationWindowContext(bool IsNewUser, long SecondsLeftInMigrationPeriod);

/// <summary>Leads the player over to the games that go on, and tells what becomes of what he has here.</summary>
public sealed class MigrationWindowController : WindowControllerExtended
{
    /// <summary>Store pages of the first game.</summary>
    [Authored] private string _OldUserOrbitanneUtmTaggedLink = "", _NewUserOrbitanneUtmTaggedLink = "";
    /// <summary>Store pages of the second game.</summary>
    [Authored] private string _OldUserTarnwickUtmTaggedLink = "", _NewUserTarnwickUtmTaggedLink = "";
    /// <summary>Both turn the content of the window over.</summary>
    [Authored] private AToggleableBehaviour _MigratioPeriodActive = null!, _NewUserToggleState = null!;
    /// <summary>The id by which the other games know the player.</summary>
    [Authored] private Text _UserDeviceID = null!;
    /// <summary>Counts down to the end of the period.</summary>
    [Authored] private BaseTimerController _TimerController = null!;
    [Authored] private Button? _OrbitanneDownloadButton, _TarnwickDownloadButton, _CopyButton;
    [Authored] private SceneObject? _CopyBtnConfirmation, _UploadSuccessText, _UploadFailText;

    private bool _isNewUser;

    private static string? PlayerId => AGame.TryGetService(out GameBackendManager? backend) ? backend.LoginData?.PlayerId : null;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        _OrbitanneDownloadButton?.Clicked.Add(OpenFirstGame);
        _TarnwickDownloadButton?.Clicked.Add(OpenSecondGame);
        _CopyButton?.Clicked.Add(CopyId);
        _CopyBtnConfirmation?.SetActive(false);
        var (isNewUser, secondsLeft) = context as MigrationWindowContext? ?? new MigrationWindowContext(IsNewUser: true, 0);
        _NewUserToggleState.State = _isNewUser = isNewUser;
        _MigratioPeriodActive.State = secondsLeft > 0;
        _UserDeviceID.Value = PlayerId ?? "";
        ShowUpload(AGame.TryGetService(out GameBackendMigrationManager? migration) ? migration.LastMigrationStatusSuccess : null);
        if (secondsLeft <= 0)
            return;
        _TimerController.StartTimer((float)secondsLeft);
        _TimerController.SignalOnTimerStateChange.AddListener(OnTimer);
    }

    public override void OnWindowClosing()
    {
        base.OnWindowClosing();
        _OrbitanneDownloadButton?.Clicked.Remove(OpenFirstGame);
        _TarnwickDownloadButton?.Clicked.Remove(OpenSecondGame);
        _CopyButton?.Clicked.Remove(CopyId);
        _TimerController.SignalOnTimerStateChange.RemoveListener(OnTimer);
    }

    private void ShowUpload(bool? isUploaded)
    {
        _UploadSuccessText?.SetActive(isUploaded == true);
        _UploadFailText?.SetActive(isUploaded == false);
    }

    private void OpenFirstGame() => Device.OpenAddress(_isNewUser ? _NewUserOrbitanneUtmTaggedLink : _OldUserOrbitanneUtmTaggedLink);
    private void OpenSecondGame() => Device.OpenAddress(_isNewUser ? _NewUserTarnwickUtmTaggedLink : _OldUserTarnwickUtmTaggedLink);

    private void CopyId()
    {
        if (PlayerId is not { } id)
            return;
        Device.Clipboard = id;
        _CopyBtnConfirmation?.SetActive(true);
    }

    /// <summary>This game ends here.</summary>
    private static void OnTimer(TimerState state)
    {
        if (state == TimerState.Expired)
            GameProgram.Quit();
    }
}
