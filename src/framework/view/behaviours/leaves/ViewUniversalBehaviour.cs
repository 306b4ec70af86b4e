namespace Tavu.View.Behaviour;

/// <summary>Switches any components on and off with its view.</summary>
public sealed class ViewUniversalBehaviour : AViewBehaviour
{
    [Authored] public List<Component> ComponentsToDisable = [];

    protected override void OnWanted(bool isWanted) => ComponentsToDisable.ForEach(component => component.IsEnabled = isWanted);
}
