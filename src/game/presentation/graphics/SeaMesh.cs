using Engine.Rendering;

namespace Map.Presentation;

/// <summary>Joins level hexagons of water around some land. The normals of corners at a shore lean north: there the water breaks.</summary>
internal sealed class SeaMesh(Func<CubeCoordinates, bool> isShore, HexSize size, float height)
{
    /// <summary>They overlap a little, so that no gap shines through.</summary>
    private const float Overlap = 1.001f;

    private readonly List<Vector3> _vertices = [], _normals = [];
    private readonly List<Color32> _colors = [];
    private readonly List<int> _triangles = [];

    /// <param name="below">How much lower than the rest it lies. It reaches below its neighbours then, so that no gap shines through the step.</param>
    public void Add(CubeCoordinates place, Color color, float below = 0)
    {
        var middle = size.PlaceOf(place) + new Vector3(0, height - below, 0);
        var first = _vertices.Count;
        Add(middle, color, Vector3.UnitY);
        var steps = CubeCoordinates.BaseDirectionVectors;
        for (var corner = 0; corner < steps.Length; corner++)
        {
            var next = (corner + 1) % steps.Length;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(corner * 60 + 30));
            var isAtShore = isShore(place + steps[corner]) || isShore(place + steps[next]);
            Add(middle + new Vector3(sin, 0, cos) * (size.OuterRadius * Overlap + below * 2), color, isAtShore ? new Vector3(0, 1, 1) : Vector3.UnitY);
            _triangles.AddRange([first, first + 1 + corner, first + 1 + next]);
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

    private void Add(Vector3 corner, Color color, Vector3 normal)
    {
        _vertices.Add(corner);
        _normals.Add(normal);
        _colors.Add((Color32)color);
    }
}
