using System.Collections.Generic;
using System.Numerics;

namespace Engine.Ui;

/// <summary>What lies under a point of the screen, and pointer events sent by hand.</summary>
public static class Pointers
{
    /// <summary>The object that gets what is typed; it forgets itself when it is destroyed.</summary>
    public static SceneObject? Selected { get => PointerModule.Current.Selected; set => PointerModule.Current.Selected = value; }

    /// <summary>Whether any interface element lies under the screen point.</summary>
    public static bool IsOverInterface(Vector2 screenPoint) => HitTest.Front(screenPoint) != null;

    /// <summary>Everything that would catch the pointer there, front first.</summary>
    public static void HitAll(Vector2 screenPoint, List<Graphic> into)
    {
        into.Clear();
        HitTest.Collect(screenPoint, into, false);
    }

    /// <summary>Calls the handlers of one object and says whether it has any.</summary>
    public static bool Send<T>(SceneObject target, PointerEvent e) where T : class => PointerCalls.Send<T>(target, e);

    /// <summary>Calls the nearest handler upwards and gives its object.</summary>
    public static SceneObject? SendUp<T>(SceneObject target, PointerEvent e) where T : class
    {
        var handler = PointerCalls.FindUp<T>(target);
        if (handler != null)
            PointerCalls.Send<T>(handler, e);
        return handler;
    }
}
