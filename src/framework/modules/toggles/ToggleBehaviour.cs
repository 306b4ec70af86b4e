/*
 * Copies the state to the target component's IsEnabled at each write; without a target only the
 * state is kept.
 */
namespace Tavu.StateControls.Toggle;

/// <summary>Switches a component on and off.</summary>
public class ToggleBehaviour : AToggleableBehaviour
{
    [Authored] public Component? TargetBehaviour;

    protected override void UpdateState()
    {
        if (TargetBehaviour != null)
            TargetBehaviour.IsEnabled = State;
    }
}
