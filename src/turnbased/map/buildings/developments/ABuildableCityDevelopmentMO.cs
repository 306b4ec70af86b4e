/*
 * Sends population to the owning city when a building is newly created, and then shows it rising.
 * OnAddedToMap does neither here, so merely being put on the map brings no growth.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>A building that lets its city grow when it is built.</summary>
public abstract class ABuildableCityDevelopmentMO<TData> : UniqueBuildableMapObjectTemplate<TData>, IAddedToMapListener
    where TData : ABuildableCityDevelopmentPersistentData
{
    public virtual void OnAddedToMap(IGameWorld gameWorld) { }

    public virtual void OnAddedToMapNewlyCreated(IGameWorld gameWorld)
    {
        AddCityDevelopmentOnNewlyCreated(gameWorld);
        ActionOnNewlyCreated(gameWorld);
    }

    protected virtual void AddCityDevelopmentOnNewlyCreated(IGameWorld gameWorld)
    {
        // The owner must be set by now. An amount of 1 raises the event; 0, a missing amount or an
        // owner that is no city does not.
        if (Owner is BaseCity city && Data.CityDevelopmentSourcePreset?.BaseCityDevelopment is { Value: >= 1 } development)
            gameWorld.MapEventAggregator.Trigger(new AddPopulationToCityEvent(city, development.Value, this, null));
    }

    protected virtual void ActionOnNewlyCreated(IGameWorld gameWorld) => this.ShowRising(gameWorld);
}
