using Engine.Animation;

namespace Tavu.Modules;

/// <summary>Plays a tween that its creator has made. One action can be reset with a new tween for each repetition.</summary>
public class TweenSequenceAction : ATweenSequenceAction
{
    public TweenSequenceAction() { }

    public TweenSequenceAction(Tween tween, float delay = 0)
    {
        InitTween(tween);
        Delay = delay;
    }

    public bool Reset(Tween tween, float delay, bool completeActiveTween, bool withCallbacks)
    {
        var mustBeAdded = Reset(delay, completeActiveTween, withCallbacks);
        InitTween(tween);
        return mustBeAdded;
    }

    protected virtual void HandleTweenCompleted() { }

    protected override void WhenPlaying()
    {
        base.WhenPlaying();
        if (Tween != null)
            return;
        Active = false;
        WarnIfDisposed();
        End();
    }

    protected override void WhenEnding(bool withCallbacks)
    {
        var tween = Tween;
        JumpToEnd(withCallbacks);
        // What the tween has called may have reset this action.
        if (withCallbacks && tween != null && ReferenceEquals(tween, Tween))
            HandleTweenCompleted();
    }
}
