/*
 * Checks the two ways to end an object. Destroy makes it read as missing at once but leaves its
 * last hooks to the end of the frame, while DestroyNow runs them inside the call. The constructor
 * builds a parent P with a child C, both with a Witness, steps one frame so that they have
 * started, and empties the journal. Most tests then destroy something, read the journal, step and
 * read it again.
 */
using System.Collections.Generic;
using Xunit;

namespace Engine.Tests.Objects;

public sealed class DestroyTests : HostFixture
{
    private readonly SceneObject _parent, _child;
    private readonly Witness _witness;

    public DestroyTests()
    {
        _parent = new SceneObject("P");
        _child = new SceneObject("C", _parent.Transform);
        _parent.Add<Witness>();
        _witness = _child.Add<Witness>();
        Host.Step();
        Witness.Read();
    }

    [Fact]
    public void ADestroyedTreeReadsAsMissingAtOnceAndEndsWithTheFrame()
    {
        EngineObject.Destroy(_parent);
        Assert.False(_parent.Exists() || _child.Exists() || _witness.Exists() || _witness.Transform.Exists());
        Assert.Null(_witness.OrNull());
        Assert.False(_child.Active);
        Assert.Equal("", Witness.Read());
        Host.Step();
        // The whole tree is disabled before any of it is destroyed, with the parent ahead of the
        // child.
        Assert.Equal("P.disabled C.disabled P.destroyed C.destroyed", Witness.Read());
        Host.Step();
        Assert.Equal("", Witness.Read());
    }

    [Fact]
    public void ADestroyedChildLeavesItsParentButStillKnowsItInItsLastHooks()
    {
        var seen = new List<object?>();
        // One action serves both hooks, so seen gets four values twice.
        Witness.Reactions["C.disabled"] = Witness.Reactions["C.destroyed"] = () =>
            seen.AddRange([_child.Transform.Parent, _child.Exists(), _witness.Exists(), _child.Active]);
        EngineObject.Destroy(_child);
        Assert.Equal(0, _parent.Transform.ChildCount);
        Assert.Null(_parent.GetBelow<FrameWitness>());
        Host.Step();
        // During its last hooks the child exists again for its own code and still knows its
        // parent, though the parent counted no children right after Destroy.
        Assert.Equal([_parent.Transform, true, true, false, _parent.Transform, true, true, false], seen);
        Assert.False(_child.Exists());
    }

    [Fact]
    public void OneComponentGoesAloneAndLookupsSkipIt()
    {
        var second = _child.Add<FrameWitness>();
        Witness.Read();
        EngineObject.Destroy(_witness);
        // FrameWitness is also a Witness, so the lookup passes over the destroyed first component
        // and finds the second.
        Assert.Same(second, _child.Get<Witness>());
        EngineObject.DestroyNow(second);
        Assert.Null(_child.Get<Witness>());
        // These entries come from the second component. The equal ones after the step belong to
        // the first, whose end was put off.
        Assert.Equal("C.disabled C.destroyed", Witness.Read());
        Host.Step();
        Assert.Equal("C.disabled C.destroyed", Witness.Read());
        Assert.True(_child.Exists());
    }

    [Fact]
    public void CodeGoesOnInADestroyedObjectWithoutHarm()
    {
        EngineObject.Destroy(_child);
        _witness.IsEnabled = false;
        _child.SetActive(false);
        _child.Transform.SetParent(null);
        _child.Transform.LocalPosition += System.Numerics.Vector3.One;
        EngineObject.Destroy(_child);
        // The witness is already due to end with its object, so this call neither runs its hooks
        // early nor runs them twice.
        EngineObject.DestroyNow(_witness);
        var late = new SceneObject("Late", _child.Transform);
        late.Add<Witness>();
        _child.Add<Witness>();
        // An object made below a destroyed parent is missing from the start and reports no hooks.
        Assert.False(late.Exists());
        Assert.NotNull(_child.Get<Witness>());
        Assert.Equal("", Witness.Read());
        Host.Step();
        Assert.Equal("C.disabled C.destroyed", Witness.Read());
    }

    [Fact]
    public void WhatLastHooksDestroyEndsInTheSameFrame()
    {
        // The parent is destroyed while the frame is already ending its objects, and it must not
        // be left over for the next frame.
        Witness.Reactions["C.destroyed"] = () => EngineObject.Destroy(_parent);
        EngineObject.Destroy(_child);
        Host.Step();
        Assert.Equal("C.disabled C.destroyed P.disabled P.destroyed", Witness.Read());
    }

    [Fact]
    public void ObjectsDestroyedWhileAFrameRunsAreSkippedInIt()
    {
        SceneObject first = new("1"), second = new("2"), third = new("3");
        foreach (var part in new[] { first, second, third })
            part.Add<FrameWitness>();
        Host.Step();
        Witness.Read();
        Witness.Reactions["2.frame"] = () =>
        {
            EngineObject.DestroyNow(first);
            EngineObject.Destroy(second);
            EngineObject.Destroy(third);
        };
        Host.Step();
        // The first object ends inside the hook, so its entries come right after "2.frame". The
        // others end with the frame, and the third loses its frame hook and all three their late
        // hooks.
        Assert.Equal("1.fixed 2.fixed 3.fixed 1.frame 2.frame 1.disabled 1.destroyed 2.disabled 2.destroyed 3.disabled 3.destroyed", Witness.Read());
    }

    [Fact]
    public void WhatNeverCameToLifeEndsSilently()
    {
        var off = new SceneObject("Off");
        off.SetActive(false);
        off.Add<Witness>();
        Witness.Read();
        EngineObject.Destroy(off);
        Host.Step();
        // The component was added but never created, so it has no disabled or destroyed hook to
        // run.
        Assert.Equal("", Witness.Read());
    }

    [Fact]
    public void ATransformCannotBeDestroyedAlone()
    {
        Host.Expect("destroy the object");
        // The call is refused with an error in the log, and the transform stays.
        EngineObject.Destroy(_child.Transform);
        Assert.True(_child.Transform.Exists());
        Assert.Contains(Host.Log, e => e.Kind == LogKind.Error);
    }
}
