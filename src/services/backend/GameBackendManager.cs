using System.Security.Cryptography;
using System.Text;
using Analytics;

namespace Tavu.Services;

/// <summary>
/// Knows the player's account at the backend. Only players whose account is to move to another game log in; all others, and those
/// whose login fails, play without.
/// </summary>
public sealed class GameBackendManager : AServiceManager<GameBackendManager>
{
    /// <summary>Keys of the backend.</summary>
    private const string MigrationPeriodEnd = "MigrationPeriodEnd", DataUploaded = "DataUploaded";

    public IGameBackend Backend { get; set; } = new NoGameBackend();

    public Signal<GameBackendLoginResult> SignalOnLoginSuccess { get; } = new();

    /// <summary>Null until a login has succeeded.</summary>
    public GameBackendLoginResult? LoginData { get; private set; }

    /// <summary>The game need not wait for the account any more.</summary>
    public bool Loaded { get; private set; }

    public IEnumerator Login()
    {
        Loaded = false;
        if (!AGame.TryGetService(out GameBackendMigrationManager? migration) || migration.IsNewUser)
        {
            VevIvaz.Tell(new EventNewUserMigrationInteraction());
            Loaded = true;
            yield break;
        }
        bool? isOnline = null;
        HasInternetConnectivity(answer => isOnline = answer);
        while (isOnline == null)
            yield return null;
        if (isOnline == true)
            yield return Login(migration);
        else
            Loaded = true;
    }

    /// <summary>Without a connection the player is asked to look for one, and the answer comes when he is done.</summary>
    public void HasInternetConnectivity(Action<bool> callback)
    {
        if (Device.IsOnline || !AGame.TryGetService(out GameBackendMigrationManager? migration))
            callback(Device.IsOnline);
        else
            migration.DisplayConnectivityError(new GameBackendErrorContext("No internet connection"), closed => callback(closed.TryCastResult<bool>(out var isBack) && isBack));
    }

    /// <summary>Saved games are locked with the id of the device, so the backend gets only its hash.</summary>
    public GameBackendAndroidLoginRequest GetLoginRequest()
    {
        var device = Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(Device.Id)));
        return new(Backend, new GameBackendLogin(Backend.TitleId, device, CreateAccount: true, GameBackendInfo.All));
    }

    /// <summary>Seconds, less than 0 after its end. 0 while nobody has told when that is.</summary>
    public long GetTimeLeftInMigrationPeriod() => GetTimeLeftInMigrationPeriod(LoginData) ?? 0;

    public bool MigrationPeriodActive(GameBackendLoginResult login) => GetTimeLeftInMigrationPeriod(login) > 0;

    /// <summary>The backend has all that this player has saved.</summary>
    public bool AreDataSync(GameBackendLoginResult login) => bool.TryParse(login.UserData.GetValueOrDefault(DataUploaded), out var isUploaded) && isUploaded;

    /// <param name="retry">Is called when the player wants to try it again.</param>
    public void LogAPIError(GameBackendError error, Action? retry = null)
    {
        Debug.LogError($"[GameBackend] API call error: {error.Code}\n{error.Report}");
        if (error.Code is GameBackendErrorCode.AccountBanned or GameBackendErrorCode.NameNotAvailable || !AGame.TryGetService(out GameBackendMigrationManager? migration))
            return;
        var message = error.Code == GameBackendErrorCode.UnknownError ? "Unknown issue" : $"{error.Code}";
        migration.DisplayConnectivityError(new GameBackendErrorContext(message), closed =>
        {
            if (closed.TryCastResult<bool>(out var wantsRetry) && wantsRetry)
                retry?.Invoke();
        });
    }

    private static long? GetTimeLeftInMigrationPeriod(GameBackendLoginResult? login) =>
        long.TryParse(login?.TitleData.GetValueOrDefault(MigrationPeriodEnd), out var end) ? end - DateTimeHelper.ToEpochTimeInSeconds(Clock.Now) : null;

    private IEnumerator Login(GameBackendMigrationManager migration)
    {
        var request = GetLoginRequest();
        yield return request.SendRequest();
        if (request.Success)
        {
            LoginData = request.Result;
            SignalOnLoginSuccess.DispatchGuarded(request.Result!);
            StartRoutine(Upload(migration));
            yield break;
        }
        Loaded = true;
        LogAPIError(request.Error!, retry: () => StartRoutine(Login()));
    }

    private IEnumerator Upload(GameBackendMigrationManager migration)
    {
        yield return StartRoutine(migration.UploadData(isUploaded =>
        {
            if (!isUploaded)
                return;
            SaveData.ApplicationData.UserMigrated = true;
            VevIvaz.Tell(new EventMigrationUploadInteraction());
        }));
        Loaded = true;
    }
}

/// <summary>Has the loader wait for the login.</summary>
public sealed class GameBackendManagerLoader : Component, IHasLoadingCoroutine
{
    private float _loadingProgress;

    public IEnumerator LoadingCoroutine()
    {
        yield return AGame.Service<GameBackendManager>().Login();
        _loadingProgress = 1;
    }

    public float GetLoadingProgress() => _loadingProgress;
}
