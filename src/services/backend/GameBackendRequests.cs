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

public delegate void GameBackendRequestFunction<in TRequest, out TResult>(TRequest request, Action<TResult> onResult, Action<GameBackendError> onError);

public abstract class AGameBackendRequest<TRequest, TResult>(GameBackendRequestFunction<TRequest, TResult>? function, TRequest request) : IGameBackendRequest<TResult> where TResult : class
{
    public TResult? Result { get; private set; }
    public GameBackendError? Error { get; private set; }
    public bool Completed => Result != null || Error != null;
    public bool Success => Error == null && Result != null;

    public IEnumerator SendRequest()
    {
        if (function == null)
            Error = new GameBackendError(GameBackendErrorCode.UnknownError, "Request function not specified!");
        else
            function(request, result => Result = result, error => Error = error);
        while (!Completed)
            yield return null;
    }
}

public sealed class GameBackendDeviceLoginRequest(IGameBackend backend, GameBackendLogin login) : AGameBackendRequest<GameBackendLogin, GameBackendLoginResult>(backend.LoginWithDevice, login);

public sealed class GameBackendExecuteCloudscriptRequest(IGameBackend backend, string functionName, object? parameter)
    : AGameBackendRequest<GameBackendScript, GameBackendScriptResult>(backend.ExecuteCloudScript, new GameBackendScript(functionName, parameter));
