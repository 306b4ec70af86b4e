using Engine.Animation;

namespace Tavu.Modules;

/// <summary>An action that lasts as long as a tween. The tween runs on the engine's clock, at the pace of the track.</summary>
public abstract class ATweenSequenceAction : ASequenceAction
{
    public Tween? Tween { get; private set; }

    public override void Pause()
    {
        Tween?.Pause();
        base.Pause();
    }

    public override void Kill(bool complete = false)
    {
        if (complete)
            Tween?.Complete();
        base.Kill(complete);
    }

    /// <summary>The tween stands still until the action plays.</summary>
    protected void InitTween(Tween tween)
    {
        ArgumentNullException.ThrowIfNull(tween);
        Tween = tween;
        tween.Completed += OnTweenCompleted;
        tween.Pause();
    }

    protected override void WhenPlaying()
    {
        if (Tween == null)
            return;
        Tween.TimeScale = TimeScale;
        Tween.Play();
    }

    /// <summary>A tween whose target was destroyed ends without a word; what waits behind this action must not wait for ever.</summary>
    protected override void Step()
    {
        if (Tween is not { IsActive: true })
            End();
    }

    protected void JumpToEnd(bool withCallbacks)
    {
        if (Tween == null)
            return;
        Tween.Completed -= OnTweenCompleted;
        Tween.Complete(withCallbacks);
    }

    protected override void DisposeActionOnReset()
    {
        var tween = Tween;
        Tween = null;
        if (tween == null)
            return;
        tween.Completed -= OnTweenCompleted;
        if (!tween.IsComplete)
            tween.Kill();
    }

    protected override void OnTimeScaleChanged()
    {
        if (Tween != null)
            Tween.TimeScale = TimeScale;
    }

    private void OnTweenCompleted() => End();
}
