using Engine.Rendering;

namespace Tavu.View.GlobalCamera;

/// <summary>
/// Knows which camera draws the ground of the picture: that of the present screen, or a default one that keeps the
/// window filled while there is none.
/// </summary>
public sealed class GlobalCamera : AServiceManager<GlobalCamera>
{
    [Authored] private Camera? DefaultBaseCamera;

    private Camera? _overrideBaseCamera;

    /// <summary>With the previous override camera.</summary>
    public event Action<GlobalCamera, Camera?>? OnOverrideBaseCameraChanged;

    public Camera? ActiveCamera => _overrideBaseCamera.OrNull() ?? DefaultBaseCamera;

    public Camera? OverrideBaseCamera { get => _overrideBaseCamera; set => SetOverrideBaseCamera(value); }

    public static implicit operator Camera?(GlobalCamera? globalCamera) => globalCamera.OrNull()?.ActiveCamera;

    public void SetOverrideBaseCamera(Camera? newCamera)
    {
        // Also when the override is gone already: nothing else would bring the default camera back.
        if (DefaultBaseCamera.Exists())
            DefaultBaseCamera.IsEnabled = !newCamera.Exists();
        if (ReferenceEquals(newCamera, _overrideBaseCamera))
            return;
        var previous = _overrideBaseCamera;
        _overrideBaseCamera = newCamera;
        OnOverrideBaseCameraChanged?.Invoke(this, previous);
    }
}
