using System;

namespace Engine.Animation;

/// <summary>Code on a state or machine of an animator; each animator has its own, with the authored members of the setup's.</summary>
public abstract class AnimatorBehaviour
{
    public Animator Animator { get; internal set; } = null!;

    public virtual void WhenCreated() { }
    /// <summary>Times are shares of the clip's length; they go on growing past 1.</summary>
    public virtual void StateEntered(float normalizedTime) { }
    public virtual void StateUpdated(float normalizedTime) { }
    public virtual void StateLeft(float normalizedTime) { }
    /// <summary>Runs before the machine's first state is chosen, so that it can decide which.</summary>
    public virtual void MachineEntered() { }
    public virtual void MachineLeft() { }

    internal AnimatorBehaviour CopyFor(Animator animator)
    {
        var copy = (AnimatorBehaviour)Activator.CreateInstance(GetType(), true)!;
        foreach (var member in AuthoredType.Of(GetType()).Members)
            member.Set(copy, member.Get(this));
        copy.Animator = animator;
        return copy;
    }
}
