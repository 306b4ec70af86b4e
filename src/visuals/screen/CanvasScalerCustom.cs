using Engine.Rendering;
using Engine.Ui;

namespace Wendamar.Framework.Visuals;

/// <summary>Stretches a canvas that stands in the world over the screen, and puts bars where it does not reach.</summary>
public sealed class CanvasScalerCustom : Component
{
    [Authored] public Canvas? _Canvas;
    /// <summary>Looks straight at the canvas.</summary>
    [Authored] public Camera? _Camera;
    [Authored] public CanvasScalerSettings Settings = null!;

    private readonly Dictionary<string, SpriteRenderer> _bars = [];

    /// <summary>The last one that was made, which elements that fit themselves to the screen follow.</summary>
    public static CanvasScalerCustom? Instance { get; private set; }

    /// <summary>Pixels of a canvas unit across and upwards.</summary>
    public Vector2 Scale { get; private set; } = Vector2.One;

    /// <summary>Pixels by which the canvas is moved up, so that it is in the middle of what is free.</summary>
    public float ShiftY { get; private set; }

    /// <summary>Call it again when the screen has changed its size.</summary>
    public void Refresh()
    {
        if (!_Camera.Exists() || !_Canvas.Exists())
        {
            EngineLog.Write(LogKind.Warning, _Camera.Exists() ? "Canvas object not setup" : "Camera object not setup", this);
            return;
        }
        var screen = new Vector2(Device.ScreenWidth, Device.ScreenHeight);
        var reference = new Vector2(Settings.RefrenceWidth, Settings.RefrenceHeight);
        _Camera.OrthographicSize = screen.Y / 2;
        Scale = GetScale(screen with { Y = screen.Y - Settings.ShiftYBottom - Settings.ShiftYTop }, reference);
        var margin = (screen - Scale * reference) / 2;
        ShiftY = Math.Max(0, Settings.ShiftYBottom - margin.Y) - Math.Max(0, Settings.ShiftYTop - margin.Y);
        _Canvas.Transform.LocalScale = new Vector3(Scale, Scale.Y);
        _Canvas.Transform.LocalPosition = new Vector3(0, ShiftY, Settings.DefaultZ);
        PlaceBars(reference, new Vector2(screen.X, 0) / Scale, margin / Scale, ShiftY / Scale.Y);
    }

    [ResetStatics]
    private static void ResetStatics() => Instance = null;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Instance = this;
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        Refresh();
    }

    protected override void WhenDestroyed()
    {
        if (Instance == this)
            Instance = null;
        base.WhenDestroyed();
    }

    private Vector2 GetScale(Vector2 free, Vector2 reference)
    {
        var scale = free / reference;
        var aspect = free.X / free.Y;
        if (aspect > Settings.MaximumAspectRatio)
            return scale with { X = scale.X * Settings.MaximumAspectRatio / aspect };
        return aspect < Settings.MinimumAspectRatio ? scale with { Y = reference.X / reference.Y * scale.X / Settings.MinimumAspectRatio } : scale;
    }

    /// <summary>All in canvas units.</summary>
    private void PlaceBars(Vector2 reference, Vector2 screen, Vector2 margin, float shift)
    {
        var (top, bottom) = (margin.Y - shift, margin.Y + shift);
        PlaceBar("~Top", new Vector2(screen.X, top), new Vector2(0, (reference.Y + top) / 2));
        PlaceBar("~Bottom", new Vector2(screen.X, bottom), new Vector2(0, -(reference.Y + bottom) / 2));
        PlaceBar("~Left", new Vector2(margin.X, reference.Y), new Vector2(-(reference.X + margin.X) / 2, 0));
        PlaceBar("~Right", new Vector2(margin.X, reference.Y), new Vector2((reference.X + margin.X) / 2, 0));
    }

    private void PlaceBar(string name, Vector2 size, Vector2 place)
    {
        var isNeeded = Settings.BlackBorder && size is { X: > 0, Y: > 0 };
        if (!_bars.TryGetValue(name, out var bar))
        {
            if (!isNeeded)
                return;
            _bars.Add(name, bar = new SceneObject(name, Transform).Add<SpriteRenderer>());
            var white = Texture.White;
            bar.Sprite = Sprite.Create(white, new Rect(0, 0, white.Width, white.Height), new Vector2(0.5f), white.Width);
            bar.Color = Color.Black;
            bar.SortOrder = 100;
        }
        bar.SceneObject.SetActive(isNeeded);
        bar.Transform.LocalScale = new Vector3(size, 1);
        bar.Transform.LocalPosition = new Vector3(place, Settings.DefaultZ);
    }
}
