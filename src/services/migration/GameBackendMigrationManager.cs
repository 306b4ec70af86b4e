namespace Tavu.Services;

/// <summary>Why the backend cannot be reached, for the window that offers another try.</summary>
public sealed record GameBackendErrorContext(string ErrorMessage);

/// <summary>
/// Moves the players of this game to another one: what they have saved is uploaded at each start, and a window that leads over there
/// takes the place of the first screen.
/// </summary>
public sealed class GameBackendMigrationManager : AServiceManager<GameBackendMigrationManager>
{
    /// <summary>Characters in one call.</summary>
    private const int MostInOneCall = 25000;

    [Authored] private WindowDefinition? _GameBackendErrorHandlingWindowDefition;
    [Authored] private WindowDefinition? _MigrationWindowDefition;
    /// <summary>While there are no windows yet, the error appears in it.</summary>
    [Authored] private Transform? _RootTransform;
    [Authored] private InternetNeededWindowController? _ErrorWindowPrefab;
    /// <summary>Who has something to take along.</summary>
    [Authored] private ICondition _IsOldPlayer = null!;

    public bool IsNewUser => !_IsOldPlayer.Evaluate();

    /// <summary>All that is saved was uploaded in this run of the game.</summary>
    public bool LastMigrationStatusSuccess { get; private set; }

    private static IGameBackend Backend => AGame.Service<GameBackendManager>().Backend;

    /// <param name="callback">Hears whether all has arrived.</param>
    public IEnumerator UploadData(Action<bool> callback)
    {
        var pieces = GetPieces();
        LastMigrationStatusSuccess = true;
        foreach (var piece in pieces)
        {
            var upload = new GameBackendExecuteCloudscriptRequest(Backend, "UploadUserData", piece);
            yield return upload.SendRequest();
            LastMigrationStatusSuccess &= upload.Success;
        }
        if (LastMigrationStatusSuccess)
        {
            var preview = new Dictionary<string, string> { ["UserMetaData"] = JsonNetDataStorageUtils.Serialize(GetSaveDataPreview()) };
            yield return new GameBackendExecuteCloudscriptRequest(Backend, "DataUploaded", preview).SendRequest();
        }
        callback(LastMigrationStatusSuccess);
    }

    public static List<string> GetSubStreamBelowSizeLimit(string text, int limit) => [.. text.Chunk(limit).Select(piece => new string(piece))];

    public SaveDataPreviewSelection GetSaveDataPreview()
    {
        var player = AGame.Service<PlayerManager>();
        return new(player.GetPremiumCurrencyStanding(), player.GetSoftCurrencyStanding(), player.CurrentLevel,
            AGame.Service<WorldManager>().GetCompletedWorldsNumber(), player.GetTotalPlayerPower());
    }

    /// <param name="closed">Its result is true when the connection is back.</param>
    public void DisplayConnectivityError(GameBackendErrorContext context, Action<WindowReturnData>? closed = null)
    {
        if (!_GameBackendErrorHandlingWindowDefition.Exists())
            Debug.LogError("DISPLAY ERROR -> " + context.ErrorMessage);
        else if (AGame.TryGetService(out WindowManager? windows))
            windows.OpenWindowOnRoot(_GameBackendErrorHandlingWindowDefition, context, closed);
        else
            ShowWithoutWindows(closed);
    }

    public void DisplayMigrationWindow() => AGame.AddOnServiceCallback<WindowManager>(windows =>
    {
        if (_MigrationWindowDefition.Exists() && AGame.TryGetService(out GameBackendManager? backend))
            windows.OpenWindowOnRoot(_MigrationWindowDefition, new MigrationWindowContext(IsNewUser, backend.GetTimeLeftInMigrationPeriod()));
    });

    /// <summary>One for each call; an empty one tells that there are no more.</summary>
    private static List<Dictionary<string, string>> GetPieces()
    {
        List<Dictionary<string, string>> pieces = [];
        foreach (var store in AGame.Service<SavingManager>().DataStorages)
            foreach (var (i, piece) in GetSubStreamBelowSizeLimit(JsonNetDataStorageUtils.Serialize(store.BaseSaveObject), MostInOneCall).Index())
                pieces.Add(new() { [$"{i}*{store.SaveID}"] = piece });
        return [.. pieces, []];
    }

    private void ShowWithoutWindows(Action<WindowReturnData>? closed)
    {
        var window = Copy(_ErrorWindowPrefab!, _RootTransform);
        window.PrepareToOpenWindow(null);
        window.TryReconnectSignal.AddOnce(isBack =>
        {
            window.OnWindowClosing();
            Destroy(window.SceneObject);
            closed?.Invoke(new WindowReturnData(null!, 0, isBack));
        });
    }
}
