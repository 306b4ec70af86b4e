using System;
using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

public enum CanvasMode { Screen, World }

/// <summary>
/// The root of interface elements: a plane before its camera, or one that stands in the world. Inside another canvas it is a part that
/// can be switched off.
/// </summary>
[Requires(typeof(RectTransform))]
public sealed class Canvas : Component
{
    private Camera? _camera;
    private CanvasMode _mode;

    [Authored]
    public CanvasMode Mode
    {
        get => _mode;
        set
        {
            _mode = value;
            FitToCamera();
        }
    }

    /// <summary>Without one of its own: the last-drawn camera that sees its layer.</summary>
    [Authored]
    public Camera? Camera
    {
        get => _camera.OrNull() ?? FindCamera();
        set
        {
            _camera = value;
            FitToCamera();
        }
    }

    /// <summary>Distance before the camera.</summary>
    [Authored] public float PlaneDistance { get; set; } = 100;

    /// <summary>Canvases of one camera are drawn from the lowest to the highest.</summary>
    [Authored] public int Order { get; set; }

    /// <summary>The part of the screen that it covers, in pixels.</summary>
    public Rect PixelRect => Mode == CanvasMode.Screen && Camera is { } camera ? camera.PixelRect : new Rect(0, 0, RectTransform.Rect.Width, RectTransform.Rect.Height);

    /// <summary>Pixels per canvas unit.</summary>
    public float ScaleFactor => Get<CanvasScaler>() is { IsEnabled: true } scaler ? scaler.ScaleFor(PixelRect.Size) : 1;

    public Canvas RootCanvas
    {
        get
        {
            var root = this;
            for (var above = Transform.Parent; above != null; above = above.Parent)
                if (above is RectTransform { Canvas: { } canvas })
                    root = canvas;
            return root;
        }
    }

    internal RectTransform RectTransform => (RectTransform)Transform;
    internal CanvasDrawing Drawing { get; private set; } = null!;
    internal bool IsRoot => RootCanvas == this;

    /// <summary>Whether the camera shows it.</summary>
    internal bool IsSeenBy(Camera camera) =>
        camera.Layers.Has(SceneObject.Layer) && (Mode == CanvasMode.World && !_camera.Exists() || Camera == camera);

    /// <summary>A Screen canvas fills the view of its camera; a World canvas stays where it is.</summary>
    internal void FitToCamera()
    {
        if (Mode != CanvasMode.Screen || !IsActiveAndEnabled || !IsRoot || Camera is not { } camera)
            return;
        var height = 2 * (camera.Orthographic ? camera.OrthographicSize : PlaneDistance * MathF.Tan(camera.FieldOfView * MathF.PI / 360));
        var pixels = PixelRect.Size;
        if (pixels.X < 1 || pixels.Y < 1)
            return;
        var units = pixels.Y / ScaleFactor;
        var rect = RectTransform;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f);
        rect.SizeDelta = new Vector2(units * camera.Aspect, units);
        rect.LocalScale = new Vector3(height / units);
        rect.Rotation = camera.Transform.Rotation;
        rect.Position = camera.Transform.Position + camera.Transform.Forward * PlaneDistance;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Drawing = new CanvasDrawing(this);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        RectTransform.Canvas = this;
        CanvasModule.Current.Add(this);
        FitToCamera();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        CanvasModule.Current.Remove(this);
    }

    private Camera? FindCamera()
    {
        for (var i = Camera.All.Count - 1; i >= 0; i--)
            if (Camera.All[i].Layers.Has(SceneObject.Layer))
                return Camera.All[i];
        return null;
    }
}

/// <summary>Sets how many pixels a canvas unit has, so that a window of any shape holds the reference area; what is left over makes the canvas wider or higher.</summary>
[Requires(typeof(Canvas))]
public sealed class CanvasScaler : Component
{
    [Authored] public Vector2 Reference { get; set; } = new(1600, 900);

    internal float ScaleFor(Vector2 pixels)
    {
        var scale = Vector2.Max(pixels, Vector2.One) / Reference;
        return MathF.Min(scale.X, scale.Y);
    }
}
