/*
 * Lays marks on a cell and gives them back together. Each Mark method borrows an object from
 * WorldGraphics, places it and keeps it in a field, by which a later call knows that the mark is
 * there. UnMark returns them through the matching Recycle methods. Beware of the field names:
 * MarkAsReachable uses _moveSelector, and MarkAsPath uses _reachableSelector.
 */
using Engine.Rendering;
using Tavu.Render;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Map.Presentation;

/// <summary>Marks on the cell. They are independent of each other, and all are lent.</summary>
public sealed partial class HexCellGraphic
{
    /// <summary>Just above the ground and above the marks that units have.</summary>
    private const float MarkHeight = 0.067f;
    private const float PathHeight = 0.12f;
    private const float FlatScale = 0.01f;

    private static readonly Color White = new(1, 1, 1);

    private SceneObject? _highlightSelector;
    private HexSelectorController? _reachableSelector;
    private SceneObject? _selectedSelector;
    private SceneObject? _moveSelector;

    public override void MarkAsReachable()
    {
        if (_moveSelector != null || _worldGraphics == null)
            return;
        var isRevealed = _targetCell!.IsRevealed;
        _moveSelector = _worldGraphics.GetMoveSelectorObject(_targetCell.Transform.Position);
        // On hidden land the first child is switched on and the mark stays at the cell's own
        // position; on revealed land the child goes off and the mark is raised.
        if (_moveSelector.Transform.ChildCount > 0)
            _moveSelector.Transform.Child(0).SceneObject.SetActive(!isRevealed);
        if (isRevealed)
            _moveSelector.Transform.Position = GetMarkPosition();
        // A fixed height, not a factor, so an object that is lent again does not get flatter each
        // time.
        _moveSelector.Transform.LocalScale = _moveSelector.Transform.LocalScale with { Y = FlatScale };
        SetColor(_moveSelector, White);
    }

    public override void MarkAsPath()
    {
        if (_worldGraphics == null)
            return;
        // Where feet will tread: on top of hills, too.
        var position = _targetCell!.GetUnitPosition() + new Vector3(0, PathHeight, 0);
        // A mark already held is kept and moved, unlike the other marks, which return early. That
        // is why the position is set again below.
        _reachableSelector ??= _worldGraphics.GetUnitSelectorObject(position);
        _reachableSelector.Transform.Position = position;
        _reachableSelector.SetType(HexSelectorController.HighlightType.Path);
    }

    public override void MarkAsHighlighted()
    {
        if (_highlightSelector != null || _worldGraphics == null)
            return;
        _highlightSelector = _worldGraphics.GetCellSelectorObject(_targetCell!.Transform.Position, White);
        _highlightSelector.Transform.Position = GetMarkPosition();
    }

    public override void MarkAsSelected()
    {
        if (_selectedSelector != null || _worldGraphics == null)
            return;
        // Borrowed like the highlight but without a colour. Each has its own field, so both can
        // lie on the cell at once.
        _selectedSelector = _worldGraphics.GetCellSelectorObject(_targetCell!.Transform.Position);
        _selectedSelector.Transform.Position = GetMarkPosition();
    }

    public override void UnMark()
    {
        if (_worldGraphics == null)
            return;
        if (_highlightSelector != null)
            _worldGraphics.RecycleCellSelectorObject(_highlightSelector);
        if (_selectedSelector != null)
            _worldGraphics.RecycleCellSelectorObject(_selectedSelector);
        if (_reachableSelector != null)
            _worldGraphics.RecycleUnitSelectorObject(_reachableSelector);
        if (_moveSelector != null)
            _worldGraphics.RecycleMoveSelectorObject(_moveSelector);
        // A reference left here would be returned a second time, and would stop the next call from
        // borrowing a new mark.
        _highlightSelector = _selectedSelector = _moveSelector = null;
        _reachableSelector = null;
    }

    private Vector3 GetMarkPosition() => _targetCell!.GetMarkPosition() + new Vector3(0, MarkHeight, 0);

    private static void SetColor(SceneObject selector, Color color)
    {
        if (selector.Get<Renderer>() is { } renderer)
            RendererHelper.SetPerRendererColor(renderer, color);
    }
}
