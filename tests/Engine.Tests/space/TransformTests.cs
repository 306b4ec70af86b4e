/*
 * Checks how a Transform combines its local values with those of its parent, and how the tree
 * keeps order, names and change flags. The constructor builds one parent with one child, and xUnit
 * makes a new instance for each test, so changes to the pair do not carry over. World and local
 * values are compared through Near, which allows for rounding.
 */
using System.Linq;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Space;

public sealed class TransformTests : HostFixture
{
    private readonly Transform _parent, _child;

    public TransformTests()
    {
        _parent = new SceneObject("Parent").Transform;
        _child = new SceneObject("Child", _parent).Transform;
    }

    [Fact]
    public void ChildrenFollowTheirParent()
    {
        _child.LocalPosition = new Vector3(0, 0, 1);
        _parent.Position = new Vector3(10, 0, 0);
        _parent.EulerAngles = new Vector3(0, 90, 0);
        _parent.LocalScale = new Vector3(2, 2, 2);
        // The scale takes (0, 0, 1) to (0, 0, 2), the turn takes that to (2, 0, 0), and the
        // parent's position is added last.
        Near(new Vector3(12, 0, 0), _child.Position);
        Near(Vector3.UnitX, _child.Forward);
        Near(new Vector3(2, 2, 2), _child.LossyScale);
        Near(new Vector3(0, 0, 1), _parent.ToLocal(_child.Position));
        // The way back runs in reverse: 4 above the parent, divided by its scale of 2, is a local
        // 2.
        _child.Position = new Vector3(10, 4, 0);
        Near(new Vector3(0, 2, 0), _child.LocalPosition);
        _child.Rotation = Quaternion.Identity;
        Near(Vector3.UnitZ, _child.Forward);
    }

    [Fact]
    public void AMoveToAnotherParentKeepsThePlacementOrTheLocalValues()
    {
        _parent.Position = new Vector3(1, 2, 3);
        _parent.EulerAngles = new Vector3(0, 90, 0);
        _parent.LocalScale = new Vector3(1, 3, 2);
        _child.Position = new Vector3(5, 5, 5);
        // By default the world placement is kept, so the parent's scale and turn move into the
        // child's local values.
        _child.SetParent(null);
        Near(new Vector3(5, 5, 5), _child.Position);
        Near(new Vector3(1, 3, 2), _child.LocalScale);
        Near(Vector3.UnitX, _child.Forward);
        _child.SetParent(_parent);
        Near(Vector3.One, _child.LocalScale);
        Near(new Vector3(5, 5, 5), _child.Position);
        var local = _child.LocalPosition;
        // Without keepWorld the local numbers stay and the world placement may jump.
        _child.SetParent(null, keepWorld: false);
        Near(local, _child.LocalPosition);
    }

    [Fact]
    public void AScaleOfZeroFlattensWithoutHarm()
    {
        _child.LocalPosition = new Vector3(1, 2, 3);
        _parent.LocalScale = new Vector3(0, 2, 1);
        Near(new Vector3(0, 4, 3), _child.Position);
        // The flattened axis cannot be divided back, so it gives 0 instead of infinity, while y is
        // still 4 / 2 = 2.
        Near(new Vector3(0, 2, 3), _parent.ToLocal(new Vector3(7, 4, 3)));
        // Below a parent with a zero in its scale the child keeps its own local scale. Taking over
        // (0, 2, 1) would leave it flat for good.
        _child.SetParent(null);
        Near(Vector3.One, _child.LocalScale);
        _child.SetParent(_parent);
        Near(Vector3.One, _child.LocalScale);
    }

    [Fact]
    public void ChangesOfAnythingAboveShowUntilTheyAreCleared()
    {
        _child.HasChanged = false;
        Assert.False(_child.HasChanged);
        _parent.LocalPosition = Vector3.One;
        Assert.True(_child.HasChanged);
        _child.HasChanged = false;
        // A move outside the child's line of parents must not set its flag.
        new SceneObject("Elsewhere").Transform.Position = Vector3.One;
        Assert.False(_child.HasChanged);
        // A new parent counts as a change even when the world placement is kept.
        _child.SetParent(null);
        Assert.True(_child.HasChanged);
    }

    [Fact]
    public void SiblingsKeepTheirOrder()
    {
        // The order starts as Child b c d. Moving d first gives d Child b c, moving b last gives d
        // Child c b, and index 2 for Child gives d c Child b.
        var names = "bcd".Select(n => new SceneObject(n.ToString(), _parent).Transform).ToArray();
        names[2].MoveFirst();
        names[0].MoveLast();
        _child.SiblingIndex = 2;
        Assert.Equal("dcChildb", string.Concat(_parent.Children.Select(c => c.SceneObject.Name)));
        Assert.Equal([3, 1, 0], names.Select(n => n.SiblingIndex));
        // Children are destroyed while Children is being walked, so the walk must not skip any
        // when the list shrinks. The count is 0 without a step of the host.
        foreach (var child in _parent.Children)
            EngineObject.Destroy(child.SceneObject);
        Assert.Equal(0, _parent.ChildCount);
    }

    [Fact]
    public void ChildrenAreFoundByNameAndPath()
    {
        var icon = new SceneObject("Icon", new SceneObject("Row", _child).Transform).Transform;
        Assert.Same(icon, _parent.FindChild("Child/Row/Icon"));
        // A plain name is looked for among the direct children, not deeper down.
        Assert.Null(_parent.FindChild("Icon"));
    }

    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"expected {expected}, got {actual}");
}
