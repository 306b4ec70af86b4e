using Engine.Animation;
using Hints.Events;
using Map.Rules;
using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Map.GameActions;
using Tavu.TurnBasedGame.Research;
using Tavu.View.Screen;
using Tutorials;
using UI.LevelUI;
using UI.LevelUI.Events;

namespace Hints;

/// <summary>Who hesitates gets a hint: a bubble over something worth doing. A tap on it leads there.</summary>
public sealed class HexHintsManager : Component, IOnScreenPrepareListener
{
    /// <summary>Above a place that is higher than this share of the screen, a bubble would lie behind coins and score.</summary>
    private const float TopRow = 0.75f;

    [Authored] public ABaseHintController[] Hints = [];
    /// <summary>Seconds without a deed before a hint comes; and the same later in a match.</summary>
    [Authored] public float InitialHintTime = 3;
    [Authored] public float LongHintTime = 6;
    /// <summary>Seconds without a deed before a hint comes in the first match and on its isle; and later in a match.</summary>
    [Authored] public float TutorialHintTime = 4;
    [Authored] public float TutorialLongHintTime = 7;
    /// <summary>After this turn the long times hold.</summary>
    [Authored] public int IncreaseCDAfterTurns = 6;

    private readonly EventSubscriptions _subscriptions = new();
    private ClassicGameStateController? _gameStateController;
    private MapUIController? _mapUIController;
    private ABaseHintController? _activeHint;
    private Routine? _hintsRoutine;
    private int _currentHintRotationIndex;
    private bool _isHintBubbleActive;
    private bool _isRoutinePaused;
    private bool _isChoosingGift;

    public ABaseHintController? ActiveHint => _activeHint;

    public float CurrentHintTime
    {
        get
        {
            var isLate = _gameStateController?.World.TurnNumber > IncreaseCDAfterTurns;
            return IsTutorialLevel ? isLate ? TutorialLongHintTime : TutorialHintTime : isLate ? LongHintTime : InitialHintTime;
        }
    }

    private static bool IsTutorialLevel => AGame.IsServiceRegistered<HexInitialTutMatchController>()
        || AGame.TryGetService(out LevelManager? levels) && levels.CurrentLevelContext is WorldLevelContext { World.WorldNumber: -1 };

    /// <summary>Not for who is led by a lesson, or has a gift to choose.</summary>
    private bool MayCome => !_isRoutinePaused && !_isChoosingGift && !HexInitialTutMatchController.IsLeading && _activeHint == null;

    private IMapEventAggregator Events => _gameStateController!.World.MapEventAggregator;

    public void OnScreenPrepare(BaseScreenController screenController)
    {
        if (!AGame.TryGetService(out AGameController? match) || match.GameStateController is not ClassicGameStateController controller || Hints.Length == 0)
            return;
        _gameStateController = controller;
        _mapUIController = (match as GameController)?.LevelUIController.MapUIController;
        foreach (var hint in Hints)
            hint.InitializeHint(controller);
        controller.OnPlayerChanged += OnPlayerChangedHandler;
        _subscriptions.Add<GameStateChangedEvent>(Events, HandleGameStateChanged);
        _subscriptions.Add<ShowNextHintEvent>(Events, _ => HandleShowNextHint());
        _subscriptions.Add<WinnerTeamPreSelected>(Events, _ => EndRoutine());
        _subscriptions.Add<ToggleCityLvlUpBonusUIEvent>(Events, toggle => HandleGift(toggle.Enable));
        _subscriptions.Add<ToggleUnitLvlUpBonusUIEvent>(Events, toggle => HandleGift(toggle.Enable));
        _subscriptions.Add<ResearchUnlockedEvent>(Events, _ => TakeBubbleAway());
        _subscriptions.Add<UnitHealByPlayerPAEvent>(Events, _ => TakeBubbleAway());
    }

    public void PauseRoutine(bool pause)
    {
        _isRoutinePaused = pause;
        TakeBubbleAway();
    }

    /// <summary>By priority, or the next in turn, for players who ask again and again.</summary>
    public ABaseHintController? GetNextHint(bool checkIfCompleted, bool getCircularWithoutPriorities)
    {
        var hint = getCircularWithoutPriorities ? FindNextInTurn(checkIfCompleted) : FindMostImportant(checkIfCompleted);
        return hint != null && hint.IsHintRelevant() && !(checkIfCompleted && hint.IsCompleted) ? hint : null;
    }

    public void DisplayHint(ABaseHintController hint, bool focusImmediately)
    {
        if (!hint.IsHintRelevant())
            return;
        _activeHint = hint;
        hint.OnDisplayHint();
        if (focusImmediately)
        {
            Focus(hint);
            return;
        }
        _isHintBubbleActive = true;
        Events.Trigger(new ToggleHintButtonNotification(true, hint));
        _mapUIController.OrNull()?.ShowHintUI(hint.HintPosition, () =>
        {
            _isHintBubbleActive = false;
            Events.Trigger(new ToggleHintButtonNotification(false, hint));
            Focus(hint);
        }, hint.InputArg.TitleTerm);
        KeepSightFree();
    }

    protected override void WhenDestroyed()
    {
        _subscriptions.End();
        if (_gameStateController is not null)
            _gameStateController.OnPlayerChanged -= OnPlayerChangedHandler;
        base.WhenDestroyed();
    }

    private ABaseHintController? FindMostImportant(bool checkIfCompleted)
    {
        Array.ForEach(Hints, hint => hint.UpdateHint());
        return Hints.Where(hint => !(checkIfCompleted && hint.IsCompleted)).MaxBy(hint => hint.ItemPriority);
    }

    private ABaseHintController? FindNextInTurn(bool checkIfCompleted)
    {
        for (var i = 0; i < Hints.Length; i++)
        {
            _currentHintRotationIndex = (_currentHintRotationIndex + 1) % Hints.Length;
            var hint = Hints[_currentHintRotationIndex];
            hint.UpdateHint();
            if (hint.IsHintRelevant() && !(hint.IsCompleted && (checkIfCompleted || hint is CaptureCityHint)))
                return hint;
        }
        return null;
    }

    private void Focus(ABaseHintController hint)
    {
        _gameStateController!.MapSequencer?.AppendMapEvent(new MoveCameraSAction(hint.HintPosition, 0.3f, 10, Ease.InOutQuad));
        hint.OnHintCompleted += OnHintCompletedHandler;
        hint.FocusOnHintContext();
        hint.HintWindowClosed();
    }

    private void ResetCurrentHint()
    {
        var hint = _activeHint;
        _activeHint = null;
        _isHintBubbleActive = false;
        if (hint != null)
        {
            _mapUIController.OrNull()?.HideHintUI();
            hint.OnHintCompleted -= OnHintCompletedHandler;
            hint.ResetHint();
        }
        Events.Trigger(new ToggleHintButtonNotification(false, hint));
    }

    private void OnHintCompletedHandler()
    {
        _mapUIController.OrNull()?.HideHintUI();
        if (_activeHint != null)
            _activeHint.OnHintCompleted -= OnHintCompletedHandler;
        _activeHint = null;
    }

    /// <summary>The bubble that is seen leads on at once; without one the next hint in turn does, and at last the end of the turn.</summary>
    private void HandleShowNextHint()
    {
        var shown = _isHintBubbleActive ? _activeHint : null;
        ResetCurrentHint();
        shown?.UpdateHint();
        var hint = shown != null ? shown.IsHintRelevant() ? shown : null : GetNextHint(checkIfCompleted: false, getCircularWithoutPriorities: true);
        if (hint != null)
        {
            DisplayHint(hint, focusImmediately: true);
            return;
        }
        Events.Trigger(new DeselectAllEvent());
        Events.Trigger(new EndTurnHintEvent());
    }

    private void OnPlayerChangedHandler(int playerNumber)
    {
        if (_gameStateController!.World.GetPlayerByItsNumber(playerNumber) is not { IsLocalPlayer: true })
        {
            EndRoutine();
            return;
        }
        foreach (var hint in Hints.Where(hint => hint.ResetOnNewTurn))
            hint.ResetHint();
        BeginRoutine();
    }

    private void BeginRoutine()
    {
        if (_gameStateController!.GameState is null or AnimatingRevealState)
            return;
        EndRoutine();
        _isRoutinePaused = false;
        _hintsRoutine = StartRoutine(HintsRoutine());
    }

    private void EndRoutine()
    {
        ResetCurrentHint();
        _hintsRoutine?.Stop();
        _hintsRoutine = null;
    }

    /// <summary>
    /// The bubble covers nobody whom the selected unit can strike, and neither the units nor the sign of a city behind its place. What
    /// is selected needs none itself.
    /// </summary>
    private void KeepSightFree()
    {
        if (!_isHintBubbleActive || !_gameStateController!.World.TryGetCell(_gameStateController.World.MapData.MapSettings.HexSize.CellAt(_activeHint!.HintPosition), out var cell))
            return;
        AGame.TryGetService(out CameraController? camera);
        var behind = camera.OrNull()?.GetCellBehind(cell);
        var targets = (_gameStateController.GameState as UnitSelectedState)?.UnitsInRange ?? [];
        _mapUIController.OrNull()?.PlaceHint(
            IsSelected(cell) ? HintSpot.Nowhere
            : targets.Exists(target => target.ContainerLocation as ABaseCell == cell) || IsTaken(behind) && IsTaken(cell) ? HintSpot.Aside
            : IsTaken(behind) || camera.OrNull()?.MainCamera?.WorldToViewport(cell.Transform.Position).Y > TopRow ? HintSpot.Upon
            : HintSpot.Above);

        static bool IsTaken(ABaseCell? place) => place != null && (place.Units is { Count: > 0 } || place.GetMapEntityOnCell<BaseCity>() != null);
    }

    private bool IsSelected(ABaseCell cell) => _gameStateController!.GameState switch
    {
        UnitSelectedState state => ReferenceEquals(state.Unit.ContainerLocation, cell),
        CellSelectedState state => state.BaseCell == cell,
        _ => false,
    };

    private void HandleGift(bool isChoosing)
    {
        _isChoosingGift = isChoosing;
        TakeBubbleAway();
    }

    private void HandleGameStateChanged(GameStateChangedEvent evt)
    {
        KeepSightFree();
        if (IsBusy(evt.CurrentState) || evt.CurrentState is GameOverState)
            PauseRoutine(true);
        else if (IsBusy(evt.PreviousState))
            PauseRoutine(false);
        // After the wave of a new map, and where a saved match goes on.
        if (_hintsRoutine is not { IsRunning: true } && evt.PreviousState is null or AnimatingRevealState && _gameStateController!.World.CurrentPlayer is { IsLocalPlayer: true })
            BeginRoutine();
    }

    private static bool IsBusy(AGameState? state) => state is WaitingForActionToEndState or AnimatingRevealState or AITurnState;

    private IEnumerator HintsRoutine()
    {
        while (true)
        {
            while (!MayCome)
            {
                DropWhatIsDone();
                yield return null;
            }
            for (var idle = 0f; idle < CurrentHintTime && !_isRoutinePaused; idle += Clock.Delta)
                yield return null;
            if (MayCome && GetNextHint(checkIfCompleted: true, getCircularWithoutPriorities: false) is { } hint)
                DisplayHint(hint, focusImmediately: false);
            yield return null;
        }
    }

    /// <summary>Something else needs the player now, the coins for it went into a research, or its unit was healed and is done.</summary>
    private void TakeBubbleAway()
    {
        if (_isHintBubbleActive)
            ResetCurrentHint();
    }

    /// <summary>The player did it without a tap on the bubble. A city only wants to be seen: its bubble stays until he does something.</summary>
    private void DropWhatIsDone()
    {
        if (_activeHint is { IsCompleted: true } and not CaptureCityHint)
            ResetCurrentHint();
    }
}
