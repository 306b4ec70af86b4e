/*
 * Moves a tween through time. Step advances it by a frame and MoveAsPart puts it at a place that
 * its sequence chose; both lead to MoveTo, which reads the start value once, shows the new share,
 * stores the new state and then raises the callbacks. Callbacks and setters may kill the tween on
 * the way, so _isOver is checked again after them. A tween outside a sequence dies at its end
 * unless it is kept alive.
 */
using System;
using Engine.Hosting;

namespace Engine.Animation;

/// <summary>How a tween gets from its start to its end.</summary>
public abstract partial class Tween
{
    /// <summary>Frames never add up exactly: an end this near counts as reached, in seconds.</summary>
    private const double Nearness = 1e-5;

    internal bool IsRealTime { get; private set; }
    internal bool IsOver => _isOver;
    internal bool IsPart => _sequence != null;

    /// <summary>Seconds that it takes in a sequence.</summary>
    internal double WholeLength => _delay + Total;

    /// <summary>
    /// Matches the component as well as the object named with On, so naming one does not hide the
    /// other.
    /// </summary>
    internal bool Concerns(object target) => ReferenceEquals(_target, target) || ReferenceEquals(_animated, target);

    internal void Step(float seconds)
    {
        if (IsTargetGone)
            Drop();
        else if (_isResting && !_keepsAlive)
            Die();

        var step = (double)seconds * TimeScale;
        if (!IsPlaying || step <= 0)
            return;
        if (_wait > 0)
        {
            _wait -= step;
            if (_wait > 0)
                return;
            // What is left of the frame after the delay is run at once: a wait of 0.01 and a step
            // of 0.016 give 0.006. With nothing left, a forward tween still begins and shows its
            // start.
            step = -_wait;
            if (_isBackwards && step == 0)
                return;
        }
        MoveTo(_isBackwards ? _run - step : _run + step, !_isBackwards, true);
    }

    internal void Join(TweenSequence sequence)
    {
        if (_sequence != null)
            throw new InvalidOperationException("A tween can be part of one sequence only.");
        if (double.IsInfinity(Total))
            throw new InvalidOperationException("An endless tween cannot be part of a sequence: what follows would never come.");
        _sequence = sequence;
    }

    /// <summary>Called by the sequence, with the seconds since this part's place in it.</summary>
    internal void MoveAsPart(double seconds, bool forwards, bool callbacks)
    {
        if (IsTargetGone)
            Drop();
        var run = seconds - _delay;
        var isThere = _place == (forwards ? Place.End : Place.Start);
        // With a delay of 0.5 and a length of 1, going forwards at 0.3 is too early (run -0.2),
        // and going backwards at 2 is still past the end (run 1.5). The test for run > 0 lets a
        // part without length be undone at its very place.
        var isOutside = forwards ? run < 0 : run > 0 && run >= Total;
        if (!_isOver && !isThere && !isOutside)
            MoveTo(run, forwards, callbacks);
    }

    /// <summary>Ends it with its last callback.</summary>
    internal void Die()
    {
        if (_isOver)
            return;
        // Set before the callbacks, so that a kill from within them returns at once.
        _isOver = true;
        WhenOver(silently: false);
        Guard.Raise(_killed);
    }

    /// <summary>Ends it silently: what it animates is gone, or cannot be read or written.</summary>
    internal void Drop()
    {
        if (_isOver)
            return;
        _isOver = true;
        WhenOver(silently: true);
    }

    /// <summary>Seconds of one loop.</summary>
    private protected abstract double Length { get; }

    private protected bool IsBackAndForth { get; private set; }

    private protected abstract void ReadStart();

    /// <summary>Shows a share of the way from start to end; eases may go outside 0 and 1.</summary>
    private protected abstract void Show(int loop, float share, bool callbacks);

    private protected virtual void WhenOver(bool silently) { }

    /// <summary>
    /// A tween without length takes no time even when endless, and a loop count of 0 runs once.
    /// </summary>
    private double Total => Length <= 0 ? 0 : _loops < 0 ? double.PositiveInfinity : Length * Math.Max(1, _loops);

    private bool IsTargetGone => _animated is { IsDestroyed: true } || _target is EngineObject { IsDestroyed: true };

    private bool IsFree => IsActive && _sequence == null;

    private int LoopAt(double run) => Length > 0 ? (int)(run / Length) : 0;

    private void MoveTo(double run, bool forwards, bool callbacks, bool ends = false)
    {
        ends |= forwards ? run >= Total - Nearness : run <= Nearness;
        if (!Begin() || !ShowAt(run, forwards, callbacks, ends))
            return;

        // The state is stored before the callbacks, so that they read the new time and place. A
        // run past the end is cut to the total.
        _run = !ends ? run : forwards ? Math.Min(run, Total) : 0;
        _place = !ends ? Place.Between : forwards ? Place.End : Place.Start;
        _isResting = ends && _sequence == null;
        if (callbacks)
            Guard.Raise(_updated);
        if (!ends || _isOver)
            return;
        if (callbacks)
            Guard.Raise(forwards ? _completed : _rewound);
        if (_sequence == null && !_keepsAlive)
            Die();
    }

    private bool Begin()
    {
        if (_hasBegun)
            return true;
        // Set before reading, so the start is read once only. That happens at the first move,
        // after any delay, and OnStart follows before anything is shown.
        _hasBegun = true;
        try
        {
            ReadStart();
        }
        catch (Exception error)
        {
            return Fail(error);
        }
        Guard.Raise(_started);
        return !_isOver;
    }

    private bool ShowAt(double run, bool forwards, bool callbacks, bool ends)
    {
        // Already at the start there is nothing to show, but MoveTo goes on and can still finish
        // the run.
        if (!forwards && _place == Place.Start)
            return true;

        var loop = LoopAt(run);
        var share = Length > 0 ? (float)(run / Length - loop) : 0;
        // At a run of 4 with two loops of 2 seconds, the division gives loop 2 and share 0, which
        // would show the start again. The end is therefore set by hand as loop 1 and share 1,
        // which becomes 0 when that loop runs back.
        if (ends)
            (loop, share) = forwards ? (LastLoop(run), 1) : (0, 0);
        try
        {
            Show(loop, _ease.At(IsBackAndForth && loop % 2 == 1 ? 1 - share : share), callbacks);
        }
        catch (Exception error)
        {
            return Fail(error);
        }
        // The setter may have killed or completed this tween, and then MoveTo must not overwrite
        // that state.
        return !_isOver && !_isResting;
    }

    /// <summary>
    /// An endless tween completes at the end of a loop: with a length of 2 and a run of 6 this
    /// gives loop 2. Rounding makes up for a division that falls just short.
    /// </summary>
    private int LastLoop(double run) => _loops < 0 ? Math.Max(0, (int)Math.Round(run / Math.Max(Length, Nearness)) - 1) : Math.Max(1, _loops) - 1;

    private bool Fail(Exception error)
    {
        EngineLog.Exception(error, Target);
        Drop();
        return false;
    }
}
