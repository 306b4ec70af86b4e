/*
 * Moves a cell through its display states. UpdateState derives the target from the cell's flags
 * and IsStatic, takes down what the previous state had built and builds the new one; if the state
 * stays the same, only shown land is refreshed. Since IsStatic is part of the state, a change
 * between resting and moving is a full rebuild too.
 */
namespace Map.Presentation;

/// <summary>
/// The picture of one cell. This side knows what should be seen: land, the fog beside it, or nothing. What rests is merged with
/// that of all other cells, what moves has objects of its own. The other sides build the land and its fog, and lay marks on it.
/// </summary>
public sealed partial class HexCellGraphic : AHexCellGraphic
{
    private HexCell? _targetCell;
    private WorldGraphics? _worldGraphics;

    public enum DisplayState { Undefined, Hidden, Shadow, ShadowMerged, Revealed, RevealedMerged }

    public DisplayState State { get; private set; }
    public override bool IsCovered => _isLifting || State is DisplayState.Shadow or DisplayState.ShadowMerged;
    public override HexCell? TargetCell => _targetCell;

    public void Initialize(HexCell cell, WorldGraphics worldGraphics)
    {
        (_targetCell, _worldGraphics) = (cell, worldGraphics);
        Array.Fill(SideVisibility, true);
    }

    public override void UpdateState(bool forceUpdate)
    {
        var previous = State;
        // Set before TearDown and Build, since both read the new state.
        State = GetTargetState();
        if (State != previous)
        {
            var wasCovered = previous is DisplayState.Shadow or DisplayState.ShadowMerged;
            // TearDown may call Lift. If _isLifting is set after it, Build is skipped and
            // IsCovered stays true, which also holds ShowEntities back.
            _isLifting = false;
            TearDown(previous);
            if (!_isLifting)
                Build();
            if (wasCovered && !IsCovered)
                ShowEntities();
        }
        else if (State is DisplayState.Revealed or DisplayState.RevealedMerged && !_isLifting)
            UpdateLand();
        UpdateTapShape();
    }

    protected override void WhenDestroyed()
    {
        // The order counts. Marks and merged meshes can be given back only while _worldGraphics is
        // set, so it is cleared after them. With _targetCell null the target is Hidden, and
        // TearDown removes the fog without a lift.
        UnMark();
        _targetCell = null;
        KillCellRevealAction();
        KillCellShadowAction();
        UpdateState(false);
        _worldGraphics = null;
        base.WhenDestroyed();
    }

    private DisplayState GetTargetState() => _targetCell.OrNull() switch
    {
        null => DisplayState.Hidden,
        { IsRevealed: true } => IsStatic ? DisplayState.RevealedMerged : DisplayState.Revealed,
        { IsShadow: true } => IsStatic ? DisplayState.ShadowMerged : DisplayState.Shadow,
        _ => DisplayState.Hidden,
    };

    private void TearDown(DisplayState state)
    {
        switch (state)
        {
            case DisplayState.Shadow:
                CompleteCellShadowAction();
                DestroyShadowObject();
                break;
            case DisplayState.ShadowMerged:
                DestroyMergedShadow();
                // Both states need a cell, as "or" binds before &&. Fog that turns into moving
                // land or moving fog is not lifted here.
                if (State is DisplayState.RevealedMerged or DisplayState.Hidden && _targetCell != null)
                    Lift();
                break;
            case DisplayState.Revealed:
                CompleteCellRevealAction();
                DestroyTop();
                DestroySides();
                break;
            case DisplayState.RevealedMerged:
                DestroyMergedTop();
                DestroyMergedSides();
                break;
        }
    }

    private void Build()
    {
        switch (State)
        {
            case DisplayState.Shadow or DisplayState.ShadowMerged:
                CreateShadow();
                break;
            case DisplayState.Revealed or DisplayState.RevealedMerged:
                // CreateSides skips headings by SideVisibility, so this has to come first.
                UpdateSideVisibility();
                CreateTop();
                CreateSides();
                break;
        }
    }
}
