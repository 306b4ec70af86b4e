using System;
using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>A run of triangles with one texture; null when they need none.</summary>
internal struct GeometryPart
{
    public Texture? Texture;
    public bool HasGlyphs;
    public int FirstVertex, VertexCount, FirstTriangle, TriangleCount;
    /// <summary>Where it stands in the merged piece that draws it.</summary>
    public CanvasPiece? Piece;
    public int VertexAt, TriangleAt;
}

/// <summary>The built triangles of one graphic and its place on the canvas.</summary>
internal sealed class GraphicGeometry
{
    private GeometryPart[] _parts = new GeometryPart[1];
    private UiVertex[] _vertices = [];
    private int[] _triangles = [];
    private int _partCount;
    private Rect _reserved, _area, _areaRect;
    private int _areaMoves = -1;

    public bool IsChanged { get; set; } = true;
    public bool IsMaterialChanged { get; set; } = true;
    /// <summary>The state of the picture of glyphs that a text was built for.</summary>
    public int GlyphVersion { get; set; }
    /// <summary>Merged pieces hold an older state.</summary>
    public bool NeedsWriting { get; set; }
    public int SeenMoves { get; set; } = -1;
    public Matrix4x4 ToCanvas { get; set; }
    /// <summary>What the groups above leave of its alpha.</summary>
    public float Fade { get; set; } = 1;
    public Color Tint { get; set; } = Color.White;
    /// <summary>Its colours are shown as greys.</summary>
    public bool IsGrey { get; set; }
    public ClipArea? Clip { get; set; }

    public Span<GeometryPart> Parts => _parts.AsSpan(0, _partCount);
    public ReadOnlySpan<UiVertex> Vertices => _vertices;
    public ReadOnlySpan<int> Triangles => _triangles;
    /// <summary>Covers all triangles, on the canvas.</summary>
    public Rect Bounds => _reserved;

    /// <summary>Takes over what was built and says whether pieces must be put together anew for it.</summary>
    public bool Take(VertexBuilder built, Texture mainTexture)
    {
        var parts = built.Parts;
        var differs = parts.Length != _partCount;
        if (_parts.Length < parts.Length)
            Array.Resize(ref _parts, parts.Length);
        _partCount = parts.Length;
        for (var i = 0; i < parts.Length; i++)
        {
            ref var part = ref _parts[i];
            var texture = parts[i].Texture ?? (built.Has(i, QuadBuilding.Picture) ? mainTexture : null);
            int vertices = built.PartVertices(i).Length, triangles = built.PartTriangles(i).Length;
            differs |= part.Texture != texture || part.VertexCount != vertices || part.TriangleCount != triangles;
            part = part with
            {
                Texture = texture, HasGlyphs = built.Has(i, QuadBuilding.Glyph),
                FirstVertex = parts[i].FirstVertex, VertexCount = vertices,
                FirstTriangle = parts[i].FirstTriangle, TriangleCount = triangles,
            };
        }
        Copy(built.Vertices, ref _vertices);
        Copy(built.Triangles, ref _triangles);
        NeedsWriting = true;
        return differs;
    }

    /// <summary>Measures the place on the canvas and says whether it left the room reserved for it.</summary>
    public bool UpdateBounds(Rect rect)
    {
        var min = new Vector2(float.PositiveInfinity);
        var max = new Vector2(float.NegativeInfinity);
        for (var i = 0; i < _partCount; i++)
            foreach (ref readonly var vertex in _vertices.AsSpan(_parts[i].FirstVertex, _parts[i].VertexCount))
                Include(vertex.Position);
        if (min.X > max.X)
        {
            var left = _reserved != default;
            _reserved = default;
            return left;
        }
        if (min.X >= _reserved.X && min.Y >= _reserved.Y && max.X <= _reserved.Max.X && max.Y <= _reserved.Max.Y
            && (max - min).LengthSquared() * 4 > _reserved.Size.LengthSquared())
            return false;
        // Texts change inside their rectangle all the time: it is reserved as a whole.
        for (var corner = 0; corner < 4; corner++)
            Include(new Vector3(QuadBuilding.At(rect, corner), 0));
        _reserved = new Rect(min, max - min);
        return true;

        void Include(Vector3 position)
        {
            var point = Vector3.Transform(position, ToCanvas);
            min = Vector2.Min(min, new Vector2(point.X, point.Y));
            max = Vector2.Max(max, new Vector2(point.X, point.Y));
        }
    }

    /// <summary>What the rectangle covers of the canvas, whatever is drawn in it.</summary>
    public Rect GetArea(RectTransform rect, Transform canvas)
    {
        if (_areaMoves == rect.Moves && _areaRect == rect.Rect)
            return _area;
        (_areaMoves, _areaRect) = (rect.Moves, rect.Rect);
        return _area = rect.AreaIn(canvas);
    }

    private static void Copy<T>(ReadOnlySpan<T> from, ref T[] to)
    {
        if (to.Length < from.Length)
            to = new T[Math.Max(from.Length, to.Length * 2)];
        from.CopyTo(to);
    }
}
