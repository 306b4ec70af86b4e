/*
 * Drives an animator through bool parameters and follows it in AnimationState. A start is refused
 * while the segment moves or is already there; otherwise Animate sets the parameters, and the
 * state stays Opening or Closing until a clip calls the matching finished method. The SetTo
 * methods go past the clips and play an idle state directly.
 */
using Engine.Animation;

namespace Tavu.View.Window.Animation;

/// <summary>
/// Lets an animator move a part of the window. Its clips call OnOpenAnimationFinished and OnCloseAnimationFinished; at rest it is in
/// the states "OpenIdle" and "ClosedIdle".
/// </summary>
public sealed class WindowAnimationBridge : AWindowAnimationSegment
{
    [Authored] public Animator? Animator;
    /// <summary>Tells the animator to go there at once.</summary>
    [Authored] public bool SkipAnimation;
    [Authored] public string AnimatorOpenParam = "isOpen";
    [Authored] public string AnimatorSkipParameter = "skipAnim";

    public override bool StartOpenAnimation()
    {
        if (IsAnimating)
            return Refuse("In BeginOpenAnimation(): Window is already being animated!");
        if (AnimationState == WindowAnimationState.Opened)
            return Refuse("In BeginOpenAnimation(): Window is already open!");
        Animate(WindowAnimationState.Opening);
        return true;
    }

    public override bool StartCloseAnimation()
    {
        if (IsAnimating)
            return Refuse("In BeginCloseAnimation(): Window is already being animated!");
        if (AnimationState == WindowAnimationState.Closed)
            return Refuse("In BeginCloseAnimation(): Window is already closed!");
        Animate(WindowAnimationState.Closing);
        return true;
    }

    public override void SetToOpenedState() => JumpTo(WindowAnimationState.Opened, "OpenIdle");
    public override void SetToClosedState() => JumpTo(WindowAnimationState.Closed, "ClosedIdle");

    public override void FinishAnimation()
    {
        if (AnimationState == WindowAnimationState.Closing)
            SetToClosedState();
        else if (AnimationState == WindowAnimationState.Opening)
            SetToOpenedState();
    }

    /// <summary>
    /// The false goes back to whoever asked for the start and means that no end signal will follow,
    /// so it must not be waited for.
    /// </summary>
    private bool Refuse(string why)
    {
        Debug.LogWarning(why, this);
        return false;
    }

    private void Animate(WindowAnimationState state)
    {
        // Without an enabled animator that has the open parameter, no clip would report the end.
        // Finish therefore dispatches the signal at once, inside the start call, which still
        // returns true.
        if (!Animator.Exists() || !Animator.IsEnabled || !Animator.HasParameter(AnimatorOpenParam))
        {
            Finish(state);
            return;
        }
        AnimationState = state;
        Animator.SetBool(AnimatorSkipParameter, SkipAnimation);
        Animator.SetBool(AnimatorOpenParam, state == WindowAnimationState.Opening);
    }

    private void JumpTo(WindowAnimationState state, string idle)
    {
        // Without an animator AnimationState also stays as it was.
        if (!Animator.Exists())
            return;
        // The parameter is set along with the idle state, or a transition that depends on it could
        // lead the animator away again.
        Animator.SetBool(AnimatorOpenParam, state == WindowAnimationState.Opened);
        Animator.Play(idle);
        AnimationState = state;
    }
}
