using Engine.Animation;

namespace Tavu.Modules;

/// <summary>Builds its tween when its turn has come, from what is then true.</summary>
public abstract class CustomTweenSequenceAction : ATweenSequenceAction
{
    private bool _isBuilt;

    public override void Kill(bool complete = false)
    {
        if (!IsCompleted)
            base.Kill(complete);
    }

    /// <summary>Runs once when the animation is over, was skipped, or when there was nothing to animate.</summary>
    protected abstract void HandleActionCompleted();

    /// <summary>False when there is nothing to animate, which completes the action at once.</summary>
    protected abstract bool TryGetAnimation([NotNullWhen(true)] out Tween? tween);

    protected override void WhenPlaying()
    {
        Build();
        base.WhenPlaying();
        if (Tween == null)
            End();
    }

    protected override void WhenEnding(bool withCallbacks)
    {
        // What is skipped before its turn has still to do what its start does.
        Try(static action => ((CustomTweenSequenceAction)action).Build());
        JumpToEnd(withCallbacks: false);
        HandleActionCompleted();
    }

    protected override void DisposeActionOnReset()
    {
        base.DisposeActionOnReset();
        _isBuilt = false;
    }

    private void Build()
    {
        if (_isBuilt)
            return;
        _isBuilt = true;
        if (TryGetAnimation(out var tween))
            InitTween(tween);
    }
}
