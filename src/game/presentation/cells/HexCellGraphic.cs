namespace Map.Presentation;

/// <summary>
/// The picture of one cell. This side knows what should be seen: land, the fog beside it, or nothing; the other one lays
/// marks on the cell.
/// </summary>
public sealed partial class HexCellGraphic : AHexCellGraphic
{
    private HexCell? _targetCell;
    private WorldGraphics? _worldGraphics;

    public enum DisplayState { Undefined, Hidden, Shadow, ShadowMerged, Revealed, RevealedMerged }

    public DisplayState State { get; private set; }
    public override HexCell? TargetCell => _targetCell;

    public void Initialize(HexCell cell, WorldGraphics worldGraphics) => (_targetCell, _worldGraphics) = (cell, worldGraphics);

    public override void UpdateState(bool forceUpdate) => State = GetTargetState();

    /// <summary>Land appears at once; what stands on it rises by itself.</summary>
    public override void AnimateCellReveal(IMapSequencer mapSequencer, float duration, float delay) => UpdateState(false);
    public override void AnimateShowCellShadow(IMapSequencer mapSequencer, float duration, float delay) => UpdateState(false);
    public override void AnimateHideCellShadow(IMapSequencer mapSequencer, float duration, float delay) => UpdateState(false);

    protected override void WhenDestroyed()
    {
        UnMark();
        _targetCell = null;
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
}
