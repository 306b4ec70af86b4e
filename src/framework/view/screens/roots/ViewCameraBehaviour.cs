using Engine.Rendering;
using Tavu.View.Screen.Behaviour;

namespace Tavu.View.Behaviour;

/// <summary>A camera that draws only while its screen is shown.</summary>
public sealed class ViewCameraBehaviour : ScreenRootBehaviour
{
    protected override void OnWanted(bool isWanted)
    {
        if (Get<Camera>() is { } camera)
            camera.IsEnabled = isWanted;
    }
}
