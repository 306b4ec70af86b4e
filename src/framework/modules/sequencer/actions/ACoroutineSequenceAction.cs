namespace Tavu.Modules;

/// <summary>
/// A routine that takes one step per update, whatever it yields, and measures time by <see cref="ASequenceAction.DeltaTime"/>.
/// </summary>
public abstract class ACoroutineSequenceAction : ASequenceAction
{
    private IEnumerator? _routine;
    private bool _isStepping;

    public override void Kill(bool complete = false)
    {
        if (!IsCompleted)
            base.Kill(complete);
    }

    protected abstract IEnumerator CoroutineMethod();
    protected virtual void HandleCoroutineStarted() { }

    /// <summary>The routine has run to its end; it has not if the action was skipped.</summary>
    protected virtual void HandleCoroutineCompleted() { }

    protected override void WhenPlaying()
    {
        if (_routine != null)
            return;
        _routine = CoroutineMethod();
        HandleCoroutineStarted();
    }

    protected override void Step()
    {
        var routine = _routine;
        if (routine == null)
            return;
        bool goesOn;
        _isStepping = true;
        try
        {
            goesOn = routine.MoveNext();
        }
        finally
        {
            _isStepping = false;
        }

        if (!ReferenceEquals(routine, _routine))
        {
            // The step has completed, killed or reset this action.
            (routine as IDisposable)?.Dispose();
        }
        else if (!goesOn)
        {
            _routine = null;
            HandleCoroutineCompleted();
            End();
        }
    }

    protected override void WhenEnding(bool withCallbacks) => DropRoutine();

    protected override void DisposeActionOnReset() => DropRoutine();

    /// <summary>Ends the routine where it stands; its finally blocks run.</summary>
    private void DropRoutine()
    {
        var routine = _routine;
        _routine = null;
        if (!_isStepping)
            (routine as IDisposable)?.Dispose();
    }
}
