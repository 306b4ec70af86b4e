/*
 * Adds the mask's layers to the active camera on show and clears those same bits on hide.
 */
using Engine.Rendering;
using Tavu.View.Behaviour;

namespace Tavu.View.GlobalCamera;

/// <summary>Lets the ground camera draw more layers while its view is shown.</summary>
public sealed class GlobalCameraLayerBehaviour : AViewBehaviour
{
    [Authored] private LayerMask mask;

    protected override void OnShow()
    {
        base.OnShow();
        if (ActiveCamera is { } camera)
            camera.Layers |= mask;
    }

    protected override void OnHide()
    {
        if (ActiveCamera is { } camera)
            camera.Layers &= ~mask;
        base.OnHide();
    }

    /// <summary>
    /// Looked up at each use; without the service it is null and no layers are changed.
    /// </summary>
    private static Camera? ActiveCamera => AGame.TryGetService<GlobalCamera>(out var service) ? service.ActiveCamera : null;
}
