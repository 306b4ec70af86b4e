namespace Tavu.TurnBasedGame.Flow;

/// <summary>Nothing is selected: a tap selects what it hits.</summary>
public class WaitingForInputState(AGameStateController gameStateController) : AGameState(gameStateController)
{
    public override void OnCellClicked(ABaseCell cell) => GameStateController.SelectCell(cell);
    public override void OnUnitClicked(ABaseUnit unit) => GameStateController.SelectUnit(unit);
}
