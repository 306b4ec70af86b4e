/*
 * Sets the canvas camera once at start and again whenever the override changes.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Tavu.View.GlobalCamera;

/// <summary>Keeps the canvas beside it before the ground camera.</summary>
public sealed class GlobalCameraLinkToCanvas : Component
{
    private GlobalCamera? _globalCamera;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (!AGame.TryGetService(out _globalCamera))
            return;
        _globalCamera.OnOverrideBaseCameraChanged += Apply;
        // The event tells only of later changes, so the present camera is applied here.
        Apply(_globalCamera, null);
    }

    protected override void WhenDestroyed()
    {
        if (_globalCamera != null)
            _globalCamera.OnOverrideBaseCameraChanged -= Apply;
        base.WhenDestroyed();
    }

    /// <summary>
    /// Reads ActiveCamera, which falls back to the default camera when the override is gone.
    /// </summary>
    private void Apply(GlobalCamera globalCamera, Camera? previousOverrideCamera) => Require<Canvas>().Camera = globalCamera.ActiveCamera;
}
