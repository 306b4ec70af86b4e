using Tavu.View.Behaviour;

namespace Tavu.View.Screen.Behaviour;

/// <summary>Switches components of a root on and off with the screen.</summary>
public sealed class ScreenRootDisableBehaviour : ScreenRootBehaviour
{
    [Authored] public List<Component> ComponentsToDisable = [];

    protected override void OnWanted(bool isWanted) => ComponentsToDisable.ForEach(component => component.IsEnabled = isWanted);
}
