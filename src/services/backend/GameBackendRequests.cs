/*
 * Turns the callback functions of the backend into objects that a routine can yield on. The sealed
 * classes only pick a backend function and its input; the shared base calls it in SendRequest and
 * waits until a callback has filled Result or Error. The caller yields SendRequest first and reads
 * Success, Result and Error afterwards.
 */
using Headers = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Tavu.Services;

/// <summary>A call of the backend that a routine can wait for.</summary>
public interface IGameBackendRequest<out TResult> where TResult : class
{
    TResult? Result { get; }
    GameBackendError? Error { get; }

    /// <summary>One of the two has come.</summary>
    bool Completed { get; }
    bool Success { get; }

    IEnumerator SendRequest();
}

/// <summary>
/// Has the parameters of the IGameBackend methods, so that these can be passed as they are.
/// </summary>
public delegate void GameBackendRequestFunction<in TRequest, out TResult>(
    TRequest request, Action<TResult> onResult, Action<GameBackendError> onError, object? customData, Headers? extraHeaders);

/// <param name="customData">Comes back with the answer.</param>
public abstract class AGameBackendRequest<TRequest, TResult>(GameBackendRequestFunction<TRequest, TResult>? function, TRequest request,
    object? customData = null, Headers? extraHeaders = null)
    : IGameBackendRequest<TResult> where TResult : class
{
    public TResult? Result { get; private set; }
    public GameBackendError? Error { get; private set; }
    public bool Completed => Result != null || Error != null;
    /// <summary>
    /// An error outweighs a result, should both have come.
    /// </summary>
    public bool Success => Error == null && Result != null;

    /// <summary>
    /// Send each object once: Result and Error are not cleared, so an old answer would end a second
    /// wait at once.
    /// </summary>
    public IEnumerator SendRequest()
    {
        if (function == null)
            Error = new GameBackendError(GameBackendErrorCode.UnknownError, "Request function not specified!");
        else
            function(request, result => Result = result, error => Error = error, customData, extraHeaders);
        // Checked before the first yield, so an answer given within the call, as by NoGameBackend,
        // costs no frame. There is no time limit: the function must call back with something other
        // than null.
        while (!Completed)
            yield return null;
    }
}

/// <summary>Logs the player in, in one of the ways that the backend knows.</summary>
public abstract class AGameBackendLoginRequest(GameBackendRequestFunction<GameBackendLogin, GameBackendLoginResult> function, GameBackendLogin login,
    object? customData, Headers? extraHeaders)
    : AGameBackendRequest<GameBackendLogin, GameBackendLoginResult>(function, login, customData, extraHeaders);

/// <summary>
/// The method is bound to this backend here; setting another one in GameBackendManager later does
/// not redirect the request.
/// </summary>
public sealed class GameBackendAndroidLoginRequest(IGameBackend backend, GameBackendLogin login, object? customData = null, Headers? extraHeaders = null)
    : AGameBackendLoginRequest(backend.LoginWithAndroidDevice, login, customData, extraHeaders);

public sealed class GameBackendIOSLoginRequest(IGameBackend backend, GameBackendLogin login, object? customData = null, Headers? extraHeaders = null)
    : AGameBackendLoginRequest(backend.LoginWithIOSDevice, login, customData, extraHeaders);

public sealed class GameBackendCustomLoginRequest(IGameBackend backend, GameBackendLogin login, object? customData = null, Headers? extraHeaders = null)
    : AGameBackendLoginRequest(backend.LoginWithCustomId, login, customData, extraHeaders);

/// <summary>
/// The script record keeps its defaults, so the call generates an event and runs the latest
/// revision.
/// </summary>
public sealed class GameBackendExecuteCloudscriptRequest(IGameBackend backend, string functionName, object? parameter, object? customData = null, Headers? extraHeaders = null)
    : AGameBackendRequest<GameBackendScript, GameBackendScriptResult>(backend.ExecuteCloudScript, new GameBackendScript(functionName, parameter), customData, extraHeaders);
