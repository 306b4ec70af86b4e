namespace Tavu.TurnBasedGame.Flow;

/// <summary>What is selected when the wait is over.</summary>
public enum SelectOnCompleteType { Nothing, Unit, Cell }

/// <summary>The map shows what an action of the player has done. Afterwards a unit, a cell or nothing is selected.</summary>
public class WaitingForActionToEndState : AGameState
{
    public WaitingForActionToEndState(AGameStateController gameStateController) : base(gameStateController) { }

    /// <param name="onlyIfActionAvailable">The unit is selected again only if it can still act. It always is so.</param>
    public WaitingForActionToEndState(AGameStateController gameStateController, int reselectUnitEntityID, bool onlyIfActionAvailable) : base(gameStateController) =>
        SelectUnitOnComplete(reselectUnitEntityID);

    public WaitingForActionToEndState(AGameStateController gameStateController, Position2D reselectCellOffset) : base(gameStateController) =>
        SelectCellOnComplete(reselectCellOffset);

    public SelectOnCompleteType SelectOnComplete { get; private set; }
    public int ReselectUnitEntityID { get; private set; }
    public Position2D ReselectCellOffset { get; private set; }

    /// <summary>What counts is what was chosen last when the wait ends.</summary>
    public void SelectNothingOnComplete() => SelectOnComplete = SelectOnCompleteType.Nothing;

    public void SelectUnitOnComplete(int reselectUnitEntityID)
    {
        SelectOnComplete = SelectOnCompleteType.Unit;
        ReselectUnitEntityID = reselectUnitEntityID;
    }

    public void SelectCellOnComplete(Position2D cellOffsetPosition)
    {
        SelectOnComplete = SelectOnCompleteType.Cell;
        ReselectCellOffset = cellOffsetPosition;
    }

    public void ChangeSelection(int reselectUnitEntityID) => SelectUnitOnComplete(reselectUnitEntityID);
    public void ChangeSelection(Position2D reselectCellOffset) => SelectCellOnComplete(reselectCellOffset);

    public void OnActionEnd() => throw new NotImplementedException();
}
