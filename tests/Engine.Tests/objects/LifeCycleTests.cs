/*
 * Checks when components get their hooks and in which order, on activation, in frames and when a
 * hook interferes. Witness and FrameWitness write entries like "A.created" to a shared journal,
 * and an action stored in Witness.Reactions runs when its hook is reported. The tests change
 * objects or step the host, then compare the journal as one text. Since Witness.Read empties it, a
 * read without an assertion just drops entries that do not matter.
 */
using System;
using System.Linq;
using Xunit;

namespace Engine.Tests.Objects;

public sealed class LifeCycleTests : HostFixture
{
    /// <summary>A with the children B and C, switched off, so that the first activation begins all their lives.</summary>
    private readonly SceneObject _a, _b, _c;

    public LifeCycleTests()
    {
        _a = new SceneObject("A");
        _a.SetActive(false);
        _b = new SceneObject("B", _a.Transform);
        _c = new SceneObject("C", _a.Transform);
        foreach (var part in new[] { _a, _b, _c })
            part.Add<Witness>();
        Witness.Read();
    }

    [Fact]
    public void AddingFillsDefaultsAndWaitsForTheFirstActivation()
    {
        new SceneObject("On").Add<Witness>();
        var off = new SceneObject("Off");
        off.SetActive(false);
        off.Add<Witness>();
        Assert.Equal("On.added On.created On.enabled Off.added", Witness.Read());
        // The created hook comes once, with the first activation. Later switches bring only
        // enabled and disabled.
        off.SetActive(true);
        off.SetActive(false);
        off.SetActive(true);
        Assert.Equal("Off.created Off.enabled Off.disabled Off.enabled", Witness.Read());
    }

    [Fact]
    public void AFrameCallsItsHooksInOrderAndStartsWhatIsNewFirst()
    {
        new SceneObject("X").Add<FrameWitness>();
        Witness.Read();
        Host.Step();
        // The test's first frame has no fixed step. That is not due to the component being new,
        // for one enabled after an earlier frame gets its fixed step together with its start.
        Assert.Equal("X.started X.frame X.late", Witness.Read());
        Host.Step();
        Assert.Equal("X.fixed X.frame X.late", Witness.Read());
    }

    [Fact]
    public void WhatAFrameMakesIsStartedAtItsEndAndRunsFromTheNextOn()
    {
        new SceneObject("X").Add<FrameWitness>();
        Witness.Reactions["X.frame"] = () =>
        {
            // Without this, the next frame would make another object.
            Witness.Reactions.Clear();
            new SceneObject("New").Add<FrameWitness>();
        };
        Host.Step();
        // The new object gets its first hooks inside the constructor's Add call, but neither frame
        // nor late in this frame, and its start follows after the late hooks.
        Assert.EndsWith("X.frame New.added New.created New.enabled X.late New.started", Witness.Read());
        Host.Step();
        Assert.Equal("X.fixed New.fixed X.frame New.frame X.late New.late", Witness.Read());
    }

    [Fact]
    public void ASlowFrameCatchesUpWithAtMostTenFixedSteps()
    {
        new SceneObject("X").Add<FrameWitness>();
        // A frame of 1/60 s now counts as a full second of game time, more than ten fixed steps
        // can catch up with.
        Clock.TimeScale = 60;
        Host.Step();
        Assert.Equal(10, Witness.Journal.Count(e => e == "X.fixed"));
        Witness.Read();
        Clock.TimeScale = 0;
        Host.Step();
        // With time standing still the fixed steps stop, but the frame and late hooks go on.
        Assert.Equal("X.frame X.late", Witness.Read());
    }

    /// <summary>
    /// Each row names a hook, what is done in it and the journal expected. Undisturbed, the whole
    /// tree is created first and then enabled. Switching B off and on in A.created runs B's created
    /// and enabled inside that call, so the outer pass skips B afterwards. Destroying B in its own
    /// created hook gives no B.disabled, as it was never enabled. In "add to B" the second
    /// component goes through all its hooks at once, ahead of the first one's created.
    /// </summary>
    public static TheoryData<string, string, string> Interventions => new()
    {
        { "", "", "A.created B.created C.created A.enabled B.enabled C.enabled" },
        { "A.created", "switch B off", "A.created C.created A.enabled C.enabled" },
        { "A.created", "switch B off and on", "A.created B.created B.enabled C.created A.enabled C.enabled" },
        { "B.created", "disable C", "A.created B.created C.created A.enabled B.enabled" },
        { "C.created", "disable and enable B", "A.created B.created C.created A.enabled B.enabled C.enabled" },
        { "B.created", "switch A off", "A.created B.created" },
        { "A.enabled", "switch A off", "A.created B.created C.created A.enabled A.disabled" },
        { "B.enabled", "switch A off", "A.created B.created C.created A.enabled B.enabled A.disabled B.disabled" },
        { "A.created", "destroy B", "A.created C.created A.enabled C.enabled" },
        { "B.created", "destroy B now", "A.created B.created B.destroyed C.created A.enabled C.enabled" },
        { "B.enabled", "destroy A now", "A.created B.created C.created A.enabled B.enabled A.disabled B.disabled A.destroyed B.destroyed C.destroyed" },
        { "A.created", "add to B", "A.created B.added B.created B.enabled B.created C.created A.enabled B.enabled C.enabled" },
        { "A.enabled", "fail", "A.created B.created C.created A.enabled B.enabled C.enabled" },
    };

    [Theory, MemberData(nameof(Interventions))]
    public void AnActivationLeavesOutWhatAnEarlierHookEnded(string hook, string intervention, string expected)
    {
        // Set for all rows, though only "fail" throws, so it allows the message without demanding
        // it.
        Host.Expect("on purpose");
        Witness.Reactions[hook] = () =>
        {
            // The reaction is removed before it acts, so hooks caused by the intervention cannot
            // set it off again.
            Witness.Reactions.Clear();
            Intervene(intervention);
        };
        _a.SetActive(true);
        Assert.Equal(expected, Witness.Read());
    }

    [Fact]
    public void HooksSeeTheNewStateOfTheWholeTree()
    {
        var seen = "";
        foreach (var hook in new[] { "A.enabled", "A.disabled" })
            Witness.Reactions[hook] = () => seen += $"{_a.Active} {_c.Active} ";
        _a.SetActive(true);
        _a.SetActive(false);
        // A's hook already sees C in the new state, although A's hooks run before those of C.
        Assert.Equal("True True False False ", seen);
    }

    [Fact]
    public void AComponentSwitchedOffRunsNothingUntilItIsOnAgain()
    {
        var component = new SceneObject("X").Add<FrameWitness>();
        component.IsEnabled = false;
        Host.Step();
        // Switched off before its first frame, the component has not started. The start is made up
        // for in the first frame after it is enabled.
        Assert.Equal("X.added X.created X.enabled X.disabled", Witness.Read());
        component.IsEnabled = true;
        Host.Step();
        Assert.Equal("X.enabled X.started X.fixed X.frame X.late", Witness.Read());
    }

    [Fact]
    public void MovingBelowAnInactiveParentSwitchesOff()
    {
        _a.SetActive(true);
        var off = new SceneObject("Off");
        off.SetActive(false);
        Witness.Read();
        _b.Transform.SetParent(off.Transform);
        // The switch caused by the new parent is reported before the move itself, and the same
        // holds on the way back.
        Assert.Equal("B.disabled B.moved", Witness.Read());
        _b.Transform.SetParent(null);
        Assert.Equal("B.enabled B.moved", Witness.Read());
    }

    [Fact]
    public void AFailingHookOfManyFramesStopsNoOther()
    {
        Host.Expect("on purpose");
        new SceneObject("X").Add<FrameWitness>();
        new SceneObject("Y").Add<FrameWitness>();
        // This reaction stays in place, so X fails in both frames, and two errors must be logged
        // with X as their context.
        Witness.Reactions["X.frame"] = () => Intervene("fail");
        Host.Step(2);
        Assert.Equal(2, Witness.Journal.Count(e => e == "Y.frame"));
        Assert.Equal(2, Host.Log.Count(e => e.Context is FrameWitness { SceneObject.Name: "X" }));
    }

    private void Intervene(string what)
    {
        // A text without a case does nothing, so a misspelled row would show only by its journal.
        switch (what)
        {
            case "switch A off": _a.SetActive(false); break;
            case "switch B off": _b.SetActive(false); break;
            case "switch B off and on": _b.SetActive(false); _b.SetActive(true); break;
            case "disable C": _c.Require<Witness>().IsEnabled = false; break;
            case "disable and enable B": _b.Require<Witness>().IsEnabled = false; _b.Require<Witness>().IsEnabled = true; break;
            case "destroy B": EngineObject.Destroy(_b); break;
            case "destroy B now": EngineObject.DestroyNow(_b); break;
            case "destroy A now": EngineObject.DestroyNow(_a); break;
            case "add to B": _b.Add<Witness>(); break;
            case "fail": throw new InvalidOperationException("on purpose");
        }
    }
}
