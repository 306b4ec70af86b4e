/*
 * Merges parts of graphics into one mesh, or stands for a single renderer that draws itself
 * between them. A grouping calls Begin, then Add for each part that Accepts and Covers let in,
 * then End, which writes the mesh. Until the next grouping, WriteVertices can overwrite one part
 * in place, and AddItems hands the mesh to cameras. Pieces are reused, and the entries of the
 * previous grouping are kept until End to find out whether the mesh can stay.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Hosting;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Graphics of one canvas that share material, texture and clip, merged into one mesh.</summary>
internal sealed class CanvasPiece
{
    /// <summary>One text that changes has the whole piece sent to the screen again, so pieces stay small.</summary>
    private const int MostVertices = 4096;

    private static readonly int MainTexture = NameId.Of("_MainTex"), FontTexture = NameId.Of("_FontTex");

    private readonly Mesh _mesh = new() { Name = "Interface" };
    private readonly PropertyBlock _values = new();
    private List<Entry> _entries = [], _before = [];
    private Material? _material;
    private Texture? _texture;
    private ClipArea? _clip;
    private Renderer? _drawn;
    private int _vertices, _triangles;
    private bool _hasAllChannels, _hasGlyphs;
    private ulong _cells;

    /// <summary>A part of a graphic's geometry and its place in the mesh.</summary>
    private readonly record struct Entry(GraphicGeometry Geometry, int Part, int VertexAt, int VertexCount, int TriangleAt, int TriangleCount);

    /// <summary>
    /// Swaps the two lists instead of allocating, so the last grouping's entries are there for End
    /// to compare. The mesh keeps its content.
    /// </summary>
    public void Begin(Material? material, ClipArea? clip, Renderer? drawn = null)
    {
        (_entries, _before) = (_before, _entries);
        _entries.Clear();
        _material = material;
        _texture = null;
        _hasGlyphs = false;
        _clip = clip;
        _drawn = drawn;
        _vertices = _triangles = 0;
        _cells = 0;
    }

    /// <summary>
    /// A missing texture on either side fits any other. A piece with 4000 vertices still takes 96
    /// more, but not 97.
    /// </summary>
    public bool Accepts(Material? material, Texture? texture, ClipArea? clip, int vertices) =>
        _drawn == null && _material == material && _clip == clip && (texture == null || _texture == null || _texture == texture) && _vertices + vertices <= MostVertices;

    public bool Covers(Rect bounds, ulong cells)
    {
        // Without a common cell the rectangles cannot overlap, which saves going through the
        // entries.
        if ((_cells & cells) == 0)
            return false;
        for (var i = _entries.Count - 1; i >= 0; i--)
            if (_entries[i].Geometry.Bounds.Overlaps(bounds))
                return true;
        return false;
    }

    public void Add(GraphicGeometry geometry, int index, ulong cells)
    {
        // Taken by reference, because piece and offsets must be stored in the geometry itself for
        // WriteVertices to find later.
        ref var part = ref geometry.Parts[index];
        part.Piece = this;
        (part.VertexAt, part.TriangleAt) = (_vertices, _triangles);
        _entries.Add(new Entry(geometry, index, _vertices, part.VertexCount, _triangles, part.TriangleCount));
        // The first part that has a texture decides it for the whole piece.
        _texture ??= part.Texture;
        _hasGlyphs |= part.HasGlyphs;
        _vertices += part.VertexCount;
        _triangles += part.TriangleCount;
        _cells |= cells;
    }

    /// <summary>Writes the whole mesh, or only what changed when the same graphics stand where they stood.</summary>
    public void End()
    {
        if (_drawn != null)
            return;
        var hasAllChannels = _material != null;
        // Entries hold offsets and counts too, so one part that grows from 4 to 8 vertices has the
        // whole mesh written. A piece that was forgotten has nothing to compare with and is also
        // written in full.
        var isSame = hasAllChannels == _hasAllChannels && CollectionsMarshal.AsSpan(_entries).SequenceEqual(CollectionsMarshal.AsSpan(_before));
        _hasAllChannels = hasAllChannels;
        // Lets go of graphics that may be gone by now.
        _before.Clear();
        if (!isSame)
        {
            _mesh.WriteVertices(_vertices);
            _mesh.WriteTriangles(0, _triangles);
        }
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(_entries))
        {
            if (!isSame)
                WriteTriangles(entry.Geometry, entry.Part);
            if (!isSame || entry.Geometry.NeedsWriting)
                WriteVertices(entry.Geometry, entry.Part);
        }
    }

    /// <summary>Called while it is not in use: what it holds grows old.</summary>
    public void Forget() => _entries.Clear();

    public void WriteVertices(GraphicGeometry geometry, int index)
    {
        ref readonly var part = ref geometry.Parts[index];
        var source = geometry.Vertices.Slice(part.FirstVertex, part.VertexCount);
        var toCanvas = geometry.ToCanvas;
        // Opacity of the graphic and of the groups above it end up in one alpha.
        var tint = geometry.Tint with { A = geometry.Tint.A * geometry.Fade };
        // Untinted graphics skip the conversion to float colours and only scale the alpha byte.
        var isPlain = tint with { A = 1 } == Color.White && !geometry.IsGrey;
        // Fixed point with 256 as full opacity. An alpha byte of 255 stays (255 * 256 + 128) >> 8
        // = 255, and at half opacity becomes (255 * 128 + 128) >> 8 = 128.
        var fade = (int)(tint.A * 256 + 0.5f);
        // The whole vertex count is passed, and the slice starts at this part's own place.
        var positions = _mesh.WriteVertices(_vertices)[part.VertexAt..];
        var colors = _mesh.WriteColors()[part.VertexAt..];
        Span<Vector4> uv0 = _mesh.WriteUv(0)[part.VertexAt..], uv1 = _mesh.WriteUv(1)[part.VertexAt..];
        for (var i = 0; i < source.Length; i++)
        {
            ref readonly var vertex = ref source[i];
            positions[i] = Vector3.Transform(vertex.Position, toCanvas);
            colors[i] = isPlain ? vertex.Color with { A = (byte)(vertex.Color.A * fade + 128 >> 8) } : Tinted(geometry.IsGrey ? Grey(vertex.Color) : vertex.Color, tint);
            uv0[i] = vertex.Uv0;
            uv1[i] = vertex.Uv1;
        }
        if (_hasAllChannels)
            WriteOtherChannels(source, part.VertexAt, toCanvas);
    }

    public void AddItems(Camera camera, Matrix4x4 world, Material standard, Texture glyphs, List<DrawItem> into)
    {
        if (_drawn != null)
        {
            _drawn.AddToCanvas(camera, into);
            return;
        }
        // Nothing is drawn for an empty mesh or when the clip hides every entry.
        if (_triangles == 0 || _clip != null && !IsInSight(_clip.Rect))
            return;
        // Both textures are set each time, since a reused piece may still hold those of an earlier
        // grouping.
        _values.SetTexture(MainTexture, _texture ?? Texture.White);
        _values.SetTexture(FontTexture, _hasGlyphs ? glyphs : Texture.White);
        // The vertices are already in canvas space, so World only leads from the canvas to the
        // world, and a canvas that moves as a whole needs no new mesh for it.
        into.Add(new DrawItem
        {
            Mesh = _mesh, World = world, Material = _material.OrNull() ?? standard, Values = _values, Clip = _clip?.Rect, IgnoresDepth = true,
        });
    }

    /// <summary>Most of a long list is scrolled away.</summary>
    private bool IsInSight(Rect clip)
    {
        if (clip.Width <= 0 || clip.Height <= 0)
            return false;
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(_entries))
            if (entry.Geometry.Bounds.Overlaps(clip))
                return true;
        return false;
    }

    /// <summary>Above 1 a channel is mixed with white, which dark colours show as well as light ones.</summary>
    private static Color Tinted(Color color, Color tint)
    {
        return new Color(Channel(color.R, tint.R), Channel(color.G, tint.G), Channel(color.B, tint.B), color.A * tint.A);

        // For a channel of 0.2, a tint of 0.5 gives 0.1, a tint of 1.5 gives 0.2 + 0.8 * 0.5 =
        // 0.6, and a tint of 2 gives full white.
        static float Channel(float own, float tint) => tint <= 1 ? own * tint : own + (1 - own) * (tint - 1);
    }

    private static Color Grey(Color color)
    {
        // The weights add up to 1, so white stays white and black stays black.
        var light = 0.3f * color.R + 0.59f * color.G + 0.11f * color.B;
        return new Color(light, light, light, color.A);
    }

    private void WriteTriangles(GraphicGeometry geometry, int index)
    {
        ref readonly var part = ref geometry.Parts[index];
        var source = geometry.Triangles.Slice(part.FirstTriangle, part.TriangleCount);
        var into = _mesh.WriteTriangles(0, _triangles)[part.TriangleAt..];
        // Indices count from the start of the graphic's own vertices. With FirstVertex 40 and
        // VertexAt 100 the shift is 60, and index 42 becomes 102.
        var shift = part.VertexAt - part.FirstVertex;
        for (var i = 0; i < source.Length; i++)
            into[i] = (ushort)(source[i] + shift);
    }

    /// <summary>Only materials of their own look at them.</summary>
    private void WriteOtherChannels(ReadOnlySpan<UiVertex> source, int at, in Matrix4x4 toCanvas)
    {
        var normals = _mesh.WriteNormals()[at..];
        var tangents = _mesh.WriteTangents()[at..];
        Span<Vector4> uv2 = _mesh.WriteUv(2)[at..], uv3 = _mesh.WriteUv(3)[at..];
        for (var i = 0; i < source.Length; i++)
        {
            // Leaves out the translation but keeps the scale, so the length of a normal can
            // change.
            normals[i] = Vector3.TransformNormal(source[i].Normal, toCanvas);
            tangents[i] = source[i].Tangent;
            uv2[i] = source[i].Uv2;
            uv3[i] = source[i].Uv3;
        }
    }
}
