using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>Joins coloured primitives into one mesh; each face keeps one normal. Primitives stand on the ground of their matrix, a ball is centred in it.</summary>
public sealed class MeshBuilder
{
    private readonly List<Vector3> _vertices = [];
    private readonly List<Vector3> _normals = [];
    private readonly List<Color32> _colors = [];
    private readonly List<int> _triangles = [];
    private readonly List<Vector4> _joints = [];
    private Vector3[] _ring = [], _nextRing = [];

    /// <summary>Placement of the primitives added from now on.</summary>
    public Matrix4x4 Matrix { get; set; } = Matrix4x4.Identity;
    public Color Color { get; set; } = Color.White;
    /// <summary>How far the corners of columns and balls stray, as a share of their radius: rocks and hills.</summary>
    public float Roughness { get; set; }
    /// <summary>The joint that the vertices of a jointed model follow.</summary>
    internal int Joint { get; set; }
    public int VertexCount => _vertices.Count;

    public void Clear()
    {
        _vertices.Clear();
        _normals.Clear();
        _colors.Clear();
        _triangles.Clear();
        _joints.Clear();
    }

    public void Box(Vector3 size)
    {
        float x = size.X / 2, y = size.Y, z = size.Z / 2;
        Vector3 a = new(-x, 0, -z), b = new(-x, 0, z), c = new(x, 0, z), d = new(x, 0, -z);
        Vector3 up = new(0, y, 0);
        Face(a + up, b + up, c + up, d + up);
        Face(d, c, b, a);
        Face(a, a + up, d + up, d);
        Face(d, d + up, c + up, c);
        Face(c, c + up, b + up, b);
        Face(b, b + up, a + up, a);
    }

    /// <summary>A column that narrows to <paramref name="top"/> of its foot: prism at 1, cone at 0. One side faces north.</summary>
    public void Frustum(float radius, float height, float top, int sides)
    {
        Ring(ref _ring, radius, 0, sides);
        Ring(ref _nextRing, radius * top, height, sides);
        Disc(_ring, sides, down: true);
        Band(_ring, _nextRing, sides);
        if (top > 0) Disc(_nextRing, sides, down: false);
    }

    public void Ball(float radius, int sides)
    {
        var bands = Math.Max(2, sides / 2);
        Ring(ref _ring, 0, -radius, sides);
        for (var i = 1; i <= bands; i++)
        {
            var (height, width) = MathF.SinCos(MathF.PI * ((float)i / bands - 0.5f));
            Ring(ref _nextRing, radius * (i == bands ? 0 : width), radius * height, sides);
            Band(_ring, _nextRing, sides);
            (_ring, _nextRing) = (_nextRing, _ring);
        }
    }

    /// <summary>A gable roof whose ridge runs along x.</summary>
    public void Roof(Vector3 size)
    {
        float x = size.X / 2, z = size.Z / 2;
        Vector3 a = new(-x, 0, -z), b = new(-x, 0, z), c = new(x, 0, z), d = new(x, 0, -z);
        Vector3 left = new(-x, size.Y, 0), right = new(x, size.Y, 0);
        Face(a, left, right, d);
        Face(c, right, left, b);
        Face(b, left, a);
        Face(d, right, c);
        Face(d, c, b, a);
    }

    /// <summary>A column of land with flat sides to the north and south; <paramref name="bevel"/> is the width of its sloped rim.</summary>
    public void HexTile(float radius, float height, float bevel, Color side)
    {
        const int sides = 6;
        var top = Color;
        Ring(ref _ring, radius - bevel, height, sides);
        Disc(_ring, sides, down: false);
        Ring(ref _nextRing, radius - bevel / 3, height - bevel * 0.4f, sides);
        Band(_nextRing, _ring, sides);
        Color = side;
        Ring(ref _ring, radius, 0, sides);
        Band(_ring, _nextRing, sides);
        Color = top;
    }

    /// <summary>A finished shape, in its own colours times the present one.</summary>
    public void Add(Mesh mesh)
    {
        var first = _vertices.Count;
        var vertices = AddCopy(_vertices, mesh.Vertices);
        var normals = AddCopy(_normals, mesh.Normals);
        var colors = AddCopy(_colors, mesh.Colors);
        for (var i = 0; i < vertices.Length; i++)
        {
            vertices[i] = Vector3.Transform(vertices[i], Matrix);
            normals[i] = Maths.Normalized(Vector3.TransformNormal(normals[i], Matrix));
            _joints.Add(new Vector4(Joint, 0, 0, 0));
        }
        if (Color != Color.White)
            foreach (ref var color in colors) color = Color * color;

        var triangles = mesh.Triangles(0);
        var (second, third) = Matrix.GetDeterminant() < 0 ? (2, 1) : (1, 2);
        for (var i = 0; i < triangles.Length; i += 3)
        {
            _triangles.Add(first + triangles[i]);
            _triangles.Add(first + triangles[i + second]);
            _triangles.Add(first + triangles[i + third]);
        }
    }

    /// <summary>A flat face; the corners run clockwise for its viewer.</summary>
    public void Face(params ReadOnlySpan<Vector3> corners)
    {
        var first = _vertices.Count;
        foreach (var corner in corners) _vertices.Add(Vector3.Transform(corner, Matrix));
        var normal = Maths.Normalized(Normal(first, corners.Length));
        if (normal == Vector3.Zero)
        {
            _vertices.RemoveRange(first, corners.Length);
            return;
        }
        var mirrored = Matrix.GetDeterminant() < 0;
        for (var i = 0; i < corners.Length; i++)
        {
            _normals.Add(mirrored ? -normal : normal);
            _colors.Add(Color);
            _joints.Add(new Vector4(Joint, 0, 0, 0));
            if (i < 2) continue;
            _triangles.Add(first);
            _triangles.Add(mirrored ? first + i : first + i - 1);
            _triangles.Add(mirrored ? first + i - 1 : first + i);
        }
    }

    /// <summary>Adds everything built so far to what the mesh holds.</summary>
    public void AddTo(Mesh mesh)
    {
        var start = mesh.VertexCount;
        var all = new MeshBuilder();
        if (start > 0) all.Take(mesh);
        foreach (var index in _triangles) all._triangles.Add(index + start);
        all._vertices.AddRange(_vertices);
        all._normals.AddRange(_normals);
        all._colors.AddRange(_colors);
        all._joints.AddRange(_joints);
        all.Write(mesh, withJoints: false);
    }

    public Mesh ToMesh(string name)
    {
        var mesh = new Mesh { Name = name };
        Write(mesh, withJoints: false);
        return mesh;
    }

    internal void Write(Mesh mesh, bool withJoints)
    {
        mesh.SetVertices(_vertices);
        mesh.SetNormals(_normals);
        mesh.SetColors(_colors);
        mesh.SetTriangles(0, _triangles);
        if (withJoints) mesh.SetUv(3, _joints);
    }

    private static Span<T> AddCopy<T>(List<T> to, ReadOnlySpan<T> from)
    {
        to.AddRange(from);
        return CollectionsMarshal.AsSpan(to)[^from.Length..];
    }

    private void Take(Mesh mesh)
    {
        mesh.GetVertices(_vertices);
        mesh.GetNormals(_normals);
        mesh.GetColors(_colors);
        mesh.GetTriangles(0, _triangles);
    }

    /// <summary>The corners of a level ring, clockwise seen from above.</summary>
    private void Ring(ref Vector3[] ring, float radius, float height, int sides)
    {
        if (ring.Length < sides) ring = new Vector3[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 - MathF.Tau * (i - 0.5f) / sides);
            ring[i] = new Vector3(cos * radius, height, sin * radius);
            if (Roughness > 0 && radius > 0) ring[i] += Stray(ring[i]) * Roughness * radius;
        }
    }

    /// <summary>Where a corner strays depends on its place in the model alone, so a model always looks the same.</summary>
    private Vector3 Stray(Vector3 corner)
    {
        var place = Vector3.Transform(corner, Matrix) * 7.31f;
        return new Vector3(Wave(place.X + place.Z * 1.7f), Wave(place.Y * 2.3f + place.X) * 0.6f * (place.Y > 0.1f ? 1 : 0), Wave(place.Z - place.X * 1.3f));
    }

    private static float Wave(float value) => MathF.Sin(value * 12.9898f + 4.1f);

    private void Disc(Vector3[] ring, int sides, bool down)
    {
        Span<Vector3> corners = stackalloc Vector3[sides];
        for (var i = 0; i < sides; i++) corners[i] = ring[down ? sides - 1 - i : i];
        Face(corners);
    }

    private void Band(Vector3[] low, Vector3[] high, int sides)
    {
        for (var i = 0; i < sides; i++)
        {
            var next = (i + 1) % sides;
            if (high[i] == high[next]) Face(low[next], high[i], low[i]);
            else if (low[i] == low[next]) Face(low[i], high[next], high[i]);
            else if (Roughness > 0)
            {
                Face(low[next], high[next], high[i]);
                Face(low[next], high[i], low[i]);
            }
            else Face(low[next], high[next], high[i], low[i]);
        }
    }

    private Vector3 Normal(int first, int count)
    {
        var sum = Vector3.Zero;
        for (var i = 2; i < count; i++)
            sum += Vector3.Cross(_vertices[first + i - 1] - _vertices[first], _vertices[first + i] - _vertices[first]);
        return sum;
    }
}
