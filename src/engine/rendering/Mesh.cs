using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>A shape of triangles. Lists are copied in and out.</summary>
public sealed class Mesh : EngineObject
{
    public const int MaxVertices = 65535;
    public const int UvChannels = 4;

    private readonly MeshChannel<Vector4>[] _uv = new MeshChannel<Vector4>[UvChannels];
    private readonly List<MeshChannel<ushort>> _triangles = [default];
    private MeshChannel<Vector3> _vertices, _normals;
    private MeshChannel<Vector4> _tangents;
    private MeshChannel<Color32> _colors;
    private Bounds? _bounds;

    public string Name { get; set; } = "";
    public int VertexCount => _vertices.Count;
    public Bounds Bounds => _bounds ??= MeasureBounds();

    public int SubMeshCount
    {
        get => _triangles.Count;
        set
        {
            while (_triangles.Count < value)
                _triangles.Add(default);
            if (value < _triangles.Count)
                _triangles.RemoveRange(value, _triangles.Count - value);
            IsChanged = true;
        }
    }

    internal int SortId { get; } = SortIds.Next();
    /// <summary>The screen's memory holds an older state.</summary>
    internal bool IsChanged { get; set; } = true;
    internal bool IsDynamic { get; private set; }
    /// <summary>What the draw backend keeps for this mesh.</summary>
    internal object? Uploaded { get; set; }

    internal ReadOnlySpan<Vector3> Vertices => _vertices.Items;
    /// <summary>Channels that do not fit the vertices read as missing.</summary>
    internal ReadOnlySpan<Vector3> Normals => Fitting(_normals);
    internal ReadOnlySpan<Vector4> Tangents => Fitting(_tangents);
    internal ReadOnlySpan<Color32> Colors => Fitting(_colors);
    internal ReadOnlySpan<Vector4> Uv(int channel) => Fitting(_uv[channel]);
    internal ReadOnlySpan<ushort> Triangles(int subMesh) => _triangles[subMesh].Items;

    /// <summary>The caller writes the channel; the vertices come first, since they give the count.</summary>
    internal Span<Vector3> WriteVertices(int count)
    {
        if (count > MaxVertices)
            throw new ArgumentException($"Mesh '{Name}' cannot hold {count} vertices; {MaxVertices} is the most.");
        _bounds = null;
        IsChanged = true;
        return _vertices.Resize(count);
    }
    internal Span<Vector3> WriteNormals() => Write(ref _normals);
    internal Span<Vector4> WriteTangents() => Write(ref _tangents);
    internal Span<Color32> WriteColors() => Write(ref _colors);
    internal Span<Vector4> WriteUv(int channel) => Write(ref _uv[channel]);
    internal Span<ushort> WriteTriangles(int subMesh, int count)
    {
        IsChanged = true;
        return CollectionsMarshal.AsSpan(_triangles)[subMesh].Resize(count);
    }

    public void Clear()
    {
        WriteVertices(0);
        SubMeshCount = 1;
        WriteTriangles(0, 0);
        _normals.Resize(0);
        _tangents.Resize(0);
        _colors.Resize(0);
        for (var i = 0; i < UvChannels; i++)
            _uv[i].Resize(0);
    }

    /// <summary>Whether each vertex has a coordinate in the channel.</summary>
    public bool HasUv(int channel) => _uv[channel].Count == VertexCount;
    public int IndexCount(int subMesh) => _triangles[subMesh].Count;

    /// <summary>Tells that it will be rewritten often.</summary>
    public void MarkDynamic() => IsDynamic = true;

    public void GetVertices(List<Vector3> into) => _vertices.Get(into);
    public void SetVertices(List<Vector3> from) => CollectionsMarshal.AsSpan(from).CopyTo(WriteVertices(from.Count));
    public void GetNormals(List<Vector3> into) => _normals.Get(into);
    public void SetNormals(List<Vector3> from) => Set(ref _normals, from);
    public void GetTangents(List<Vector4> into) => _tangents.Get(into);
    public void SetTangents(List<Vector4> from) => Set(ref _tangents, from);
    public void GetColors(List<Color32> into) => _colors.Get(into);
    public void SetColors(List<Color32> from) => Set(ref _colors, from);
    public void GetUv(int channel, List<Vector4> into) => _uv[channel].Get(into);
    public void SetUv(int channel, List<Vector4> from) => Set(ref _uv[channel], from);

    public void GetUv(int channel, List<Vector2> into)
    {
        into.Clear();
        foreach (var uv in _uv[channel].Items)
            into.Add(new Vector2(uv.X, uv.Y));
    }

    public void SetUv(int channel, List<Vector2> from)
    {
        var uv = _uv[channel].Resize(from.Count);
        for (var i = 0; i < uv.Length; i++)
            uv[i] = new Vector4(from[i], 0, 0);
        IsChanged = true;
    }

    public void GetTriangles(int subMesh, List<int> into)
    {
        into.Clear();
        foreach (var index in Triangles(subMesh))
            into.Add(index);
    }

    public void SetTriangles(int subMesh, List<int> from)
    {
        if (from.Count % 3 != 0)
            throw new ArgumentException($"Mesh '{Name}' got {from.Count} indices, which is no number of whole triangles.");
        if (subMesh >= SubMeshCount)
            SubMeshCount = subMesh + 1;
        var triangles = WriteTriangles(subMesh, from.Count);
        for (var i = 0; i < triangles.Length; i++)
            triangles[i] = checked((ushort)from[i]);
    }

    internal override EngineObject CopyWhole()
    {
        var copy = new Mesh();
        copy.CopyFrom(this);
        return copy;
    }

    internal override void End() => RenderingModule.Free(this);

    internal void CopyFrom(Mesh other)
    {
        Clear();
        Name = other.Name;
        IsDynamic = other.IsDynamic;
        Copy(other._vertices, ref _vertices);
        Copy(other._normals, ref _normals);
        Copy(other._tangents, ref _tangents);
        Copy(other._colors, ref _colors);
        for (var i = 0; i < UvChannels; i++)
            Copy(other._uv[i], ref _uv[i]);
        SubMeshCount = other.SubMeshCount;
        for (var i = 0; i < SubMeshCount; i++)
            other.Triangles(i).CopyTo(WriteTriangles(i, other.Triangles(i).Length));
        _bounds = null;
    }

    private static void Copy<T>(MeshChannel<T> from, ref MeshChannel<T> to) => from.Items.CopyTo(to.Resize(from.Count));

    private ReadOnlySpan<T> Fitting<T>(MeshChannel<T> channel) => channel.Count == VertexCount ? channel.Items : default;

    private Span<T> Write<T>(ref MeshChannel<T> channel)
    {
        IsChanged = true;
        return channel.Resize(VertexCount);
    }

    private void Set<T>(ref MeshChannel<T> channel, List<T> from)
    {
        channel.Set(from);
        IsChanged = true;
    }

    private Bounds MeasureBounds()
    {
        if (VertexCount == 0)
            return default;
        Vector3 min = Vertices[0], max = min;
        foreach (var vertex in Vertices)
        {
            min = Vector3.Min(min, vertex);
            max = Vector3.Max(max, vertex);
        }
        return Bounds.FromMinMax(min, max);
    }
}
