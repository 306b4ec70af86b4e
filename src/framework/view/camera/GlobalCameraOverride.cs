using Engine.Rendering;

namespace Tavu.View.GlobalCamera;

/// <summary>Puts its camera in the place of the default one while it is enabled.</summary>
public sealed class GlobalCameraOverride : Component
{
    [Authored] private Camera TargetCamera = null!;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (AGame.TryGetService<GlobalCamera>(out var service))
            service.SetOverrideBaseCamera(TargetCamera);
    }

    protected override void WhenDisabled()
    {
        if (AGame.TryGetService<GlobalCamera>(out var service) && service.OverrideBaseCamera == TargetCamera)
            service.SetOverrideBaseCamera(null);
        base.WhenDisabled();
    }
}
