using System;
using System.Collections;
using System.Collections.Generic;

namespace Engine;

/// <summary>Steps of a component that go on over many frames. Each thing it yields says when to continue.</summary>
public sealed class Routine
{
    /// <summary>The innermost is stepped; those below wait for it.</summary>
    private readonly Stack<IEnumerator> _steps = new();
    private readonly Component _owner;
    private bool _isStepping;

    private int _notBefore;
    private bool _untilFrameEnd;
    private double? _untilTime, _untilRealTime;
    private WaitCondition? _condition;
    private Routine? _awaited;

    internal Routine(Component owner, IEnumerator steps)
    {
        _owner = owner;
        _steps.Push(steps);
    }

    public bool IsRunning { get; private set; } = true;

    /// <summary>Its finally blocks run at once, or at its next wait if it stops itself.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        RoutinesModule.Current.NoteEnd();
        if (!_isStepping)
            Close();
    }

    /// <summary>Goes on to the next wait if the present one is over.</summary>
    internal void Continue(bool atFrameEnd)
    {
        if (!IsRunning || _isStepping)
            return;
        _isStepping = true;
        try
        {
            if (IsWaiting(atFrameEnd))
                return;
            while (IsRunning && _steps.Count > 0 && StepOnce())
            {
            }
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, _owner);
            Stop();
        }
        finally
        {
            _isStepping = false;
        }
        if (!IsRunning)
            Close();
        else if (_steps.Count == 0)
            Stop();
    }

    /// <summary>Runs to the first wait.</summary>
    internal void Start() => Continue(false);

    private bool IsWaiting(bool atFrameEnd)
    {
        if (_awaited != null)
            return _awaited.IsRunning;
        if (atFrameEnd != _untilFrameEnd || Clock.Frame < _notBefore)
            return true;
        _notBefore = Clock.Frame + 1;
        return _untilTime > ClockModule.Current.Time || _untilRealTime > ClockModule.Current.UnscaledTime || _condition?.KeepWaiting == true;
    }

    /// <summary>False when it must wait now.</summary>
    private bool StepOnce()
    {
        var steps = _steps.Peek();
        if (steps.MoveNext())
            return Await(steps.Current);
        _steps.Pop();
        return true;
    }

    private bool Await(object? yielded)
    {
        _notBefore = Clock.Frame + 1;
        _untilFrameEnd = false;
        _untilTime = _untilRealTime = null;
        _condition = null;
        _awaited = null;
        switch (yielded)
        {
            case IEnumerator inner:
                _steps.Push(inner);
                return true;
            case Routine other:
                _awaited = other;
                return !other.IsRunning;
            case WaitCondition condition:
                _condition = condition;
                break;
            case Wait.Time { IsReal: true } time:
                _untilRealTime = ClockModule.Current.UnscaledTime + time.Seconds;
                break;
            case Wait.Time time:
                _untilTime = ClockModule.Current.Time + time.Seconds;
                break;
            case Wait.FrameEnd:
                _untilFrameEnd = true;
                _notBefore = RoutinesModule.Current.NextFrameEnd;
                break;
        }
        return false;
    }

    /// <summary>Disposing an iterator runs the finally blocks around its present wait.</summary>
    private void Close()
    {
        _owner.Routines?.Remove(this);
        while (_steps.TryPop(out var steps))
        {
            try
            {
                (steps as IDisposable)?.Dispose();
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, _owner);
            }
        }
    }
}
