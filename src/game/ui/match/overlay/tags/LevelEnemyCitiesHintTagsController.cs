/*
 * Puts signs on the cities of rivals when a classic match starts, and takes a city's sign away
 * once it is captured or besieged. Initialize does the placing and the subscribing; disabling ends
 * the subscriptions.
 */
using Map.Rules;

namespace UI.LevelUI;

/// <summary>In early levels every rival's city bears a sign until somebody besieges it: that is where to go.</summary>
public sealed class LevelEnemyCitiesHintTagsController : Component
{
    private const int FirstRivalNumber = 2;

    [Authored] private ICondition? activationCondition;

    private readonly EventSubscriptions _subscriptions = new();
    private MapUIController? _mapUIController;

    public void Initialize()
    {
        // Without a condition the left side is null, which does not equal false, so the signs
        // appear.
        if (activationCondition?.Evaluate() == false || AGame.Service<AGameController>() is not GameController { GameStateController: ClassicGameStateController controller } match)
            return;
        var mapUI = _mapUIController = match.LevelUIController.MapUIController;
        // A tag is asked for only after the city proves to be a rival's; if none is available,
        // that city goes without.
        foreach (var city in controller.GameWorld.Cities)
            if (city.TryGetOwnerPlayer(out var owner) && owner.PlayerNumber >= FirstRivalNumber && mapUI.GetAvailableCityEnemyHintTag() is { } tag)
                mapUI.ShowEnemyCityTag(controller, new CityAndCityHintTagPair(tag, city), city.GetPosition(), showCityBorder: true);
        _subscriptions.Add<CityCapturedEvent>(controller.World.MapEventAggregator, evt => HideTag(evt.City));
        _subscriptions.Add<CitySiegeStartedEvent>(controller.World.MapEventAggregator, evt => HideTag(evt.City));
    }

    protected override void WhenDisabled()
    {
        _subscriptions.End();
        base.WhenDisabled();
    }

    private void HideTag(BaseCity city) => _mapUIController?.HideEnemyCityTag(_mapUIController.GetCityRelatedEnemyHintTagPair(city));
}
