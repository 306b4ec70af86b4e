/*
 * Checks a pool of scene objects made from a template, and the registry that keeps pools by name.
 * A pool must be initialized before use; TakeOut then hands out an active object and Recycle puts
 * it back inactive for the next caller. The tests share no pool, since xUnit creates the fields
 * anew for each of them.
 */
using Tavu.Utils.Pools;
using Xunit;

namespace Larkmere.Tests.Utils;

public class PoolTests : HostFixture
{
    private readonly SceneObject _template;
    private readonly SceneObject _parent;
    private readonly PooledObjects _pool = new();

    public PoolTests() => (_template, _parent) = (new SceneObject("Arrow"), new SceneObject("Parent"));

    [Fact]
    public void The_object_put_away_last_comes_out_first()
    {
        Assert.Throws<InvalidOperationException>(() => _pool.TakeOut());
        _pool.Initialize("Arrows", _template, 3, true, _parent.Transform);
        // A second Initialize is ignored: name and stock stay as the first call set them.
        _pool.Initialize("Other", _template, 9, true, null);
        Assert.Equal(("Arrows", 3), (_pool.ObjectID, _parent.Transform.ChildCount));
        Assert.All(_parent.Transform.Children, child => Assert.False(child.SceneObject.ActiveSelf));

        List<SceneObject> taken = [_pool.TakeOut(), _pool.TakeOut(), _pool.TakeOut()];
        // The stock works as a stack, so the child created last comes out first.
        Assert.Equal(_parent.Transform.Children.Reverse().Select(child => child.SceneObject), taken);
        Assert.All(taken, arrow => Assert.True(arrow.Active));
        // The stock of three is used up, so a fourth call must create another object rather than
        // hand out one in use.
        Assert.DoesNotContain(_pool.TakeOut(), taken);

        _pool.Recycle(taken[1]);
        Assert.False(taken[1].ActiveSelf);
        Assert.Same(taken[1], _pool.TakeOut());
    }

    [Fact]
    public void Objects_are_placed_as_asked_whether_new_or_used()
    {
        _pool.Initialize("Arrows", _template, 1, false, null);
        // The parent is moved away from the origin so that world and local positions differ; place
        // is a world position.
        _parent.Transform.Position = new Vector3(10, 0, 0);
        var place = new Vector3(1, 2, 3);
        var turn = Maths.Euler(0, 90, 0);
        // After the first take, recycled objects come back, so a parent, position or turn left
        // over from the last use would show.
        for (var i = 0; i < 2; i++)
        {
            var arrow = _pool.TakeOut(_parent.Transform, place, turn);
            Assert.Equal((place, _parent.Transform), (arrow.Transform.Position, arrow.Transform.Parent));
            _pool.Recycle(arrow);

            arrow = _pool.TakeOut(place);
            Assert.Equal((place, Quaternion.Identity), (arrow.Transform.Position, arrow.Transform.Rotation));
            _pool.Recycle(arrow);

            arrow = _pool.TakeOut(_parent.Transform, turn);
            // A quaternion and its negative describe the same turn, so only the size of the dot
            // product counts.
            Assert.True(Math.Abs(Quaternion.Dot(turn, arrow.Transform.Rotation)) > 0.9999f);
            _pool.Recycle(arrow);
        }
    }

    [Fact]
    public void Objects_that_are_gone_are_passed_over()
    {
        _pool.Initialize("Arrows", _template, 2, true, _parent.Transform);
        // The stocked objects are children of this parent and vanish with it. The step completes
        // the destruction, and clearing ParentTransform keeps the pool from placing a new object
        // under a destroyed one.
        EngineObject.Destroy(_parent);
        Host.Step();
        _pool.ParentTransform = null;
        Assert.True(_pool.TakeOut().Exists());
    }

    [Fact]
    public void After_its_end_a_pool_leaves_objects_to_their_users()
    {
        _pool.Initialize("Arrows", _template, 2, true, null);
        var used = _pool.TakeOut();
        _pool.Destroy();
        // After Destroy, Recycle must leave the object alone, so it stays active for its user.
        _pool.Recycle(used);
        Assert.True(used.Active);
    }

    [Fact]
    public void Pools_are_known_by_name()
    {
        var pools = new SceneObjectPools();
        var arrows = pools.CreatePool("Arrows", _template, 1, true, null);
        Assert.Same(arrows, pools.GetPool("Arrows"));
        // A name in use gives null and leaves the existing pool in place.
        Assert.Null(pools.CreatePool("Arrows", _template, 1, true, null));
        // The name is taken here too, yet the call throws, so the template is checked before the
        // name.
        Assert.Throws<ArgumentNullException>(() => pools.CreatePool("Arrows", null!, 1, true, null));

        var own = new PooledObjects();
        own.Initialize("Own", _template, 1, false, null);
        Assert.True(pools.CreatePool("Own", own));
        Assert.False(pools.CreatePool("Own", own));
        pools.DestroyPool("Own");
        Assert.Null(pools.GetPool("Own"));
        pools.DestroyAllPools();
        Assert.NotNull(pools.CreatePool("Arrows", _template, 1, true, null));
    }
}
