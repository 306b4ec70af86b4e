/*
 * Watches the cells around a building for objects that its list names. OnAddedToMap subscribes to
 * those cells, OnAddedToMapNewlyCreated searches them once, and later arrivals come through
 * HandleNeighbourChange. Both ways end in ForEachEntry, which compares presets and calls the hook
 * for found or for built objects. The hooks do nothing here, so derived types decide what a match
 * brings.
 */
using Tavu.Currency;

namespace Tavu.TurnBasedGame.Map;

public interface IAggregationBuildableMO
{
    List<AggregatedObjectEntry>? GetAggregatedObjects();
    bool IsAggregatedObject(AMapObjectPreset preset);
}

/// <summary>A building that looks for certain objects on the cells around it: once when it is built, and whenever one is added there.</summary>
public abstract class AAggregationBuildableMO<TData> : ABuildableCityDevelopmentMO<TData>, IAggregationBuildableMO
    where TData : ABuildableCityDevelopmentPersistentData
{
    /// <summary>
    /// Null places are dropped by OfType. Until the neighbours are linked this is empty, and
    /// subscribing then would reach no cell.
    /// </summary>
    private IEnumerable<ABaseCell> Neighbours => BaseCell.GetCachedNeighbours()?.OfType<ABaseCell>() ?? [];

    public abstract List<AggregatedObjectEntry>? GetAggregatedObjects();
    public abstract bool IsAggregatedObject(AMapObjectPreset preset);

    public override void OnAddedToMap(IGameWorld gameWorld)
    {
        foreach (var cell in Neighbours)
            cell.OnCellChangeEvent += HandleNeighbourChange;
        base.OnAddedToMap(gameWorld);
    }

    public override void OnAddedToMapNewlyCreated(IGameWorld gameWorld)
    {
        // The building's own growth and its showing come before anything found beside it is
        // reported.
        base.OnAddedToMapNewlyCreated(gameWorld);
        FindAggregatedObjects();
    }

    /// <summary>Not on the land of other players.</summary>
    protected virtual void FindAggregatedObjects()
    {
        foreach (var cell in Neighbours)
        {
            if (BaseCell.IsOtherPlayersLand(cell))
                continue;
            for (var i = 0; i < cell.MapEntityContainer?.Count; i++)
                ForEachEntry(cell.MapEntityContainer[i], OnAggregatedObjectFound);
        }
    }

    /// <summary>Has come to a cell beside it.</summary>
    protected virtual void OnAggregatedObjectBuilt(IMapObject mapObject, CurrencyAmountInt? cityDevelopment) { }

    /// <summary>Was there before it.</summary>
    protected virtual void OnAggregatedObjectFound(IMapObject mapObject, CurrencyAmountInt? cityDevelopment) { }

    protected override void WhenDestroyed()
    {
        // Has to come before the base call, which clears BaseCell: without it the neighbours could
        // not be found, and they would go on calling this building.
        foreach (var cell in Neighbours)
            cell.OnCellChangeEvent -= HandleNeighbourChange;
        base.WhenDestroyed();
    }

    private void HandleNeighbourChange(CellChangeEvent change)
    {
        if (change.Change == ChangeType.EntityAdded)
            ForEachEntry(change.MapEntity, OnAggregatedObjectBuilt);
    }

    private void ForEachEntry(IMapEntity entity, Action<IMapObject, CurrencyAmountInt?> call)
    {
        if (entity is not IMapObject mapObject)
            return;
        // The loop goes on after a match, so a preset listed twice leads to two calls for one
        // object.
        foreach (var entry in GetAggregatedObjects() ?? [])
            if (entry.AggregatedObject == mapObject.PersistentData.MapObjectPreset)
                call(mapObject, entry.CityDevelopment);
    }
}
