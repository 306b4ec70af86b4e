/*
 * Carries out draw passes, copies between pictures, clears and pixel reads through Rlgl. A pass
 * binds and clears its target, uploads its instance placements and then draws its items in order;
 * a copy sends a single rectangle down the same path. Shadow passes draw into one shadow map that
 * later lit items read, so they have to come before the passes that use their shadows. Programs
 * are made when a key first needs them and kept until Dispose, while meshes and textures carry
 * their own uploaded halves. What is remembered of the card's state is dropped at the start of
 * each pass or copy.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Hosting;
using Engine.Rendering;
using PixelFormat = Raylib_cs.PixelFormat;
using Raylib = Raylib_cs.Raylib;
using Rlgl = Raylib_cs.Rlgl;

namespace Engine.Backend;

/// <summary>Draws passes on the graphics card of a window.</summary>
internal sealed unsafe class WindowDrawing : IDrawBackend, IDisposable
{
    private static readonly int MainTexture = NameId.Of("_MainTex");
    private static readonly int GlyphTexture = NameId.Of("_FontTex");

    private readonly Window _window;
    private readonly Dictionary<ProgramKey, GpuProgram> _programs = [];
    private readonly GpuTextures _textures = new();
    private readonly DrawState _state = new();
    private readonly RenderTexture _shadowMap;
    private readonly Material _copyMaterial = new("Plain");
    private readonly Mesh _copyMesh = new();
    private readonly PropertyBlock _copyValues = new();
    private readonly DrawPass _copy = new();
    private readonly PictureBehind _behind = new();
    private uint _instances;
    /// <summary>
    /// Counted in matrices, not bytes.
    /// </summary>
    private int _instanceRoom;
    private int _passNumber;

    public WindowDrawing(Window window)
    {
        _window = window;
        GpuObject.BeginContext();
        // The picture is mirrored once, so what is clockwise for its viewer counts as a back for the card.
        Rlgl.SetCullFace(0);
        var size = window.IsSmooth ? 2048 : ShadowView.Grid;
        _shadowMap = new RenderTexture(size, size, 24, RenderFormat.Depth);
        // With no matrix applied, -1 to 1 fills the whole viewport, so one mesh serves copies of
        // any size.
        _copyMesh.SetVertices([new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)]);
        _copyMesh.SetUv(0, new List<Vector2> { new(0, 0), new(0, 1), new(1, 1), new(1, 0) });
        _copyMesh.SetTriangles(0, [0, 1, 2, 0, 2, 3]);
    }

    /// <summary>
    /// Frees only what lies on the card. With Uploaded empty, the object is uploaded afresh if it
    /// is drawn again.
    /// </summary>
    public void Free(EngineObject target)
    {
        if (target is Mesh mesh)
        {
            (mesh.Uploaded as GpuObject)?.Dispose();
            mesh.Uploaded = null;
        }
        else if (target is Texture texture)
        {
            (texture.Uploaded as GpuObject)?.Dispose();
            texture.Uploaded = null;
            // The driver may give the freed number to a new texture, which BindId would then take
            // for one already in its slot.
            _textures.Forget();
        }
    }

    public void Draw(DrawPass pass)
    {
        BeginDrawing();
        Begin(pass);
        UploadInstances(pass);
        // Vectors are multiplied from the left, so the view applies first; an item's world matrix
        // goes before both.
        var toScreen = pass.View * pass.Projection;
        // The span reads the list's own memory, so nothing may add or remove items while the loop
        // runs.
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(pass.Items))
            Draw(item, pass, toScreen);
        Rlgl.DisableScissorTest();
        Rlgl.DisableVertexArray();
    }

    /// <summary>
    /// Leaves the target bound; a pass or copy binds its own afterwards.
    /// </summary>
    public void Clear(RenderTexture target, Color color)
    {
        Rlgl.EnableFramebuffer(GpuTarget.Of(target).FramebufferId);
        Clear(CameraClear.Color, color, new Rect(0, 0, target.Width, target.Height));
    }

    public void DropDepth(RenderTexture target) => GpuTarget.Of(target).DropDepth();

    public void Copy(Texture from, RenderTexture? to, Material? material, int pass)
    {
        material ??= _copyMaterial;
        BeginDrawing();
        var size = to == null ? new Vector2(_window.Width, _window.Height) : new Vector2(to.Width, to.Height);
        _copy.Viewport = new Rect(Vector2.Zero, size);
        SetTarget(to, _copy.Viewport);
        _copyValues.SetTexture(MainTexture, from);
        var item = new DrawItem { Mesh = _copyMesh, World = Matrix4x4.Identity, Material = material, Values = _copyValues, IgnoresDepth = true };
        // Each pass covers what the one before has drawn, so the last stands for all of them; a blur between two sizes only scales.
        var only = pass >= 0 ? pass : material.PassCount - 1;
        if (material.Info.Program == ShaderProgram.Blur && new Vector2(from.Width, from.Height) != size)
            only = 0;
        Draw(item, _copy, Matrix4x4.Identity, only);
        Rlgl.DisableVertexArray();
    }

    public Color32[] Read(RenderTexture? from)
    {
        if (from == null)
            return ReadScreen();
        var pixels = new Color32[from.Width * from.Height];
        var data = Rlgl.ReadTexturePixels(GpuTarget.Of(from).ColorId, from.Width, from.Height, PixelFormat.UncompressedR8G8B8A8);
        new ReadOnlySpan<Color32>(data, pixels.Length).CopyTo(pixels);
        // The library allocated this memory, so the garbage collector will not free it; the pixels
        // must be copied out before.
        Raylib.MemFree(data);
        return pixels;
    }

    public void Dispose()
    {
        foreach (var program in _programs.Values)
            program.Dispose();
    }

    /// <summary>
    /// Other code may have changed the card's settings since the last pass, so the remembered ones
    /// cannot be relied on to skip calls.
    /// </summary>
    private void BeginDrawing()
    {
        _passNumber++;
        _state.Forget();
        _textures.Forget();
        GpuObject.FreeForgotten();
    }

    private static void SetTarget(RenderTexture? target, Rect area)
    {
        if (target == null)
            Rlgl.DisableFramebuffer();
        else
            Rlgl.EnableFramebuffer(GpuTarget.Of(target).FramebufferId);
        Rlgl.Viewport((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
    }

    /// <summary>
    /// The screen has no texture to read from, so its pixels go through a temporary picture, which
    /// is freed at once.
    /// </summary>
    private Color32[] ReadScreen()
    {
        RenderingModule.Current.DrawWaitingScreen();
        var copy = new RenderTexture(_window.Width, _window.Height, 0);
        PixelCopy.Take(null, copy);
        var pixels = Read(copy);
        Free(copy);
        return pixels;
    }

    /// <summary>
    /// A shadow pass takes the whole shadow map and always clears its depth, whatever viewport and
    /// camera clearing the pass names. The target is bound before clearing, since a clear acts on
    /// the bound framebuffer.
    /// </summary>
    private void Begin(DrawPass pass)
    {
        var area = pass.IsShadow ? new Rect(0, 0, _shadowMap.Width, _shadowMap.Height) : pass.Viewport;
        if (pass.Target != null)
            GpuTarget.Of(pass.Target).AddDepth(pass.Target);
        SetTarget(pass.IsShadow ? _shadowMap : pass.Target, area);
        if (pass.IsShadow)
            Clear(CameraClear.Depth, default, area);
        else if (pass.Camera.Clear != CameraClear.Nothing)
            Clear(pass.Camera.Clear, pass.Camera.Background, area);
    }

    private void Clear(CameraClear what, Color32 color, Rect area)
    {
        // A clear ignores the viewport and heeds only the scissor, without which it would wipe the
        // whole target.
        Rlgl.EnableScissorTest();
        Rlgl.Scissor((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        // Depth is cleared only while it may be written, and the last item drawn may have turned
        // that off.
        Rlgl.EnableDepthMask();
        // ClearScreenBuffers wipes colour and depth together, so colour is shielded when only
        // depth should go.
        if (what == CameraClear.Depth)
            Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearColor(color.R, color.G, color.B, color.A);
        Rlgl.ClearScreenBuffers();
        if (what == CameraClear.Depth)
            Rlgl.ColorMask(true, true, true, true);
        Rlgl.DisableScissorTest();
        // The depth mask was changed without the state's knowledge.
        _state.Forget();
    }

    private void UploadInstances(DrawPass pass)
    {
        var count = pass.Instances.Count;
        if (count == 0)
            return;
        if (count > _instanceRoom)
        {
            if (_instances != 0)
                Rlgl.UnloadVertexBuffer(_instances);
            // Half as much again is reserved, so slow growth does not make a new buffer each pass:
            // 100 placements make room for 150, and 151 then for 226.
            _instanceRoom = count + count / 2;
            _instances = Rlgl.LoadVertexBuffer(null, _instanceRoom * sizeof(Matrix4x4), true);
        }
        fixed (Matrix4x4* data = CollectionsMarshal.AsSpan(pass.Instances))
            Rlgl.UpdateVertexBuffer(_instances, data, count * sizeof(Matrix4x4), 0);
    }

    /// <summary>
    /// Expects the target to be bound and the pass's instances to be uploaded. Items without
    /// triangles, or clipped away entirely, are skipped.
    /// </summary>
    private void Draw(in DrawItem item, DrawPass pass, in Matrix4x4 toScreen, int materialPass = 0)
    {
        if (item.Mesh.Triangles(item.SubMesh).IsEmpty)
            return;
        var use = UseOf(item, pass);
        // Taken for each item, so that it sees the items drawn before it. It must precede the clip
        // below, because PixelCopy switches the scissor off. Zero means that no copy is needed.
        var behind = item.Material.Info.Blending == Blending.ReadsPicture && !pass.IsShadow ? _behind.Take(pass.Target, _window) : 0;
        if (item.Clip is { } clip)
        {
            var area = ScissorArea.Of(clip, item.World * toScreen, pass.Viewport);
            if (area.Width <= 0 || area.Height <= 0)
                return;
            // The scissor can only be upright, so for a slanted clip it cuts to the surrounding
            // box and the program tests the rest. Upright clips need no such program.
            if (area.IsAskew)
                use |= ProgramUse.Clip;
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(area.X, area.Y, area.Width, area.Height);
        }
        else
        {
            // The clip of the item before would otherwise still hold.
            Rlgl.DisableScissorTest();
        }
        // The state comes first: changing how pixels mix lets go of the program.
        if (pass.IsShadow)
            _state.SetDepthOnly();
        else
            _state.Set(item.Material, item.IgnoresDepth);
        var mesh = MeshOf(item.Mesh);
        var program = ProgramOf(ProgramKey.Of(item.Material, use, materialPass));
        program.Use();
        program.SetPass(pass, toScreen, _passNumber);
        program.SetItem(item);
        program.SetValues(item.Material, item.Values, _textures);
        if (behind != 0)
            _textures.BindId(GpuTextures.BehindUnit, behind);
        if ((use & ProgramUse.Shadows) != 0)
            _textures.BindId(GpuTextures.ShadowMapUnit, GpuTarget.Of(_shadowMap).ColorId);
        // UseOf makes the same test, and the two must stay alike: the program's form decides where
        // placements are read from. The buffer is passed each time because growing replaces it.
        if (item.InstanceCount > 1)
            mesh.DrawInstances(item.Mesh, item.SubMesh, _instances, item.FirstInstance, item.InstanceCount);
        else
            mesh.Draw(item.Mesh, item.SubMesh);
    }

    private ProgramUse UseOf(in DrawItem item, DrawPass pass)
    {
        var use = ProgramUse.None;
        if (item.InstanceCount > 1)
            use |= ProgramUse.Instances;
        if (item.Joints != null)
            use |= ProgramUse.Joints;
        // Returning here keeps Shadows out of a shadow pass, so the map is not read while it is
        // being drawn, and leaves colour uses from splitting depth programs into needless forms.
        if (pass.IsShadow)
            return use | ProgramUse.DepthOnly;
        if (item.ReceivesShadows && pass.Light.HasShadows && item.Material.Info.Program == ShaderProgram.Lit)
            use |= _window.IsSmooth ? ProgramUse.Shadows | ProgramUse.SoftShadows : ProgramUse.Shadows;
        if (item.Material.Info.Blending == Blending.Multiply)
            use |= ProgramUse.Multiplying;
        if (HasTexture(item, MainTexture))
            use |= ProgramUse.Picture;
        if (HasTexture(item, GlyphTexture))
            use |= ProgramUse.Glyphs;
        return use;
    }

    /// <summary>
    /// The item's own value goes before the material's, and hides it even if the item's picture no
    /// longer exists. White counts as no picture, since the program reads a missing one as white
    /// anyway.
    /// </summary>
    private static bool HasTexture(in DrawItem item, int name) =>
        (item.Values != null && item.Values.Values.TryGetTexture(name, out var texture) || item.Material.Values.TryGetTexture(name, out texture))
        && texture.Exists() && texture != Texture.White;

    private GpuProgram ProgramOf(ProgramKey key)
    {
        // Depth-only text comes from the same files for all materials, so two that differ only in
        // tint share one program. Use and Pass stay in the key, which keeps forms with joints,
        // instances or clips apart.
        if ((key.Use & ProgramUse.DepthOnly) != 0)
            key = key with { Program = default, Switches = 0 };
        if (_programs.TryGetValue(key, out var known))
            return known;
        var made = new GpuProgram(key);
        _programs.Add(key, made);
        return made;
    }

    private static GpuMesh MeshOf(Mesh mesh)
    {
        if (mesh.Uploaded is not GpuMesh known || known.IsLost)
        {
            mesh.Uploaded = known = new GpuMesh();
            // A new GpuMesh holds no data yet, so this forces the Update below even if the mesh
            // itself has not changed.
            mesh.IsChanged = true;
        }
        if (mesh.IsChanged)
            known.Update(mesh);
        return known;
    }
}
