/*
 * Draws small scenes in a real window and judges light by the red of single pixels, so these tests
 * need a screen. The constructor sets up host, camera and ground, a test adds its own objects and
 * steps the host, and only then is the picture read back. A place (x, z) becomes row 100 + z * 10
 * and column 100 + x * 10, so both must lie from -10 to just under 10.
 */
using System;
using System.IO;
using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Rendering;

/// <summary>Looks straight down on a white ground with a box above it, in a window of 200 by 200 pixels for 20 by 20 units.</summary>
public sealed class LightTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("engine-tests-").FullName;
    private readonly WindowHost? _host;

    public LightTests()
    {
        // Without a screen _host stays null, hence the null check in Dispose.
        if (!Screen.IsThere)
            return;
        _host = new WindowHost(new HostSettings("", [], _folder, 200, 200, SmoothEdges: true));
        var camera = new SceneObject("Camera").Add<Camera>();
        (camera.Orthographic, camera.OrthographicSize) = (true, 10);
        camera.Transform.Position = new Vector3(0, 20, 0);
        camera.Transform.EulerAngles = new Vector3(90, 0, 0);
        Box("Ground", new Vector3(0, -1, 0), new Vector3(40, 1, 40));
    }

    public void Dispose()
    {
        // The host was given the folder to work in, so it ends before the folder is deleted.
        _host?.Dispose();
        Directory.Delete(_folder, true);
    }

    [ScreenFact]
    public void Things_cast_a_soft_shadow_away_from_the_sun()
    {
        var sun = new SceneObject("Sun").Add<Sun>();
        // The direction points towards the sun: light from -X at 45 degrees moves the shadow by
        // the box's height above the ground, about 4 units towards +X.
        sun.Direction = new Vector3(-1, 1, 0);
        Box("Box", new Vector3(0, 4, 0), new Vector3(4, 1, 4));
        _host!.Step(2);
        var lit = At(-6, 0);
        Assert.True(At(4, 0) < lit * 0.75f, $"{At(4, 0)} is no shadow beside {lit}.");
        // Z = 3 lies beyond the box's half depth of 2, so this place stays lit.
        Assert.InRange(At(4, 3), lit - 2, lit + 2);

        sun.Shadows = false;
        _host.Step();
        Assert.InRange(At(4, 0), lit - 2, lit + 2);
    }

    [ScreenFact]
    public void A_flash_covers_colour_and_light()
    {
        var renderer = Box("Box", default, new Vector3(4, 1, 4));
        var values = new PropertyBlock();
        values.SetColor("_Color", new Color(0.2f, 0, 0));
        renderer.WriteValues(values);
        _host!.Step(2);
        Assert.InRange(At(0, 0), 0, 60);
        values.SetColor("_Flash", Color.White);
        values.SetFloat("_FlashTime", 1);
        renderer.WriteValues(values);
        _host.Step();
        // At full flash time the white replaces the dark red completely, whatever the light.
        Assert.Equal(255, At(0, 0));
    }

    private static MeshRenderer Box(string name, Vector3 position, Vector3 size)
    {
        var builder = new MeshBuilder();
        builder.Box(size);
        var renderer = new SceneObject(name).Add<MeshRenderer>();
        renderer.Require<MeshFilter>().SharedMesh = builder.ToMesh(name);
        renderer.Transform.Position = position;
        return renderer;
    }

    /// <summary>The red at a place of the ground.</summary>
    private int At(float x, float z) => _host!.DrawBackend!.Read(null)[(int)(100 + z * 10) * 200 + (int)(100 + x * 10)].R;
}
