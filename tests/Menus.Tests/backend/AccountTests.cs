/*
 * Checks how the game logs in to its backend and moves the saved data of an old player into an
 * account there. AddMigration puts the migration service into the game, LogIn runs the login
 * routine until the accounts are loaded, and the nested Service stands in for the network. Service
 * notes logins and scripts in the order of the calls and answers within the call. Tests set its
 * Answer, Refusal or FailsAt before logging in and afterwards read what was noted.
 */
using Analytics;
using Larkmere.Tests.Levels;
using Newtonsoft.Json.Linq;
using Tavu.Services;
using Xunit;
using Headers = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Larkmere.Tests.Backend;

public sealed class AccountTests : LevelFixture
{
    /// <summary>
    /// A refusal that has nothing to do with the connection, so no window asks the player to look
    /// for one.
    /// </summary>
    private static readonly GameBackendError Banned = new(GameBackendErrorCode.AccountBanned, "Behave!");

    private readonly Service _service = new();

    /// <summary>
    /// xUnit builds a new instance for each case, so no test sees the calls of another. The backend
    /// has to be in place before the first login.
    /// </summary>
    public AccountTests() => Accounts.Backend = _service;

    private static GameBackendManager Accounts => AGame.Service<GameBackendManager>();
    private static GameBackendMigrationManager Migration => AGame.Service<GameBackendMigrationManager>();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_nothing_to_take_along_does_not_log_in(bool isMigrating)
    {
        // Two ways to have nothing to move: no migration service at all, or one with a player who
        // never finished the first match.
        if (isMigrating)
            AddMigration(isOldPlayer: false);
        var news = 0;
        VevIvaz.EventAggregator.Register<EventNewUserMigrationInteraction>(_ => news++);
        Accounts.StartRoutine(Accounts.Login());
        // No time is stepped, so the routine must finish within StartRoutine. The event still
        // comes once, though no login was sent.
        Assert.Equal((true, 1, 0), (Accounts.Loaded, news, _service.Logins.Count));
    }

    [Fact]
    public void Everything_that_is_saved_goes_along_piece_by_piece()
    {
        AddMigration(isOldPlayer: true);
        // The name makes the profile longer than two pieces of 25000 characters, so that it has to
        // be cut into three.
        AGame.Service<PlayerManager>().Name = new string('x', 60_000);
        LogIn();

        var login = Assert.Single(_service.Logins);
        Assert.True(login.CreateAccount);
        // Saved games are locked with the id of the device.
        Assert.DoesNotContain(Device.Id, login.PlayerId);
        Assert.Equal("robin", Accounts.LoginData!.PlayerId);

        // The parameter of each upload is a dictionary with one entry, and an empty dictionary
        // ends the series.
        var pieces = _service.Scripts.Where(script => script.FunctionName == "UploadUserData").Select(script => (Dictionary<string, string>)script.Parameter!).ToList();
        Assert.Empty(pieces[^1]);
        // Keys are number and store joined by a star, so "1*_plProfD" falls into the group
        // "_plProfD". Grouping keeps the order of the calls within a store, which the checks below
        // rely on.
        var stores = pieces.SkipLast(1).Select(piece => piece.Single()).GroupBy(piece => piece.Key.Split('*')[1]).ToDictionary(store => store.Key, store => store.ToList());
        // Each store of the saving manager must turn up, and no other.
        Assert.Equal(AGame.Service<SavingManager>().DataStorages.Select(store => store.SaveID).Order(), stores.Keys.Order());
        var profile = stores["_plProfD"];
        Assert.Equal(["0*_plProfD", "1*_plProfD", "2*_plProfD"], profile.Select(piece => piece.Key));
        Assert.Equal([25000, 25000], profile.Take(2).Select(piece => piece.Value.Length));
        // The pieces are cut without regard to the JSON, so they can be parsed only after they are
        // joined in order.
        Assert.Contains(new string('x', 60_000), JObject.Parse(string.Concat(profile.Select(piece => piece.Value))).ToString());

        // The preview for the account is sent last, after the pieces.
        var preview = JObject.Parse(((Dictionary<string, string>)_service.Scripts[^1].Parameter!)["UserMetaData"]);
        Assert.Equal(("DataUploaded", 1), (_service.Scripts[^1].FunctionName, (int)preview["AccountLevel"]!));
        Assert.Equal((true, true), (Migration.LastMigrationStatusSuccess, SaveData.ApplicationData.UserMigrated));
    }

    [Fact]
    public void A_piece_that_is_lost_leaves_the_account_where_it_is()
    {
        AddMigration(isOldPlayer: true);
        // Calls are counted from zero, so the second piece is lost. The series is still ended by
        // an empty piece, but "DataUploaded" is never called and the player does not count as
        // moved.
        _service.FailsAt = 1;
        LogIn();
        Assert.Equal((false, false), (Migration.LastMigrationStatusSuccess, SaveData.ApplicationData.UserMigrated));
        Assert.DoesNotContain(_service.Scripts, script => script.FunctionName == "DataUploaded");
        Assert.Empty((Dictionary<string, string>)_service.Scripts[^1].Parameter!);
    }

    [Fact]
    public void Without_a_connection_the_player_looks_for_one_or_plays_on()
    {
        AddMigration(isOldPlayer: true);
        Host.IsOffline = true;
        Accounts.StartRoutine(Accounts.Login());
        Host.StepSeconds(1);
        // A try without a connection leaves the window open with its message, and the accounts
        // stay unloaded.
        Host.Click("InternetNeeded/Frame/Body/Connect");
        Assert.True(Host.Find("InternetNeeded/Frame/Body/Failed")!.Active);
        Assert.False(Accounts.Loaded);
        Host.IsOffline = false;
        Host.Click("InternetNeeded/Frame/Body/Connect");
        Assert.True(Host.StepUntil(() => Accounts.Loaded));
        Assert.NotNull(Accounts.LoginData);

        Host.IsOffline = true;
        Accounts.StartRoutine(Accounts.Login());
        Host.StepSeconds(1);
        // Closing the window lets the game go on without an account. The single login is the one
        // made earlier, as nothing was sent while offline.
        Host.Click("InternetNeeded/Frame/Close");
        Assert.True(Host.StepUntil(() => Accounts.Loaded));
        Assert.Single(_service.Logins);
    }

    [Fact]
    public void A_login_that_fails_holds_nobody_up()
    {
        // The refusals below are logged as errors, which the host has to be told to expect.
        Host.Expect("[GameBackend] API call error: ");
        AddMigration(isOldPlayer: true);
        _service.Refusal = Banned;
        LogIn();
        Assert.Empty(AGame.Service<WindowManager>().OpenedWindows);

        // Unlike the ban, a lost connection brings up the window, from which the player can try
        // again.
        _service.Refusal = new GameBackendError(GameBackendErrorCode.ConnectionError, "Nobody there");
        LogIn();
        Host.StepSeconds(1);
        _service.Refusal = null;
        Host.Click("InternetNeeded/Frame/Body/Connect");
        Assert.True(Host.StepUntil(() => Accounts.LoginData != null));
    }

    [Fact]
    public void The_backend_says_how_long_accounts_can_move()
    {
        // The clock is held at noon so that the ends of the period can be given as seconds before
        // or after it.
        Host.SetNow(new DateTime(2030, 1, 1, 12, 0, 0), TimeZoneInfo.Utc);
        var noon = new DateTimeOffset(2030, 1, 1, 12, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
        // Nobody has logged in yet, so there is no end of the period to count down to.
        Assert.Equal(0, Accounts.GetTimeLeftInMigrationPeriod());
        // The end is a text with Unix seconds: noon plus 60 is still active, noon minus 60 is
        // over, and a text that is no number counts as over.
        Assert.True(Accounts.MigrationPeriodActive(Login(title: $"{noon + 60}")));
        Assert.False(Accounts.MigrationPeriodActive(Login(title: $"{noon - 60}")));
        Assert.False(Accounts.MigrationPeriodActive(Login(title: "soon")));
        // The flag is read without regard to case, and another text or a missing entry means not
        // uploaded.
        Assert.Equal([true, true, false, false], new[] { "True", "true", "no", null }.Select(uploaded => Accounts.AreDataSync(Login(uploaded: uploaded))));
    }

    [Fact]
    public void A_call_that_leads_nowhere_ends_at_once()
    {
        var request = new NoFunction();
        // The first MoveNext already returns false, so a routine that waits for this request is
        // not held up for a frame.
        Assert.False(request.SendRequest().MoveNext());
        Assert.Equal((true, false, "Request function not specified!"), (request.Completed, request.Success, request.Error!.Report));
    }

    [Fact]
    public void Each_kind_of_login_goes_its_own_way_with_what_the_caller_adds()
    {
        var login = new GameBackendLogin("Lark", "robin", CreateAccount: false, GameBackendInfo.All);
        var custom = new GameBackendCustomLoginRequest(_service, login, "7", new Dictionary<string, string> { ["X-Game"] = "Larkmere" });
        var ios = new GameBackendIOSLoginRequest(_service, login);
        // The second request is sent only if the first has ended at once, but a first that had not
        // would fail the assertion anyway.
        Assert.False(custom.SendRequest().MoveNext() || ios.SendRequest().MoveNext());
        // The fake joins player id, custom data and header into one text, which shows that all
        // three arrived. The iOS login ends in its own error.
        Assert.Equal(("robin 7 Larkmere", "iOS"), (custom.Result!.PlayerId, ios.Error!.Report));
    }

    [Fact]
    public void The_window_takes_the_player_over_and_the_game_ends_with_the_period()
    {
        AddMigration(isOldPlayer: true);
        // The period ends 20 seconds after the login. The game is still running after one second
        // and must have quit once 21 more have passed.
        _service.Answer = Login(title: $"{DateTimeHelper.ToEpochTimeInSeconds(Clock.Now) + 20}");
        LogIn();
        Migration.DisplayMigrationWindow();
        Host.StepSeconds(1);
        Host.Click("Migration/Frame/Body/Account/Row/Copy");
        Assert.Equal("robin", Device.Clipboard);
        Assert.True(Host.Find("Account/Uploaded")!.Active);
        Host.Click("Migration/Frame/Body/First");
        Assert.Contains(Host.Log, entry => entry.Message.StartsWith("Opens https://", StringComparison.Ordinal) && entry.Message.Contains("old"));
        Assert.False(Host.HasQuit);
        Host.StepSeconds(21);
        Assert.True(Host.HasQuit);
    }

    /// <summary>No scene has it; its template is the game's own.</summary>
    private static void AddMigration(bool isOldPlayer)
    {
        // The flag is what makes somebody an old player. It is set before the service is copied
        // into the game.
        SaveData.PlayerProfileData.InitialLevelTutorialFinished = isOldPlayer;
        EngineObject.Copy(Assets.Load<SceneObject>("services/Migration")!);
    }

    /// <summary>
    /// An argument left null leaves its key out, so tests can tell a missing entry from a wrong
    /// one. The end of the period belongs to the title, the upload flag to the player.
    /// </summary>
    private static GameBackendLoginResult Login(string? title = null, string? uploaded = null) => new("robin",
        title == null ? new Dictionary<string, string>() : new() { ["MigrationPeriodEnd"] = title }, uploaded == null ? new Dictionary<string, string>() : new() { ["DataUploaded"] = uploaded });

    /// <summary>
    /// The routine may need several frames for the pieces, so the game is stepped until it reports
    /// that it is loaded.
    /// </summary>
    private void LogIn()
    {
        Accounts.StartRoutine(Accounts.Login());
        Assert.True(Host.StepUntil(() => Accounts.Loaded));
    }

    private sealed class NoFunction() : AGameBackendRequest<string, string>(null, "");

    private sealed class Service : IGameBackend
    {
        public List<GameBackendLogin> Logins { get; } = [];
        public List<GameBackendScript> Scripts { get; } = [];
        public GameBackendLoginResult Answer { get; set; } = Login();
        public GameBackendError? Refusal { get; set; }
        /// <summary>The number of the call that is lost.</summary>
        public int FailsAt { get; set; } = -1;
        public string TitleId => "Lark";

        public void LoginWithAndroidDevice(GameBackendLogin login, Action<GameBackendLoginResult> onResult, Action<GameBackendError> onError, object? customData, Headers? extraHeaders)
        {
            // Noted before the refusal is looked at, so Logins also holds the attempts that
            // failed. The other two kinds of login are not noted.
            Logins.Add(login);
            if (Refusal != null)
                onError(Refusal);
            else
                onResult(Answer);
        }

        public void LoginWithIOSDevice(GameBackendLogin login, Action<GameBackendLoginResult> onResult, Action<GameBackendError> onError, object? customData, Headers? extraHeaders) =>
            onError(new GameBackendError(GameBackendErrorCode.UnknownError, "iOS"));

        public void LoginWithCustomId(GameBackendLogin login, Action<GameBackendLoginResult> onResult, Action<GameBackendError> onError, object? customData, Headers? extraHeaders) =>
            onResult(new GameBackendLoginResult($"{login.PlayerId} {customData} {extraHeaders?["X-Game"]}", new Dictionary<string, string>(), new Dictionary<string, string>()));

        public void ExecuteCloudScript(GameBackendScript script, Action<GameBackendScriptResult> onResult, Action<GameBackendError> onError, object? customData, Headers? extraHeaders)
        {
            Scripts.Add(script);
            // The call is already in the list, so its number is the count minus one. With the
            // default of -1 no call is lost.
            if (Scripts.Count - 1 == FailsAt)
                onError(Banned);
            else
                onResult(new GameBackendScriptResult());
        }
    }
}
