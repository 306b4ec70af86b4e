/*
 * Follows the mouse over the map and raises an event when the cell below it changes. EachFrame
 * compares pointer and view with the last ones, asks Find for the cell and reports the old one as
 * left before the new one as entered.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Map.Presentation;

/// <summary>Tells the match which cell lies under a hovering mouse. Fingers hover over nothing.</summary>
public sealed class MapPointer : Component
{
    private Vector2 _position;
    private Viewpoint _view;
    private ABaseCell? _cell;

    protected override void EachFrame()
    {
        base.EachFrame();
        if (Camera.Main is not { } camera)
            return;
        var view = camera.PointersFrom ?? camera.Viewpoint;
        // Spares the ray cast while neither mouse nor view has moved. A touch always passes, so
        // that the cell highlighted before is released.
        if (Input.Position == _position && view == _view && Input.Touches.Count == 0)
            return;
        (_position, _view) = (Input.Position, view);
        var cell = Input.Touches.Count == 0 ? Find(camera) : null;
        if (cell == _cell)
            return;
        // A cell destroyed in the meantime gets no farewell.
        if (_cell.Exists())
            MapEvents.Raise(new CellDehighlightedEvent(_cell));
        _cell = cell;
        if (cell != null)
            MapEvents.Raise(new CellHighlightedEvent(cell));
    }

    /// <summary>Only while there is something to choose.</summary>
    private ABaseCell? Find(Camera camera)
    {
        if (GetAbove<AGameStateController>()?.GameState is not (WaitingForInputState or CellSelectedState or UnitSelectedState)
            || Pointers.IsOverInterface(_position) || !Physics.RayCast(camera.PointerRay(_position), out var hit))
            return null;
        // A cell that is not revealed counts as no cell.
        return hit.Collider.SceneObject.Get<ABaseCell>() is { IsRevealed: true } cell ? cell : null;
    }
}
