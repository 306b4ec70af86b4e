using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Collects the triangles of one graphic.</summary>
public sealed class VertexBuilder
{
    private readonly List<UiVertex> _vertices = [];
    private readonly List<int> _triangles = [];
    private readonly List<Part> _parts = [new Part()];

    /// <summary>From here on another texture is used; null stands for the graphic's own.</summary>
    internal readonly record struct Part(Texture? Texture, int FirstVertex, int FirstTriangle);

    public int Count => _vertices.Count;
    internal ReadOnlySpan<UiVertex> Vertices => CollectionsMarshal.AsSpan(_vertices);
    /// <summary>Three vertices each.</summary>
    public ReadOnlySpan<int> Triangles => CollectionsMarshal.AsSpan(_triangles);
    internal ReadOnlySpan<Part> Parts => CollectionsMarshal.AsSpan(_parts);

    public void Clear()
    {
        _vertices.Clear();
        _triangles.Clear();
        _parts.Clear();
        _parts.Add(new Part());
    }

    public UiVertex Get(int index) => _vertices[index];
    public void Set(int index, UiVertex vertex) => _vertices[index] = vertex;

    /// <summary>Gives the index of the new vertex.</summary>
    public int Add(UiVertex vertex)
    {
        _vertices.Add(vertex);
        return _vertices.Count - 1;
    }

    public void AddTriangle(int a, int b, int c)
    {
        _triangles.Add(a);
        _triangles.Add(b);
        _triangles.Add(c);
    }

    /// <summary>What is added from now on shows another texture; triangles must not reach back over this point.</summary>
    internal void BeginPart(Texture? texture)
    {
        if (_parts[^1] is var last && last.FirstVertex == Count)
            _parts[^1] = last with { Texture = texture };
        else if (last.Texture != texture)
            _parts.Add(new Part(texture, Count, _triangles.Count));
    }

    internal ReadOnlySpan<UiVertex> PartVertices(int part) =>
        Vertices[_parts[part].FirstVertex..(part + 1 < _parts.Count ? _parts[part + 1].FirstVertex : Count)];

    internal ReadOnlySpan<int> PartTriangles(int part) =>
        Triangles[_parts[part].FirstTriangle..(part + 1 < _parts.Count ? _parts[part + 1].FirstTriangle : _triangles.Count)];

    /// <summary>Whether the part has vertices of a kind: each texture that must be read costs time for every pixel.</summary>
    internal bool Has(int part, float kind)
    {
        foreach (ref readonly var vertex in PartVertices(part))
            if (vertex.Uv0.Z == kind)
                return true;
        return false;
    }
}
