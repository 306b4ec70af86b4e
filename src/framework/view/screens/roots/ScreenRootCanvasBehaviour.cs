using Engine.Ui;
using Tavu.ExtensionMethods;
using Tavu.View.Behaviour;

namespace Tavu.View.Screen.Behaviour;

/// <summary>The canvas of a screen: neither seen nor touched while the screen is hidden.</summary>
public sealed class ScreenRootCanvasBehaviour : ScreenRootParentBehaviour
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

    protected override void WhenCreated()
    {
        GetOrAdd<CanvasGroup>().Alpha = 1;
        GetOrAdd<CanvasRaycaster>();
        base.WhenCreated();
    }

    private void Switch(bool on)
    {
        Get<CanvasGroup>()?.SetVisible(on);
        if (Get<CanvasRaycaster>() is { } raycaster)
            raycaster.IsEnabled = on;
    }
}
