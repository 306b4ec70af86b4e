/*
 * Plays tweens and calls as parts of one timeline, kept sorted by start time. The building methods
 * place parts and stretch _length; Show then plays through the loops that were crossed and moves
 * the parts to the new time. MoveParts compares that time with _at to go forwards or backwards,
 * and each Part remembers whether it was passed, so that a call is not repeated until the time has
 * gone back over it.
 */
using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine.Animation;

/// <summary>Tweens, pauses and calls in an order of time, played as one tween. Calls are made only when they are passed forwards.</summary>
public sealed class TweenSequence : Tween
{
    /// <summary>Where it stands before anything has happened, also what lies at 0.</summary>
    private const double BeforeStart = -1;

    private readonly List<Part> _parts = [];
    private double _length;
    private double _lastAppended;
    private double _at = BeforeStart;
    private int _loop;

    /// <summary>
    /// Linear, so that share times _length is plain time; another ease would bend the timing of all
    /// parts.
    /// </summary>
    public TweenSequence() => Eased(Ease.Linear);

    /// <summary>After all that is there.</summary>
    public TweenSequence Append(Tween tween)
    {
        _lastAppended = _length;
        return Add(_length, tween);
    }

    /// <summary>Together with the tween, call or pause appended last.</summary>
    public TweenSequence Join(Tween tween) => Add(_lastAppended, tween);

    public TweenSequence Insert(float at, Tween tween) => Add(at, tween);

    public TweenSequence AppendInterval(float seconds)
    {
        _lastAppended = _length;
        _length += seconds;
        return this;
    }

    public TweenSequence AppendCallback(Action action)
    {
        _lastAppended = _length;
        return Add(new(_length, null, action));
    }

    public TweenSequence InsertCallback(float at, Action action) => Add(new(at, null, action));

    private protected override double Length => _length;

    private protected override void ReadStart() { }

    private protected override void Show(int loop, float share, bool callbacks)
    {
        // A long step may cross several loops: going from loop 0 to 2 plays 0 and 1 to their ends
        // first, so their calls are not skipped.
        for (; _loop < loop; _loop++)
            ChangeLoop(leaveAt: EndOf(_loop), enterAt: 0, callbacks);
        for (; _loop > loop; _loop--)
            ChangeLoop(leaveAt: _length - EndOf(_loop), enterAt: _length, callbacks);
        MoveParts(share * _length, callbacks);
    }

    private protected override void WhenOver(bool silently)
    {
        foreach (var part in _parts)
        {
            if (silently)
                part.Tween?.Drop();
            else
                part.Tween?.Die();
        }
    }

    private TweenSequence Add(double at, Tween tween)
    {
        if (tween.IsOver)
            return this;
        tween.Join(this);
        return Add(new(at, tween, null));
    }

    private TweenSequence Add(Part part)
    {
        var index = _parts.Count;
        // Parts at the same time keep the order in which they were added. MoveParts relies on the
        // sorting to stop at the first later part.
        while (index > 0 && _parts[index - 1].At > part.At)
            index--;
        _parts.Insert(index, part);
        // A tween of 2 seconds at 1 stretches a length of 2 to 3, but leaves a length of 5 alone.
        _length = Math.Max(_length, part.At + (part.Tween?.WholeLength ?? 0));
        return this;
    }

    private double EndOf(int loop) => IsBackAndForth && loop % 2 == 1 ? 0 : _length;

    /// <summary>Plays the loop to its edge; one that does not go back and forth then jumps to its other edge without a word.</summary>
    private void ChangeLoop(double leaveAt, double enterAt, bool callbacks)
    {
        MoveParts(leaveAt, callbacks);
        if (!IsBackAndForth)
            MoveParts(enterAt, false);
    }

    private void MoveParts(double to, bool callbacks)
    {
        var from = _at;
        // Set before the parts move, since a callback may move or end the sequence meanwhile;
        // hence also IsOver in both loops.
        _at = to;
        if (to > from)
        {
            for (var i = 0; i < _parts.Count && _parts[i].At <= to && !IsOver; i++)
                _parts[i].Forwards(to, callbacks);
        }
        else if (to < from)
        {
            for (var i = _parts.Count - 1; i >= 0 && !IsOver; i--)
                _parts[i].Backwards(to, callbacks);
            // Without this a next move to 0 would be no move at all, and parts at 0 would not be
            // reached again.
            if (to <= 0)
                _at = BeforeStart;
        }
    }

    private sealed class Part(double at, Tween? tween, Action? action)
    {
        private bool _isPassed;

        public double At => at;
        public Tween? Tween => tween;

        public void Forwards(double to, bool callbacks)
        {
            tween?.MoveAsPart(to - at, true, callbacks);
            if (!_isPassed && callbacks)
                Guard.Raise(action);
            // Also set when callbacks are off, so a call passed silently is not made up for later;
            // only Backwards clears it.
            _isPassed = true;
        }

        public void Backwards(double to, bool callbacks)
        {
            tween?.MoveAsPart(to - at, false, callbacks);
            _isPassed &= at < to;
        }
    }
}
