/*
 * Builds a small tree of scene objects, one of them switched off, and checks searches for
 * components through it by class, abstract class and interface. The constructor makes the tree
 * anew for each test, so a test may add components without disturbing the others. The part types
 * at the end have no behaviour and serve just as things to find, to add or to refuse.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Engine.Tests.Objects;

public sealed class LookupTests : HostFixture
{
    private readonly SceneObject _top, _middle, _low, _other;

    public LookupTests()
    {
        // Top holds Engined and has the children Middle and Other. Low lies below Middle, so
        // switching Middle off makes Low inactive too.
        _top = new SceneObject("Top");
        _middle = new SceneObject("Middle", _top.Transform);
        _low = new SceneObject("Low", _middle.Transform);
        _other = new SceneObject("Other", _top.Transform);
        _middle.SetActive(false);
        _low.Add<Wheel>();
        _other.Add<Wheel>();
        _top.Add<Engined>();
    }

    [Fact]
    public void SearchesGoDepthFirstDownwardsAndNearestFirstUpwards()
    {
        // Low's wheel comes first in depth but is skipped as inactive, so Other's is found.
        Assert.Same(_other.Get<Wheel>(), _top.GetBelow<Wheel>());
        Assert.Same(_low.Get<Wheel>(), _top.GetBelow<Wheel>(inactive: true));
        Assert.Same(_top.Get<Engined>(), _low.GetAbove<Part>(self: false));
        Assert.Same(_low.Get<Wheel>(), _low.GetAbove<IPart>(inactive: true));
        // Low holds a Wheel, but the search skips it because Low itself is inactive.
        Assert.Null(_low.GetBelow<Part>());
        var all = new List<IPart>();
        _top.GetAllBelow(all, inactive: true);
        Assert.Equal(["Top", "Low", "Other"], all.Select(p => ((Component)p).SceneObject.Name));
        all.Clear();
        _low.GetAllAbove(all);
        Assert.Equal(["Top"], all.Select(p => ((Component)p).SceneObject.Name));
    }

    [Fact]
    public void MissingCompanionsAreAddedFirstAndOnlyOnce()
    {
        var parts = new List<Component>();
        _top.Add<Gear>();
        _top.GetAll(typeof(Part), parts);
        // Top already has Engined, so Gear brings in just a Wheel, placed before itself.
        Assert.Equal(["Engined", "Wheel", "Gear"], parts.Select(p => p.GetType().Name));
    }

    [Fact]
    public void WrongUseThrows()
    {
        Assert.Contains("Wheel", Assert.Throws<InvalidOperationException>(() => _top.Require<Wheel>()).Message);
        Assert.Throws<ArgumentException>(() => _top.Add(typeof(Part)));
        // Low lies below Top, so this would close a circle.
        Assert.Throws<ArgumentException>(() => _top.Transform.SetParent(_low.Transform));
    }

    private interface IPart;
    private abstract class Part : Component, IPart;
    private sealed class Engined : Part;
    private sealed class Wheel : Part;
    [Requires(typeof(Wheel)), Requires(typeof(Engined))] private sealed class Gear : Part;
}
