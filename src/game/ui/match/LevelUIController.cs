/*
 * Chooses what the player sees during a match and rebuilds that choice from the state of the match
 * each time DisplayUI runs. Initialize has to come first: it stores the state controller that
 * World, the top bar and the panels depend on, and subscribes to its turn and player events.
 * DisplayUI then picks the panel of the selected cell or unit, or none, and sets the replay bar,
 * the rival's banner, the main buttons and the taps on the map to match. WhenDestroyed undoes the
 * subscriptions and removes the top bar, which is a copy handed to the window manager.
 */
using Engine.Animation;
using Engine.Ui;
using Map.Rules;
using Tavu.Adverts;
using Tavu.TurnBasedGame.Research;
using Tavu.View.Screen.Behaviour;
using Tutorials;

namespace UI.LevelUI;

/// <summary>
/// The root of the interface of a match. It alone decides which panel is seen: here by the state of the match, in the other
/// files what windows the player opens, and how he leaves.
/// </summary>
public sealed partial class LevelUIController : ScreenRootParentBehaviour
{
    /// <summary>Jumps to whatever was pressed.</summary>
    [Authored] private ClipPlayer? clickFX;
    [Authored] private RectTransform _screenCanvasTransform = null!;
    [Authored] private MainUIController _mainUI = null!;
    [Authored] private CityLevelUpUIController _cityLevelUpUI = null!;
    [Authored] private UnitLevelUpUIController _unitLevelUpUI = null!;
    [Authored] private CellUIController _cellUIController = null!;
    [Authored] private UnitUIController _unitUIController = null!;
    /// <summary>Stands while a rival plays.</summary>
    [Authored] private RectTransform _aiTurnUI = null!;
    /// <summary>With it the player hurries the clouds.</summary>
    [Authored] private SceneObject _skipAnimationUI = null!;
    /// <summary>Stands above all windows.</summary>
    [Authored] private IngameTopUIController _topBar = null!;
    [Authored] private ReplayUIController? _replayUIController;
    [Authored] private StrategyAutoplayController? _autoplayUI;
    [Authored] private Button _settingsButton = null!;
    [Authored] private HexInGameNotificationManager _inGameNotificationManager = null!;
    [Authored] private LevelObjectiveDisplay? _levelObjectiveDisplay;
    [Authored] private NewTurnPopupController _newTurnPopupController = null!;
    [Authored] private Triumph _triumph = null!;
    /// <summary>What floats over the map.</summary>
    [Authored] private MapUIController _mapUIController = null!;

    /// <summary>Which technologies tell something about a thing on the map.</summary>
    private readonly TechnologyInfoDictionary _technologyInfoDictionary = [];
    private AGameController? _gameController;
    private AGameStateController? _gameStateController;
    /// <summary>
    /// The copy of _topBar made by InitializeTopUI. It is handed to the window manager's top layer,
    /// so DestroyTopUI has to take it out and destroy it explicitly.
    /// </summary>
    private IngameTopUIController? _ingameTopUIController;
    /// <summary>
    /// The panel of the selected cell or unit, or null when the state has no such target. DisplayUI
    /// keeps it so that the next call knows what to hide.
    /// </summary>
    private IMapObjectUI? _currentUI;
    /// <summary>
    /// While this is true DisplayUI returns at once, so a change of state in the meantime leaves
    /// the screen as it is until DisplayUI is called again with the flag down.
    /// </summary>
    private bool _levelUpUIActive;

    public Button SettingsButton => _settingsButton;
    public LevelObjectiveDisplay? LevelObjectiveDisplay => _levelObjectiveDisplay;
    public MainUIController MainUI => _mainUI;
    public MapUIController MapUIController => _mapUIController;
    public RectTransform ScreenCanvasTransform => _screenCanvasTransform;

    /// <summary>
    /// Usable from the first line of Initialize until WhenDestroyed clears the field; outside that
    /// span it throws.
    /// </summary>
    private IGameWorld World => _gameStateController!.World;

    /// <summary>Once, when the match is loaded.</summary>
    public void Initialize(AGameStateController gameStateController)
    {
        // Set before anything else, because InitializeTopUI and World read it.
        _gameStateController = gameStateController;
        _gameController = AGame.Service<AGameController>();
        InitializeTopUI();
        _mainUI.Initialize(gameStateController);
        _triumph.Initialize(World);
        // A second call to Initialize would add these handlers twice, while WhenDestroyed takes
        // each off once. The top bar alone guards itself against being built again.
        gameStateController.OnNextTurnStarted += HandleNextTurnStarted;
        gameStateController.OnPlayerChanged += HandlePlayerChanged;
        _cellUIController.Initialize(_technologyInfoDictionary);
        _cellUIController.HideUI();
        _unitUIController.HideUI();
        AwaitFirstInput();
    }

    /// <summary>Whose coins and score the top bar shows.</summary>
    public void SetTopUITargetPlayer(int playerNumber, ABaseCurrencyDefinition mainCurrencyDefinition, ABaseCurrencyDefinition scoreCurrencyDefinition) =>
        _ingameTopUIController!.SetTargetPlayerAndCurrency(playerNumber, mainCurrencyDefinition, scoreCurrencyDefinition);

    /// <summary>
    /// Does nothing before the top bar exists, unlike SetTopUITargetPlayer, which needs Initialize
    /// to have run.
    /// </summary>
    public void DisableTopUI() => _ingameTopUIController?.SceneObject.SetActive(false);
    public void SetMapUIInteractive(bool state) => _mapUIController.SetInteractible(state);

    /// <summary>Shows what belongs to the present state of the match. A choice after a level-up keeps the screen to itself.</summary>
    public void DisplayUI()
    {
        if (_levelUpUIActive || _gameStateController is not { } match)
            return;
        var state = match.GameState;
        var target = (state as IHasTargetObject)?.Target;
        var previous = _currentUI;
        // Going from one cell to another yields the same panel: it is hidden below and then
        // displayed again with the new target. Hiding comes before displaying for that reason; the
        // other way round the panel would end up hidden.
        _currentUI = target switch { HexCell => _cellUIController, ABaseUnit => _unitUIController, _ => null };
        previous?.HideUI();

        ShowReplay();
        // No current player counts as not local, so the main buttons stay away then too.
        var isLocal = match.World.CurrentPlayer is { IsLocalPlayer: true };
        // The two patterns are joined before the && applies, so both states need a player who is
        // not local. A TurnChangingState that leads to the local player's turn gives false here.
        var isRivalsTurn = state is AITurnState or TurnChangingState && !isLocal;
        _aiTurnUI.SceneObject.SetActive(isRivalsTurn && !HexInitialTutMatchController.IsArriving);
        _levelObjectiveDisplay.OrNull()?.SetObjectiveDisplayVisibility(!isRivalsTurn);
        if (isRivalsTurn)
            _newTurnPopupController.Hide();
        _skipAnimationUI.SetActive(state is AnimatingRevealState);

        // The first case that fits wins, so a selected cell or unit goes before the checks on the
        // state below.
        if (_currentUI != null)
        {
            _currentUI.DisplayUI(match, target!);
            // The state is read from the match again, so a change made while the panel was being
            // displayed is taken into account. A selected unit takes the place of the main
            // buttons, but the map still answers taps.
            ShowAround(mainUI: match.GameState is not UnitSelectedState, taps: true);
        }
        else if (state is GameOverState)
        {
            ShowAround(mainUI: false, taps: false);
            // Reaching the end of the match is what starts leaving it; no press of a button is
            // needed.
            QuitGame(finished: true);
        }
        else if (state is AnimatingRevealState)
        {
            // Taps stay on during the reveal, when the skip control set active above is on the
            // screen.
            ShowAround(mainUI: false, taps: true);
        }
        else if (!isLocal || match.GameState is AITurnState or WaitingForActionToEndState || IsTurnGivenAway(match.GameState))
        {
            // A rival is at play, an action is still running, or autoplay has the coming turn:
            // neither the buttons nor the map may take input.
            ShowAround(mainUI: false, taps: false);
        }
        else
        {
            ShowAround(mainUI: true, taps: true);
            HideBanners();
        }
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        ListenToMatch();
        _settingsButton.SceneObject.SetActive(true);
        _settingsButton.Clicked.Add(ShowSettings);
        // The manager is initialized with the sequencer before its listeners are registered, so no
        // map event can reach it half set up.
        _inGameNotificationManager.Initialize(AGame.Service<IMapSequencer>());
        _inGameNotificationManager.RegisterListeners(AGame.Service<IMapEventAggregator>());
    }

    protected override void WhenDestroyed()
    {
        _settingsButton.Clicked.Remove(ShowSettings);
        LeaveMatch();
        DestroyTopUI();
        // Null when the match was never initialized; there is nothing to unsubscribe from then.
        if (_gameStateController is not null)
        {
            _gameStateController.OnNextTurnStarted -= HandleNextTurnStarted;
            _gameStateController.OnPlayerChanged -= HandlePlayerChanged;
            _gameStateController = null;
        }
        base.WhenDestroyed();
    }

    private void InitializeTopUI()
    {
        // Keeps a single copy in the top layer if this is called again.
        if (_ingameTopUIController.Exists())
            return;
        _ingameTopUIController = Copy(_topBar);
        VevIvaz.WindowManager.AddViewToTopUI(_ingameTopUIController.Transform, _ingameTopUIController, asFirstChild: true);
        _ingameTopUIController.Initialize(_gameStateController!);
    }

    private void DestroyTopUI()
    {
        if (!_ingameTopUIController.Exists())
            return;
        // When the game itself shuts down the services may be gone already. The copy is destroyed
        // in either case.
        if (AGame.HasInstance && AGame.TryGetService(out WindowManager? windows))
            windows.RemoveViewFromTopUI(_ingameTopUIController);
        Destroy(_ingameTopUIController.SceneObject);
    }

    private void ShowReplay()
    {
        if (!_replayUIController.Exists())
            return;
        var replay = _gameController?.IntelligenceController as ReplayActionsIntelligence;
        // Null unless the match is driven by recorded actions. The bar gets its source and is
        // brought up to date before it becomes visible, so it does not appear with old contents.
        if (replay != null)
        {
            _replayUIController.ReplayIntelligence = replay;
            _replayUIController.UpdateDisplay();
        }
        _replayUIController.SceneObject.SetActive(replay != null);
    }

    /// <summary>The buttons do not flash up between two turns that a computer plays for the player.</summary>
    private static bool IsTurnGivenAway(AGameState? state) =>
        state is TurnChangingState && AGame.TryGetService(out AStrategyAutoplayManager? autoplay) && autoplay.IsAutoplayRequested;

    /// <summary>
    /// The main buttons and the taps on the map are set together in each case of DisplayUI, so
    /// neither keeps a value from the state before.
    /// </summary>
    private void ShowAround(bool mainUI, bool taps)
    {
        _mainUI.SetCanvasGroupActivity(mainUI);
        SetMapUIInteractive(taps);
    }

    private static void HideBanners()
    {
        if (AGame.TryGetService(out IAds? ads))
            ads.HideBanner(BannerPosition.All);
    }
}
