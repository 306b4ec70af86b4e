using Tavu.View.Behaviour;
using UI.LevelUI.Events;

namespace UI.LevelUI;

/// <summary>The player chooses what a unit gets for its new rank.</summary>
public sealed class UnitLevelUpUIController : BaseParentViewBehaviour
{
    /// <summary>Until there is a choice, the unit gets nothing.</summary>
    public void DisplayUI(AGameStateController gameStateController, ABaseUnit unit) => MapEvents.Raise(new ToggleUnitLvlUpBonusUIEvent(unit, Enable: false));
}
