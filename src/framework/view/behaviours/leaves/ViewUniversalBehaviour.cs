namespace Tavu.View.Behaviour;

/// <summary>Switches any components on and off with its view.</summary>
public sealed class ViewUniversalBehaviour : AViewBehaviour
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
