using Headers = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Tavu.Services;

/// <summary>
/// The outside service that keeps the players' accounts. Each call answers later, through one of its two callbacks. What the caller adds of his own
/// goes along with it: data that comes back with the answer, and headers.
/// </summary>
public interface IGameBackend
{
    /// <summary>What the service knows this game by.</summary>
    string TitleId { get; }

    void LoginWithAndroidDevice(GameBackendLogin login, Action<GameBackendLoginResult> onResult, Action<GameBackendError> onError, object? customData, Headers? extraHeaders);
    void LoginWithIOSDevice(GameBackendLogin login, Action<GameBackendLoginResult> onResult, Action<GameBackendError> onError, object? customData, Headers? extraHeaders);
    void LoginWithCustomId(GameBackendLogin login, Action<GameBackendLoginResult> onResult, Action<GameBackendError> onError, object? customData, Headers? extraHeaders);

    /// <summary>Runs a function on the server.</summary>
    void ExecuteCloudScript(GameBackendScript script, Action<GameBackendScriptResult> onResult, Action<GameBackendError> onError, object? customData, Headers? extraHeaders);
}

/// <summary>Nobody answers.</summary>
public sealed class NoGameBackend : IGameBackend
{
    private static readonly GameBackendError Nobody = new(GameBackendErrorCode.ConnectionError, "This game has no backend");

    public string TitleId => "";

    public void LoginWithAndroidDevice(GameBackendLogin login, Action<GameBackendLoginResult> onResult, Action<GameBackendError> onError, object? customData, Headers? extraHeaders) =>
        onError(Nobody);
    public void LoginWithIOSDevice(GameBackendLogin login, Action<GameBackendLoginResult> onResult, Action<GameBackendError> onError, object? customData, Headers? extraHeaders) =>
        onError(Nobody);
    public void LoginWithCustomId(GameBackendLogin login, Action<GameBackendLoginResult> onResult, Action<GameBackendError> onError, object? customData, Headers? extraHeaders) =>
        onError(Nobody);
    public void ExecuteCloudScript(GameBackendScript script, Action<GameBackendScriptResult> onResult, Action<GameBackendError> onError, object? customData, Headers? extraHeaders) =>
        onError(Nobody);
}

/// <summary>The numbers are those of the service, which has many more.</summary>
public enum GameBackendErrorCode { UnknownError = 1, ConnectionError = 2, AccountBanned = 1002, NameNotAvailable = 1058 }

/// <param name="Report">All that the service says about it.</param>
public sealed record GameBackendError(GameBackendErrorCode Code, string Report);

/// <summary>What the answer to a login tells of the player beside his id.</summary>
[Flags]
public enum GameBackendInfo
{
    UserData = 1, TitleData = 2, UserReadOnlyData = 4, PlayerStatistics = 8, UserVirtualCurrency = 16, PlayerProfile = 32, UserInventory = 64, UserAccountInfo = 128,
    All = 255,
}

/// <param name="PlayerId">Of his device, or any that the game has given him.</param>
/// <param name="CreateAccount">For players whom the service does not know yet.</param>
public sealed record GameBackendLogin(string TitleId, string PlayerId, bool CreateAccount, GameBackendInfo Info);

/// <param name="TitleData">What the service tells all players of this game.</param>
/// <param name="UserData">What it remembers of this one.</param>
public sealed record GameBackendLoginResult(string PlayerId, IReadOnlyDictionary<string, string> TitleData, IReadOnlyDictionary<string, string> UserData);

/// <param name="GeneratesEvent">The service remembers that it was called.</param>
/// <param name="UsesLatestRevision">Else the one that was released last.</param>
public sealed record GameBackendScript(string FunctionName, object? Parameter, bool GeneratesEvent = true, bool UsesLatestRevision = true);

public sealed record GameBackendScriptResult(object? Value = null);
