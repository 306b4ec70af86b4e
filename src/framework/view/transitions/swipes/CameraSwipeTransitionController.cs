using Engine.Ui;
using Tavu.CameraUtils;

namespace Tavu.View;

/// <summary>Moves a screen by what its camera draws and where. It stands beside the screen's controller.</summary>
public sealed class CameraSwipeTransitionController : Component, ISwipeTransitionController
{
    /// <summary>Less than a pixel, but a camera cannot see nothing.</summary>
    private const float LeastPart = 0.0001f;

    [Authored] private CameraCutout _cameraCutout = null!;
    [Authored] private Canvas RootCanvas = null!;

    private bool _isPrepared;
    private Vector2 _preparedFor;
    private CanvasMode _canvasMode;
    private bool _wasRaycasterEnabled;

    public SwipeDirection Direction { get; set; }
    public SwipeMode Mode { get; set; }

    private static Vector2 ScreenSize => new(Device.ScreenWidth, Device.ScreenHeight);

    public void PrepareAnimation()
    {
        if (_isPrepared)
            return;
        _isPrepared = true;
        _preparedFor = ScreenSize;
        _cameraCutout.TakeSettingsSnapshot();
        // A canvas in the world keeps its size while its camera sees less and less of it.
        _canvasMode = RootCanvas.Mode;
        RootCanvas.Mode = CanvasMode.World;
        if (RootCanvas.Get<CanvasRaycaster>() is { } raycaster)
        {
            _wasRaycasterEnabled = raycaster.IsEnabled;
            raycaster.IsEnabled = false;
        }
    }

    public void Animate(float progress)
    {
        if (ScreenSize != _preparedFor)
        {
            // The window has another size now: the canvas has to fit it once before it goes on.
            CleanUpAfterAnimation();
            PrepareAnimation();
        }
        var size = Math.Max(Mode == SwipeMode.Leaving ? 1 - progress : progress, LeastPart);
        // Either the far part of the screen shows the near part of the picture, or the other way round.
        var isAtFarEdge = Mode == SwipeMode.Arriving == Direction.IsBackwards();
        _cameraCutout.ViewportCutoutRect = Part(isAtFarEdge ? 1 - size : 0, size);
        _cameraCutout.CameraCutoutRect = Part(isAtFarEdge ? 0 : 1 - size, size);
        _cameraCutout.Apply();
    }

    public void CleanUpAfterAnimation()
    {
        if (!_isPrepared)
            return;
        _isPrepared = false;
        _cameraCutout.RestoreSettingsSnapshot();
        RootCanvas.Mode = _canvasMode;
        if (RootCanvas.Get<CanvasRaycaster>() is { } raycaster)
            raycaster.IsEnabled = _wasRaycasterEnabled;
    }

    private Rect Part(float start, float size) => Direction.IsHorizontal() ? new Rect(start, 0, size, 1) : new Rect(0, start, 1, size);
}
