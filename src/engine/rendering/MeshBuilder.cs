using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Rendering;

/// <summary>From bottom to top, the stripes of a picture that gives models of one shape the colours of different lands.</summary>
public enum ModelPaint { Own, Soil, Ground, Bloom }

/// <summary>Joins coloured primitives into one mesh; each face keeps one normal. Primitives stand on the ground of their matrix, a ball is centred in it.</summary>
public sealed class MeshBuilder
{
    private const int HexSides = 6;
    /// <summary>Tiles side by side reach a little into each other, so that nothing shines through between them.</summary>
    private const float HexOverlap = 1.001f;

    private readonly List<Vector3> _vertices = [];
    private readonly List<Vector3> _normals = [];
    private readonly List<Color32> _colors = [];
    private readonly List<int> _triangles = [];
    private readonly List<Vector2> _uvs = [];
    private readonly List<Vector4> _joints = [];
    private Vector3[] _ring = [], _nextRing = [];

    /// <summary>Placement of the primitives added from now on.</summary>
    public Matrix4x4 Matrix { get; set; } = Matrix4x4.Identity;
    public Color Color { get; set; } = Color.White;
    /// <summary>The stripe of the material's picture that colours the primitives as well, if it has one.</summary>
    public ModelPaint Paint { get; set; }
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
        _uvs.Clear();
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
        if (top > 0)
            Disc(_nextRing, sides, down: false);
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
        HexRim(radius, height, bevel);
        var (top, paint) = (Color, Paint);
        (Color, Paint) = (side, SidePaint);
        Ring(ref _ring, radius, 0, HexSides);
        Band(_ring, _nextRing, HexSides);
        (Color, Paint) = (top, paint);
    }

    /// <summary>Only the ground of a tile, at the height of its place. Its rim goes down into a groove of soil, where it meets the next without a gap.</summary>
    public void HexTop(float radius, float bevel, Color side)
    {
        HexRim(radius, 0, bevel);
        var (top, paint) = (Color, Paint);
        (Color, Paint) = (side, SidePaint);
        Ring(ref _ring, radius * HexOverlap, -bevel, HexSides);
        Band(_ring, _nextRing, HexSides);
        (Color, Paint) = (top, paint);
    }

    /// <summary>The northern wall of a tile.</summary>
    public void HexSide(float radius, float height)
    {
        Ring(ref _ring, radius * HexOverlap, 0, HexSides);
        Vector3 up = new(0, height, 0);
        Face(_ring[1], _ring[1] + up, _ring[0] + up, _ring[0]);
    }

    /// <summary>A level hexagon of six triangles around its middle, so that something can spread from its sides.</summary>
    public void HexSheet(float radius)
    {
        Ring(ref _ring, radius * HexOverlap, 0, HexSides);
        var first = _vertices.Count;
        AddCorner(Vector3.Zero, Vector3.UnitY);
        for (var i = 0; i < HexSides; i++)
        {
            AddCorner(_ring[i], Vector3.UnitY);
            _triangles.Add(first);
            _triangles.Add(first + 1 + i);
            _triangles.Add(first + 1 + (i + 1) % HexSides);
        }
    }

    /// <summary>A flat piece that shows a whole picture, its top to the north; <paramref name="top"/> is the width there as a share of that in the south.</summary>
    public void Picture(Vector2 size, float top)
    {
        var half = size / 2;
        var first = _vertices.Count;
        Face(new(-half.X, 0, -half.Y), new(-half.X * top, 0, half.Y), new(half.X * top, 0, half.Y), new(half.X, 0, -half.Y));
        ReadOnlySpan<Vector2> corners = [Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX];
        corners.CopyTo(CollectionsMarshal.AsSpan(_uvs)[first..]);
    }

    /// <summary>A finished shape, in its own colours times the present one.</summary>
    public void Add(Mesh mesh)
    {
        var first = _vertices.Count;
        var vertices = AddCopy(_vertices, mesh.Vertices);
        var normals = AddCopy(_normals, mesh.Normals);
        var colors = AddCopy(_colors, mesh.Colors);
        var uvs = mesh.Uv(0);
        for (var i = 0; i < vertices.Length; i++)
        {
            vertices[i] = Vector3.Transform(vertices[i], Matrix);
            normals[i] = Maths.Normalized(Vector3.TransformNormal(normals[i], Matrix));
            _uvs.Add(uvs.IsEmpty ? PlaceOf(Paint) : new Vector2(uvs[i].X, uvs[i].Y));
            _joints.Add(new Vector4(Joint, 0, 0, 0));
        }
        if (Color != Color.White)
            foreach (ref var color in colors)
                color = Color * color;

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
        foreach (var corner in corners)
            _vertices.Add(Vector3.Transform(corner, Matrix));
        var normal = Maths.Normalized(Normal(first, corners.Length));
        if (normal == Vector3.Zero)
        {
            _vertices.RemoveRange(first, corners.Length);
            return;
        }
        var mirrored = Matrix.GetDeterminant() < 0;
        for (var i = 0; i < corners.Length; i++)
        {
            AddLooks(mirrored ? -normal : normal);
            if (i < 2)
                continue;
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
        if (start > 0)
            all.Take(mesh);
        foreach (var index in _triangles)
            all._triangles.Add(index + start);
        all._vertices.AddRange(_vertices);
        all._normals.AddRange(_normals);
        all._colors.AddRange(_colors);
        all._uvs.AddRange(_uvs);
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
        mesh.SetUv(0, _uvs);
        mesh.SetTriangles(0, _triangles);
        if (withJoints)
            mesh.SetUv(3, _joints);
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
        mesh.GetUv(0, _uvs);
        mesh.GetTriangles(0, _triangles);
    }

    private ModelPaint SidePaint => Paint == ModelPaint.Ground ? ModelPaint.Soil : Paint;

    private void HexRim(float radius, float height, float bevel)
    {
        Ring(ref _ring, radius - bevel, height, HexSides);
        Disc(_ring, HexSides, down: false);
        Ring(ref _nextRing, radius - bevel / 3, height - bevel * 0.4f, HexSides);
        Band(_nextRing, _ring, HexSides);
    }

    private void AddCorner(Vector3 corner, Vector3 normal)
    {
        _vertices.Add(Vector3.Transform(corner, Matrix));
        AddLooks(Maths.Normalized(Vector3.TransformNormal(normal, Matrix)));
    }

    private void AddLooks(Vector3 normal)
    {
        _normals.Add(normal);
        _colors.Add(Color);
        _uvs.Add(PlaceOf(Paint));
        _joints.Add(new Vector4(Joint, 0, 0, 0));
    }

    /// <summary>The middle of a stripe. It lies at the left, since a picture may hold the stripes of several lands side by side.</summary>
    private static Vector2 PlaceOf(ModelPaint paint) => new(0.08f, ((int)paint + 0.5f) / 4);

    /// <summary>The corners of a level ring, clockwise seen from above.</summary>
    private void Ring(ref Vector3[] ring, float radius, float height, int sides)
    {
        if (ring.Length < sides)
            ring = new Vector3[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 - MathF.Tau * (i - 0.5f) / sides);
            ring[i] = new Vector3(cos * radius, height, sin * radius);
            if (Roughness > 0 && radius > 0)
                ring[i] += Stray(ring[i]) * Roughness * radius;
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
        for (var i = 0; i < sides; i++)
            corners[i] = ring[down ? sides - 1 - i : i];
        Face(corners);
    }

    private void Band(Vector3[] low, Vector3[] high, int sides)
    {
        for (var i = 0; i < sides; i++)
        {
            var next = (i + 1) % sides;
            if (high[i] == high[next])
                Face(low[next], high[i], low[i]);
            else if (low[i] == low[next])
                Face(low[i], high[next], high[i]);
            else if (Roughness > 0)
            {
                Face(low[next], high[next], high[i]);
                Face(low[next], high[i], low[i]);
            }
            else
                Face(low[next], high[next], high[i], low[i]);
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
