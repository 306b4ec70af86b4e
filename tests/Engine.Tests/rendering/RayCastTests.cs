/*
 * Shoots rays at box and mesh colliders placed at known spots and compares hits with distances
 * worked out by hand. Rays are tested right after a collider has been moved, scaled or switched
 * off, without a host step, so changes must count at once. The last test is about contacts, whose
 * listeners are called even if an earlier one throws.
 */
using System;
using System.Linq;
using System.Numerics;
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class RayCastTests : HostFixture
{
    /// <summary>
    /// Three units long on purpose: distances must come out in world units, not in multiples of the
    /// direction.
    /// </summary>
    private static readonly Ray Down = new(new Vector3(0.2f, 10, 0.1f), -Vector3.UnitY * 3);

    [Fact]
    public void The_nearest_collider_in_reach_and_on_the_layers_is_hit()
    {
        var low = Box(new Vector3(0, 0, 0));
        var high = Box(new Vector3(0, 4, 0));
        Assert.True(Physics.RayCast(Down, out var hit));
        Assert.Same(high, hit.Collider);
        // The upper box ends at 4 + 0.5, and the ray starts at 10.
        Assert.Equal(5.5f, hit.Distance, 4);
        Assert.Equal(new Vector3(0.2f, 4.5f, 0.1f), hit.Point);
        Assert.Equal(Vector3.UnitY, hit.Normal);

        high.SceneObject.Layer = 5;
        Assert.True(Physics.RayCast(Down, out hit, layers: LayerMask.Of(0)));
        Assert.Same(low, hit.Collider);
        // The nearest top is 5.5 away, just out of reach.
        Assert.False(Physics.RayCast(Down, out _, distance: 5));
        low.IsEnabled = high.IsEnabled = false;
        Assert.False(Physics.RayCast(Down, out _));
    }

    [Fact]
    public void Turned_and_stretched_boxes_are_hit_where_they_are()
    {
        var box = Box(new Vector3(0, 1, 0));
        box.Transform.LocalScale = new Vector3(10, 2, 1);
        // The turn lays the long side of 10 along Z, so the box covers -5 to 5 there but only -0.5
        // to 0.5 along X.
        box.Transform.EulerAngles = new Vector3(0, 90, 0);
        Assert.True(Physics.RayCast(new Ray(new Vector3(0.3f, 9, 4.5f), -Vector3.UnitY), out var hit));
        // Scaled to a height of 2 around Y = 1, the top is at 2, and 9 - 2 is 7.
        Assert.Equal(7, hit.Distance, 3);
        Assert.False(Physics.RayCast(new Ray(new Vector3(4.5f, 9, 0), -Vector3.UnitY), out _));
        // A box without size cannot be turned back into its own space and must simply be missed.
        box.Transform.LocalScale = Vector3.Zero;
        Assert.False(Physics.RayCast(Down, out _));
    }

    [Fact]
    public void A_mesh_tells_its_triangle_and_picture_place_and_is_open_from_behind()
    {
        var mesh = new Mesh();
        mesh.SetVertices([new(-1, 0, -1), new(-1, 0, 1), new(1, 0, 1), new(1, 0, -1)]);
        mesh.SetUv(0, [new Vector2(0, 0), new Vector2(0, 1), new Vector2(1, 1), new Vector2(1, 0)]);
        mesh.SetTriangles(0, [0, 1, 2, 0, 2, 3]);
        var collider = new SceneObject("Floor").Add<MeshCollider>();
        collider.SharedMesh = mesh;
        collider.Transform.LocalScale = new Vector3(2);
        Assert.True(Physics.RayCast(new Ray(new Vector3(1, 5, -1), -Vector3.UnitY), out var hit));
        // Halved by the scale, the hit is at (0.5, -0.5) in the mesh, on the side of the diagonal
        // that belongs to the second triangle. The picture place follows as (0.5 + 1) / 2 = 0.75
        // and (-0.5 + 1) / 2 = 0.25.
        Assert.Equal(1, hit.Triangle);
        Assert.Equal(0.75f, hit.TexCoord.X, 4);
        Assert.Equal(0.25f, hit.TexCoord.Y, 4);
        Assert.False(Physics.RayCast(new Ray(new Vector3(1, -5, -1), Vector3.UnitY), out _));
    }

    [Fact]
    public void A_contact_is_told_on_both_sides_even_when_one_fails()
    {
        Host.Expect("on purpose");
        BoxCollider a = Box(default), b = Box(default);
        a.Add<Touchy>();
        b.Add<Touchy>();
        Physics.ReportContact(a, b);
        // Both failures are logged with their component, in the order of the arguments.
        Assert.Equal([a.Get<Touchy>(), b.Get<Touchy>()], Host.Log.Select(e => e.Context));
    }

    private sealed class Touchy : Component, IContactListener
    {
        public void WhenContact(Collider own, Collider other) => throw new InvalidOperationException("on purpose");
    }

    private static BoxCollider Box(Vector3 position)
    {
        var box = new SceneObject("Box").Add<BoxCollider>();
        box.Transform.Position = position;
        return box;
    }
}
