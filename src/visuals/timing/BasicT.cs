namespace Wendamar.Framework.Animation.TimeControler;

/// <summary>Counts the loops of an animation, with a wait before the first and a pause after each.</summary>
public sealed class BasicT
{
    public enum ActionTypes
    {
        FirstTimeDelayStart,
        /// <summary>A loop begins.</summary>
        ProgressStart,
        /// <summary>A loop has ended.</summary>
        ProcessEnd,
        /// <summary>The last loop has ended.</summary>
        ProgressCompleted,
    }

    private const int Endless = int.MaxValue;

    private int _loops, _loopsLeft;
    private float _delay, _delayLeft, _firstDelay, _firstDelayLeft;
    private float _t, _startT;
    private bool _isStartTold, _isEndTold;

    public Action<ActionTypes>? Action;

    public bool IsCompleted { get; private set; }
    public bool IsProgressing => _isStartTold && _t != _startT;

    /// <summary>0 to 1 within the loop.</summary>
    public float Progress => Math.Min(_t, 1);

    /// <param name="loops">-1 for no end.</param>
    public void Reset(int loops, float delay, float firstDelay, bool isFirstDelayRandom, bool isStartRandom)
    {
        _loops = loops < 0 ? Endless : loops;
        _delay = delay;
        _firstDelay = firstDelay;
        _firstDelayLeft = isFirstDelayRandom ? (1 - GlobalRandom.Value) * firstDelay : firstDelay;
        StartOver();
        _t = _startT = isStartRandom ? GlobalRandom.Value : 0;
    }

    /// <summary>All loops again, but not the first wait.</summary>
    public void StartOver()
    {
        _t = _startT = 0;
        _isStartTold = _isEndTold = IsCompleted = false;
        _loopsLeft = _loops;
        _delayLeft = _delay;
    }

    /// <param name="increment">The share of a loop that has passed.</param>
    public float Update(float increment, float deltaTime)
    {
        IsCompleted |= _loops == 0;
        if (IsCompleted || IsWaiting(deltaTime))
            return Progress;
        if (_t > 1)
            EndLoop(deltaTime);
        if (!_isStartTold && _t == _startT)
        {
            _isStartTold = true;
            Action?.Invoke(ActionTypes.ProgressStart);
        }
        _t += increment;
        return Progress;
    }

    private bool IsWaiting(float deltaTime)
    {
        if (_firstDelayLeft <= 0)
            return false;
        if (_firstDelayLeft == _firstDelay)
            Action?.Invoke(ActionTypes.FirstTimeDelayStart);
        _firstDelayLeft -= deltaTime;
        return _firstDelayLeft > 0;
    }

    private void EndLoop(float deltaTime)
    {
        _delayLeft -= deltaTime;
        if (!_isEndTold)
        {
            _t = 1;
            _isEndTold = true;
            _isStartTold = false;
            IsCompleted = _loopsLeft == 1;
            Action?.Invoke(ActionTypes.ProcessEnd);
            if (IsCompleted)
                Action?.Invoke(ActionTypes.ProgressCompleted);
        }
        if (_delayLeft > 0 || _loopsLeft < 2)
            return;
        _t = _startT = 0;
        _isEndTold = false;
        _loopsLeft -= _loops == Endless ? 0 : 1;
        _delayLeft = _delay;
    }
}
