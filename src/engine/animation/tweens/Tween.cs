using System;

namespace Engine.Animation;

/// <summary>
/// Moves a value to its end over time. The engine steps it each frame; inside a sequence, the sequence places it
/// in time instead, and only the sequence can play, complete or kill it.
/// </summary>
public abstract partial class Tween
{
    private enum Place { Start, Between, End }

    private readonly EngineObject? _animated;
    private ChosenEase _ease;
    private TweenSequence? _sequence;
    private object? _target;
    private float _delay;
    private int _loops = 1;
    private bool _keepsAlive;

    private double _wait;
    private double _run;
    private Place _place;
    private bool _hasBegun;
    private bool _isPaused;
    private bool _isBackwards;
    private bool _isResting;
    private bool _isOver;

    private Action? _started;
    private Action? _updated;
    private Action? _completed;
    private Action? _rewound;
    private Action? _killed;

    /// <summary>Takes the component that the tween writes to, if it knows one.</summary>
    private protected Tween(EngineObject? animated = null)
    {
        _animated = animated;
        _isPaused = !Tweens.AutoPlay;
        TweenModule.Current.Add(this);
    }

    /// <summary>False once it has ended or was killed, or when what it animates is gone.</summary>
    public bool IsActive => !_isOver && !IsTargetGone;

    /// <summary>Also true while it waits for its delay.</summary>
    public bool IsPlaying => _sequence?.IsPlaying ?? (IsActive && !_isPaused && !_isResting);

    public bool IsComplete => _place == Place.End;

    /// <summary>Seconds run, without the delay.</summary>
    public float Elapsed => (float)_run;

    /// <summary>Seconds of all loops, without the delay; infinite for an endless tween.</summary>
    public float Duration => (float)Total;

    public float TimeScale { get; set; } = 1;

    /// <summary>What it animates, or what <see cref="On"/> named.</summary>
    public object? Target => _target ?? _animated;

    public event Action? Completed { add => _completed += value; remove => _completed -= value; }

    public Tween Eased(Ease ease, float overshoot = Eases.UsualOvershoot) => With(new ChosenEase(ease, overshoot));
    public Tween Eased(Curve curve) => With(new ChosenEase(curve));
    public Tween Eased(EaseFunction function) => With(new ChosenEase(function));

    /// <summary>Seconds before the first loop.</summary>
    public Tween Delay(float seconds)
    {
        RequireOpenLength();
        _wait = _delay = Math.Max(0, seconds);
        return this;
    }

    /// <summary>-1 is endless.</summary>
    public Tween Loops(int count, bool backAndForth = false)
    {
        RequireOpenLength();
        _loops = count;
        IsBackAndForth = backAndForth;
        return this;
    }

    /// <summary>Runs on real seconds, also while the game's time stands still.</summary>
    public Tween RealTime(bool on = true)
    {
        IsRealTime = on;
        return this;
    }

    public Tween On(object target)
    {
        _target = target;
        return this;
    }

    /// <summary>It stays after its end and can be played again, until it is killed or this is taken back.</summary>
    public Tween KeepAlive(bool on = true)
    {
        _keepsAlive = on;
        return this;
    }

    public Tween OnStart(Action action) => With(ref _started, action);
    public Tween OnUpdate(Action action) => With(ref _updated, action);
    public Tween OnComplete(Action action) => With(ref _completed, action);
    /// <summary>Called when it has run back to its start.</summary>
    public Tween OnRewind(Action action) => With(ref _rewound, action);
    public Tween OnKill(Action action) => With(ref _killed, action);

    /// <summary>Goes on in the direction it had; after a run back to the start it runs forwards again.</summary>
    public void Play()
    {
        if (!IsFree)
            return;
        _isPaused = false;
        if (_isResting && _isBackwards)
            _isResting = _isBackwards = false;
    }

    public void Pause()
    {
        if (IsFree)
            _isPaused = true;
    }

    /// <summary>Runs back to the start, after the given seconds instead of its own delay.</summary>
    public void PlayBackwards(float delay = 0)
    {
        if (!IsFree)
            return;
        _isBackwards = true;
        _isPaused = _isResting = false;
        _wait = delay;
    }

    /// <summary>Ends the present run at once: backwards at the start, endless ones at the end of their loop.</summary>
    public void Complete(bool withCallbacks = true)
    {
        if (!IsFree || _isResting)
            return;
        _wait = 0;
        MoveTo(_isBackwards ? 0 : double.IsFinite(Total) ? Total : (LoopAt(_run) + 1) * Length, !_isBackwards, withCallbacks, true);
    }

    /// <summary>Ends it where it is, or completes it first.</summary>
    public void Kill(bool complete = false)
    {
        if (!IsFree)
            return;
        if (complete)
            Complete();
        Die();
    }

    private void RequireOpenLength()
    {
        if (_sequence != null)
            throw new InvalidOperationException("Delay and loops are set before a tween joins a sequence, which has planned with them.");
    }

    private Tween With(ChosenEase ease)
    {
        _ease = ease;
        return this;
    }

    private Tween With(ref Action? list, Action action)
    {
        list += action;
        return this;
    }
}
