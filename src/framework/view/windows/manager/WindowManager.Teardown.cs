/*
 * Takes the manager apart: first the windows, then the links between the layers, the listeners and
 * the canvases.
 */
namespace Tavu.View.Window;

public sealed partial class WindowManager
{
    /// <summary>Destroys all windows and the canvases; the manager cannot be used any more.</summary>
    public void DestroyManager()
    {
        _allWindows.RunOnAllWindowDetails(DestroyLoaded);
        _allWindows.Clear();
        WindowDetail.WindowCloseRequest.RemoveListener(OnCloseRequested);
        WindowDetailInFocus = null;
        OpenedWindows.Clear();
        WindowDefinitions.Clear();

        foreach (var layer in new[] { _rootLayerViewEvents, _topLayerParentView, _mainLayerViewEvents })
            layer?.RemoveFromParent();
        _rootLayerViewEvents = _topLayerParentView = null;
        _mainLayerViewEvents = null;
        // Only after the windows have gone, so listeners still hear the events of those that close
        // here.
        OnWindowEventSignal.RemoveAllListeners();
        OnViewOcclusionChangeSignal.RemoveAllListeners();

        // Layers reads the three fields that are cleared next, so the canvases must be destroyed
        // before that.
        foreach (var layer in Layers)
            Destroy(layer.SceneObject);
        TopUI = MainUI = BottomUI = null;
        _bottomCanvas = null;
        MainCamera = null;
    }

    private void DestroyLoaded(WindowDetail window)
    {
        if (window.State == WindowDetail.WindowState.Opened)
            window.WindowController!.CloseWindowImmediately();
        // Looked at after the closing, which may change the state; an Undefined detail is neither
        // destroyed nor recycled here.
        if (window.State == WindowDetail.WindowState.Undefined)
            return;
        Destroy(window.RootObject);
        window.Recycle();
    }
}
