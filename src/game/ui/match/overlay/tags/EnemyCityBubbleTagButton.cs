/*
 * Follows units as they stop on cells and changes or hides the sign of one enemy city accordingly.
 * Initialize binds the sign to its city and to the cell north of it, then listens for stops;
 * OnCellSteppedOn hides the sign, drops its outline or makes it see-through. For the last it hangs
 * further handlers on the northern cell. Leave detaches everything, before a new binding and on
 * disabling.
 */
using Map.Rules;

namespace UI.LevelUI;

/// <summary>Marks an enemy city until a unit of the player stands in it. It covers the cell behind the city, so it lets a unit there shine through.</summary>
public sealed class EnemyCityBubbleTagButton : CellRelatedBubbleTagButton
{
    private readonly EventSubscriptions _subscriptions = new();
    private MapUIController? _mapUIController;
    private BaseCity? _relatedCity;
    private HexCell? _northNeighbor;

    public void Initialize(ClassicGameStateController controller, MapUIController mapUIController, BaseCity relatedCity)
    {
        // Must come before the fields change: Leave detaches from the cell still held in
        // _northNeighbor, and a cell overwritten first would keep its handlers.
        Leave();
        (_mapUIController, _relatedCity) = (mapUIController, relatedCity);
        _northNeighbor = (relatedCity.BaseCell as HexCell)?.GetNeighborInDirection(Direction.N);
        _subscriptions.Add<UnitStoppedOnCellEvent>(controller.MapEventAggregator, OnCellSteppedOn);
    }

    public void OnCellSteppedOn(UnitStoppedOnCellEvent evt)
    {
        var isLocal = evt.Unit.GetOwnerPlayer() is { IsLocalPlayer: true };
        if (isLocal && evt.Cell == _relatedCity!.BaseCell)
        {
            _mapUIController!.HideEnemyCityTag(_mapUIController.GetCityRelatedEnemyHintTagPair(_relatedCity));
            return;
        }
        // A null list of neighbours does not equal true, so the outline then stays.
        if (isLocal && _relatedCity!.BaseCell.GetCachedNeighbours()?.Contains(evt.Cell) == true)
            SetBorderOutlineActivity(false);
        // From here on units of any owner count, not only those of the local player.
        if (!_northNeighbor.Exists() || evt.Cell != _northNeighbor)
            return;
        if (_northNeighbor.IsRevealed)
            ShineThrough();
        else
            Again(() => _northNeighbor.OnRevealedChangeEvent -= HandleOnRevealCheckForPassthroughNeed,
                () => _northNeighbor.OnRevealedChangeEvent += HandleOnRevealCheckForPassthroughNeed);
    }

    /// <summary>The first change behind the city after a unit came there; it counts if somebody leaves.</summary>
    public void HandleDisableingVisualSeethrough(CellChangeEvent evt)
    {
        if (evt.Change == ChangeType.EntityRemove)
            SetVisualAsSeeThrough(false);
        _northNeighbor!.OnCellChangeEvent -= HandleDisableingVisualSeethrough;
    }

    public void HandleOnRevealCheckForPassthroughNeed(ABaseCell baseCell)
    {
        // Stays attached after it has run, until Leave, and looks at the units present at that
        // moment.
        if (baseCell.Units is { Count: > 0 })
            ShineThrough();
    }

    protected override void WhenDisabled()
    {
        Leave();
        base.WhenDisabled();
    }

    private void ShineThrough()
    {
        SetVisualAsSeeThrough(true);
        Again(() => _northNeighbor!.OnCellChangeEvent -= HandleDisableingVisualSeethrough, () => _northNeighbor!.OnCellChangeEvent += HandleDisableingVisualSeethrough);
    }

    private void Leave()
    {
        _subscriptions.End();
        if (_northNeighbor is null)
            return;
        _northNeighbor.OnCellChangeEvent -= HandleDisableingVisualSeethrough;
        _northNeighbor.OnRevealedChangeEvent -= HandleOnRevealCheckForPassthroughNeed;
        _northNeighbor = null;
    }

    /// <summary>Listens once, however often a unit comes.</summary>
    private static void Again(Action leave, Action listen)
    {
        // Removing a handler that is not attached does nothing, so this order leaves exactly one
        // attached either way.
        leave();
        listen();
    }
}
