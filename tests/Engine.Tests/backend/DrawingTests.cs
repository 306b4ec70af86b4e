/*
 * Checks the drawing backend by the colours it leaves in real pixels. A test fills the shared pass
 * through Add, which puts in a square and hands back a reference for further settings, then calls
 * Draw and compares pixels with At. Items stay in the pass from one Draw to the next, so a test
 * can draw the same things again after a change. xUnit makes a new object for each test case, so
 * pass, window and folder are not carried over.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Backend;

/// <summary>Draws squares of 16 units in a window of 64 by 64 pixels and reads the pixels in them.</summary>
public sealed class DrawingTests : IDisposable
{
    private static readonly Color32 Red = new(255, 0, 0), Blue = new(0, 0, 255), Half = new(255, 255, 255, 128), Ground = new(20, 40, 60);

    private readonly string _folder = Directory.CreateTempSubdirectory("engine-tests-").FullName;
    private readonly WindowHost? _host;
    /// <summary>
    /// One unit is one pixel: the view moves the point (32, 32) to the middle, and the projection
    /// reaches 32 units to either side of it. So a square added at (8, 8) covers pixels 8 to 23
    /// both ways and (16, 16) lies well inside. The view also turns z round, so that a greater z is
    /// farther away.
    /// </summary>
    private readonly DrawPass _pass = new()
    {
        View = Matrix4x4.CreateTranslation(-32, -32, 0) * Matrix4x4.CreateScale(1, 1, -1),
        Projection = Lens.Parallel(32, 32, -10, 10),
        Viewport = new Rect(0, 0, 64, 64),
    };

    public DrawingTests()
    {
        // Without a screen the host stays null. Draw and At rely on it, so tests that use them are
        // marked ScreenFact or ScreenTheory.
        if (!Screen.IsThere)
            return;
        _host = new WindowHost(new HostSettings("", [], _folder, 64, 64, SmoothEdges: false));
        _pass.Camera = new Camera { Background = Ground };
    }

    public void Dispose()
    {
        // The host works in this folder, so it has to end before the folder goes.
        _host?.Dispose();
        Directory.Delete(_folder, true);
    }

    [ScreenFact]
    public void A_solid_face_is_seen_only_from_where_it_runs_clockwise()
    {
        var lit = new Material("Lit");
        Add(8, 8, Red, lit);
        // Mirrors the square and moves it back to its place: x from 40 to 56 becomes -40 to -56,
        // and adding 96 gives 56 to 40. Only the winding has changed, so the ground seen there
        // shows that the face was left out, not that it lies elsewhere.
        Add(40, 8, Red, lit).World *= Matrix4x4.CreateScale(-1, 1, 1) * Matrix4x4.CreateTranslation(96, 0, 0);
        _pass.Light = new SceneLight(Vector3.UnitY, Color.White, Color.White, Color.White);
        Draw();
        Assert.Equal(Red, At(16, 16));
        Assert.Equal(Ground, At(48, 16));
    }

    /// <summary>
    /// Half is white with an alpha of 128, about 0.502. For red, blending gives 255 * 0.502 + 20 *
    /// 0.498 = 138 and adding gives 128 + 20 = 148. Multiplying by white leaves the ground, and the
    /// plain shader ignores alpha.
    /// </summary>
    [ScreenTheory]
    [InlineData("Plain", 255, 255, 255)]
    [InlineData("Plain/Blended", 138, 148, 158)]
    [InlineData("Plain/Additive", 148, 168, 188)]
    [InlineData("Interface/Multiply", 20, 40, 60)]
    public void New_pixels_mix_with_those_behind_as_the_shader_says(string shader, int red, int green, int blue)
    {
        Add(8, 8, Half, new Material(shader));
        Draw();
        var pixel = At(16, 16);
        // The three channels together may be off by 3, which leaves room for rounding.
        Assert.InRange(Math.Abs(pixel.R - red) + Math.Abs(pixel.G - green) + Math.Abs(pixel.B - blue), 0, 3);
    }

    [ScreenFact]
    public void Near_things_hide_far_ones_unless_they_are_drawn_over_all()
    {
        var plain = new Material("Plain");
        Add(8, 8, Red, plain, 1);
        Add(8, 8, Blue, plain, 5);
        Add(40, 8, Red, plain, 1);
        // In both pairs the far blue square is added after the near red one, so only the depth
        // test can keep red in front. Here blue passes it by and covers red.
        Add(40, 8, Blue, plain, 5).IgnoresDepth = true;
        Draw();
        Assert.Equal(Red, At(16, 16));
        Assert.Equal(Blue, At(48, 16));
    }

    [ScreenTheory]
    [InlineData(0)]
    [InlineData(45)]
    public void A_clip_rectangle_hides_what_lies_beside_it_at_any_angle(float degrees)
    {
        ref var item = ref Add(24, 24, Red, new Material("Plain"));
        // Turns about the middle of the window, which is also the middle of the square.
        var turn = Matrix4x4.CreateTranslation(-32, -32, 0) * Matrix4x4.CreateRotationZ(degrees * MathF.PI / 180) * Matrix4x4.CreateTranslation(32, 32, 0);
        item.World = turn;
        // The rectangle is in the item's own units and turns with it: of the square from 24 to 40,
        // only the half with y below 32 remains.
        item.Clip = new Rect(24, 24, 16, 8);
        Draw();
        Assert.Equal(Red, At(Vector3.Transform(new Vector3(32, 30, 0), turn)));
        Assert.Equal(Ground, At(Vector3.Transform(new Vector3(32, 34, 0), turn)));
        // This point tells a turned clip from an upright one. At 45 degrees (26, 34) lands near
        // (26.3, 29.2), which an upright rectangle from (24, 24) to (40, 32) would still show.
        Assert.Equal(Ground, At(Vector3.Transform(new Vector3(26, 34, 0), turn)));
    }

    [ScreenFact]
    public void A_mesh_that_grows_and_changes_shows_its_last_state()
    {
        var mesh = Square(8, 8, Red);
        mesh.MarkDynamic();
        _pass.Items.Add(new DrawItem { Mesh = mesh, World = Matrix4x4.Identity, Material = new Material("Plain") });
        Draw();
        // The mesh was drawn with 4 vertices and now has 12, so the second Draw must make room for
        // more and not just overwrite. The new squares start at vertices 4 and 8.
        mesh.SetVertices([.. Corners(8, 8), .. Corners(40, 8), .. Corners(8, 40)]);
        mesh.SetColors([.. Four(Blue), .. Four(Red), .. Four(Blue)]);
        mesh.SetTriangles(0, [0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7, 8, 9, 10, 8, 10, 11]);
        Draw();
        Assert.Equal([Blue, Red, Blue, Ground], [At(16, 16), At(48, 16), At(16, 48), At(48, 48)]);
    }

    [ScreenFact]
    public void One_call_draws_many_copies_and_joints_carry_their_vertices()
    {
        ref var copies = ref Add(0, 0, Red, new Material("Plain"));
        copies.InstanceCount = 2;
        // Starts at the second matrix and takes two. The identity before them would put a square
        // over (2, 2), where the ground is expected.
        copies.FirstInstance = 1;
        _pass.Instances.AddRange([Matrix4x4.Identity, Matrix4x4.CreateTranslation(8, 8, 0), Matrix4x4.CreateTranslation(40, 8, 0)]);
        // Add may move the list's storage, so the settings of the copies are written before this
        // call.
        ref var jointed = ref Add(0, 0, Blue, new Material("Plain"));
        // The 1 in the first component ties each vertex to joint 1, which carries the square to
        // (8, 40). Joint 0 would leave it at the corner.
        jointed.Mesh.SetUv(3, new List<Vector4>(Four(Vector4.UnitX)));
        jointed.Joints = [Matrix4x4.Identity, Matrix4x4.CreateTranslation(8, 40, 0)];
        Draw();
        Assert.Equal([Red, Red, Blue, Ground], [At(16, 16), At(48, 16), At(16, 48), At(2, 2)]);
    }

    [ScreenFact]
    public void Every_shader_draws_with_all_of_its_keywords()
    {
        // No colour is compared here: the test fails when building or drawing one of these
        // materials throws. Each shader is drawn once without keywords and once with all six.
        string[] keywords = ["TINT", "BASIC", "ADVANCED", "SHINY", "ALPHA_MASK", "GAMMA_CORRECTION"];
        foreach (var shader in ShaderTable.All)
        {
            var material = new Material(shader.Name);
            material.SetTexture("_MainTex", new Texture(2, 2));
            Add(0, 0, Red, material).ReceivesShadows = true;
            var rich = new Material(material);
            foreach (var keyword in keywords)
                rich.SetKeyword(keyword, true);
            Add(0, 0, Red, rich);
        }
        foreach (var mode in ShaderTable.LayerModes)
        {
            var material = new Material("DynamicMaterial/LayerBlendModes");
            material.SetKeyword("BLENDMODES_MODE_" + mode, true);
            Add(0, 0, Red, material);
        }
        Draw();
    }

    /// <summary>
    /// Worked for red, with 200 over a ground of 20: screen is 255 - 55 * 235 / 255 = 204,
    /// difference is 180 and overlay is 2 * 20 * 200 / 255 = 31. Luminosity keeps the ground's hue
    /// and raises its brightness from about 36 to 200, so each channel gains 164.
    /// </summary>
    [ScreenTheory]
    [InlineData("SCREEN", 204, 209, 213)]
    [InlineData("DIFFERENCE", 180, 160, 140)]
    [InlineData("OVERLAY", 31, 63, 94)]
    [InlineData("LUMINOSITY", 184, 204, 224)]
    public void A_layer_mixes_with_the_picture_behind_it(string mode, int red, int green, int blue)
    {
        var material = new Material("DynamicMaterial/LayerBlendModes");
        material.SetKeyword("BLENDMODES_MODE_" + mode, true);
        Add(8, 8, new Color32(200, 200, 200), material);
        Draw();
        var pixel = At(16, 16);
        Assert.InRange(Math.Abs(pixel.R - red) + Math.Abs(pixel.G - green) + Math.Abs(pixel.B - blue), 0, 6);
        Assert.Equal(Ground, At(48, 16));
    }

    [ScreenFact]
    public void Things_keep_their_pictures_after_the_first_layer_was_drawn()
    {
        var picture = new Texture(2, 2);
        picture.SetPixels([.. Four(Blue)]);
        var painted = new Material("Plain") { MainTexture = picture };
        Add(8, 8, new Color32(255, 255, 255), painted);
        // The layer comes between two things that share a material, so what it binds for itself
        // must not stay bound for the second.
        Add(24, 40, Half, new Material("DynamicMaterial/LayerBlendModes"));
        Add(40, 8, new Color32(255, 255, 255), painted);
        Draw();
        Assert.Equal([Blue, Blue], [At(16, 16), At(48, 16)]);
    }

    /// <summary>The squares are so small that they show the page's smaller copies.</summary>
    [ScreenFact]
    public void A_picture_that_gave_its_depth_back_is_still_shown_and_can_be_drawn_anew()
    {
        var picture = _pass.Target = new RenderTexture(64, 64);
        Add(8, 8, Red, new Material("Plain"), distance: 1);
        // The far square is added last and would cover the near one if the target had no depth.
        Add(8, 8, Blue, new Material("Plain"), distance: 2);
        for (var time = 0; time < 2; time++)
        {
            Draw();
            picture.DropDepth();
            Assert.Equal(Red, picture.ReadPixels()[16 * 64 + 16]);
            // The second round draws into the target after its depth was dropped, with the squares
            // in the other order.
            _pass.Items.Reverse();
        }
    }

    [ScreenFact]
    public void An_icon_that_comes_later_changes_its_part_of_the_page()
    {
        var page = new IconPage("Icons", IconPage.SharedSize, IconPage.SharedSize, isShared: true);
        ShowIcon(8, "#f00");
        Draw();
        ShowIcon(40, "#00f");
        Draw();
        // Red is still there although the page was drawn from before blue came onto it.
        Assert.Equal([Red, Blue, Ground], [At(16, 16), At(48, 16), At(32, 16)]);

        void ShowIcon(float x, string color)
        {
            var file = Path.Combine(_folder, "Icon.svg");
            File.WriteAllText(file, $"""<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100"><rect width="100" height="100" fill="{color}"/></svg>""");
            var icon = new IconFile(file);
            var corner = page.FindRoom(icon)!.Value;
            page.Show(icon, corner);
            // The icon takes 100 pixels of the page, so its texture coordinates run from its
            // corner to 100 / SharedSize beyond. They are listed in the order of Corners, or the
            // icon would be turned.
            Vector2 min = new Vector2(corner.X, corner.Y) / IconPage.SharedSize, max = min + new Vector2(100f / IconPage.SharedSize);
            Add(x, 8, new Color32(255, 255, 255), new Material("Plain") { MainTexture = page }).Mesh.SetUv(0, new List<Vector2> { min, new(min.X, max.Y), max, new(max.X, min.Y) });
        }
    }

    private ref DrawItem Add(float x, float y, Color32 color, Material material, float distance = 0)
    {
        _pass.Items.Add(new DrawItem { Mesh = Square(x, y, color), World = Matrix4x4.CreateTranslation(0, 0, distance), Material = material });
        // The reference points into the list's own storage, so setting a field changes the item in
        // the pass. It holds only until the list grows: finish with it before the next Add.
        return ref System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_pass.Items)[^1];
    }

    private static Mesh Square(float x, float y, Color32 color)
    {
        var mesh = new Mesh();
        mesh.SetVertices([.. Corners(x, y)]);
        mesh.SetNormals([.. Four(-Vector3.UnitZ)]);
        mesh.SetColors([.. Four(color)]);
        // Both triangles run clockwise as the camera sees them, and share the edge from corner 0
        // to corner 2.
        mesh.SetTriangles(0, [0, 1, 2, 0, 2, 3]);
        return mesh;
    }

    private static Vector3[] Corners(float x, float y) => [new(x, y, 0), new(x, y + 16, 0), new(x + 16, y + 16, 0), new(x + 16, y, 0)];

    private static T[] Four<T>(T value) => [value, value, value, value];

    private void Draw() => _host!.DrawBackend!.Draw(_pass);

    private Color32 At(Vector3 place) => At((int)place.X, (int)place.Y);
    /// <summary>
    /// Reads the whole picture anew at each call; rows of 64 pixels follow each other, so (16, 16)
    /// is at 1040.
    /// </summary>
    private Color32 At(int x, int y) => _host!.DrawBackend!.Read(null)[y * 64 + x];
}
