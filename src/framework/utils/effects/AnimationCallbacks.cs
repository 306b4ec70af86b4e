using Engine.Animation;

namespace Tavu.Utils.Animations;

/// <summary>Tells code when its animation begins, has been shown and is left.</summary>
public sealed class AnimationCallbacks : AnimatorBehaviour
{
    private const float End = 0.999f;

    /// <summary>By which code finds it among the behaviours of the animator.</summary>
    [Authored] public string AnimationID = "";

    public event Action? OnStateEnterEvent;
    public event Action? OnStateExitEvent;

    /// <summary>In every frame from the end of the animation on.</summary>
    public event Action? OnCompleteEvent;

    public override void StateEntered(float normalizedTime)
    {
        base.StateEntered(normalizedTime);
        OnStateEnterEvent?.Invoke();
    }

    public override void StateUpdated(float normalizedTime)
    {
        base.StateUpdated(normalizedTime);
        if (normalizedTime >= End)
            OnCompleteEvent?.Invoke();
    }

    public override void StateLeft(float normalizedTime)
    {
        base.StateLeft(normalizedTime);
        OnStateExitEvent?.Invoke();
    }
}
