using UI.LevelUI.Events;

namespace Map.Presentation;

/// <summary>Holds everything on the map until the player has chosen what a grown city gets. While a computer player is at the helm the choice is left to it.</summary>
public sealed class CityLevelUpSelectBonusAction : ACoroutineSequenceAction
{
    private readonly HexCity _city;
    private readonly AGameStateController _gameStateController;

    public CityLevelUpSelectBonusAction(HexCity city, AGameStateController gameStateController)
    {
        StringID = "CitySelectLevelUpBonus";
        (_city, _gameStateController) = (city, gameStateController);
    }

    protected override void HandleCoroutineStarted() => Toggle(true);

    protected override IEnumerator CoroutineMethod()
    {
        while (_city.Exists() && _city.LvlUpBonusAvailable && _gameStateController.GameState is not AITurnState)
            yield return null;
    }

    protected override void SetAsComplete()
    {
        if (_city.Exists())
        {
            // To select works like a tap: a selected unit would go there.
            _gameStateController.World.MapEventAggregator.Trigger(new DeselectAllEvent());
            _gameStateController.World.MapEventAggregator.Trigger(new SelectCellEvent(_city.BaseCell));
        }
        Toggle(false);
        base.SetAsComplete();
    }

    private void Toggle(bool enable) => _gameStateController.World.MapEventAggregator.Trigger(new ToggleCityLvlUpBonusUIEvent(_city, enable));
}
