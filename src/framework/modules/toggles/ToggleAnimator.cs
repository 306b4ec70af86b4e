using Engine.Animation;

namespace Tavu.StateControls.Toggle;

/// <summary>Animates an object while it is on.</summary>
public class ToggleAnimator : AToggleableBehaviour
{
    [Authored] public Animator? TargetAnimator;

    /// <summary>Begins with the named state each time it is turned on.</summary>
    [Authored] public bool RestartAnimWhenTurnedOn;
    [Authored] public string StateName = "";

    public override void SetState(bool state)
    {
        var restart = RestartAnimWhenTurnedOn && state && !State;
        base.SetState(state);
        if (restart)
            TargetAnimator?.Play(StateName);
    }

    protected override void UpdateState()
    {
        if (TargetAnimator != null)
            TargetAnimator.IsEnabled = State;
    }
}
