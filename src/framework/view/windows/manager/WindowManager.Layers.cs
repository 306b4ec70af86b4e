using Engine.Rendering;
using Engine.Ui;
using Tavu.View.Behaviour;
using static Tavu.View.Window.WindowDetail;

namespace Tavu.View.Window;

/// <summary>What lies above what: the canvases, the focus, and the windows that others cover.</summary>
public sealed partial class WindowManager
{
    private BaseParentViewBehaviour? _topLayerParentView;
    private EventBehaviour? _mainLayerViewEvents;
    private EventBehaviour? _rootLayerViewEvents;
    private Canvas? _bottomCanvas;
    private bool _viewOccluded;

    // A window that hears that it is covered may open or close others: the newest walk counts.
    private int _occlusionWalk;

    /// <summary>Where the events of all windows arrive.</summary>
    public EventBehaviour? RootViewEventBehaviour => _rootLayerViewEvents;

    /// <summary>A window covers the screen below the windows.</summary>
    public bool ViewOccluded
    {
        get => _viewOccluded;
        private set
        {
            if (_viewOccluded == value)
                return;
            _viewOccluded = value;
            OnViewOcclusionChangeSignal.DispatchGuarded(value);
        }
    }

    /// <summary>Keeps a view above all windows, as the first or last of its kind.</summary>
    public void AddViewToTopUI(Transform? rootTransform, EventBehaviour rootBehaviour, bool asFirstChild)
    {
        if (!rootTransform.Exists())
            return;
        rootTransform.SetParent(TopUI, keepWorld: false);
        _topLayerParentView!.AddChildBehaviour(rootBehaviour);
        if (asFirstChild)
            rootTransform.MoveFirst();
        else
            rootTransform.MoveLast();
    }

    /// <summary>Views that have linked themselves to the layer let go of it, too.</summary>
    public void RemoveViewFromTopUI(EventBehaviour? rootBehaviour)
    {
        if (rootBehaviour is not ABaseViewBehaviour view || _topLayerParentView?.UnlinkViewBehavior(view) != true)
            _topLayerParentView?.RemoveChildBehaviour(rootBehaviour);
    }

    public Vector3 TransformScreenPositionToWindowSpace(Vector3 screenPosition) => _windowPositionTranslator!.ScreenToWorld(screenPosition);

    /// <summary>On the plane of the highest canvas if wanted, else on that of the windows.</summary>
    public Vector3 TransformScreenPositionToTopUI(Vector3 screenPosition, bool clampToZPlane) => clampToZPlane
        ? _windowPositionTranslator!.ScreenToWorld(screenPosition.WithZ(TopUI!.LocalPosition.Z), clampToPlane: false)
        : TransformScreenPositionToWindowSpace(screenPosition);

    public Vector3 TransformWorldPositionToWindowSpace(Vector3 worldPosition, Camera worldCamera) =>
        TransformScreenPositionToWindowSpace(worldCamera.WorldToScreen(worldPosition));

    /// <summary>Events go from a window to the main layer, the top layer and the root.</summary>
    private void MakeLayers()
    {
        _topLayerParentView = TopUI!.GetOrAdd<BaseParentViewBehaviour>();
        _mainLayerViewEvents = MainUI!.GetOrAdd<EventBehaviour>();
        _rootLayerViewEvents = GetOrAdd<EventBehaviour>();
        _topLayerParentView.AddChildBehaviour(_mainLayerViewEvents);
        _rootLayerViewEvents.AddChildBehaviour(_topLayerParentView);
        _topLayerParentView.OnShowView();

        foreach (var layer in Layers)
        {
            layer.GetOrAdd<Canvas>();
            if (MoveCanvasesToRoot)
                SceneManager.KeepAcrossScenes(layer.SceneObject);
        }
        _bottomCanvas = BottomUI?.Get<Canvas>();
    }

    private IEnumerable<RectTransform> Layers => new[] { TopUI, MainUI, BottomUI }.Where(layer => layer.Exists())!;

    /// <summary>The highest window that is open or opens has the focus. Those who lose or get it may change the windows.</summary>
    private void UpdateFocus()
    {
        for (var candidate = FocusCandidate(); candidate != WindowDetailInFocus || candidate is { HasFocus: false }; candidate = FocusCandidate())
        {
            if (candidate != WindowDetailInFocus && WindowDetailInFocus is { HasFocus: true } previous)
            {
                previous.HasFocus = false;
                continue;
            }
            WindowDetailInFocus = candidate;
            if (candidate != null)
                candidate.HasFocus = true;
        }
    }

    private WindowDetail? FocusCandidate() => WindowsFromTheTop().FirstOrDefault(window => window.State is WindowState.Opening or WindowState.Opened);

    private void UpdateOcclusionOf(WindowDetail window, WindowOccludingView since)
    {
        if (window.WindowController?.WindowOccludesView == since)
            UpdateOcclusionStates();
    }

    private void UpdateOcclusionStates()
    {
        var walk = ++_occlusionWalk;
        var isCovered = false;
        foreach (var window in OpenedWindows.ToArray().Reverse())
        {
            var controller = window.WindowController!;
            controller.IsOccluded = isCovered;
            if (walk != _occlusionWalk)
                return;
            isCovered |= Covers(window.State, controller.WindowOccludesView);
        }
        ViewOccluded = isCovered;
        if (HideBottomUIWhenOccluded && _bottomCanvas.Exists())
            _bottomCanvas.IsEnabled = !ViewOccluded;
    }

    private static bool Covers(WindowState state, WindowOccludingView since) =>
        state == WindowState.Opened && since != WindowOccludingView.Never || state == WindowState.Opening && since == WindowOccludingView.SinceOpening;
}
