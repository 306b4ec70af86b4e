namespace Tavu.Services;

/// <summary>The outside service of a social network. Answers come on the main thread.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    /// <summary>What the player allows; null while he is not logged in.</summary>
    IReadOnlyCollection<string>? Permissions { get; }
    /// <summary>Null while he is not logged in. A secret: never log or store it.</summary>
    string? AccessToken { get; }

    void Initialize(Action initialized);
    /// <param name="finished">With an error, or with nothing.</param>
    void LogIn(IReadOnlyList<string> readPermissions, Action<string?> finished);
    void LogOut();
    void ReportActivation();
    void LogEvent(string name, string? parameter = null, string? value = null);
    /// <summary>The link that the game was installed for, if there was one.</summary>
    void FetchDeferredLink(Action<string?> answer);
}

/// <summary>There is no network on this device.</summary>
public sealed class NoSocialNetwork : ISocialNetwork
{
    public bool IsInitialized { get; private set; }
    public bool IsLoggedIn => false;
    public IReadOnlyCollection<string>? Permissions => null;
    public string? AccessToken => null;

    public void Initialize(Action initialized)
    {
        IsInitialized = true;
        initialized();
    }

    public void LogIn(IReadOnlyList<string> readPermissions, Action<string?> finished) => finished("There is no social network here");
    public void LogOut() { }
    public void ReportActivation() { }
    public void LogEvent(string name, string? parameter = null, string? value = null) { }
    public void FetchDeferredLink(Action<string?> answer) => answer(null);
}
