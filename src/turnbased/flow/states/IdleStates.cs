namespace Tavu.TurnBasedGame.Flow;

/// <summary>A turn passes from one player to the next. Taps do nothing.</summary>
public sealed class TurnChangingState(AGameStateController gameStateController) : AGameState(gameStateController);

/// <summary>The match is over.</summary>
public sealed class GameOverState(AGameStateController gameStateController) : AGameState(gameStateController);

/// <summary>A computer player is at the helm. No mark of the human before it stays.</summary>
public class AITurnState(AGameStateController gameStateController) : AGameState(gameStateController)
{
    public override void OnStateEnter()
    {
        var world = GameStateController.World;
        foreach (var cell in world.Cells)
            cell.UnMark();
        foreach (var unit in world.Units)
            if (unit.Exists() && unit.UnitState is not UnitStateNormal)
                unit.SetState(new UnitStateNormal(unit, unit.UnitState.Relation));
    }
}
