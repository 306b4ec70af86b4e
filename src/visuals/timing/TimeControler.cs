using Engine.Animation;

namespace Wendamar.Framework.Animation.TimeControler;

/// <summary>Turns seconds into the progress of an animation: with delays, loops, pauses and an ease.</summary>
public sealed class TimeControler
{
    private const float MINIMAL_DURATION = 0.0001f;

    public enum EaseFunctions { Linear, QuaterSin, HalfSin, Sin, OutQuint, OutElastic, InOutCubic, InCubic, Digital }

    /// <summary>Where it starts when its owner is enabled. "Once" goes on from where it was the next time.</summary>
    public enum PlayMode
    {
        FromBegin,
        FromBeginOnce,
        RandomInTime,
        RandomInTimeOnce,
        /// <summary>Waits until somebody plays it.</summary>
        OnPlay,
    }

    /// <summary>Seconds of one loop.</summary>
    [Authored] public float Duration = 1;
    /// <summary>Seconds before the first loop.</summary>
    [Authored] public float FirstDelay;
    /// <summary>Seconds between two loops.</summary>
    [Authored] public float Delay;
    /// <summary>-1 for no end.</summary>
    [Authored] public int Loops = -1;
    /// <summary>Seconds before all loops are repeated.</summary>
    [Authored] public float SequenceLoopDelay;
    /// <summary>How often all loops are repeated; -1 for no end.</summary>
    [Authored] public int SequenceLoops;
    [Authored] public PlayMode _PlayMode;
    /// <summary>Uses the curve instead of the function.</summary>
    [Authored] public bool CustomEase;
    /// <summary>A loop takes as long as the curve.</summary>
    [Authored] public bool OverrideDuration;
    [Authored] public Curve EaseCurve = new(new(0, 0), new(1, 1));
    [Authored] public EaseFunctions EaseFunction = EaseFunctions.QuaterSin;
    [Authored] public TimeDimension TDimension = new();

    private readonly SequenceT _sequence = new();
    private readonly Func<float, float> _ease;
    private bool _isCompleted, _hasStarted;
    private float _value;

    public TimeControler()
    {
        _ease = t => CustomEase ? EaseCurve.Evaluate(t) : GetTByFunction(t, EaseFunction);
        Reset();
    }

    /// <summary>After the last loop of the last repetition.</summary>
    public event Action? TIMING_COMPETED;

    /// <summary>Hears of the single loops.</summary>
    public Action<BasicT.ActionTypes>? Action { get => _sequence.Loop.Action; set => _sequence.Loop.Action = value; }

    public bool IsCompleted() => _isCompleted;

    /// <summary>Not before the first loop, between two loops, or at the end.</summary>
    public bool IsLoopingProgressing() => _sequence.Loop.IsProgressing;

    /// <summary>The last value.</summary>
    public float GetTFromFunction() => _value;

    /// <summary>Goes on by some seconds and gives the new value.</summary>
    public float Update(float delta)
    {
        var duration = Math.Max(MINIMAL_DURATION, OverrideDuration && EaseCurve.Length > 0 ? EaseCurve.Length : Duration);
        var t = _sequence.Update(delta / duration, delta);
        _value = GetT(_isCompleted ? 1 : t);
        if (!_isCompleted && _sequence.IsCompleted)
        {
            TIMING_COMPETED?.Invoke();
            // A listener may have started it again.
            _isCompleted = _sequence.IsCompleted;
        }
        return _value;
    }

    /// <summary>Starts as the play mode says.</summary>
    public void Play()
    {
        if (_hasStarted && _PlayMode is PlayMode.FromBeginOnce or PlayMode.RandomInTimeOnce)
            return;
        var isRandom = _PlayMode is PlayMode.RandomInTime or PlayMode.RandomInTimeOnce;
        Reset(isRandom && FirstDelay != 0, isRandom && FirstDelay == 0);
        _hasStarted = true;
    }

    /// <summary>Rests at the end value from the next update but one.</summary>
    public void Stop() => Reset(0, false, false);

    /// <param name="randomFirstDelay">Waits a part of the first delay.</param>
    /// <param name="randomDelay">Begins somewhere within the first loop.</param>
    public void Reset(bool randomFirstDelay = false, bool randomDelay = false) => Reset(Loops, randomFirstDelay, randomDelay);

    /// <summary>The value at a progress from 0 to 1.</summary>
    public float GetT(float t) => TDimension.Apply(t, _ease);

    public static float GetTByFunction(float t, EaseFunctions easeFunction)
    {
        t = Math.Clamp(t, 0, 1);
        return easeFunction switch
        {
            EaseFunctions.Linear => t,
            EaseFunctions.QuaterSin => MathF.Sin(t * MathF.PI / 2),
            EaseFunctions.HalfSin => MathF.Sin(t * MathF.PI),
            EaseFunctions.Sin => (1 - MathF.Cos(t * MathF.Tau)) / 2,
            EaseFunctions.OutQuint => 1 + MathF.Pow(t - 1, 5),
            EaseFunctions.OutElastic => 1 + MathF.Pow(2, -10 * t) * MathF.Sin((t - 0.0875f) * MathF.Tau / 0.35f),
            EaseFunctions.InOutCubic => t < 0.5f ? 8 * MathF.Pow(t, 4) : 1 - 8 * MathF.Pow(t - 1, 4),
            EaseFunctions.InCubic => t * t * t,
            _ => t < 0.5f ? 1 : 0,
        };
    }

    private void Reset(int loops, bool isFirstDelayRandom, bool isStartRandom)
    {
        _isCompleted = _hasStarted = false;
        _sequence.Reset(SequenceLoops, SequenceLoopDelay);
        _sequence.Loop.Reset(loops, Delay, FirstDelay, isFirstDelayRandom, isStartRandom);
    }
}
