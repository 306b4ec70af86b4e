using Engine.Animation;
using Tavu.Modules;

namespace Tavu.View;

/// <summary>The way of a bar from what it shows to its value. A new value takes over where the bar stands.</summary>
internal sealed class ProgressMovement
{
    private TweenSequenceAction? _action;
    private ISequencer? _sequencer;

    /// <summary>False when there is nothing to play it.</summary>
    public bool Start(AProgressBarController bar, float seconds, Ease ease, float delay)
    {
        if (!AGame.TryGetService(out _sequencer))
            return false;
        var tween = Tweens.To(() => bar.DisplayedProgress, shown => bar.DisplayedProgress = shown, bar.Progress, seconds).Eased(ease).On(bar);
        var mustBeAdded = _action?.Reset(tween, delay, completeActiveTween: false, withCallbacks: false) ?? true;
        _action ??= new TweenSequenceAction(tween, delay) { StringID = "AnimProgress" };
        if (mustBeAdded)
            _sequencer.AddSingleImmediate(_action);
        return true;
    }

    public void Stop()
    {
        if (_action is not { IsActive: true })
            return;
        _action.Kill();
        _sequencer?.RemoveSingleImmediate(_action);
    }
}
