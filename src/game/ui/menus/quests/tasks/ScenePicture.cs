using Engine.Rendering;
using Engine.Ui;
using UI.LevelUI;

namespace UI.Menu;

/// <summary>Shows a little scene of land and figures. Its picture is taken once and kept.</summary>
[Requires(typeof(RawImage))]
public sealed class ScenePicture : Component
{
    private const int Height = 512;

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
        if (scene.Exists())
            Require<RawImage>().Texture = SharedPictures.Get((scene, Shape), () => Take(scene));
    }

    private RenderTexture Take(SceneObject template)
    {
        using var studio = new Studio(template);
        var (scene, camera) = (studio.Model, studio.Camera);
        scene.Add<Sun>();
        foreach (var figure in scene.Transform.Children)
            foreach (var (team, color) in Teams)
                if (figure.SceneObject.Name.StartsWith(team, StringComparison.Ordinal))
                    OwnerColor.Put(figure.SceneObject, color);
        (camera.FieldOfView, camera.Near, camera.Far, camera.Background) = (View, 0.5f, 120, Color.White);
        camera.Transform.LocalPosition = From;
        camera.Transform.LocalRotation = Maths.LookRotation(To - From, Vector3.UnitY);
        var picture = studio.Take((int)(Height * Shape), Height);
        studio.ForgetShapes();
        return picture;
    }
}
