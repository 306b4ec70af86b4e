/*
 * Delivers pointer events to the components of a scene object by the interface they implement.
 * Callers such as Pointer first use FindUp to learn which object on the way to the root would
 * answer, then Send to call its handlers. Both count only components that are active and enabled,
 * so an element that is switched off lets its parent answer.
 */
using System;
using System.Collections.Generic;

namespace Engine.Ui;

/// <summary>Which method belongs to each pointer interface.</summary>
internal static class PointerCalls
{
    /// <summary>
    /// A new pointer interface needs an entry here, or Send throws for it; FindUp works without
    /// one.
    /// </summary>
    private static readonly Dictionary<Type, Action<object, PointerEvent>> Methods = new()
    {
        [typeof(IPointerDown)] = static (h, e) => ((IPointerDown)h).WhenPointerDown(e),
        [typeof(IPointerUp)] = static (h, e) => ((IPointerUp)h).WhenPointerUp(e),
        [typeof(IPointerClick)] = static (h, e) => ((IPointerClick)h).WhenPointerClick(e),
        [typeof(IPointerEnter)] = static (h, e) => ((IPointerEnter)h).WhenPointerEnter(e),
        [typeof(IPointerExit)] = static (h, e) => ((IPointerExit)h).WhenPointerExit(e),
        [typeof(IBeforeDrag)] = static (h, e) => ((IBeforeDrag)h).WhenBeforeDrag(e),
        [typeof(IBeginDrag)] = static (h, e) => ((IBeginDrag)h).WhenDragBegins(e),
        [typeof(IDrag)] = static (h, e) => ((IDrag)h).WhenDragged(e),
        [typeof(IEndDrag)] = static (h, e) => ((IEndDrag)h).WhenDragEnds(e),
        [typeof(IWheel)] = static (h, e) => ((IWheel)h).WhenWheelTurned(e),
    };

    /// <summary>Calls every handler on the object and says whether there was one.</summary>
    public static bool Send<T>(SceneObject? target, PointerEvent e) where T : class
    {
        // Targets are held from press to release and may be destroyed or hidden in between; such a
        // one gets no call.
        if (!target.Exists() || !target.Active)
            return false;
        if (!Methods.TryGetValue(typeof(T), out var method))
            throw new ArgumentException($"{typeof(T).Name} is no pointer event.");
        using var handlers = TempList<T>.GetList();
        target.GetAll(handlers);
        var found = false;
        foreach (var handler in handlers)
        {
            // Asked right before each call, so a handler switched off by an earlier one in this
            // loop is passed over.
            if (handler is not Component { IsActiveAndEnabled: true } component)
                continue;
            // Set before the call: a handler that throws still counts as found.
            found = true;
            // Caught per handler, so that one failure keeps neither the other handlers nor the
            // caller's next steps from running.
            try
            {
                method(handler, e);
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, component);
            }
        }
        return found;
    }

    /// <summary>The nearest object upwards with a handler that would answer.</summary>
    public static SceneObject? FindUp<T>(SceneObject? target) where T : class
    {
        if (!target.Exists())
            return null;
        using var handlers = TempList<T>.GetList();
        // Starts at the object itself: for a picture without handlers inside a button, the first
        // step finds nothing and the second returns the button.
        for (Transform? at = target.Transform; at != null; at = at.Parent)
        {
            // One list serves all steps, and a handler left from a child must not be taken for one
            // of its parent.
            handlers.Clear();
            at.SceneObject.GetAll(handlers);
            foreach (var handler in handlers)
                if (handler is Component { IsActiveAndEnabled: true })
                    return at.SceneObject;
        }
        return null;
    }
}
