/*
 * Leads the social network manager through start, login and refusal with a fake network that
 * answers only on request. The manager hands its callbacks to Network, which stores them; a test
 * then calls Open or Answer to let the network reply. This makes the states in between visible.
 */
using Tavu.Services;
using Xunit;

namespace Larkmere.Tests.Services;

/// <summary>The way into a social network, whenever one is connected.</summary>
public class SocialNetworkTests : GameFixture
{
    private readonly Network _network = new();
    private readonly SocialNetworkManager _manager;

    public SocialNetworkTests()
    {
        var home = new SceneObject("Social");
        // Kept inactive until the network is set, so that the manager does not wake up without
        // one.
        home.SetActive(false);
        _manager = home.Add<SocialNetworkManager>();
        _manager.Network = _network;
        home.SetActive(true);
    }

    [Fact]
    public void Nobody_logs_in_before_the_network_is_there()
    {
        // The message is announced before the call that causes it. The network has its callback by
        // now but has not been opened, so the login is refused.
        Host.Expect("SocialNetwork is not initialized!");
        Assert.False(_manager.LogIn(["friends"], null));
        Assert.Equal(SocialNetworkState.Initializing, SocialNetworkManager.GetState);

        _network.Open();
        Assert.Equal(["DeepLinked Url lark://isle", "appStarted version 1.0.000"], _network.Told);
        Host.Expect("Not logged in!");
        // The fake always says that it is logged in, yet logging out is refused: the manager goes
        // by its own state.
        Assert.False(_manager.LogOut());
    }

    /// <summary>
    /// The network grants only "friends". Asking for "mail" as well still logs in but is answered
    /// with false, while an error returns the state to Initialized and leaves the caller
    /// unanswered.
    /// </summary>
    [Theory]
    [InlineData(null, "friends", SocialNetworkState.LoggedIn, true)]
    [InlineData(null, "friends mail", SocialNetworkState.LoggedIn, false)]
    [InlineData("He said no", "friends", SocialNetworkState.Initialized, null)]
    public void Who_asks_for_permissions_hears_whether_he_has_them_all(string? error, string wanted, SocialNetworkState state, bool? heard)
    {
        bool? answer = null;
        _network.Open();
        Assert.True(_manager.RequestPermissions(wanted.Split(' '), has => answer = has));
        Assert.Equal(SocialNetworkState.LoggingIn, _manager.State);
        _network.Answer(error);
        Assert.Equal((state, heard), (_manager.State, answer));
    }

    private sealed class Network : ISocialNetwork
    {
        /// <summary>
        /// Null until the manager has called Initialize, so Open must not come earlier. Answer
        /// depends on LogIn in the same way.
        /// </summary>
        private Action _initialized = null!;

        public List<string> Told { get; } = [];
        public Action<string?> Answer { get; private set; } = null!;
        public bool IsInitialized { get; private set; }
        public bool IsLoggedIn => true;
        public IReadOnlyCollection<string> Permissions => ["friends"];
        public string AccessToken => "secret";

        public void Open()
        {
            // Set before the callback, which may already ask for it.
            IsInitialized = true;
            _initialized();
        }

        public void Initialize(Action initialized) => _initialized = initialized;
        public void LogIn(IReadOnlyList<string> readPermissions, Action<string?> finished) => Answer = finished;
        public void LogOut() { }
        public void ReportActivation() { }
        public void LogEvent(string name, string? parameter = null, string? value = null) => Told.Add($"{name} {parameter} {value}");
        public void FetchDeferredLink(Action<string?> answer) => answer("lark://isle");
    }
}
