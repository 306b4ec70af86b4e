using Engine.Rendering;
using Engine.Ui;
using Tavu.TurnBasedGame.Map.Controls;

namespace UI.LevelUI;

/// <summary>Shows a place of the map as it was when the window opened, without its signs.</summary>
[Requires(typeof(RawImage))]
public sealed class MapCutout : AViewBehaviour
{
    private const int Height = 800;

    /// <summary>Half of the height that is seen, in units of the world.</summary>
    [Authored] private float _view = 6;

    private RenderTexture? _picture;

    /// <summary>Without one it shows what the camera looks at.</summary>
    public Vector3? Middle { get; set; }

    protected override void OnShow()
    {
        base.OnShow();
        var image = Require<RawImage>();
        image.IsEnabled = AGame.TryGetService(out CameraController? map) && map.MainCamera.Exists();
        if (image.IsEnabled)
            image.Texture = Take(map!.MainCamera!, (Middle ?? map.LookAtPosition) - map.LookAtPosition);
    }

    protected override void WhenDestroyed()
    {
        _picture?.Release();
        base.WhenDestroyed();
    }

    private RenderTexture Take(Camera map, Vector3 away)
    {
        var size = ((RectTransform)Transform).Rect.Size;
        _picture ??= new RenderTexture((int)(Height * size.X / size.Y), Height) { Name = "Cutout of the map" };
        // Not a copy: others would find the services beside it, and lose them with it.
        var camera = new SceneObject("Cutout").Add<Camera>();
        (camera.Transform.Position, camera.Transform.Rotation) = (map.Transform.Position + away, map.Transform.Rotation);
        (camera.Orthographic, camera.OrthographicSize, camera.FieldOfView) = (map.Orthographic, _view, map.FieldOfView);
        (camera.Near, camera.Far, camera.Layers, camera.Background, camera.Target) = (map.Near, map.Far, map.Layers, map.Background, _picture);
        camera.Render();
        DestroyNow(camera.SceneObject);
        return _picture;
    }
}
