using System.Reflection;
using Engine.Ui;
using Tavu.View.Window.Behaviour;

namespace Tavu.View.Window;

/// <summary>Finds windows that cannot be opened, or that the player could never close.</summary>
public static class WindowsCheck
{
    /// <summary>A line for each of them.</summary>
    public static List<string> Run()
    {
        var definitions = new List<WindowDefinition>();
        Assets.GetAll(definitions);
        return [.. definitions.Select(Describe).OfType<string>()];
    }

    private static string? Describe(WindowDefinition definition)
    {
        var root = Assets.Load<SceneObject>(definition.ResourcePath);
        if (root?.Get<BaseWindowController>() is not { } controller)
            return $"{definition.AssetName}: '{definition.ResourcePath}' is not the template of a window";
        return CanClose(controller) ? null : $"{definition.AssetName}: nobody can close this window, neither with a button nor with the back key";
    }

    private static bool CanClose(BaseWindowController controller)
    {
        using var parts = TempList<AWindowBehaviour>.GetList();
        controller.GetAllBelow(parts, inactive: true);
        return controller.CloseWindowOnBackPress || parts.Exists(part => IsOn(part, controller)) || AnswersItself(controller);
    }

    /// <summary>Whatever the root itself says: a window's template sleeps.</summary>
    private static bool IsOn(Component part, BaseWindowController controller)
    {
        for (var at = part.Transform; at != null && at != controller.Transform; at = at.Parent)
            if (!at.SceneObject.ActiveSelf)
                return false;
        return true;
    }

    /// <summary>A class with buttons of its own, or an answer to the back key, knows when to close.</summary>
    private static bool AnswersItself(BaseWindowController controller)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        var type = controller.GetType();
        if (type.GetMethod(nameof(BaseWindowController.HandleBackKeyPress))!.DeclaringType != typeof(BaseWindowController))
            return true;
        return type.GetFields(all).Any(field => field.GetValue(controller) is Button { IsEnabled: true } button && button.Exists());
    }
}
