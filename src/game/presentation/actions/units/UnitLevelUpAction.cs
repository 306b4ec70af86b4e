/*
 * Opens the bonus window for a unit and waits until an event reports it closed. HandleToggle turns
 * that event into _isChosen, which CoroutineMethod polls; SetAsComplete stops listening, closes a
 * window that is still open and selects the unit.
 */
using UI.LevelUI.Events;

namespace Map.Presentation;

/// <summary>Holds everything on the map until the player has chosen what a unit gets for its new rank.</summary>
public sealed class UnitLevelUpAction : ACoroutineSequenceAction
{
    private readonly ABaseUnit _unit;
    private readonly AGameStateController _gameStateController;
    private bool _isChosen;

    public UnitLevelUpAction(ABaseUnit unit, AGameStateController gameStateController)
    {
        StringID = "UnitLevelUp";
        (_unit, _gameStateController) = (unit, gameStateController);
    }

    /// <summary>The choice may be made within the very call that asks for it.</summary>
    protected override void HandleCoroutineStarted()
    {
        Events.Trigger(new DeselectAllEvent());
        Events.Register<ToggleUnitLvlUpBonusUIEvent>(HandleToggle);
        Events.Trigger(new ToggleUnitLvlUpBonusUIEvent(_unit, Enable: true));
    }

    protected override IEnumerator CoroutineMethod()
    {
        // A unit that is gone or a turn of the AI also ends the wait, so that it cannot last for
        // ever.
        while (!_isChosen && _unit.Exists() && _gameStateController.GameState is not AITurnState)
            yield return null;
    }

    protected override void SetAsComplete()
    {
        base.SetAsComplete();
        Events.Unregister<ToggleUnitLvlUpBonusUIEvent>(HandleToggle);
        // The handler is unregistered by now, so this event does not count as a choice.
        if (!_isChosen)
            Events.Trigger(new ToggleUnitLvlUpBonusUIEvent(_unit, Enable: false));
        if (!_unit.Exists())
            return;
        UnitAnimation.Begin(_unit, 1).Trigger("Taunt");
        Events.Trigger(new SelectUnitEvent(_unit, FromClick: false));
    }

    private IMapEventAggregator Events => _gameStateController.World.MapEventAggregator;

    /// <summary>
    /// The event that opens the window arrives here too and changes nothing, as its Enable is true.
    /// </summary>
    private void HandleToggle(ToggleUnitLvlUpBonusUIEvent toggle) => _isChosen |= ReferenceEquals(toggle.Unit, _unit) && !toggle.Enable;
}
