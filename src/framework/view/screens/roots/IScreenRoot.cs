using Tavu.View.Behaviour;

namespace Tavu.View.Screen.Behaviour;

/// <summary>A root of a screen's scene that is shown and hidden with the screen.</summary>
public interface IScreenRoot : IViewBehaviour
{
    /// <summary>False, with an error, when the scene has no controller.</summary>
    bool FindAndLinkToScreenController();
}

internal static class ScreenRoots
{
    public static bool LinkToScreenController(this ABaseViewBehaviour view)
    {
        using var roots = TempList<SceneObject>.GetList();
        var scene = view.SceneObject.Scene;
        scene.GetRoots(roots);
        if (roots.Select(root => root.Get<BaseScreenController>()).FirstOrDefault(controller => controller != null) is { } controller)
        {
            controller.LinkViewBehavior(view);
            return true;
        }
        Debug.LogError($"[ScreenRootCanvasBehaviour] The scene '{scene.Path}' does not have ScreenController.", view);
        return false;
    }
}
