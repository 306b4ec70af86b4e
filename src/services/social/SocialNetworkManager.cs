/*
 * Brings the social network up when the service is created, keeps State in step with it and passes
 * logins and their answers on. WhenCreated and each return from a pause run Activate, which either
 * initializes the network or only reports the activation. Initialization ends in
 * OnNetworkInitialized, which may go on to log in by itself. A login goes out through LogIn and
 * comes back in OnLoginFinished, while SetState tells listeners about each change.
 */
namespace Tavu.Services;

/// <summary>
/// The order counts: LogIn and Activate ask whether the state is below Initialized, LogOut whether
/// it is above.
/// </summary>
public enum SocialNetworkState { Uninitialized, Initializing, Initialized, LoggingIn, LoggedIn }

/// <summary>Tells a social network that the game is played, and lets the player log in there. Nothing in the game needs it.</summary>
public sealed class SocialNetworkManager : AServiceManager<SocialNetworkManager>
{
    [Authored] private List<string> RequiredPermissions = [];
    /// <summary>Without being asked, as soon as the network is there.</summary>
    [Authored] private bool AutoLogin;

    private Action<bool>? _loginCallback;

    public event Action? OnInitialized;

    /// <summary>
    /// Static, so that listeners can subscribe before a manager exists. ResetStatics puts a new
    /// signal in its place, which drops them.
    /// </summary>
    public static Signal OnStateChangeSignal { get; private set; } = new();
    public Signal OnSocialNetworkLoginFailedSignal { get; } = new();
    public Signal OnSocialNetworkLoginSuccededSignal { get; } = new();

    public static SocialNetworkState GetState => AGame.TryGetService(out SocialNetworkManager? manager) ? manager.State : SocialNetworkState.Uninitialized;

    public ISocialNetwork Network { get; set; } = new NoSocialNetwork();
    public SocialNetworkState State { get; private set; }
    public bool IsLoggedIn => Network.IsLoggedIn;
    public IReadOnlyCollection<string>? CurrentPermissions => Network.Permissions;
    public string? AccessTokenString => Network.AccessToken;

    public bool HasPermission(string permission) => CurrentPermissions?.Contains(permission) == true;
    /// <summary>
    /// An empty list gives true even while nobody is logged in; any other gives false then, as
    /// there are no permissions to search.
    /// </summary>
    public bool HasPermissions(IEnumerable<string> permissions) => permissions.All(HasPermission);

    public bool LogIn() => LogIn(RequiredPermissions, null);

    /// <summary>False when it cannot even be tried. Otherwise the callback hears whether the player is in.</summary>
    public bool LogIn(IReadOnlyList<string> permissions, Action<bool>? callback)
    {
        if (State < SocialNetworkState.Initialized)
        {
            Debug.LogError($"[{nameof(SocialNetworkManager)}].RequestPermissions() - SocialNetwork is not initialized!", this);
            return false;
        }
        // State and callback are set before the call because the network may answer within it, as
        // NoSocialNetwork does. Set afterwards, LoggingIn would overwrite the result.
        SetState(SocialNetworkState.LoggingIn);
        _loginCallback = callback;
        Network.LogIn(permissions, OnLoginFinished);
        return true;
    }

    /// <summary>The callback hears whether the player allows all of them; nothing when he does not log in.</summary>
    public bool RequestPermissions(IReadOnlyList<string> permissions, Action<bool>? callback) => LogIn(permissions, isLoggedIn =>
    {
        if (isLoggedIn)
            callback?.Invoke(HasPermissions(permissions));
    });

    public bool LogOut()
    {
        if (State <= SocialNetworkState.Initialized)
        {
            Debug.LogError($"[{nameof(SocialNetworkManager)}].LogOut() - Not logged in!", this);
            return false;
        }
        Network.LogOut();
        SetState(SocialNetworkState.Initialized);
        return true;
    }

    protected override void WhenCreated()
    {
        SetState(SocialNetworkState.Initializing);
        Activate();
        base.WhenCreated();
    }

    protected override void WhenPaused(bool paused)
    {
        base.WhenPaused(paused);
        if (!paused)
            Activate();
    }

    private void Activate()
    {
        if (!Network.IsInitialized)
        {
            Network.Initialize(OnNetworkInitialized);
            return;
        }
        if (State < SocialNetworkState.Initialized)
            SetState(SocialNetworkState.Initialized);
        Network.ReportActivation();
    }

    private void OnNetworkInitialized()
    {
        // Must come before the automatic login below, since LogIn refuses while the state is under
        // Initialized.
        SetState(SocialNetworkState.Initialized);
        Network.ReportActivation();
        Network.FetchDeferredLink(link =>
        {
            if (!string.IsNullOrEmpty(link))
                Network.LogEvent("DeepLinked", "Url", link);
        });
        Network.LogEvent("appStarted", "version", AGame.Instance!.GameVersion.GetString());
        OnInitialized?.Invoke();
        if (AutoLogin)
            LogIn();
    }

    private void OnLoginFinished(string? error)
    {
        // Null and empty both mean success. The signals go out before State changes, the callback
        // runs after it.
        var isLoggedIn = string.IsNullOrEmpty(error);
        (isLoggedIn ? OnSocialNetworkLoginSuccededSignal : OnSocialNetworkLoginFailedSignal).Dispatch();
        SetState(isLoggedIn ? SocialNetworkState.LoggedIn : SocialNetworkState.Initialized);
        _loginCallback?.Invoke(isLoggedIn);
    }

    private void SetState(SocialNetworkState state)
    {
        // Setting the same state again stays silent. A new one is stored before the signal, so
        // listeners who read GetState already get it.
        if (State == state)
            return;
        State = state;
        OnStateChangeSignal.Dispatch();
    }

    [ResetStatics]
    private static void ResetStatics() => OnStateChangeSignal = new();
}
