using Engine.Animation;

namespace Tavu.Modules;

/// <summary>Plays a tween that its creator has made. One action can be reset with a new tween for each repetition.</summary>
public class TweenSequenceAction : ASequenceAction
{
    public TweenSequenceAction() { }

    public TweenSequenceAction(Tween tween, float delay = 0)
    {
        InitTween(tween);
        Delay = delay;
    }

    public Tween? Tween { get; private set; }

    public override void Update(float parentDeltaTime)
    {
        if (IsPlaying)
            CompleteWithoutTween();
        else if (!IsPaused && !IsCompleted && !ConsumeDelay(parentDeltaTime * LocalTimeScale))
            Play();
    }

    public override void Play()
    {
        if (Tween != null)
        {
            Tween.TimeScale = TimeScale;
            Tween.Play();
        }
        else
        {
            Active = false;
            SetAsComplete();
        }
        base.Play();
    }

    public override void Pause()
    {
        Tween?.Pause();
        base.Pause();
    }

    public override void Complete(bool withCallbacks = true)
    {
        if (IsCompleted)
            return;
        var tween = Tween;
        tween?.Complete(withCallbacks);
        if (!ReferenceEquals(tween, Tween))
            return; // A callback has reset this action.
        Forget();
        base.Complete(withCallbacks);
    }

    public override void Kill(bool complete = false)
    {
        if (complete)
            Tween?.Complete();
        DisposeActionOnReset();
        base.Kill(complete);
    }

    public bool Reset(Tween tween, float delay, bool completeActiveTween, bool withCallbacks)
    {
        var mustBeAdded = Reset(delay, completeActiveTween, withCallbacks);
        InitTween(tween);
        return mustBeAdded;
    }

    protected void InitTween(Tween tween)
    {
        ArgumentNullException.ThrowIfNull(tween);
        Tween = tween;
        tween.Completed += OnTweenCompleted;
        tween.Pause();
    }

    protected virtual void HandleTweenCompleted() { }

    protected override void DisposeActionOnReset()
    {
        var tween = Tween;
        Forget();
        tween?.Kill();
    }

    protected override void OnTimeScaleChanged()
    {
        if (Tween != null)
            Tween.TimeScale = TimeScale;
    }

    private void OnTweenCompleted()
    {
        if (Tween != null)
            Tween.Completed -= OnTweenCompleted;
        HandleTweenCompleted();
        SetAsComplete();
    }

    private void Forget()
    {
        if (Tween != null)
            Tween.Completed -= OnTweenCompleted;
        Tween = null;
    }

    /// <summary>A tween whose target was destroyed ends without a word; what waits behind this action must not wait for ever.</summary>
    private void CompleteWithoutTween()
    {
        if (Tween is not { IsActive: true })
            OnTweenCompleted();
    }
}
