namespace Tavu.TurnBasedGame.Flow;

/// <summary>
/// Leads through the turns of a match and hands every tap to the present state. The rules derive from it: they say what the
/// steps of a turn mean, and hold the cycle up while their own work lasts. This side holds the states, the other one the turns.
/// </summary>
public abstract partial class AGameStateController : Component
{
    private AGameState? _gameState;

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

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (MapEventAggregator is { } events)
        {
            events.Register<CellHighlightedEvent>(HandleCellHighlightedEvent);
            events.Register<CellDehighlightedEvent>(HandleCellDehighlightedEvent);
            events.Register<SelectCellEvent>(HandleSelectCellEvent);
            events.Register<SelectUnitEvent>(HandleSelectUnitEvent);
            events.Register<SelectUnitOnCellEvent>(HandleSelectUnitOnCellEvent);
            events.Register<DeselectAllEvent>(HandleDeselectAllEvent);
            events.Register<UpdateSelectionEvent>(HandleUpdateSelectionEvent);
            events.Register<EndTurnPAEvent>(HandleEndTurnEvent);
        }
        Cycler = SceneObject.Get<ActorAutoCycler>();
    }

    protected override void WhenDestroyed()
    {
        if (MapEventAggregator is { } events)
        {
            events.Unregister<CellHighlightedEvent>(HandleCellHighlightedEvent);
            events.Unregister<CellDehighlightedEvent>(HandleCellDehighlightedEvent);
            events.Unregister<SelectCellEvent>(HandleSelectCellEvent);
            events.Unregister<SelectUnitEvent>(HandleSelectUnitEvent);
            events.Unregister<SelectUnitOnCellEvent>(HandleSelectUnitOnCellEvent);
            events.Unregister<DeselectAllEvent>(HandleDeselectAllEvent);
            events.Unregister<UpdateSelectionEvent>(HandleUpdateSelectionEvent);
            events.Unregister<EndTurnPAEvent>(HandleEndTurnEvent);
        }
        base.WhenDestroyed();
    }

    protected virtual void HandleSelectCellEvent(SelectCellEvent selectCell) => GameState?.OnCellClicked(selectCell.Cell);
    protected virtual void HandleSelectUnitEvent(SelectUnitEvent selectUnit) => GameState?.OnUnitClicked(selectUnit.Unit);

    protected virtual void HandleSelectUnitOnCellEvent(SelectUnitOnCellEvent selectUnit)
    {
        if (selectUnit.Cell.MapEntityContainer?.GetMapEntity<ABaseUnit>() is { } unit)
            GameState?.OnUnitClicked(unit);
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
