using Engine.Rendering;
using Engine.Ui;

namespace UI.LevelUI;

/// <summary>Shows a unit as it stands on the map, in its player's colour. Each picture is taken once and kept.</summary>
[Requires(typeof(RawImage))]
public sealed class UnitPortrait : Component
{
    /// <summary>From the neck to the middle of the picture.</summary>
    private const float HeadShift = 0.12f;
    /// <summary>Half of the width in which hats and crowns stand, and what is left free above them. Lances and banners may be cut.</summary>
    private const float HatWidth = 0.3f, Margin = 0.08f;
    private const int Height = 256;

    /// <summary>Width of the picture for a height of 1.</summary>
    [Authored] private float _shape = 1;
    /// <summary>Half of the height that is seen around the head, in units of the model.</summary>
    [Authored] private float _view = 1.14f;
    [Authored] private Color _sky = Color.Clear;

    /// <summary>False for a unit that has no model; then nothing is shown.</summary>
    public bool Show(BaseUnitPreset? unit, Color color)
    {
        var template = unit.OrNull()?.GetPrefab();
        SceneObject.SetActive(template.Exists());
        if (!template.Exists())
            return false;
        Require<RawImage>().Texture = GetPicture(unit!, template, color);
        return true;
    }

    /// <summary>Takes the picture before it is shown. A template can do it for its copies.</summary>
    public void Prepare(BaseUnitPreset? unit, Color color)
    {
        if (unit.OrNull()?.GetPrefab().OrNull() is { } template)
            GetPicture(unit!, template, color);
    }

    private RenderTexture GetPicture(BaseUnitPreset unit, SceneObject template, Color color) =>
        SharedPictures.Get((unit, color, _shape, _view, _sky), () => Take(template, color));

    private RenderTexture Take(SceneObject template, Color color)
    {
        using var studio = new Studio(template);
        var (model, camera) = (studio.Model, studio.Camera);
        model.Transform.LocalRotation = Maths.Euler(0, 155, 0);
        OwnerColor.Put(model, color);
        (camera.Orthographic, camera.Near, camera.Far, camera.Background) = (true, 0.1f, 60, _sky);
        camera.Transform.LocalRotation = Maths.Euler(8, 0, 0);
        var (middle, view) = Frame(model, camera.Transform);
        camera.OrthographicSize = view;
        camera.Transform.LocalPosition = Vector3.Transform(new Vector3(middle, -30), camera.Transform.LocalRotation);
        return studio.Take((int)(Height * _shape), Height);
    }

    /// <summary>
    /// Shows a figure down to its belt, and the whole of what only has somebody aboard or beside it. The middle is seen from the eye,
    /// which still lies at the feet of the model.
    /// </summary>
    private (Vector2 Middle, float View) Frame(SceneObject model, Transform eye)
    {
        var corners = FindCorners(model, eye);
        if (corners.Count == 0)
            return (default, _view);
        var (low, high) = (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        var (center, size) = ((low + high) / 2, high - low);
        using var parts = TempList<Transform>.GetList();
        model.GetAllBelow(parts, true);
        var head = parts.Find(part => part.SceneObject.Name == "Head");
        if (head == null || FromEye(eye.ToLocal(head.Position)) is var neck && (Math.Abs(neck.X - center.X) > 0.5f || neck.Y < low.Y + 0.3f * size.Y))
            return (center, Math.Max(size.Y, size.X / _shape) / 2 + Margin);
        var top = corners.Where(corner => Math.Abs(corner.X - neck.X) < HatWidth).Max(corner => corner.Y);
        // For a high hat the picture rises a little, and shows more.
        var missing = Math.Max(0, top + Margin - (neck.Y + HeadShift + _view));
        return (neck with { Y = neck.Y + HeadShift + 0.75f * missing }, _view + 0.25f * missing);
    }

    private static List<Vector2> FindCorners(SceneObject model, Transform eye)
    {
        List<Vector2> corners = [];
        using var renderers = TempList<Renderer>.GetList();
        using var vertices = TempList<Vector3>.GetList();
        model.GetAllBelow(renderers);
        foreach (var renderer in renderers)
        {
            var toEye = eye.WorldToLocal;
            // Figures are skinned: their bodies bend. Boats and machines are not.
            if (renderer is SkinnedRenderer skin)
                skin.GetVertices(vertices);
            else if (renderer.Get<MeshFilter>()?.SharedMesh is { } mesh)
            {
                mesh.GetVertices(vertices);
                toEye = renderer.Transform.LocalToWorld * toEye;
            }
            else
                continue;
            corners.EnsureCapacity(corners.Count + vertices.Count);
            foreach (var vertex in vertices)
                corners.Add(FromEye(Vector3.Transform(vertex, toEye)));
        }
        return corners;
    }

    private static Vector2 FromEye(Vector3 place) => new(place.X, place.Y);
}
