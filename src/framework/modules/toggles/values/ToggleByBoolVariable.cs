/*
 * Listens to a bool variable from creation to destruction and copies its value into the toggle at
 * each notification.
 */
using Tavu.DataStructures.Variables;

namespace Tavu.StateControls.Toggle;

/// <summary>Keeps a toggle on the value of a variable.</summary>
public class ToggleByBoolVariable : Component
{
    [Authored] public BoolVariable VariableToggle = null!;
    [Authored] public AToggleableBehaviour? ToggleableBehaviour;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        VariableToggle.RegisterAutoUpdate(OnValueChanged);
    }

    protected override void WhenDestroyed()
    {
        // This must name the same method as the registration, or the variable would go on calling
        // a destroyed component.
        VariableToggle.UnregisterAutoUpdate(OnValueChanged);
        base.WhenDestroyed();
    }

    private void OnValueChanged(AVariable<bool> variable, bool oldValue)
    {
        if (ToggleableBehaviour != null)
            ToggleableBehaviour.State = variable.Value;
    }
}
