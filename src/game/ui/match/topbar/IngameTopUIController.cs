/*
 * Ties the bar above the map to one match and one player. Initialize comes first: it stores the
 * game state controller, which the wallet, income and turn methods read without a null check, and
 * subscribes to the map events that refresh income and turn. SetTargetPlayerAndCurrency then
 * chooses the player together with both currencies. The score text changes only through
 * HandleOnScoreChanged. WhenDestroyed undoes what Initialize has attached.
 */
using Engine.Ui;
using Map.Presentation;
using Questboard;
using Tavu.StateControls.Toggle;
using Tutorials;

namespace UI.LevelUI;

/// <summary>The pills above the map: coins and income of one player, its score, and how far the match is.</summary>
public sealed class IngameTopUIController : ParentViewBehaviour
{
    [Authored] public CurrencyController MainCurrencyController = null!;
    /// <summary>Lets coins fly to their counter.</summary>
    [Authored] public WalletChunksManager MainCurrencyChunksManager = null!;
    [Authored] public CurrencyController ScoreCurrencyController = null!;
    [Authored] public WalletChunksManager ScoreCurrencyChunksManager = null!;
    /// <summary>Shows earnings where they are made, and pays them.</summary>
    [Authored] public CurrencyMapPopup CurrencyMapPopup = null!;

    [Authored] private Text? _score;
    /// <summary>The score that a daily task asks for.</summary>
    [Authored] private Text? _goal;
    [Authored] private Text? _income;
    [Authored] private Text? _turn;
    /// <summary>How the turn is written in a match that has a last one.</summary>
    [Authored] private string _turnFormat = "{0}/{1}";
    /// <summary>On when the end is near.</summary>
    [Authored] private ToggleState? _turnToggleState;
    [Authored] private int _remainingTurnsToWarning = 5;
    [Authored] private Button _scoreButton = null!;
    [Authored] private WindowDefinition? _ingameScoreWindow;

    private readonly EventSubscriptions _subscriptions = new();
    private AGameStateController? _gameStateController;
    private bool _scoreWindowOpened;

    /// <summary>Whose coins and score are shown.</summary>
    public int TargetPlayer { get; private set; }

    /// <summary>
    /// Belongs once in the life of the bar, because the handlers it adds are taken off only in
    /// WhenDestroyed.
    /// </summary>
    public void Initialize(AGameStateController gameStateController)
    {
        _gameStateController = gameStateController;
        var events = gameStateController.MapEventAggregator;
        _subscriptions.Add<PerTurnIncomeChangedEvent>(events, HandleIncomeChangedEvent);
        _subscriptions.Add<TurnNumberChangeEvent>(events, HandleOnTurnChanged);
        _subscriptions.Add<MaxTurnsLimitChangeEvent>(events, HandleOnMaxTurnsChanged);
        UpdateTurn();
        ShowGoal();
        _scoreButton.Clicked.Add(ShowScoreWindow);
        CurrencyMapPopup.Initialize(gameStateController);
    }

    public void SetTargetPlayerAndCurrency(int playerNumber, ABaseCurrencyDefinition mainCurrencyDefinition, ABaseCurrencyDefinition scoreCurrencyDefinition)
    {
        TargetPlayer = playerNumber;
        var wallet = GetWallet(playerNumber);
        MainCurrencyController.SetWalletAndCurrency(wallet, mainCurrencyDefinition);
        MainCurrencyChunksManager.SetWalletAndCurrency(wallet, mainCurrencyDefinition);
        UpdateIncome();
        ScoreCurrencyController.SetWalletAndCurrency(wallet, scoreCurrencyDefinition);
        ScoreCurrencyChunksManager.SetWalletAndCurrency(wallet, scoreCurrencyDefinition);
    }

    /// <summary>Keeps the currencies.</summary>
    public void SetTargetPlayer(int playerNumber)
    {
        TargetPlayer = playerNumber;
        SetWallet(GetWallet(playerNumber));
        UpdateIncome();
    }

    public void SetWallet(Wallet? wallet)
    {
        MainCurrencyController.SetWallet(wallet);
        MainCurrencyChunksManager.SetWallet(wallet);
    }

    public void HandleOnScoreChanged(int newScore, int oldScore) => _score.OrNull()?.Value = newScore.ToString();

    public void UpdateTurn()
    {
        var world = _gameStateController!.World;
        int? limit = world.MapData is SinglePlayerMapData { MaxTurnsLimitEnabled: true } match ? match.MaxTurnsLimit : null;
        // Without a limit the subtraction gives null, and a comparison with null is false, so the
        // warning stays off. With a limit of 30 and 5 warning turns it comes on at turn 25, since
        // 30 - 25 = 5.
        _turnToggleState.OrNull()?.State = limit - world.TurnNumber <= _remainingTurnsToWarning;
        // The shown number stops at the limit: turn 31 of 30 is still written as 30/30 in the
        // default format.
        _turn.OrNull()?.Value = limit == null ? world.TurnNumber.ToString() : string.Format(_turnFormat, Math.Min(world.TurnNumber, limit.Value), limit);
    }

    public void UpdateIncome() => _income.OrNull()?.Value = "+" + _gameStateController!.GetTotalIncomePerTurn(TargetPlayer);

    /// <summary>Once at a time.</summary>
    public void ShowScoreWindow()
    {
        // Nothing opens while the window is already up, before Initialize has run, or during the
        // initial tutorial match.
        if (_scoreWindowOpened || _gameStateController is not { World: var world } || AGame.IsServiceRegistered<HexInitialTutMatchController>())
            return;
        var players = new IngameScoreWindowController.Params(world.GetPlayerByItsNumber(TargetPlayer) as HexPlayer, world.Players);
        // The flag follows what Open returned, so a failed attempt leaves the button usable. The
        // callback clears it again.
        _scoreWindowOpened = MatchWindows.Open(_ingameScoreWindow, players, _ => _scoreWindowOpened = false) != null;
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        // The subscriptions end before the controller is let go, because their handlers would fail
        // on a null controller.
        _subscriptions.End();
        _gameStateController = null;
        _scoreButton.Clicked.Remove(ShowScoreWindow);
    }

    private void ShowGoal()
    {
        // Without a daily task the goal text is left as it was authored.
        if (!DailyTaskDefinition.TryGetPlayed(out var task))
            return;
        _goal.OrNull()?.SceneObject.SetActive(true);
        _goal.OrNull()?.Value = $"/ {task.TargetScore.InLanguage()}";
    }

    /// <summary>
    /// A number that belongs to no player gives null, which is handed on to the currency displays
    /// as it is.
    /// </summary>
    private Wallet? GetWallet(int playerNumber) => _gameStateController!.World.GetPlayerByItsNumber(playerNumber)?.Wallet;
    private void HandleIncomeChangedEvent(PerTurnIncomeChangedEvent incomeChanged) => UpdateIncome();
    private void HandleOnTurnChanged(TurnNumberChangeEvent turnNumberChange) => UpdateTurn();
    private void HandleOnMaxTurnsChanged(MaxTurnsLimitChangeEvent limitChange) => UpdateTurn();
}
