/*
 * Holds the game while the sequencer's map event track plays, then selects what was asked for.
 * OnStateEnter listens for the end of the track, or finishes at once if there is none; both ways
 * lead to OnActionEnd, which makes the selection and then reports through
 * LocalPlayerUpdateActionsEvent whether a unit was selected again. The choice can be changed until
 * then through the Select...OnComplete methods.
 */
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>What is selected when the wait is over.</summary>
public enum SelectOnCompleteType { Nothing, Unit, Cell }

/// <summary>The map shows what an action of the player has done. Afterwards a unit, a cell or nothing is selected.</summary>
public class WaitingForActionToEndState : AGameState
{
    private Sequence? _track;
    /// <summary>
    /// Tells OnStateExit whether the wait ran to its end or was broken off.
    /// </summary>
    private bool _hasEnded;

    /// <summary>
    /// Selects nothing at the end unless told otherwise, since Nothing is the default value of the
    /// enum.
    /// </summary>
    public WaitingForActionToEndState(AGameStateController gameStateController) : base(gameStateController) { }

    /// <param name="reselectUnitEntityID">Selected again if it can still act.</param>
    public WaitingForActionToEndState(AGameStateController gameStateController, int reselectUnitEntityID) : base(gameStateController) =>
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

    public override void OnStateEnter()
    {
        _track = GameStateController.MapSequencer?.GetMapEventTrack();
        if (_track == null)
            OnActionEnd();
        else
            _track.OnComplete += HandleTrackCompleted;
    }

    /// <summary>
    /// Stops listening first, so a track that completes later cannot select anything from a state
    /// that has been left.
    /// </summary>
    public override void OnStateExit()
    {
        StopListening();
        // Players end turns while the map still shows what they have done, and a match can end at any time.
        if (!_hasEnded && !GameStateController.TurnEnding && !GameStateController.GameEnded)
            Debug.LogError($"[{this}]- WaitingForActionToEndState has been exited before succesfully completing sequence action");
    }

    public void OnActionEnd()
    {
        // Set before the selection, because that replaces the game state and OnStateExit would
        // otherwise report a wait broken off.
        _hasEnded = true;
        // True only for a unit. If the unit with id 7 can no longer act, TrySelectUnit gives
        // false, SelectNothing runs and also gives false; a selected cell gives false too.
        var reselected = SelectOnComplete switch
        {
            SelectOnCompleteType.Nothing => SelectNothing(),
            SelectOnCompleteType.Unit => TrySelectUnit() || SelectNothing(),
            SelectOnCompleteType.Cell => SelectCellOrNothing(),
            _ => throw new ArgumentOutOfRangeException(nameof(SelectOnComplete), SelectOnComplete, null),
        };
        GameStateController.MapEventAggregator?.Trigger(new LocalPlayerUpdateActionsEvent(reselected));
    }

    private void HandleTrackCompleted(ISequenceAction track)
    {
        // Clears _track as well, so the call in OnStateExit finds nothing left to remove.
        StopListening();
        OnActionEnd();
    }

    private void StopListening()
    {
        if (_track != null)
            _track.OnComplete -= HandleTrackCompleted;
        _track = null;
    }

    private bool TrySelectUnit()
    {
        var world = GameStateController.World;
        // The unit must still be found under its id, be an IActorEntity and have an action
        // available.
        if (world.GetEntity<ABaseUnit>(ReselectUnitEntityID) is not { } unit || unit is not IActorEntity actor || !actor.UpdateActionAvailable(world))
            return false;
        GameStateController.SelectUnit(unit);
        return true;
    }

    private bool SelectCellOrNothing()
    {
        // Without a cell at that position, the game goes back to waiting for input.
        if (!GameStateController.World.TryGetCell(ReselectCellOffset, out var cell))
            return SelectNothing();
        GameStateController.SelectCell(cell);
        return false;
    }

    /// <summary>
    /// Returns false so that it can end the expressions in OnActionEnd as "no unit selected".
    /// </summary>
    private bool SelectNothing()
    {
        GameStateController.GameState = new WaitingForInputState(GameStateController);
        return false;
    }
}
