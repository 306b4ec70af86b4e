/*
 * Destroys cameras, meshes and animated objects and checks that lookups, drawing, ray casts and
 * clip events ignore them. Most checks come right after Destroy without a step between, since that
 * is the gap in which a thing is marked but its last hooks are still to come. The memory test is
 * different: it lets frames pass and then asks the garbage collector whether the mesh is still
 * held.
 */
using System;
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Animation;
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Rendering;

/// <summary>Last hooks come at the end of the frame, but nobody may meet a destroyed thing until then.</summary>
public sealed class DestroyedThingsTests : HostFixture
{
    private sealed class Ears : Component
    {
        public int Heard { get; private set; }
        public void Hear() => Heard++;
    }

    private readonly SceneObject _box;

    public DestroyedThingsTests() => _box = new SceneObject("Box");

    [Fact]
    public void A_destroyed_camera_is_the_main_one_no_more()
    {
        var camera = new SceneObject("Camera") { Tag = "MainCamera" }.Add<Camera>();
        Assert.Same(camera, Camera.Main);
        EngineObject.Destroy(camera.SceneObject);
        Assert.Null(Camera.Main);
        Assert.Empty(Camera.All);
    }

    [Fact]
    public void Cameras_and_rays_pass_through_what_is_destroyed()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -5);
        var shape = new MeshBuilder();
        shape.Box(Vector3.One);
        _box.Add<MeshRenderer>().Require<MeshFilter>().SharedMesh = shape.ToMesh("Box");
        _box.Add<BoxCollider>();
        var ray = new Ray(camera.Transform.Position, Vector3.UnitZ);
        // Both the camera and the ray must meet the box first; otherwise the empty results after
        // Destroy would prove nothing.
        Assert.Single(Host.DrawList(camera));
        Assert.True(Physics.RayCast(ray, out _));

        EngineObject.Destroy(_box);
        Assert.Empty(Host.DrawList(camera));
        Assert.False(Physics.RayCast(ray, out _));
    }

    [Fact]
    public void A_picture_keeps_nothing_of_what_was_drawn()
    {
        var mesh = DrawAndDestroy();
        // Lets the last hooks of the destroyed scene run before the collection, so that just a
        // forgotten reference could keep the mesh alive.
        Host.Step(2);
        GC.Collect();
        Assert.False(mesh.IsAlive);
    }

    /// <summary>
    /// Kept out of the caller, whose stack frame could otherwise hold the mesh through a local
    /// variable and keep it from being collected.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference DrawAndDestroy()
    {
        var scene = new SceneObject("Scene");
        scene.Add<Sun>();
        var shape = new MeshBuilder();
        shape.Box(Vector3.One);
        var mesh = shape.ToMesh("Box");
        scene.Add<MeshRenderer>().Require<MeshFilter>().SharedMesh = mesh;
        // The camera is a child of the scene, so destroying the scene takes it along.
        var camera = new SceneObject("Camera", scene.Transform).Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -5);
        camera.Render();
        EngineObject.Destroy(scene);
        return new WeakReference(mesh);
    }

    [Fact]
    public void Events_of_clips_do_not_reach_a_destroyed_object()
    {
        var ears = _box.Add<Ears>();
        var clip = DataAsset.Make<Clip>("Nod");
        clip.Length = 1;
        // The event lies at time 0 and names its method by text, so it would be due as soon as the
        // clip is played in a step.
        clip.Events.Add(new ClipEvent(0, nameof(Ears.Hear)));
        var player = _box.Add<ClipPlayer>();
        player.Add(clip, "Nod");
        player.Play("Nod");
        EngineObject.Destroy(_box);
        Host.Step();
        Assert.Equal(0, ears.Heard);
    }
}
