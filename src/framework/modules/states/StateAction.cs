/*
 * Makes one authored change when Apply is called: Behaviour picks the branch, and each branch
 * reads only the target fields it needs, so the others may stay empty.
 */
using Engine.Animation;
using Tavu.StateControls.Toggle;

namespace Tavu.StateControls.StateChange;

public enum StateBehaviour { None, Activate, Deactivate, ToggleOn, ToggleOff, AnimateState }

/// <summary>One simple change of one object.</summary>
public struct StateAction
{
    [Authored] public StateBehaviour Behaviour;
    [Authored] public SceneObject? TargetObject;
    [Authored] public AToggleableBehaviour? TargetToggle;
    [Authored] public Animator? TargetAnimator;
    [Authored] public string? AnimationState;

    public readonly void Apply()
    {
        switch (Behaviour)
        {
            case StateBehaviour.None:
                break;
            case StateBehaviour.Activate or StateBehaviour.Deactivate:
                // One branch serves both cases: Activate passes true and Deactivate false. Without
                // a target nothing happens.
                TargetObject?.SetActive(Behaviour == StateBehaviour.Activate);
                break;
            case StateBehaviour.ToggleOn or StateBehaviour.ToggleOff:
                if (TargetToggle != null)
                    TargetToggle.State = Behaviour == StateBehaviour.ToggleOn;
                break;
            case StateBehaviour.AnimateState:
                TargetAnimator?.Play(AnimationState!);
                break;
            default:
                // The named behaviours are 0 to 5, so a number such as 6 ends here instead of
                // being passed over.
                throw new ArgumentOutOfRangeException(nameof(Behaviour), Behaviour, null);
        }
    }
}
