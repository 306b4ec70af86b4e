using Engine.Animation;
using Engine.Rendering;

namespace Map.Presentation;

/// <summary>
/// What taps hit is what is seen: a low column where the ground is level or unknown, else the ground itself, and on it the walls and
/// roofs of a town and the body of a figure. So a tap on a summit finds the mountain and not the cell behind it, one on the water not
/// the cell before it, and one beside a flag the land behind the town.
/// </summary>
internal sealed class CellShapes : IDisposable
{
    private const float ColumnHeight = 0.5f;
    private const float FigureRadius = 0.75f, FigureHeight = 2.2f;
    /// <summary>How flat a cell makes its shape while its land is seen.</summary>
    private const float ShownDepth = 0.3f;

    /// <summary>Cells lie on their back: their third axis points into the sky.</summary>
    private static readonly Matrix4x4 CellAxes = new(1, 0, 0, 0, 0, 0, 1, 0, 0, 1, 0, 0, 0, 0, 0, 1);

    private readonly float _radius;
    private readonly Dictionary<(Mesh Ground, Direction Heading, Town? Town, Vector3? Figure), Mesh> _shapes = [];

    public CellShapes(float outerRadius)
    {
        _radius = outerRadius;
        var column = new MeshBuilder { Matrix = CellAxes };
        column.Frustum(outerRadius, ColumnHeight, 1, 6);
        Flat = column.ToMesh("Cell");
    }

    public Mesh Flat { get; }

    /// <param name="figure">Where a unit stands, from the middle of the cell.</param>
    public Mesh Get(Mesh ground, Direction heading, Town? town, Vector3? figure)
    {
        if (_shapes.TryGetValue((ground, heading, town, figure), out var known))
            return known;
        var isLevel = town == null && figure == null && ground.Bounds.Max.Y is >= 0 and < 0.5f;
        return _shapes[(ground, heading, town, figure)] = isLevel ? Flat : MakeShape(ground, heading, town, figure);
    }

    public void Dispose()
    {
        foreach (var shape in _shapes.Values)
            if (shape != Flat)
                EngineObject.Destroy(shape);
        EngineObject.Destroy(Flat);
    }

    private Mesh MakeShape(Mesh ground, Direction heading, Town? town, Vector3? figure)
    {
        var upright = Matrix4x4.CreateScale(1, 1 / ShownDepth, 1) * CellAxes;
        var shape = new MeshBuilder { Matrix = Matrix4x4.CreateFromQuaternion(heading.ToQuaternion()) * upright };
        shape.Add(ground);
        if (town is { } standing)
            AddTown(shape, standing, upright);
        if (figure is { } place)
        {
            shape.Matrix = Matrix4x4.CreateTranslation(place) * upright;
            shape.Frustum(FigureRadius, FigureHeight, 0.8f, 6);
        }
        if (ground.Bounds.Max.Y >= 0)
        {
            shape.Matrix = CellAxes;
            shape.Frustum(_radius, ColumnHeight, 1, 6);
        }
        return shape.ToMesh("Cell");
    }

    private static void AddTown(MeshBuilder shape, Town town, Matrix4x4 upright)
    {
        using var parts = TempList<MeshFilter>.GetList();
        town.Model.GetAllBelow(parts, inactive: true);
        var toCell = town.Model.Transform.WorldToLocal * Matrix4x4.CreateFromQuaternion(town.Heading) * Matrix4x4.CreateTranslation(town.Place) * upright;
        foreach (var part in parts)
        {
            // What waves in the wind is never where one taps.
            if (part.SharedMesh is not { } mesh || part.GetAbove<ClipPlayer>(inactive: true) != null)
                continue;
            shape.Matrix = part.Transform.LocalToWorld * toCell;
            shape.Add(mesh);
        }
    }

    /// <summary>The model of a city, and how it stands, from the middle of the cell.</summary>
    public readonly record struct Town(SceneObject Model, Vector3 Place, Quaternion Heading);
}
