using Engine.Animation;
using Tavu.Utils.Animations;

namespace Map.Presentation;

/// <summary>The movements of a unit's model while an action shows it, at the pace of the track. A unit that nobody sees has none.</summary>
internal readonly struct UnitAnimation
{
    private readonly Animator? _animator;
    private readonly float _ownSpeed;

    private UnitAnimation(Animator? animator, float speed)
    {
        _animator = animator;
        _ownSpeed = animator?.Speed ?? 1;
        SetPace(speed);
    }

    public static UnitAnimation Begin(IVisualMapEntity unit, float speed) =>
        new(unit.TryGetVisibleModelTransform(out var model) ? model.GetBelow<Animator>() : null, speed);

    public void SetPace(float speed)
    {
        if (_animator.OrNull() is { } animator)
            animator.Speed = speed;
    }

    public void Trigger(string name) => _animator.OrNull()?.SetTrigger(name);
    public void Forget(string name) => _animator.OrNull()?.ResetTrigger(name);
    public void Switch(string name, bool on) => _animator.OrNull()?.SetBool(name, on);

    /// <summary>Back to the model's own pace.</summary>
    public void End() => SetPace(_ownSpeed);

    /// <summary>To be asked for before the movement begins.</summary>
    public AnimationEnd WaitFor(string id) => new(_animator.OrNull()?.GetBehaviours<AnimationCallbacks>().Find(callbacks => callbacks.AnimationID == id));
}

/// <summary>Knows when a movement has been shown: at once, if there is none.</summary>
internal sealed class AnimationEnd
{
    private AnimationCallbacks? _callbacks;

    public AnimationEnd(AnimationCallbacks? callbacks)
    {
        _callbacks = callbacks;
        if (callbacks != null)
            callbacks.OnCompleteEvent += Forget;
    }

    public bool IsReached => _callbacks == null;

    public void Forget()
    {
        if (_callbacks != null)
            _callbacks.OnCompleteEvent -= Forget;
        _callbacks = null;
    }
}
