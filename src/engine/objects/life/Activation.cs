using System.Collections.Generic;

namespace Engine;

/// <summary>Runs the creation, enable and disable hooks of components, a whole batch at a time.</summary>
internal static class Activation
{
    /// <summary>
    /// All creation hooks, then all enable hooks. Each component is judged when its turn comes, so what an earlier
    /// hook has switched off or destroyed is left out, and what it has brought to life already is not called again.
    /// </summary>
    public static void Begin(List<Component> batch)
    {
        foreach (var component in batch)
            component.State |= ComponentState.AwaitsBatch;
        foreach (var component in batch)
            Create(component);
        foreach (var component in batch)
        {
            component.State &= ~ComponentState.AwaitsBatch;
            Refresh(component);
        }
    }

    /// <summary>Their objects have become inactive: routines end, then the disable hooks run.</summary>
    public static void End(List<Component> batch)
    {
        foreach (var component in batch)
            component.StopAllRoutines();
        foreach (var component in batch)
            Refresh(component);
    }

    /// <summary>Calls the enable or disable hook if the component has become on or off since the last.</summary>
    public static void Refresh(Component component)
    {
        const ComponentState able = ComponentState.Enabled | ComponentState.Created;
        var isOn = (component.State & able) == able && component.SceneObject.Active;
        if (isOn == ((component.State & ComponentState.On) != 0) || component.IsEnding)
            return;
        if (isOn && (component.State & ComponentState.AwaitsBatch) != 0)
            return;
        component.State ^= ComponentState.On;
        if (isOn)
            ObjectsModule.Current.AwaitStart(component);
        component.Call(isOn ? Hooks.Enabled : Hooks.Disabled);
    }

    private static void Create(Component component)
    {
        if ((component.State & ComponentState.Created) != 0 || component.IsEnding || !component.SceneObject.Active)
            return;
        component.State |= ComponentState.Created;
        ObjectsModule.Current.Register(component);
        component.Call(Hooks.Created);
    }
}
