/*
 * Finds the camera service at start, hands it once to the subclass through Initialize, and then
 * reports each change of override until this component is destroyed.
 */
using Engine.Rendering;

namespace Tavu.View.GlobalCamera;

/// <summary>Follows the changes of the ground camera.</summary>
public abstract class AGlobalCameraChangeListener : Component
{
    private GlobalCamera? _globalCamera;

    protected abstract void Initialize(GlobalCamera globalCamera);
    protected abstract void OnOverrideBaseCameraChanged(GlobalCamera globalCamera, Camera? previousOverrideCamera);

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (!AGame.TryGetService(out _globalCamera))
        {
            Debug.LogError($"[{GetType().Name}] GlobalCamera service not found!", this);
            return;
        }
        _globalCamera.OnOverrideBaseCameraChanged += OnOverrideBaseCameraChanged;
        // Comes after subscribing, so a change of override made in here is reported too.
        Initialize(_globalCamera);
    }

    protected override void WhenDestroyed()
    {
        // Null when the service was not found at start.
        if (_globalCamera != null)
            _globalCamera.OnOverrideBaseCameraChanged -= OnOverrideBaseCameraChanged;
        base.WhenDestroyed();
    }
}
