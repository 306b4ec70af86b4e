using Engine.Rendering;

namespace Map.Presentation;

/// <summary>Joins level hexagons of water. The normals of corners at land lean north: there the water breaks.</summary>
internal sealed class SeaMesh(float innerRadius, float height)
{
    private const int Sides = 6;

    private readonly List<Vector3> _vertices = [], _normals = [];
    private readonly List<Color32> _colors = [];
    private readonly List<int> _triangles = [];
    private readonly float _outerRadius = innerRadius / MathF.Sqrt(0.75f);

    public void Add(Position2D place, Color color, Func<Position2D, bool> isLand, float below = 0)
    {
        var middle = new Vector3(place.x * _outerRadius * 1.5f, height - below, (place.y * 2 + (place.x & 1)) * innerRadius);
        var first = _vertices.Count;
        Add(middle, color, false);
        for (var i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(i * 60 + 30));
            var (left, right) = (WorldGraphics.Beside(place, i), WorldGraphics.Beside(place, (i + 1) % Sides));
            Add(middle + new Vector3(sin, 0, cos) * _outerRadius * 1.001f, color, isLand(left) || isLand(right));
            _triangles.AddRange([first, first + 1 + i, first + 1 + (i + 1) % Sides]);
        }
    }

    public Mesh ToMesh()
    {
        var mesh = new Mesh { Name = "Sea" };
        mesh.SetVertices(_vertices);
        mesh.SetNormals(_normals);
        mesh.SetColors(_colors);
        mesh.SetTriangles(0, _triangles);
        return mesh;
    }

    private void Add(Vector3 corner, Color color, bool isAtLand)
    {
        _vertices.Add(corner);
        _normals.Add(isAtLand ? new Vector3(0, 1, 1) : Vector3.UnitY);
        _colors.Add((Color32)color);
    }
}
