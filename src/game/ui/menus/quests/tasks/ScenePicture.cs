using Engine.Rendering;
using Engine.Ui;
using UI.LevelUI;

namespace UI.Menu;

/// <summary>Shows a little scene of land and figures. Its picture is taken once and kept.</summary>
[Requires(typeof(RawImage))]
public sealed class ScenePicture : Component
{
    private const int Layer = 30;
    private const int Height = 512;
    /// <summary>Far from all maps, where nothing else is seen.</summary>
    private static readonly Vector3 _stage = new(0, -9000, 0);
    private static readonly Dictionary<(SceneObject Scene, float Shape), RenderTexture> _pictures = [];

    /// <summary>Width of the picture for a height of 1.</summary>
    [Authored] private float Shape = 1.77f;
    /// <summary>Where the camera stands and what it looks at, in the scene.</summary>
    [Authored] private Vector3 From = new(0, 9, -16);
    [Authored] private Vector3 To = new(0, 1.2f, 1);
    /// <summary>Degrees from the lower to the upper edge.</summary>
    [Authored] private float View = 24;
    /// <summary>Of figures in the scene, by the beginning of their names.</summary>
    [Authored] private Dictionary<string, Color> Teams = [];

    public void Show(SceneObject? scene)
    {
        if (!scene.Exists())
            return;
        if (!_pictures.TryGetValue((scene, Shape), out var picture))
            _pictures.Add((scene, Shape), picture = Take(scene));
        Require<RawImage>().Texture = picture;
    }

    private RenderTexture Take(SceneObject template)
    {
        var root = new SceneObject("Picture of " + template.Name);
        root.Transform.Position = _stage;
        root.Add<Sun>();
        var scene = Copy(template, root.Transform);
        scene.Transform.LocalPosition = default;
        scene.SetActive(true);
        foreach (var figure in scene.Transform.Children)
            foreach (var (team, color) in Teams)
                if (figure.SceneObject.Name.StartsWith(team, StringComparison.Ordinal))
                    OwnerColor.Put(figure.SceneObject, color);
        scene.SetLayer(Layer, includeChildren: true);

        var picture = new RenderTexture((int)(Height * Shape), Height) { Name = root.Name };
        var camera = new SceneObject("Camera", root.Transform).Add<Camera>();
        (camera.FieldOfView, camera.Near, camera.Far) = (View, 0.5f, 120);
        (camera.Layers, camera.Background, camera.Target, camera.IsEnabled) = (LayerMask.Of(Layer), Color.White, picture, false);
        camera.Transform.LocalPosition = From;
        camera.Transform.LocalRotation = Maths.LookRotation(To - From, Vector3.UnitY);
        camera.Render();
        DestroyNow(root);
        return picture;
    }

    [ResetStatics]
    private static void ResetStatics() => _pictures.Clear();
}
