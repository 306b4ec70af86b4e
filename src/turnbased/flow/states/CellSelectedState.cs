/*
 * Holds the selection of one cell from OnStateEnter to OnStateExit. Entering tells the cell and
 * fills two temporary lists with technologies for the current player; leaving disposes of the
 * lists and tells the cell again. Taps end or move the selection by way of the controller.
 */
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>A cell is selected, and the player sees what can be done there.</summary>
public class CellSelectedState(AGameStateController gameStateController, ABaseCell cell) : AGameState(gameStateController), IHasTargetObject<ABaseCell>
{
    /// <summary>
    /// This state owns both lists: it takes them on entering and disposes of them on leaving.
    /// Outside that span they are null, which the public properties show as an empty list.
    /// </summary>
    private TempList<AvailableTechnology>? _availableTechnologies;
    private TempList<AvailableTechnology>? _movementTechnologies;

    public ABaseCell BaseCell { get; } = cell;
    public virtual ABaseCell Target => BaseCell;
    object IHasTargetObject.Target => Target;

    /// <summary>These two are empty unless the state is the present one.</summary>
    public IReadOnlyList<AvailableTechnology> AvailableTechnologies => _availableTechnologies ?? (IReadOnlyList<AvailableTechnology>)[];

    /// <summary>They would let units come here.</summary>
    public IReadOnlyList<AvailableTechnology> AllowMovementTechnologies => _movementTechnologies ?? (IReadOnlyList<AvailableTechnology>)[];

    public override void OnStateEnter()
    {
        BaseCell.CellSelectedHandler();
        var world = GameStateController.World;
        // Entering needs a current player that is an ATechPlayer, as the research tree and the
        // wallet are read from it.
        var player = (ATechPlayer)world.CurrentPlayer!;
        _availableTechnologies = TempList<AvailableTechnology>.GetList();
        _movementTechnologies = TempList<AvailableTechnology>.GetList();
        player.ResearchTree.GetSortedValidCellTechnologies(world, BaseCell, player.PlayerNumber, ResearchScope.AvailableAndShowWhenNotAvailable, _availableTechnologies);
        player.ResearchTree.GetUnitMovementTechnologies(player.Wallet, _movementTechnologies, world, BaseCell, ResearchScope.All);
    }

    public override void OnStateExit()
    {
        _availableTechnologies?.Dispose();
        _movementTechnologies?.Dispose();
        // Cleared after disposal, so the properties fall back to an empty list and do not hand out
        // a disposed one.
        _availableTechnologies = _movementTechnologies = null;
        BaseCell.CellDeselectedHandler();
    }

    /// <summary>A second tap takes the selection back.</summary>
    public override void OnCellClicked(ABaseCell cell)
    {
        if (cell.Equals(BaseCell))
            GameStateController.GameState = new WaitingForInputState(GameStateController);
        else
            GameStateController.SelectCell(cell);
    }

    public override void OnUnitClicked(ABaseUnit unit) => GameStateController.SelectUnit(unit);

    public override void OnCellDehighlighted(ABaseCell cell)
    {
        // The base call removes the cell's mark, so it must come before the selected mark is put
        // back.
        base.OnCellDehighlighted(cell);
        if (cell.IsSelected)
            cell.MarkAsSelected();
    }
}
