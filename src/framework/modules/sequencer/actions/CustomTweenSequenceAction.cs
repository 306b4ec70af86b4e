using Engine.Animation;

namespace Tavu.Modules;

/// <summary>Builds its tween when its turn has come, from what is then true.</summary>
public abstract class CustomTweenSequenceAction : ASequenceAction
{
    private bool _hasEnded;

    protected Tween? Tween { get; private set; }

    /// <summary>Seconds of the present update.</summary>
    protected float DeltaTime { get; private set; }

    public override void Play()
    {
        if (Tween != null)
            Tween.Play();
        else if (IsCompleted || !TryStart())
            return;
        base.Play();
    }

    public override void Update(float parentDeltaTime)
    {
        DeltaTime = parentDeltaTime * LocalTimeScale;
        if (ConsumeDelay(DeltaTime) || IsPaused || IsCompleted)
            return;
        if (!IsPlaying)
            Play();
        else if (Tween is not { IsActive: true })
            End(); // Its target was destroyed, which a tween does not tell.
    }

    public override void Pause()
    {
        Tween?.Pause();
        base.Pause();
    }

    public override void Complete(bool withCallbacks = true)
    {
        WarnIfDisposed();
        if (IsCompleted || (Tween == null && !TryStart()))
            return;
        Tween!.Completed -= End;
        Tween.Complete(false);
        End();
    }

    public override void Kill(bool complete = false)
    {
        if (IsCompleted)
            return;
        Tween?.Kill(complete);
        base.Kill(complete);
    }

    public override bool Reset(float delay, bool completeActiveTween, bool withCallbacks)
    {
        var mustBeAdded = base.Reset(delay, completeActiveTween, withCallbacks);
        Tween = null;
        _hasEnded = false;
        return mustBeAdded;
    }

    /// <summary>Runs once when the animation is over, was skipped, or when there was nothing to animate.</summary>
    protected abstract void HandleActionCompleted();

    /// <summary>False when there is nothing to animate, which completes the action at once.</summary>
    protected abstract bool TryGetAnimation([NotNullWhen(true)] out Tween? tween);

    protected override void DisposeActionOnReset()
    {
        if (Tween == null)
            return;
        Tween.Completed -= End;
        Tween.Kill();
    }

    protected override void OnTimeScaleChanged()
    {
        if (Tween != null)
            Tween.TimeScale = TimeScale;
    }

    private bool TryStart()
    {
        if (!TryGetAnimation(out var tween))
        {
            End();
            return false;
        }
        Tween = tween;
        tween.TimeScale = TimeScale;
        tween.Completed += End;
        tween.Play();
        return true;
    }

    private void End()
    {
        if (!_hasEnded)
        {
            _hasEnded = true;
            HandleActionCompleted();
        }
        SetAsComplete();
    }
}
