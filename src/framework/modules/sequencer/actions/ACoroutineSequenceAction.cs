namespace Tavu.Modules;

/// <summary>
/// A routine that takes one step per update, whatever it yields, and measures time by <see cref="DeltaTime"/>.
/// </summary>
public abstract class ACoroutineSequenceAction : ASequenceAction
{
    private IEnumerator? _routine;
    private bool _isStepping;

    /// <summary>Seconds of the present update.</summary>
    protected float DeltaTime { get; private set; }

    public override void Play()
    {
        if (_routine == null && !IsCompleted)
        {
            _routine = CoroutineMethod();
            HandleCoroutineStarted();
        }
        base.Play();
    }

    public override void Update(float parentDeltaTime)
    {
        DeltaTime = parentDeltaTime * LocalTimeScale;
        if (!IsPlaying)
        {
            if (IsPaused || IsCompleted || ConsumeDelay(DeltaTime))
                return;
            Play();
        }
        if (IsPlaying && _routine != null)
            Step(_routine);
    }

    public override void Complete(bool withCallbacks = true)
    {
        if (IsCompleted)
            return;
        DropRoutine();
        base.Complete(withCallbacks);
    }

    public override void Kill(bool complete = false)
    {
        if (IsCompleted)
            return;
        DropRoutine();
        base.Kill(complete);
    }

    public override bool Reset(float delay, bool completeActiveTween, bool withCallbacks)
    {
        var mustBeAdded = base.Reset(delay, completeActiveTween, withCallbacks);
        DropRoutine();
        return mustBeAdded;
    }

    protected abstract IEnumerator CoroutineMethod();
    protected virtual void HandleCoroutineStarted() { }
    protected virtual void HandleCoroutineCompleted() { }

    private void Step(IEnumerator routine)
    {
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
            SetAsComplete();
        }
    }

    /// <summary>Ends the routine where it stands; its finally blocks run.</summary>
    private void DropRoutine()
    {
        var routine = _routine;
        _routine = null;
        if (!_isStepping)
            (routine as IDisposable)?.Dispose();
    }
}
