/*
 * Takes the pointer's drag in place of the subject, sends it on, and tells by signals how it began
 * and ended. AssignDragSubject has to come first: without an existing subject nothing is sent on,
 * though the signals are still dispatched.
 */
using Engine.Ui;

namespace Tavu.Tutorials;

/// <summary>Lies unseen over what is to be dragged. The drag goes on to the thing itself, which counts only a drop on the target.</summary>
public sealed class TutorialDragHelper : Component, IBeginDrag, IDrag, IEndDrag
{
    [Authored] private Image? _raycastBlocker;

    private SceneObject? _dragSubject;
    private SceneObject? _dragTarget;

    public Signal OnDragStart { get; } = new();
    public Signal OnDragSuccess { get; } = new();
    public Signal OnDragFailed { get; } = new();

    public void AssignDragSubject(SceneObject dragSubject, SceneObject dragTarget) => (_dragSubject, _dragTarget) = (dragSubject, dragTarget);

    public bool TryGetDragSubject([NotNullWhen(true)] out SceneObject? dragSubject) => (dragSubject = _dragSubject.OrNull()) != null;

    public void WhenDragBegins(PointerEvent e)
    {
        PassOn<IBeginDrag>(e);
        OnDragStart.Dispatch();
    }

    public void WhenDragged(PointerEvent e) => PassOn<IDrag>(e);

    public void WhenDragEnds(PointerEvent e)
    {
        var hovered = e.Hovered;
        var isHit = IsDragOverTarget(e);
        e.Hovered = isHit ? [_dragTarget!] : [];
        // On a miss the subject sees an end at the place where the press began, with nothing
        // hovered.
        if (!isHit)
            e.Position = e.PressPosition;
        PassOn<IEndDrag>(e);
        e.Hovered = hovered;
        (isHit ? OnDragSuccess : OnDragFailed).Dispatch();
    }

    private bool IsDragOverTarget(PointerEvent e)
    {
        if (!_dragTarget.Exists())
            return false;
        var hits = new List<Graphic>();
        // Left out of the hit test while it runs, so that the overlay is not among the hits, then
        // put back to catch the next drag.
        _raycastBlocker.OrNull()?.CatchesPointer = false;
        Pointers.HitAll(e.Position, hits);
        _raycastBlocker.OrNull()?.CatchesPointer = true;
        // A child of the target counts as well, since the pointer may meet a picture or text
        // inside it.
        return hits.Exists(hit => hit.SceneObject == _dragTarget || hit.Transform.IsBelow(_dragTarget.Transform));
    }

    private void PassOn<T>(PointerEvent e) where T : class
    {
        if (_dragSubject.Exists())
            Pointers.Send<T>(_dragSubject, e);
    }
}
