namespace Tavu.View.Screen.Behaviour;

/// <summary>Switches components of a root on and off with the screen.</summary>
public sealed class ScreenRootDisableBehaviour : ScreenRootBehaviour
{
    [Authored] public List<Component> ComponentsToDisable = [];

    protected override void WhenCreated()
    {
        // A window that opens in the frame in which the screen is loaded must not have it in the picture behind itself.
        OnWanted(false);
        base.WhenCreated();
    }

    protected override void OnWanted(bool isWanted) => ComponentsToDisable.ForEach(component => component.IsEnabled = isWanted);
}
