namespace Tavu.Modules;

/// <summary>
/// A piece of timed presentation: a walk, an attack, a pop-up. Its container advances it once per frame. It waits for
/// its delay, plays, and leaves the container when it is completed.
/// </summary>
public abstract class ASequenceAction : ISequenceAction
{
    private float _delay;
    private ushort _frameDelay;
    private float _localTimeScale = 1;
    private float _parentTimeScale = 1;

    public int ID { get; set; }

    /// <summary>Also its name in the path of its track.</summary>
    public string? StringID { get; set; }
    public object? ObjectID { get; set; }

    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }
    public bool IsCompleted { get; private protected set; }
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
            TimeScale = _parentTimeScale * value;
            OnTimeScaleChanged();
        }
    }

    protected bool Active { get; set; } = true;

    internal bool IsWaiting => RemainingDelay > 0 || RemainingFrameDelay > 0;

    public abstract void Update(float parentDeltaTime);

    public virtual void Play()
    {
        WarnIfDisposed();
        IsPaused = false;
        if (IsCompleted)
            return;
        IsPlaying = true;
        OnPlay?.Invoke(this);
    }

    public virtual void Pause()
    {
        WarnIfDisposed();
        IsPlaying = false;
        IsPaused = true;
        OnPause?.Invoke(this);
    }

    public virtual void Complete(bool withCallbacks = true)
    {
        WarnIfDisposed();
        if (!IsCompleted)
            SetAsComplete();
    }

    public virtual void Kill(bool complete = false)
    {
        if (WarnIfDisposed())
            return;
        IsPlaying = IsPaused = false;
        OnKill?.Invoke(this);
        if (complete)
            Complete();
        Dispose();
    }

    /// <summary>Makes the action ready to play again. True when its container has let go of it, so that it must be added anew.</summary>
    public virtual bool Reset(float delay, bool completeActiveTween, bool withCallbacks)
    {
        if (Active && (IsCompleted || !completeActiveTween))
            DisposeActionOnReset();
        else if (Active)
            Complete(withCallbacks);

        var mustBeAdded = !Active;
        ClearCallbacks();
        Active = true;
        IsPlaying = IsPaused = IsCompleted = false;
        Delay = delay;
        RemainingFrameDelay = _frameDelay;
        return mustBeAdded;
    }

    public virtual void Dispose()
    {
        OnDisposed?.Invoke(this);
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

    internal void SetParentTimeScale(float scale)
    {
        _parentTimeScale = scale;
        TimeScale = _localTimeScale * scale;
        OnTimeScaleChanged();
    }

    /// <summary>One broken piece of presentation must not hold up what waits behind it for ever.</summary>
    internal void UpdateGuarded(float parentDeltaTime)
    {
        try
        {
            Update(parentDeltaTime);
        }
        catch (Exception error)
        {
            Debug.LogException(error, this);
            SetAsComplete();
        }
    }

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

    protected virtual void DisposeActionOnReset() { }

    protected virtual void SetAsComplete()
    {
        if (IsCompleted)
            return;
        IsCompleted = true;
        IsPlaying = IsPaused = false;
        OnComplete?.Invoke(this);
    }

    protected bool WarnIfDisposed()
    {
        if (!Active)
            Debug.LogWarning($"[{GetType().Name}] This Tween has been killed and is now invalid");
        return !Active;
    }

    private void ClearCallbacks() => OnPlay = OnPause = OnComplete = OnKill = OnDisposed = null;
}
