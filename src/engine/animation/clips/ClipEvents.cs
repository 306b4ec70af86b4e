using System;
using System.Globalization;
using Engine.Ui;

namespace Engine.Animation;

/// <summary>Calls the methods that events of clips name, on every component of the animated object that has one.</summary>
internal static class ClipEvents
{
    public static void Send(SceneObject target, in ClipEvent e)
    {
        using var components = TempList<Component>.GetList();
        target.GetAll(components);
        foreach (var component in components)
            Bind(component, e)?.Call(null);
    }

    private static EventBinding? Bind(Component component, in ClipEvent e)
    {
        var type = component.GetType();
        if (e.Constant != null && EventBinding.Named(type, e.Method).Find(EventBinding.TakesOne) is { } method)
            return new(component, method, Read(e, method.GetParameters()[0].ParameterType), true);
        return EventBinding.Choose(type, e.Method, null) is { } plain ? new(component, plain, null, false) : null;
    }

    /// <summary>The constant as the method wants it: a number, a name of a list, an asset.</summary>
    private static object? Read(in ClipEvent e, Type type)
    {
        if (type.IsInstanceOfType(e.Constant))
            return e.Constant;
        var text = Convert.ToString(e.Constant, CultureInfo.InvariantCulture)!;
        var written = new ContentValue(new ContentPlace($"clip event {e.Method}", 0), ContentKind.Text, text) { IsLoose = true };
        return ValueReader.Read(written, type, AssetsModule.Current.Library);
    }
}
