using Engine.Rendering;
using Engine.Ui;

namespace UI.LevelUI;

/// <summary>Shows a unit as it stands on the map, in its player's colour. Each picture is taken once and kept.</summary>
[Requires(typeof(RawImage))]
public sealed class UnitPortrait : Component
{
    private const int Layer = 30;
    /// <summary>From the neck to the middle of the picture.</summary>
    private const float HeadShift = 0.12f;
    private const int Height = 256;
    /// <summary>Far from the map, where nothing else is seen.</summary>
    private static readonly Vector3 _stage = new(0, -7000, 0);
    private static readonly Dictionary<(BaseUnitPreset Unit, Color Color, float Shape), RenderTexture> _pictures = [];

    /// <summary>Width of the picture for a height of 1.</summary>
    [Authored] private float _shape = 1;
    /// <summary>Half of the height that is seen around the head, in units of the model.</summary>
    [Authored] private float _view = 1.14f;

    /// <summary>False for a unit that has no model; then nothing is shown.</summary>
    public bool Show(BaseUnitPreset? unit, Color color)
    {
        var template = unit.OrNull()?.GetPrefab();
        SceneObject.SetActive(template.Exists());
        if (!template.Exists())
            return false;
        if (!_pictures.TryGetValue((unit!, color, _shape), out var picture))
            _pictures.Add((unit!, color, _shape), picture = Take(template, color));
        Require<RawImage>().Texture = picture;
        return true;
    }

    private RenderTexture Take(SceneObject template, Color color)
    {
        var root = new SceneObject("Portrait of " + template.Name);
        root.Transform.Position = _stage;
        var model = Copy(template, root.Transform);
        model.Transform.LocalPosition = default;
        model.Transform.LocalRotation = Maths.Euler(0, 155, 0);
        model.SetActive(true);
        OwnerColor.Put(model, color);
        using var parts = TempList<Transform>.GetList();
        model.GetAllBelow(parts, true);
        foreach (var part in parts)
            part.SceneObject.Layer = Layer;

        var picture = new RenderTexture((int)(Height * _shape), Height) { Name = root.Name };
        var camera = new SceneObject("Camera", root.Transform).Add<Camera>();
        (camera.Orthographic, camera.Near, camera.Far) = (true, 0.1f, 60);
        (camera.Layers, camera.Background, camera.Target, camera.IsEnabled) = (LayerMask.Of(Layer), Color.Clear, picture, false);
        var (middle, view) = parts.Find(part => part.SceneObject.Name == "Head") is { } head
            ? (head.Position + new Vector3(0, HeadShift, 0), _view * model.Transform.LossyScale.Y)
            : FindWhole(model);
        camera.OrthographicSize = view;
        camera.Transform.Rotation = Maths.Euler(8, 0, 0);
        camera.Transform.Position = middle - camera.Transform.Forward * 30;
        camera.Render();
        DestroyNow(root);
        return picture;
    }

    /// <summary>For what has no head, such as a boat.</summary>
    private static (Vector3 Middle, float View) FindWhole(SceneObject model)
    {
        using var renderers = TempList<Renderer>.GetList();
        model.GetAllBelow(renderers);
        if (renderers.Count == 0)
            return (model.Transform.Position, 1);
        var all = renderers.Select(renderer => renderer.Bounds).Aggregate((sum, bounds) => sum.Including(bounds));
        return (all.Center, Math.Max(all.Size.Y, all.Size.X) * 0.55f);
    }

    [ResetStatics]
    private static void ResetStatics() => _pictures.Clear();
}
