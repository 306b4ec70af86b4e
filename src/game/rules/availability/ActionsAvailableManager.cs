/*
 * Works out whether the local player can still do something and announces the answer as a
 * ToggleActionAvailableEvent. When a turn starts, HandlePlayerChanged either remembers the local
 * player and subscribes, or unsubscribes and forgets him. While subscribed, a finished action
 * repeats the check, and unlocked research first rebuilds the two technology lists that the check
 * reads.
 */
using Tavu.TurnBasedGame.Research;

namespace Map.Rules;

/// <summary>
/// Tells the button that ends the turn whether the local player still has something worth doing: a unit that can act, a unit to train,
/// or something to build or gather. Stands beside the controller of the match.
/// </summary>
public sealed class ActionsAvailableManager : Component
{
    private readonly List<OnCellTechnologyPreset> _availableOnCellTechnologies = [];
    private readonly List<AvailableTechnology> _availableBuildUnitTechnologies = [];
    private readonly EventSubscriptions _subscriptions = new();
    private AGameStateController _gameStateController = null!;
    private HexPlayer? _currentPlayer;

    public void HandlePlayerChanged(int playerNumber)
    {
        if (_gameStateController.World.GetPlayerByItsNumber(playerNumber) is HexPlayer { IsLocalPlayer: true } player)
        {
            // Must be set before Register, whose first updates already read it.
            _currentPlayer = player;
            Register();
        }
        else
        {
            Unregister();
        }
    }

    public void UpdateAvailableTechnologies()
    {
        if (_currentPlayer is not { } player)
            return;
        _availableOnCellTechnologies.Clear();
        foreach (var technology in player.ResearchTree.EnumerateTechnologies(onlyUnlocked: true, onlyAvailable: false))
            if (technology.Preset is OnCellTechnologyPreset preset)
                _availableOnCellTechnologies.Add(preset);
        _availableBuildUnitTechnologies.Clear();
        player.ResearchTree.GetBuildUnitAvailableTechnologies(player.Wallet, player, _availableBuildUnitTechnologies);
    }

    public void UpdateActionsAvailable()
    {
        // The && binds first: without a player the unit check is skipped, and the other two answer
        // false by themselves.
        var isAvailable = _currentPlayer is { } player && IsActorAvailable(player) || IsUnitTrainingAvailable() || IsTechnologyOnCellActionAvailable();
        _gameStateController.MapEventAggregator?.Trigger(new ToggleActionAvailableEvent(isAvailable));
    }

    /// <summary>Stops at the first that can act; those behind it are not asked.</summary>
    public bool IsActorAvailable(IOwnerEntity owner)
    {
        // If OwnedEntities is null, the comparison with null is false and the loop never starts.
        for (var i = 0; i < owner.OwnedEntities?.Count; i++)
        {
            var entity = owner.OwnedEntities[i];
            // Asks the entity itself and then, if it owns others, everything below it, so a unit
            // that belongs to a city counts for the city's owner. Ownership must not run in a
            // circle, or this would not end.
            if (entity is IActorEntity actor && actor.AwaitsOrders(_gameStateController.World)
                || entity is IOwnerEntity ownedOwner && IsActorAvailable(ownedOwner))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Needs a technology with a price the player can pay and a city that can spawn, but does not
    /// match the two to each other. The comparison with true turns a missing list of entities into
    /// false.
    /// </summary>
    public bool IsUnitTrainingAvailable() =>
        _currentPlayer is { } player
        && _availableBuildUnitTechnologies.Exists(technology => !technology.IsFree && technology.PurchaseCost != null && player.Wallet.HasEnoughCurrency(technology.PurchaseCost))
        && player.OwnedEntities?.OfType<BaseCity>().Any(city => city.CanSpawnUnit()) == true;

    public bool IsTechnologyOnCellActionAvailable()
    {
        if (_currentPlayer is not { } player)
            return false;
        // Handed back when the method ends, so the list must not be kept or returned.
        using var land = TempList<OwnedLand>.GetList();
        player.GetOwnedEntitiesOfType(land);
        // Work without a price does not count. The price is checked before the land, so cells are
        // searched only for what the player can pay: with 5 technologies, 2 of them affordable,
        // and 20 pieces of land, at most 40 validity checks run.
        return land.Count > 0 && _availableOnCellTechnologies.Exists(technology =>
            player.GetTechnologyUseCost(technology) is { Length: > 0 } cost && player.Wallet.HasEnoughCurrency(cost)
            && land.Exists(piece => technology.IsValidFor(_gameStateController.World, piece.BaseCell, player.PlayerNumber)));
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        _gameStateController = Require<AGameStateController>();
        _gameStateController.OnNextTurnStarted += HandlePlayerChanged;
    }

    protected override void WhenDestroyed()
    {
        // Still null if the component is destroyed before it has started; then there is nothing to
        // undo.
        if (_gameStateController is not null)
        {
            Unregister();
            _gameStateController.OnNextTurnStarted -= HandlePlayerChanged;
        }
        base.WhenDestroyed();
    }

    private void Register()
    {
        // A further turn start with the subscriptions still running must not add the handlers
        // twice.
        if (_subscriptions.IsActive || _gameStateController.MapEventAggregator is not { } events)
            return;
        _subscriptions.Add<LocalPlayerUpdateActionsEvent>(events, OnLocalPlayerActionCompleteEvent);
        _subscriptions.Add<ResearchUnlockedEvent>(events, OnResearchUnlockedEvent);
        UpdateAvailableTechnologies();
        UpdateActionsAvailable();
    }

    private void Unregister()
    {
        _subscriptions.End();
        // The lists keep their old content, but without a player none of the checks reads them.
        _currentPlayer = null;
    }

    private void OnLocalPlayerActionCompleteEvent(LocalPlayerUpdateActionsEvent evt) => UpdateActionsAvailable();

    private void OnResearchUnlockedEvent(ResearchUnlockedEvent evt)
    {
        // The lists come first, or the check would still miss the new technology.
        UpdateAvailableTechnologies();
        UpdateActionsAvailable();
    }
}
