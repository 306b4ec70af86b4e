using System;
using System.Runtime.InteropServices;
using System.Collections.Generic;

namespace Engine.Ui;

/// <summary>Collects the triangles of one graphic.</summary>
public sealed class VertexBuilder
{
    private readonly List<UiVertex> _vertices = [];
    private readonly List<int> _triangles = [];

    public int Count => _vertices.Count;
    internal ReadOnlySpan<UiVertex> Vertices => CollectionsMarshal.AsSpan(_vertices);
    internal ReadOnlySpan<int> Triangles => CollectionsMarshal.AsSpan(_triangles);

    public void Clear()
    {
        _vertices.Clear();
        _triangles.Clear();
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
}
