using Engine.Hosting;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>
/// Leads through the turns of a match and hands every tap to the present state. The rules derive from it: they say what the
/// steps of a turn mean, and hold the cycle up while their own work lasts. Over a whole turn it tells: turn ended (old player); a
/// frame later player changed and, when the rules are through with the start, next turn started (new player).
/// </summary>
public abstract class AGameStateController : Component
{
    private readonly EventSubscriptions _subscriptions = new();
    private AGameState? _gameState;

    /// <summary>These three tell the number of the player.</summary>
    public event Action<int>? OnTurnEnded;
    public event Action<int>? OnPlayerChanged;
    public event Action<int>? OnNextTurnStarted;
    public event Action? OnGameEnded;

    public abstract IGameWorld World { get; }

    /// <summary>Selects one unit after another for the player. None in a match without it.</summary>
    public ActorAutoCycler? Cycler { get; private set; }

    public IMapEventAggregator? MapEventAggregator => AGame.HasInstance ? AGame.Service<IMapEventAggregator>() : null;
    public IMapSequencer? MapSequencer => AGame.HasInstance ? AGame.Service<IMapSequencer>() : null;

    /// <summary>Setting the present state once more leaves and enters it again.</summary>
    public AGameState? GameState
    {
        get => _gameState;
        set => Enter(value);
    }

    /// <summary>From the end of a turn until everybody has heard of it.</summary>
    public bool TurnEnding { get; protected set; }

    /// <summary>The match is over: no turn ends or starts any more.</summary>
    public bool GameEnded { get; set; }

    /// <summary>The player at the helm may act: from the moment in which everybody hears of the turn until its player ends it.</summary>
    public bool IsTurnRunning { get; private set; }

    public abstract bool IsThereAWinnerTeam { get; set; }
    public abstract bool IsLastTurn { get; set; }

    /// <summary>Up to when the time played has been counted, in seconds since 1970.</summary>
    public abstract long LastPlayTimeEpochProcessed { get; set; }

    /// <summary>The rules raise these while their own part of the step lasts. The cycle waits.</summary>
    protected bool StartingGame { get; set; }
    protected bool StartingNextTurn { get; set; }
    protected bool EndingTurn { get; set; }

    public virtual void SelectCell(ABaseCell cell) => GameState = new CellSelectedState(this, cell);
    public virtual void SelectUnit(ABaseUnit unit) => GameState = new UnitSelectedState(this, unit);

    public void DeselectAll()
    {
        if (GameState is CellSelectedState or UnitSelectedState)
            GameState = new WaitingForInputState(this);
    }

    /// <summary>Looks anew at what can be done with the selection.</summary>
    public void UpdateSelectionState()
    {
        if (GameState is CellSelectedState or UnitSelectedState)
            Enter(GameState);
    }

    /// <summary>True when the match has used the key up.</summary>
    public abstract bool OnBackKeyPressed();
    public abstract bool CanCaptureCity(ABaseUnit unit);
    public abstract bool CanDiscoverMapObject(ABaseUnit unit);
    public abstract int GetTotalIncomePerTurn(int playerNumber);
    public void InitializeGame() => StartRoutine(StartGameRoutine());
    public void EndTurn(int playerNumber) => StartRoutine(EndTurnRoutine());

    /// <summary>Forgets the present state without leaving it.</summary>
    public void Reset()
    {
        _gameState = null;
        TurnEnding = false;
        GameEnded = false;
        IsTurnRunning = false;
    }

    public virtual void PlayerChanged(int playerNumber) => Guard.Raise(OnPlayerChanged, playerNumber);

    public virtual void OnGameOver()
    {
        IsTurnRunning = false;
        GameState = new GameOverState(this);
        Guard.Raise(OnGameEnded);
    }

    public IEnumerator StartGameRoutine()
    {
        var playerNumber = World.CurrentPlayerNumber;
        PlayerChanged(playerNumber);
        StartGame();
        while (StartingGame)
            yield return null;
        StartNextTurn(playerNumber);
        while (StartingNextTurn)
            yield return null;
        BeginTurn(playerNumber);
    }

    public IEnumerator EndTurnRoutine()
    {
        if (GameEnded)
            yield break;
        IsTurnRunning = false;
        TurnEnding = true;
        EndTurn();
        while (EndingTurn)
            yield return null;
        if (!GameEnded)
            Guard.Raise(OnTurnEnded, World.CurrentPlayerNumber);
        TurnEnding = false;
        // A player may have given up in the meantime.
        if (GameEnded)
            yield break;
        if (IsOver())
            yield break;
        yield return null;
        StartRoutine(NextTurnRoutine());
    }

    public IEnumerator NextTurnRoutine()
    {
        if (GameEnded)
            yield break;
        var playerNumber = SelectNextPlayer();
        while (StartingNextTurn)
            yield return null;
        // A round that nobody may play has no turns.
        if (GameEnded || IsOver())
            yield break;
        PlayerChanged(playerNumber);
        StartNextTurn(playerNumber);
        while (StartingNextTurn)
            yield return null;
        if (!GameEnded)
            BeginTurn(playerNumber);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (MapEventAggregator is { } events)
        {
            _subscriptions.Add<CellHighlightedEvent>(events, HandleCellHighlightedEvent);
            _subscriptions.Add<CellDehighlightedEvent>(events, HandleCellDehighlightedEvent);
            _subscriptions.Add<SelectCellEvent>(events, HandleSelectCellEvent);
            _subscriptions.Add<SelectUnitEvent>(events, HandleSelectUnitEvent);
            _subscriptions.Add<SelectUnitOnCellEvent>(events, HandleSelectUnitOnCellEvent);
            _subscriptions.Add<DeselectAllEvent>(events, HandleDeselectAllEvent);
            _subscriptions.Add<UpdateSelectionEvent>(events, HandleUpdateSelectionEvent);
            _subscriptions.Add<EndTurnPAEvent>(events, HandleEndTurnEvent);
        }
        Cycler = SceneObject.Get<ActorAutoCycler>();
    }

    protected override void WhenDestroyed()
    {
        _subscriptions.End();
        base.WhenDestroyed();
    }

    protected virtual void HandleSelectCellEvent(SelectCellEvent selectCell) => GameState?.OnCellClicked(selectCell.Cell);
    protected virtual void HandleSelectUnitEvent(SelectUnitEvent selectUnit) => GameState?.OnUnitClicked(selectUnit.Unit);

    protected virtual void HandleSelectUnitOnCellEvent(SelectUnitOnCellEvent selectUnit)
    {
        if (selectUnit.Cell.MapEntityContainer?.GetMapEntity<ABaseUnit>() is { } unit)
            GameState?.OnUnitClicked(unit);
    }

    protected abstract void StartGame();
    protected abstract void StartNextTurn(int playerNumber);

    /// <summary>Stores the next player in the world and answers its number. With a new round the match may be over.</summary>
    protected abstract int SelectNextPlayer();
    protected abstract void EndTurn();

    /// <summary>True when the match is over.</summary>
    protected abstract bool CheckEndGame();

    private bool IsOver()
    {
        if (!CheckEndGame())
            return false;
        GameEnded = true;
        OnGameOver();
        return true;
    }

    private void BeginTurn(int playerNumber)
    {
        IsTurnRunning = true;
        Guard.Raise(OnNextTurnStarted, playerNumber);
    }

    private void Enter(AGameState? state)
    {
        var previous = _gameState;
        previous?.OnStateExit();
        _gameState = state;
        state?.OnStateEnter();
        // Entering may have led on to yet another state: this one is told last and names that one too.
        MapEventAggregator?.Trigger(new GameStateChangedEvent(this, _gameState, previous));
    }

    private void HandleCellHighlightedEvent(CellHighlightedEvent highlighted) => GameState?.OnCellHighlighted(highlighted.Cell);
    private void HandleCellDehighlightedEvent(CellDehighlightedEvent dehighlighted) => GameState?.OnCellDehighlighted(dehighlighted.Cell);
    private void HandleDeselectAllEvent(DeselectAllEvent deselectAll) => DeselectAll();

    private void HandleUpdateSelectionEvent(UpdateSelectionEvent updateSelection)
    {
        if (GameState is CellSelectedState cellSelected)
            SelectCell(cellSelected.BaseCell);
        else if (GameState is UnitSelectedState unitSelected)
            SelectUnit(unitSelected.Unit);
    }

    private void HandleEndTurnEvent(EndTurnPAEvent endTurn) => EndTurn(endTurn.SourcePlayerNumber);
}
