using Engine.Rendering;

namespace Tavu.CameraUtils;

/// <summary>
/// Shows a part of a camera's picture in a part of the screen. Take a snapshot first: it tells how the whole picture looks.
/// </summary>
[Requires(typeof(Camera))]
public sealed class CameraCutout : Component
{
    private static readonly Rect Whole = new(0, 0, 1, 1);

    /// <summary>Applies the cutout in every frame.</summary>
    [Authored] public bool AutoUpdate;
    /// <summary>The part of the picture to show, as shares of it.</summary>
    [Authored] public Rect CameraCutoutRect = Whole;
    /// <summary>The part of the screen to show it in, as shares of it.</summary>
    [Authored] public Rect ViewportCutoutRect = Whole;

    public float OrthographicSize { get; private set; }
    public float AspectRatio { get; private set; }
    public float FieldOfView { get; private set; }
    public Vector3 Position { get; private set; }
    public Quaternion Rotation { get; private set; }

    private Vector2 _screenSize;

    private Camera Camera => Require<Camera>();
    private static Vector2 ScreenSize => new(Device.ScreenWidth, Device.ScreenHeight);

    public void TakeSettingsSnapshot()
    {
        var camera = Camera;
        OrthographicSize = camera.OrthographicSize;
        AspectRatio = camera.Aspect;
        FieldOfView = camera.FieldOfView;
        Position = camera.Transform.Position;
        Rotation = camera.Transform.Rotation;
        _screenSize = ScreenSize;
    }

    public void RestoreSettingsSnapshot()
    {
        var camera = Camera;
        camera.OrthographicSize = OrthographicSize;
        // In a window of another size the old aspect would squeeze the picture.
        camera.Aspect = ScreenSize == _screenSize ? AspectRatio : 0;
        camera.FieldOfView = FieldOfView;
        camera.Transform.Position = Position;
        camera.Transform.Rotation = Rotation;
        camera.ViewportRect = Whole;
    }

    public void Apply()
    {
        var camera = Camera;
        var part = CameraCutoutRect;
        camera.ViewportRect = ViewportCutoutRect;
        camera.OrthographicSize = part.Height * OrthographicSize;
        camera.Aspect = part.Width / part.Height * AspectRatio;

        // A picture that slides in from the far side moves the other way.
        var fromAbove = !camera.Orthographic || ViewportCutoutRect.Y > 0;
        var fromRight = !camera.Orthographic || ViewportCutoutRect.X > 0;
        var up = fromAbove ? -(2 * part.Y + 1 - part.Height) : part.Y;
        var right = fromRight ? -(2 * part.X + 1 - part.Width) : part.X;
        camera.Transform.Position = Position
            + camera.Transform.Up * (OrthographicSize * up)
            + camera.Transform.Right * (OrthographicSize * AspectRatio * right);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        TakeSettingsSnapshot();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (AutoUpdate)
            Apply();
    }
}
