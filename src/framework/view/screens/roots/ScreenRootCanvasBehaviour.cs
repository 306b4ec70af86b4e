using Engine.Ui;
using Tavu.ExtensionMethods;

namespace Tavu.View.Screen.Behaviour;

/// <summary>The canvas of a screen: neither seen nor touched while the screen is hidden.</summary>
public sealed class ScreenRootCanvasBehaviour : ScreenRootParentBehaviour
{
    protected override void WhenCreated()
    {
        GetOrAdd<CanvasGroup>().Alpha = 1;
        // A tap in the frame in which it is loaded is for the screen that the player sees.
        GetOrAdd<CanvasRaycaster>().IsEnabled = false;
        base.WhenCreated();
    }

    protected override void OnWanted(bool isWanted)
    {
        Get<CanvasGroup>()?.SetVisible(isWanted);
        if (Get<CanvasRaycaster>() is { } raycaster)
            raycaster.IsEnabled = isWanted;
    }
}
