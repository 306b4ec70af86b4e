/*
 * Checks what EngineObject.Copy takes over from objects, components and assets. The constructor
 * builds an original with one child and a separate outside object, and Holder offers authored
 * members of many shapes: fields, properties, collections without a setter, an array and a struct.
 * Tests fill the holder, copy it or its tree, and compare the copy with the original. Witness
 * records the life hooks, and reading its journal also empties it.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Objects;

public sealed class CopyTests : HostFixture
{
    private readonly SceneObject _original, _child, _outside;
    private readonly Holder _holder;

    public CopyTests()
    {
        _outside = new SceneObject("Outside");
        _original = new SceneObject("Original") { Tag = "tag", Layer = 5 };
        _child = new SceneObject("Child", _original.Transform);
        _child.Transform.LocalPosition = Vector3.UnitY;
        _holder = _original.Add<Holder>();
        _child.Add<Witness>();
        // Drops the entries of the setup, so that later reads show only what a test causes.
        Witness.Read();
    }

    [Fact]
    public void ReferencesInsidePointIntoTheCopyAndOthersAreShared()
    {
        _holder.Inside = _child;
        _holder.Outside = _outside.Transform;
        _holder.Lists["a"] = [_child.Transform, _outside.Transform];
        _holder.Parts = [new Part { Owner = _holder }, null];
        _holder.Pair = new Pair(_child.Get<Witness>(), 3);
        // Copying a component copies its whole object with the children and returns the matching
        // component of the copy.
        var copy = EngineObject.Copy(_holder);
        var child = copy.Transform.Child(0).SceneObject;

        Assert.NotSame(_child, child);
        Assert.Same(child, copy.Inside);
        Assert.Same(_outside.Transform, copy.Outside);
        // The one list is treated entry by entry: the child is replaced by its copy, while the
        // transform outside the tree stays the same object.
        Assert.Equal([child.Transform, _outside.Transform], copy.Lists["a"]);
        Assert.Same(copy, copy.Parts[0]!.Owner);
        Assert.Null(copy.Parts[1]);
        Assert.Equal(new Pair(child.Get<Witness>(), 3), copy.Pair);
    }

    [Fact]
    public void AuthoredMembersAreCopiedDeeplyAndAllElseStartsAnew()
    {
        var shared = new Part { Text = "shared" };
        // One part is reachable by three ways, one of them from itself. The copy must hold a
        // single new part in all three places, and the circle must not make the copying endless.
        _holder.Parts = [shared, shared];
        _holder.Parts[0]!.Next = shared;
        _holder.Numbers.Add(7);
        _holder.Fixed.Text = "authored";
        _holder.Fixed.Listeners = 5;
        _holder.NotAuthored = 9;
        var copy = EngineObject.Copy(_holder);
        // Changes made after the copy must not show in it, which proves that the set and the part
        // are not shared.
        _holder.Numbers.Add(8);
        shared.Text = "changed";

        Assert.Equal([7], copy.Numbers);
        Assert.Equal("shared", copy.Parts[0]!.Text);
        Assert.Same(copy.Parts[0], copy.Parts[1]);
        Assert.Same(copy.Parts[0], copy.Parts[0]!.Next);
        // Fixed has no setter, so the copy keeps the part from its own initializer and only the
        // authored text is carried over. Listeners therefore reads 1, not the 5 of the original.
        Assert.Equal(("authored", 1), (copy.Fixed.Text, copy.Fixed.Listeners));
        Assert.Equal(0, copy.NotAuthored);
    }

    [Fact]
    public void SwitchesNameTagAndLayerAreKept()
    {
        _holder.IsEnabled = false;
        _child.SetActive(false);
        var copy = EngineObject.Copy(_original);
        Assert.Equal(("Original", "tag", 5), (copy.Name, copy.Tag, copy.Layer));
        // The component's switch and the child's own switch are both carried over, while the
        // copied root stays active.
        Assert.False(copy.Require<Holder>().IsEnabled);
        Assert.False(copy.Transform.Child(0).SceneObject.ActiveSelf);
        Assert.True(copy.Active);
        Assert.True(copy.InstanceId < 0);
    }

    [Fact]
    public void HooksRunInsideTheCallWhenAllMembersAreFilled()
    {
        _original.Add<Witness>();
        Witness.Read();
        // Runs in the first created hook of the copy and writes the name of the copied child. It
        // works only if the tree is complete and AfterLoad has set LastFilled by then.
        Witness.Reactions["Original.created"] = () => Witness.Journal.Add(Holder.LastFilled!.SceneObject.Transform.Child(0).SceneObject.Name);
        EngineObject.Copy(_original);
        // The copy reports no "added" hook, unlike a component that comes through Add.
        Assert.Equal("Original.created Child Child.created Original.enabled Child.enabled", Witness.Read());
    }

    [Fact]
    public void ACopyKeepsItsLocalOrWorldPlacementOrGetsOne()
    {
        var parent = new SceneObject("Parent").Transform;
        parent.Position = new Vector3(10, 0, 0);
        parent.LocalScale = new Vector3(2);
        var child = _child.Transform;
        // The local position (0, 1, 0) is kept and read through the new parent: 10 + 0 on X and 2
        // * 1 on Y.
        Assert.Equal(new Vector3(10, 2, 0), EngineObject.Copy(child, parent).Position);
        var inWorld = EngineObject.Copy(child, parent, keepWorld: true);
        // The child stood at (0, 1, 0) in the world with scale 1. To look the same below a parent
        // of scale 2, its local scale becomes 0.5.
        Assert.Equal((Vector3.UnitY, new Vector3(0.5f)), (inWorld.Position, inWorld.LocalScale));
        var turned = EngineObject.Copy(child, Vector3.UnitZ, Maths.Euler(0, 90, 0), parent);
        // The position given is meant in the world, whereas the local scale is taken over as it
        // was.
        Assert.Equal((Vector3.UnitZ, Vector3.One), (turned.Position, turned.LocalScale));
        Assert.Equal(90, turned.EulerAngles.Y, 3);
        // Without a parent argument the copy becomes a root, even though the original has a
        // parent.
        Assert.Null(EngineObject.Copy(child).Parent);
    }

    [Fact]
    public void AnObjectCanBeCopiedBelowItself()
    {
        var copy = EngineObject.Copy(_original, _child.Transform);
        Assert.Same(_child.Transform, copy.Transform.Parent);
        // The copied child is empty: the new copy hangs below the original child and does not
        // appear within itself.
        Assert.Equal(0, copy.Transform.Child(0).ChildCount);
    }

    [Fact]
    public void MissingThingsCannotBeCopiedAndCopiesForADestroyedParentNeverLive()
    {
        EngineObject.Destroy(_child);
        Assert.Throws<ArgumentException>(() => EngineObject.Copy(_child));
        Assert.Throws<ArgumentException>(() => EngineObject.Copy<SceneObject>(null!));
        // The original still exists and can be copied. Only the parent is gone, so the call
        // returns an object that already reads as missing instead of throwing.
        var late = EngineObject.Copy(_original, _child.Transform);
        Assert.False(late.Exists() || late.Get<Holder>().Exists());
    }

    [Fact]
    public void AMemberThatCannotBeSetCostsOnlyItself()
    {
        Host.Expect("on purpose");
        var stubborn = _original.Add<Stubborn>();
        stubborn.After = 3;
        // After is declared behind the failing member and still arrives, with one entry in the log
        // for the failure.
        Assert.Equal(3, EngineObject.Copy(stubborn).After);
        Assert.Single(Host.Log);
    }

    [Fact]
    public void ACopiedAssetIsItsOwn()
    {
        var asset = DataAsset.Make<Plan>("Plan");
        asset.Steps.Add("one");
        var copy = EngineObject.Copy(asset);
        Assert.Equal(["one"], copy.Steps);
        // Hooks is not authored, so this text comes from the copy's own hooks, which ran inside
        // the call.
        Assert.Equal(("Plan", "created enabled"), (copy.AssetName, copy.Hooks));
        EngineObject.Destroy(copy);
        Assert.False(copy.Exists());
        Host.Step();
        // The asset reads as missing at once, but its last hooks wait for the end of the frame.
        Assert.Equal("created enabled disabled destroyed", copy.Hooks);
        Assert.True(asset.Exists());
    }

    private sealed class Holder : Component, IAuthoredCallbacks
    {
        [Authored] public SceneObject? Inside;
        [Authored] public Transform? Outside { get; set; }
        [Authored] public Dictionary<string, List<Transform>> Lists { get; } = [];
        [Authored] public Part?[] Parts { get; set; } = [];
        [Authored] public HashSet<int> Numbers { get; private set; } = [];
        /// <summary>
        /// The initial 1 tells a part made by this initializer from one that was copied or newly
        /// made.
        /// </summary>
        [Authored] public Part Fixed { get; } = new() { Listeners = 1 };
        [Authored] public Pair Pair;
        public int NotAuthored;
        public static Holder? LastFilled { get; private set; }

        public void BeforeSave() { }
        /// <summary>
        /// Static, so that a hook without a reference to the copy can still find the holder filled
        /// last.
        /// </summary>
        public void AfterLoad() => LastFilled = this;
    }

    private sealed class Part
    {
        [Authored] public string Text = "";
        [Authored] public Holder? Owner;
        [Authored] public Part? Next;
        public int Listeners;
    }

    private sealed class Stubborn : Component
    {
        /// <summary>
        /// The setter throws on purpose, to show that one member's failure does not stop the
        /// copying.
        /// </summary>
        [Authored] public int Refused { get => 0; set => throw new InvalidOperationException($"on purpose {value}"); }
        [Authored] public int After { get; set; }
    }

    /// <summary>
    /// As a record struct it compares by value, so one assertion checks both the redirected witness
    /// and the number.
    /// </summary>
    private record struct Pair(Witness? Witness, int Number);

    private sealed class Plan : DataAsset
    {
        [Authored] public List<string> Steps { get; } = [];
        public string Hooks { get; private set; } = "";
        protected override void WhenCreated() => Hooks = "created";
        protected override void WhenEnabled() => Hooks += " enabled";
        protected override void WhenDisabled() => Hooks += " disabled";
        protected override void WhenDestroyed() => Hooks += " destroyed";
    }
}
