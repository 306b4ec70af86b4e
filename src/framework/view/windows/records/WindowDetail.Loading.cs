/*
 * Turns a window definition into a live copy of its template, and later shows or puts away that
 * copy as the definition's PoolingBehaviour asks. LoadWindow and LoadWindowAsync both end in Make,
 * which fills the record only once the copy has proved to have a controller. OpenBehavior and
 * ClosedBehavior both choose their action through Apply. Apply reads WindowDefinition, so a load
 * must have succeeded before either of them is of use.
 */
using Engine.Ui;

namespace Tavu.View.Window;

/// <summary>Loads the window, and applies what its definition says about showing and keeping it.</summary>
public sealed partial class WindowDetail
{
    /// <summary>
    /// Raised before it is given out, so the first window gets 1, and 0 stays the number of a
    /// record that holds no window. WindowsStorage tells the windows of one definition apart by it.
    /// </summary>
    private static int _lastUniqueId;

    /// <summary>False when there is no such template, or none of a window.</summary>
    public bool LoadWindow(WindowDefinition windowDefinition, Transform parent) =>
        Make(windowDefinition, Assets.Load<SceneObject>(windowDefinition.ResourcePath), parent);

    /// <summary>Loads the window over several frames. If it has no controller at the end, that failed.</summary>
    public IEnumerator LoadWindowAsync(WindowDefinition windowDefinition, Transform parent)
    {
        var request = Assets.LoadAsync<SceneObject>(windowDefinition.ResourcePath);
        while (!request.Done)
            yield return null;
        // A template that was not found passes through here as null; Make reports it.
        request.Asset?.SetActive(false);
        yield return null;
        Make(windowDefinition, request.Asset, parent);
    }

    internal void OpenBehavior()
    {
        try
        {
            // Apply only chooses between two actions, so opening uses it too: InternalShow stands
            // in the place of hide, ActivateWindow in that of deactivate.
            Apply(WindowController!.InternalShow, WindowController!.ActivateWindow);
        }
        catch (Exception error)
        {
            Debug.LogException(error, WindowController);
            Debug.LogError($"[WindowManager] ERROR caught in window {WindowDefinition!.ID},  in method 'WindowDetail.OpenBehavior': Read exception above!");
            // The exception goes to the manager instead of up to the caller. An unknown pooling
            // behaviour, thrown by Apply, ends here as well.
            WindowManager.DispatchException(error);
        }
    }

    internal void ClosedBehavior(bool onPreload)
    {
        if (!WindowController.Exists())
            return;
        // Held in a local so that both calls reach the same controller, even if the first one
        // leads to Detach, which sets the property to null.
        var controller = WindowController;
        controller.Call(() => Apply(controller.InternalHide, controller.DeactivateWindow), nameof(controller.DeactivateWindow));
        controller.Call(() => controller.OnWindowClosed(onPreload), nameof(controller.OnWindowClosed));
    }

    private void Apply(Action hide, Action deactivate)
    {
        var behaviour = WindowDefinition!.PoolingBehaviour;
        if (behaviour == WindowHidingBehaviour.Hide)
            hide();
        else if (behaviour == WindowHidingBehaviour.Deactivate)
            deactivate();
        else
            throw new ArgumentException($"Window '{WindowDefinition.ID}' has an unknown pooling behaviour ({behaviour})");
    }

    /// <summary>
    /// Both checks come before the first assignment, so a failed load leaves the record as it was.
    /// </summary>
    private bool Make(WindowDefinition definition, SceneObject? template, Transform parent)
    {
        if (template == null)
        {
            Debug.LogErrorFormat("[WindowDetail] \"{0}\" at \"{1}\" Is not a valid path!", definition.ID, definition.ResourcePath);
            return false;
        }
        // The copy takes over this inactive state, so nothing of it is active before the record
        // and the id are filled in below.
        template.SetActive(false);
        var root = EngineObject.Copy(template, parent);
        if (root.Get<BaseWindowController>() is not { } controller)
        {
            Debug.LogErrorFormat("[WindowDetail] \"{0}\" at \"{1}\" does not contain WindowController - window will not load!", definition.ID, definition.ResourcePath);
            // Without this a failed load would leave a useless copy under the parent.
            EngineObject.Destroy(root);
            return false;
        }
        WindowDefinition = definition;
        RootObject = root;
        RootRect = root.Get<RectTransform>();
        WindowController = controller;
        controller.UniqueWindowID = UniqueID = ++_lastUniqueId;
        // Apply will choose InternalShow for such a window, not ActivateWindow, so its object has
        // to be active from the start. With Deactivate the copy stays inactive until it is opened.
        if (definition.PoolingBehaviour == WindowHidingBehaviour.Hide)
            root.SetActive(true);
        return true;
    }

    [ResetStatics]
    private static void ResetLastId() => _lastUniqueId = 0;
}
