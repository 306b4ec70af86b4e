using Engine.Rendering;
using Tavu.View.Screen.Behaviour;

namespace Tavu.View.Behaviour;

/// <summary>A camera that draws only while its screen is shown.</summary>
public sealed class ViewCameraBehaviour : ScreenRootBehaviour
{
    public override void OnShowView(BaseParentViewBehaviour? parentView = null)
    {
        base.OnShowView(parentView);
        Switch(true);
    }

    public override void OnHideView(BaseParentViewBehaviour? parentView = null)
    {
        base.OnHideView(parentView);
        Switch(false);
    }

    private void Switch(bool on)
    {
        if (Get<Camera>() is { } camera)
            camera.IsEnabled = on;
    }
}
