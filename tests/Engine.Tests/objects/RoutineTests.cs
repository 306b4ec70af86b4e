/*
 * Checks coroutines that a component starts: when they resume, how they nest and how they end. The
 * iterators write into a journal that belongs to the test, so its text shows both the order and
 * the number of resumptions. Time passes just through Host.Step, which makes the expected frame
 * numbers exact. Count and Guarded are the common iterators; tests with special needs declare
 * their own as local functions.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Engine.Tests.Objects;

public sealed class RoutineTests : HostFixture
{
    private sealed class Runner : Component;

    private readonly Runner _runner;
    private readonly List<string> _journal = [];

    public RoutineTests() => _runner = new SceneObject("Runner").Add<Runner>();

    private string Journal => string.Join(" ", _journal);

    [Fact]
    public void ItRunsToItsFirstWaitAtOnceAndThenOncePerFrame()
    {
        var routine = _runner.StartRoutine(Count(3));
        Assert.Equal("0", Journal);
        Host.Step();
        Assert.Equal("0 1", Journal);
        Host.Step(2);
        // Three waits take three steps: the first two write 1 and 2, the third leaves the loop and
        // writes the end.
        Assert.Equal("0 1 2 end", Journal);
        Assert.False(routine.IsRunning);
    }

    /// <summary>
    /// Each wait with the frame in which it ends. They are functions so that the wait is made
    /// inside the routine, after the time scale is set. With a frame of 1/60 second and a scale of
    /// 2, half a second of game time takes 15 frames and half a real second 30. A condition that
    /// already holds still costs one frame.
    /// </summary>
    public static TheoryData<Func<object?>, int> Waits => new()
    {
        { () => null, 1 },
        { () => "any other value", 1 },
        { () => Wait.Seconds(0), 1 },
        { () => Wait.Seconds(0.5f), 15 },
        { () => Wait.RealSeconds(0.5f), 30 },
        { () => Wait.Until(() => Clock.Frame >= 0), 1 },
        { () => Wait.Until(() => Clock.Frame >= 7), 7 },
    };

    [Theory, MemberData(nameof(Waits))]
    public void EachWaitEndsInItsFrame(Func<object?> wait, int frame)
    {
        Clock.TimeScale = 2;
        _runner.StartRoutine(Steps());
        // More frames than the longest wait needs, so a routine resumed twice would show a second
        // number.
        Host.Step(40);
        Assert.Equal($"{frame}", Journal);

        IEnumerator Steps()
        {
            yield return wait();
            _journal.Add($"{Clock.Frame}");
        }
    }

    [Fact]
    public void TheEndOfTheFrameComesAfterLateHooksAndOncePerFrame()
    {
        new SceneObject("X").Add<FrameWitness>();
        _runner.StartRoutine(Steps());
        Host.Step(2);
        Assert.Equal("X.late 1 2", Journal);

        IEnumerator Steps()
        {
            yield return Wait.EndOfFrame;
            // The entry of the start hook is passed over, so the last one left must be the late
            // hook of the same frame.
            _journal.Add(Witness.Journal.Last(e => e != "X.started"));
            _journal.Add($"{Clock.Frame}");
            yield return Wait.EndOfFrame;
            _journal.Add($"{Clock.Frame}");
        }
    }

    [Fact]
    public void InnerStepsContinueTheOuterOnesWithoutAPause()
    {
        _runner.StartRoutine(Outer());
        Assert.Equal("empty started 0", Journal);
        Host.Step(2);
        Assert.Equal("empty started 0 1 end inner 0", Journal);
        Host.Step(2);
        Assert.Equal("empty started 0 1 end inner 0 1 end last 4", Journal);

        IEnumerator Outer()
        {
            // This and the next inner routine end without waiting, so the outer one reaches
            // Count(2) within StartRoutine and writes 0 there.
            yield return Count(0, "empty");
            yield return _runner.StartRoutine(Count(0, "started"));
            yield return Count(2);
            // Reached in frame 2, right after "end" and in the same frame; the next inner routine
            // writes its 0 there too and ends in frame 4.
            _journal.Add("inner");
            yield return _runner.StartRoutine(Count(2));
            _journal.Add($"last {Clock.Frame}");
        }
    }

    /// <summary>
    /// The ways to end a routine with the journal they leave. Disabling the component is the
    /// exception: its routine runs on to its natural end, while switching the object off ends it.
    /// </summary>
    public static TheoryData<string, string> Ends => new()
    {
        { "stop", "0 finally" },
        { "stop all", "0 finally" },
        { "switch off", "0 finally" },
        { "destroy component", "0 finally" },
        { "destroy object", "0 finally" },
        { "disable", "0 1 2 finally" },
    };

    [Theory, MemberData(nameof(Ends))]
    public void HoweverItEndsItsFinallyBlocksRunAtOnce(string how, string expected)
    {
        var routine = _runner.StartRoutine(Guarded());
        switch (how)
        {
            case "stop": routine.Stop(); break;
            case "stop all": _runner.StopAllRoutines(); break;
            case "switch off": _runner.SceneObject.SetActive(false); break;
            case "destroy component": EngineObject.Destroy(_runner); break;
            case "destroy object": EngineObject.Destroy(_runner.SceneObject); break;
            // Steps 1 and 2 write 1 and 2, and step 3 leaves the loop and runs the finally block.
            case "disable": _runner.IsEnabled = false; Host.Step(4); break;
        }
        Assert.Equal(expected, Journal);
        Assert.False(routine.IsRunning);
        // One more frame shows that an ended routine is not resumed and its finally block not run
        // twice.
        Host.Step();
        Assert.Equal(expected, Journal);
    }

    [Fact]
    public void EndedFromInsideItStillReachesItsNextWait()
    {
        Routine? routine = null;
        routine = _runner.StartRoutine(Steps());
        Host.Step(3);
        Assert.Equal("on finally", Journal);
        Assert.False(routine.IsRunning);

        IEnumerator Steps()
        {
            try
            {
                yield return null;
                // Ends the routine while its own code is running. An iterator cannot be cut off in
                // the middle of a step, so "on" is still written, and the finally block runs at
                // the next yield.
                _runner.SceneObject.SetActive(false);
                _journal.Add("on");
                yield return null;
                _journal.Add("never");
            }
            finally
            {
                _journal.Add("finally");
            }
        }
    }

    [Fact]
    public void AnExceptionEndsOneRoutineAndLetsTheOneWaitingForItGoOn()
    {
        Host.Expect("on purpose");
        _runner.StartRoutine(Waiting());
        Host.Step(2);
        Assert.Equal("finally goes on", Journal);
        // The exception is logged once, with the component that started the routine as its
        // context.
        Assert.Single(Host.Log, e => e.Kind == LogKind.Exception && e.Context == _runner);

        IEnumerator Waiting()
        {
            yield return _runner.StartRoutine(Failing());
            _journal.Add("goes on");
        }

        IEnumerator Failing()
        {
            try
            {
                // The exception leaves Inner through this yield, so the finally block of the outer
                // iterator runs before its routine ends.
                yield return Inner();
            }
            finally
            {
                _journal.Add("finally");
            }
        }

        static IEnumerator Inner()
        {
            yield return null;
            throw new InvalidOperationException("on purpose");
        }
    }

    [Fact]
    public void OnAnInactiveObjectNothingStarts()
    {
        Host.Expect("inactive");
        _runner.SceneObject.SetActive(false);
        // The caller still gets a routine object, one that is not running, and the log gets an
        // error.
        Assert.False(_runner.StartRoutine(Count(1)).IsRunning);
        Assert.Single(Host.Log, e => e.Kind == LogKind.Error);
        EngineObject.Destroy(_runner);
        Assert.False(_runner.StartRoutine(Count(1)).IsRunning);
        // Still one entry: starting on a destroyed component logs no further error.
        Assert.Single(Host.Log, e => e.Kind == LogKind.Error);
        Assert.Equal("", Journal);
    }

    [Fact]
    public void AComponentForgetsRoutinesThatEndedThemselves()
    {
        _runner.StartRoutine(StopAll());
        Host.Step(2);
        // The routine stopped itself through its component while it was being resumed, and must
        // still be gone from the list.
        Assert.Empty(_runner.Routines!);

        IEnumerator StopAll()
        {
            yield return null;
            _runner.StopAllRoutines();
        }
    }

    /// <summary>
    /// Writes a number before each wait and the end word after the last. With 0 frames it ends
    /// without waiting at all.
    /// </summary>
    private IEnumerator Count(int frames, string end = "end")
    {
        for (var i = 0; i < frames; i++)
        {
            _journal.Add($"{i}");
            yield return null;
        }
        _journal.Add(end);
    }

    private IEnumerator Guarded()
    {
        try
        {
            for (var i = 0; i < 3; i++)
            {
                _journal.Add($"{i}");
                yield return null;
            }
        }
        finally
        {
            _journal.Add("finally");
        }
    }
}
