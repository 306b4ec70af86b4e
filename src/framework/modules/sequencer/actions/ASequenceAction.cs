using Engine.Hosting;

namespace Tavu.Modules;

/// <summary>
/// A piece of timed presentation: a walk, an attack, a pop-up. Its container advances it once per frame. It waits for
/// its delay, plays, and leaves the container when it is completed. What fails in it is logged and brings it to its end:
/// whatever waits behind it must not wait for ever.
/// </summary>
public abstract class ASequenceAction : ISequenceAction
{
    private float _delay;
    private ushort _frameDelay;
    private float _localTimeScale = 1;
    private float _parentTimeScale = 1;
    private bool _hasStarted;

    // What is called at the end of a run may already have reset the action for the next one.
    private int _run = 1;
    private int _endedRun;

    public int ID { get; set; }

    /// <summary>Also its name in the path of its track.</summary>
    public string? StringID { get; set; }
    public object? ObjectID { get; set; }

    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }
    public bool IsCompleted { get; private set; }
    public bool IsActive => Active;

    public float RemainingDelay { get; private set; }
    public ushort RemainingFrameDelay { get; private set; }

    public Action<ISequenceAction>? OnPlay { get; set; }
    public Action<ISequenceAction>? OnPause { get; set; }
    public Action<ISequenceAction>? OnComplete { get; set; }
    public Action<ISequenceAction>? OnKill { get; set; }
    public Action<ISequenceAction>? OnDisposed { get; set; }

    public Sequence? ParentSequence { get; internal set; }
    public float TimeScale { get; private set; } = 1;

    public float Delay
    {
        get => _delay;
        set => _delay = RemainingDelay = value;
    }

    /// <summary>Frames to wait after the delay in seconds.</summary>
    public ushort FrameDelay
    {
        get => _frameDelay;
        set => _frameDelay = RemainingFrameDelay = value;
    }

    public virtual float LocalTimeScale
    {
        get => _localTimeScale;
        set
        {
            _localTimeScale = value;
            ChangeTimeScale();
        }
    }

    protected bool Active { get; set; } = true;

    /// <summary>Seconds of the present update, at the action's own pace.</summary>
    protected float DeltaTime { get; private set; }

    /// <summary>Waits for the delay, starts, and takes one step per update from then on.</summary>
    public virtual void Update(float parentDeltaTime)
    {
        DeltaTime = parentDeltaTime * LocalTimeScale;
        if (IsPaused || IsCompleted)
            return;
        if (!IsPlaying)
        {
            if (ConsumeDelay(DeltaTime))
                return;
            Play();
        }
        if (IsPlaying && Active)
            Step();
    }

    /// <summary>
    /// Starts the action at once. What an override prepares is prepared once: after a pause of the whole sequence the
    /// action goes on without this call.
    /// </summary>
    public virtual void Play()
    {
        WarnIfDisposed();
        if (IsPaused && !_hasStarted && IsWaiting)
            IsPaused = false; // A pause does not shorten the delay.
        else
            Run();
    }

    public virtual void Pause()
    {
        WarnIfDisposed();
        IsPlaying = false;
        IsPaused = true;
        Guard.Raise(OnPause, this);
    }

    public virtual void Complete(bool withCallbacks = true)
    {
        WarnIfDisposed();
        End(withCallbacks);
    }

    public virtual void Kill(bool complete = false)
    {
        if (WarnIfDisposed())
            return;
        IsPlaying = IsPaused = false;
        Guard.Raise(OnKill, this);
        if (complete)
            Complete();
        Dispose();
    }

    /// <summary>Makes the action ready to play again. True when its container has let go of it, so that it must be added anew.</summary>
    public virtual bool Reset(float delay, bool completeActiveTween, bool withCallbacks)
    {
        if (Active && !IsCompleted && completeActiveTween)
            Complete(withCallbacks);
        if (Active)
            DisposeActionOnReset();

        var mustBeAdded = !Active;
        ClearCallbacks();
        Active = true;
        IsPlaying = IsPaused = _hasStarted = false;
        Reopen();
        Delay = delay;
        RemainingFrameDelay = _frameDelay;
        return mustBeAdded;
    }

    /// <summary>What still plays ends where it is, without a word.</summary>
    public virtual void Dispose()
    {
        Guard.Raise(OnDisposed, this);
        Try(static action => action.DisposeActionOnReset());
        ParentSequence = null;
        ObjectID = null;
        Active = false;
        ClearCallbacks();
        TimeScale = _localTimeScale = _parentTimeScale = 1;
        Delay = 0;
        FrameDelay = 0;
    }

    /// <summary>The string ids from the outermost sequence down to this action.</summary>
    public string?[] GetTrackPath()
    {
        var path = new List<string?>();
        for (var action = this; action != null; action = action.ParentSequence)
            path.Insert(0, action.StringID);
        return [.. path];
    }

    public string PrintTrackPath(char divider, char nullValueAs) =>
        string.Join(divider, GetTrackPath().Select(id => id ?? nullValueAs.ToString()));

    public virtual string PrintIDs() => $"ID:{ID}, S_ID:{StringID}, O_ID:{ObjectID?.GetType().Name ?? "null"}";

    /// <summary>What the kind of action does when it starts, and when it goes on after a pause.</summary>
    protected virtual void WhenPlaying() { }

    /// <summary>One update of the playing action.</summary>
    protected virtual void Step() { }

    /// <summary>
    /// Brings the action to its end. Every road there leads through here, and only the first call of a run counts: first
    /// what the kind of action has left to do, then <see cref="SetAsComplete"/>.
    /// </summary>
    protected void End(bool withCallbacks = true)
    {
        if (IsCompleted || _endedRun == _run)
            return;
        var run = _endedRun = _run;
        Try(static (action, withCallbacks) => action.WhenEnding(withCallbacks), withCallbacks);
        if (run != _run)
            return;
        Try(static action => action.SetAsComplete());
        if (run == _run)
            MarkAsCompleted(); // In case an override has failed before it came to that.
    }

    /// <summary>The last thing that the kind of action does, also when it is skipped before its turn.</summary>
    protected virtual void WhenEnding(bool withCallbacks) { }

    /// <summary>Runs once at the end. An override adds what must hold afterwards; to end the action, call <see cref="End"/>.</summary>
    protected virtual void SetAsComplete() => MarkAsCompleted();

    /// <summary>Lets go of what the last run has left, or what is still running.</summary>
    protected virtual void DisposeActionOnReset() { }

    protected virtual void OnTimeScaleChanged() { }

    /// <summary>True while the action still has to wait; it never starts in the update that uses up its delay.</summary>
    protected virtual bool ConsumeDelay(float deltaTime)
    {
        if (RemainingDelay > 0)
        {
            RemainingDelay -= deltaTime;
            return true;
        }
        if (RemainingFrameDelay == 0)
            return false;
        RemainingFrameDelay--;
        return true;
    }

    protected bool WarnIfDisposed()
    {
        if (!Active)
            Debug.LogWarning($"[{GetType().Name}] This Tween has been killed and is now invalid");
        return !Active;
    }

    /// <summary>How containers call an action. If that fails, the action is over.</summary>
    internal void Call<T>(Action<ASequenceAction, T> operation, T value)
    {
        if (!Try(operation, value) && Active)
            End();
    }

    internal bool Try(Action<ASequenceAction> operation) => Try(static (action, operation) => operation(action), operation);

    internal bool Try<T>(Action<ASequenceAction, T> operation, T value)
    {
        try
        {
            operation(this, value);
            return true;
        }
        catch (Exception error)
        {
            Debug.LogException(error, this);
            return false;
        }
    }

    /// <summary>Goes on after a pause of the container. What had not started yet waits for its turn.</summary>
    internal void Resume()
    {
        if (_hasStarted)
            Run();
        else
            IsPaused = false;
    }

    internal void SetParentTimeScale(float scale)
    {
        _parentTimeScale = scale;
        ChangeTimeScale();
    }

    /// <summary>Lets it end once more.</summary>
    private protected void Reopen()
    {
        _run++;
        IsCompleted = false;
    }

    private protected void SkipDelay()
    {
        RemainingDelay = 0;
        RemainingFrameDelay = 0;
    }

    private bool IsWaiting => RemainingDelay > 0 || RemainingFrameDelay > 0;

    private void Run()
    {
        IsPaused = false;
        if (IsCompleted)
            return;
        IsPlaying = _hasStarted = true;
        if (!Try(static action => action.WhenPlaying()))
            End();
        if (IsPlaying)
            Guard.Raise(OnPlay, this);
    }

    private void MarkAsCompleted()
    {
        if (IsCompleted)
            return;
        IsCompleted = true;
        IsPlaying = IsPaused = false;
        Guard.Raise(OnComplete, this);
    }

    private void ChangeTimeScale()
    {
        TimeScale = _parentTimeScale * _localTimeScale;
        Try(static action => action.OnTimeScaleChanged());
    }

    private void ClearCallbacks() => OnPlay = OnPause = OnComplete = OnKill = OnDisposed = null;
}
