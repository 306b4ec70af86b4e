using Tavu.View.Behaviour;

namespace Tavu.View.Screen.Behaviour;

/// <summary>Switches components of a root on and off with the screen.</summary>
public sealed class ScreenRootDisableBehaviour : ScreenRootBehaviour
{
    [Authored] public List<Component> ComponentsToDisable = [];

    public override void OnShowView(BaseParentViewBehaviour? parentView = null)
    {
        base.OnShowView(parentView);
        ComponentsToDisable.ForEach(component => component.IsEnabled = true);
    }

    public override void OnHideView(BaseParentViewBehaviour? parentView = null)
    {
        base.OnHideView(parentView);
        ComponentsToDisable.ForEach(component => component.IsEnabled = false);
    }
}
