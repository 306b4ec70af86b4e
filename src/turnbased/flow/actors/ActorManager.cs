using Tavu.TurnBasedGame.Map.Controls;
using Tavu.TurnBasedGame.Map.GameActions;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>
/// Knows what the local player can still act with, and selects one after the other, the nearest first. Stands beside the
/// controller of the match and works only while a local player's turn runs. Its lists keep nothing alive.
/// </summary>
public class ActorManager : Component
{
    private const int None = -1;
    /// <summary>Around a unit that is selected next lies what it can strike, and where it can go.</summary>
    private const float Reach = 5;

    private readonly List<WeakReference<IActorEntity>> _availableActors = [];
    private readonly List<WeakReference<BaseCity>> _availableCities = [];
    private readonly EventSubscriptions _subscriptions = new();
    private AGameStateController _gameStateController = null!;
    private int _cityIndex;

    /// <summary>Those who have not had their turn in this round, by their distance.</summary>
    private List<WeakReference<IActorEntity>> _sortedActors = [];

    /// <summary>Where the round began, and where the next one will.</summary>
    private Vector3? _sortStartPosition;

    /// <summary>Answers how many units and cities are left.</summary>
    public int UpdateActors() => UpdateActors(_gameStateController.World.CurrentPlayer!);

    public virtual int UpdateActors(IOwnerEntity owner)
    {
        ClearActors();
        Collect(owner);
        var cityMode = _availableActors.Count == 0;
        _gameStateController.MapEventAggregator?.Trigger(new ActorsChangedEvent(cityMode ? _availableCities.Count : _availableActors.Count, cityMode));
        return _availableActors.Count + _availableCities.Count;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _gameStateController = SceneObject.Require<AGameStateController>();
        _gameStateController.OnNextTurnStarted += HandleNextTurnStarted;
    }

    protected override void WhenDestroyed()
    {
        Unregister();
        _gameStateController.OnNextTurnStarted -= HandleNextTurnStarted;
        base.WhenDestroyed();
    }

    private void HandleNextTurnStarted(int playerNumber)
    {
        if (_gameStateController.World.GetPlayerByItsNumber(playerNumber) is { IsLocalPlayer: true })
            Register();
        else
            Unregister();
    }

    private void Register()
    {
        if (_subscriptions.IsActive || _gameStateController.MapEventAggregator is not { } events)
            return;
        _subscriptions.Add<LocalPlayerUpdateActionsEvent>(events, HandleLocalPlayerUpdateActionsEvent);
        _subscriptions.Add<SelectNextActorEvent>(events, HandleSelectNextActorEvent);
        _subscriptions.Add<SelectUnitEvent>(events, HandleSelectUnitEvent);
        _cityIndex = 0;
        UpdateActors();
    }

    private void Unregister()
    {
        _subscriptions.End();
        ClearActors();
    }

    private void HandleLocalPlayerUpdateActionsEvent(LocalPlayerUpdateActionsEvent update) => UpdateActors();

    private void HandleSelectUnitEvent(SelectUnitEvent selectUnit)
    {
        if (selectUnit.FromClick)
            ResortActors(None, selectUnit.Unit);
    }

    private void HandleSelectNextActorEvent(SelectNextActorEvent selectNextActor)
    {
        if (_sortedActors.Count == 0)
            ResortActors(None, null);
        if (_sortedActors.Count == 0)
        {
            SelectNextCity();
            return;
        }
        for (var i = 0; i < _sortedActors.Count; i++)
        {
            if (!SelectAtIndex(i))
                continue;
            ResortActors(i, null);
            return;
        }
    }

    private void SelectNextCity()
    {
        for (var attempt = 0; attempt < _availableCities.Count; attempt++)
        {
            if (_cityIndex >= _availableCities.Count)
                _cityIndex = 0;
            // It stays on the city: the next request finds it selected and goes on from there.
            if (SelectCityAtIndex(_cityIndex))
                return;
            _cityIndex++;
        }
    }

    private bool SelectAtIndex(int index)
    {
        if (!TryGet(_sortedActors[index], out var actor) || actor.IsSelected)
            return false;
        Deselect();
        if (actor is IMapEntity entity)
            MoveCamera(MoveCameraSAction.Show(entity, room: Reach));
        actor.Select();
        return true;
    }

    private bool SelectCityAtIndex(int index)
    {
        if (!TryGet(_availableCities[index], out var city) || city.BaseCell.IsSelected)
            return false;
        Deselect();
        _gameStateController.MapEventAggregator?.Trigger(new SelectCellEvent(city.BaseCell));
        MoveCamera(MoveCameraSAction.Show(city));
        return true;
    }

    /// <summary>To select works like a tap: a unit that is still selected might go there, or act on whom it finds.</summary>
    private void Deselect() => _gameStateController.MapEventAggregator?.Trigger(new DeselectAllEvent());

    private void MoveCamera(MoveCameraSAction action) => _gameStateController.MapSequencer?.AppendMapEvent(action);

    /// <param name="remove">The place of the actor that was selected just now; the others are sorted around it.</param>
    /// <param name="playerSelect">The unit that the player has tapped: a new round begins around it.</param>
    private void ResortActors(int remove, ABaseUnit? playerSelect)
    {
        if (_availableActors.Count == 0)
            return;
        var position = GetSortPosition(remove, playerSelect);
        var isNewRound = _sortedActors.Count == 0 || playerSelect != null;
        if (_sortedActors.Count == 0 && _sortStartPosition is { } start)
            position = start;

        var actors = new List<(float Distance, WeakReference<IActorEntity> Reference)>();
        foreach (var reference in isNewRound ? _availableActors : _sortedActors)
            if (TryGet(reference, out var actor) && actor != playerSelect as IActorEntity)
                actors.Add((Vector3.Distance(position, PositionOf((ABaseUnit)actor)), reference));
        _sortedActors = [.. actors.OrderBy(actor => actor.Distance).Select(actor => actor.Reference)];
    }

    private Vector3 GetSortPosition(int remove, ABaseUnit? playerSelect)
    {
        if (playerSelect != null)
            return (_sortStartPosition = PositionOf(playerSelect)).Value;
        if (remove < 0 || remove >= _sortedActors.Count)
            return (_sortStartPosition = AGame.TryGetService(out CameraController? camera) ? camera.LookAtPosition : Vector3.Zero).Value;
        var position = TryGet(_sortedActors[remove], out var selected) ? PositionOf((ABaseUnit)selected) : Vector3.Zero;
        _sortedActors.RemoveAt(remove);
        return position;
    }

    private void Collect(IOwnerEntity owner)
    {
        for (var i = 0; i < owner.OwnedEntities?.Count; i++)
        {
            var entity = owner.OwnedEntities[i];
            if (entity is IActorEntity actor)
            {
                if (actor.AwaitsOrders(_gameStateController.World))
                    _availableActors.Add(new(actor));
            }
            else if (entity is BaseCity city && city.CanSpawnUnit())
            {
                _availableCities.Add(new(city));
            }
            if (entity is IOwnerEntity ownedOwner)
                Collect(ownedOwner);
        }
    }

    private void ClearActors()
    {
        _availableActors.Clear();
        _availableCities.Clear();
        _sortedActors.Clear();
        _sortStartPosition = null;
    }

    private static Vector3 PositionOf(ABaseUnit unit) => unit.TryGetParentContainerPosition(out var position) ? position : Vector3.Zero;

    private static bool TryGet<T>(WeakReference<T> reference, [NotNullWhen(true)] out T? target) where T : class => reference.TryGetTarget(out target) && target.Exists();
}
