using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>
/// Selects the next unit by itself after each action, and may end the turn when nothing is left. The player switches it on with
/// the button for the next unit and off by tapping a unit. While a cell is selected it pauses.
/// </summary>
public class ActorAutoCycler : Component
{
    private const float DelayAtTurnStart = 0.01f;
    private const float DelayAfterAction = 0.2f;

    private readonly EventSubscriptions _subscriptions = new();
    private AGameStateController _gameStateController = null!;
    private ActorManager _actorManager = null!;
    private bool _active;
    private bool _justDeactivated;
    private bool _cellClicked;

    /// <summary>Only cities are left to act.</summary>
    private bool _cyclingCities;

    /// <summary>No city is selected until the player has asked for one.</summary>
    private bool _cityIgnore;
    private bool _isTurnBeginning;

    /// <summary>Counts the turns of all players.</summary>
    private int _turn;

    /// <summary>End the turn when nobody is left who could act.</summary>
    [Authored] public bool AutomaticNextTurn;

    /// <summary>Also while it pauses.</summary>
    public bool Active { get => _active || _justDeactivated; set => _active = value; }

    /// <param name="onComplete">An action has ended. Otherwise it stays off if a cell was tapped.</param>
    public void CheckReactivation(bool onComplete)
    {
        if (_justDeactivated && (onComplete || !_cellClicked))
            _active = true;
        _justDeactivated = false;
        _cellClicked = false;
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        _actorManager = SceneObject.Require<ActorManager>();
        _gameStateController = SceneObject.Require<AGameStateController>();
        _gameStateController.OnNextTurnStarted += HandleNextTurnStarted;
    }

    protected override void WhenDestroyed()
    {
        _subscriptions.End();
        if (_gameStateController is not null)
            _gameStateController.OnNextTurnStarted -= HandleNextTurnStarted;
        base.WhenDestroyed();
    }

    private void HandleNextTurnStarted(int playerNumber)
    {
        _turn++;
        if (_gameStateController.World.GetPlayerByItsNumber(playerNumber) is { IsLocalPlayer: true })
            Register();
        else
            _subscriptions.End();
    }

    private void Register()
    {
        if (_subscriptions.IsActive || _gameStateController.MapEventAggregator is not { } events)
            return;
        _subscriptions.Add<LocalPlayerUpdateActionsEvent>(events, HandleLocalPlayerUpdateActionsEvent);
        _subscriptions.Add<SelectNextActorEvent>(events, HandleSelectNextActorEvent);
        _subscriptions.Add<SelectUnitEvent>(events, HandleSelectUnitEvent);
        _subscriptions.Add<SelectCellEvent>(events, HandleSelectCellEvent);
        _subscriptions.Add<UseTechnologyOnCellPAEvent>(events, HandleUseTechnologyOnCellEvent);
        _subscriptions.Add<EndTurnClickedEvent>(events, HandleEndTurnClickedEvent);
        _subscriptions.Add<CellClickedEvent>(events, HandleCellClickedEvent);
        _subscriptions.Add<ActorsChangedEvent>(events, HandleActorsChangedEvent);
        _subscriptions.Add<AutoCyclerToggleEvent>(events, HandleAutoCyclerToggleEvent);
        _cityIgnore = true;
        _justDeactivated = _cellClicked = _cyclingCities = false;
        CountAtTurnStart();
        StartRoutine(SelectNext(DelayAtTurnStart));
    }

    /// <summary>The manager has counted before anybody listened here. This count ends no turn.</summary>
    private void CountAtTurnStart()
    {
        _isTurnBeginning = true;
        try
        {
            _actorManager.UpdateActors();
        }
        finally
        {
            _isTurnBeginning = false;
        }
    }

    private void HandleAutoCyclerToggleEvent(AutoCyclerToggleEvent toggle)
    {
        _justDeactivated = false;
        _active = toggle.Active;
    }

    private void HandleActorsChangedEvent(ActorsChangedEvent actorsChanged)
    {
        _cyclingCities = actorsChanged.CityMode;
        if (!_isTurnBeginning && actorsChanged.ActorCount < 1 && Active && AutomaticNextTurn)
            StartRoutine(NextTurn(DelayAfterAction));
    }

    private void HandleSelectNextActorEvent(SelectNextActorEvent selectNextActor)
    {
        if (selectNextActor.FromCycler)
            return;
        if (_cyclingCities)
            _cityIgnore = false;
        _cellClicked = false;
        _active = true;
    }

    private void HandleSelectUnitEvent(SelectUnitEvent selectUnit)
    {
        if (selectUnit.FromClick && selectUnit.Unit.GetOwnerPlayer() is { IsLocalPlayer: true })
            _active = _justDeactivated = _cellClicked = false;
    }

    private void HandleSelectCellEvent(SelectCellEvent selectCell)
    {
        if (!_active)
            return;
        _justDeactivated = true;
        _active = false;
    }

    private void HandleCellClickedEvent(CellClickedEvent cellClicked) => _cellClicked = true;

    private void HandleUseTechnologyOnCellEvent(UseTechnologyOnCellPAEvent useTechnology)
    {
        if (useTechnology.TechnologyPreset is not ABuildUnitTechnologyPreset || _cellClicked)
            _justDeactivated = false;
    }

    private void HandleEndTurnClickedEvent(EndTurnClickedEvent endTurnClicked)
    {
        if (!_cellClicked)
            CheckReactivation(onComplete: false);
        _cellClicked = false;
    }

    private void HandleLocalPlayerUpdateActionsEvent(LocalPlayerUpdateActionsEvent update)
    {
        if (_cityIgnore && _cyclingCities)
            return;
        CheckReactivation(onComplete: true);
        if (!update.Reselected)
            StartRoutine(SelectNext(DelayAfterAction));
    }

    private IEnumerator SelectNext(float delay)
    {
        if (!_active || _gameStateController.GameState is AITurnState)
            yield break;
        yield return null;
        yield return Wait.Seconds(delay);
        // At the start of a turn it shows only now whether a computer player takes it over. Once the match is won, the button that ends it is wanted.
        if (_gameStateController is { GameState: not AITurnState, IsThereAWinnerTeam: false } && (!_cyclingCities || !_cityIgnore))
            _gameStateController.MapEventAggregator?.Trigger(new SelectNextActorEvent(FromCycler: true));
    }

    /// <summary>Presses the button that ends the turn, unless the player was faster.</summary>
    private IEnumerator NextTurn(float delay)
    {
        var turn = _turn;
        yield return Wait.Seconds(delay);
        if (turn == _turn)
            _gameStateController.MapEventAggregator?.Trigger(new EndTurnClickedEvent());
    }
}
