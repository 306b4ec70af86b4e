using System;
using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>A place far from the map where one model stands before a camera.</summary>
internal sealed class ModelStage
{
    private const int Layer = 30;
    private const int LargestPicture = 1024;
    private const float Apart = 100, Depth = -5000;
    /// <summary>Room for a model that moves.</summary>
    private const float Margin = 1.1f;
    /// <summary>The picture is drawn finer than it is shown, which smooths its edges.</summary>
    private const float Fineness = 2;

    private static int _placed;

    private readonly SceneObject _root;
    private readonly Camera _camera;
    private readonly Bounds _bounds;
    private Vector2 _half = Vector2.One;

    public ModelStage(SceneObject template, Scene scene)
    {
        _root = new SceneObject("Stage of " + template.Name);
        SceneManager.MoveTo(_root, scene);
        // Stages stand in a row, so that none is seen by the camera of another.
        _root.Transform.Position = new Vector3(_placed++ % 100 * Apart, Depth, 0);
        Model = EngineObject.Copy(template, _root.Transform);
        Model.Transform.LocalPosition = default;
        Model.SetActive(true);
        _bounds = Prepare();
        _camera = new SceneObject("Camera", _root.Transform).Add<Camera>();
        _camera.Orthographic = true;
        _camera.Layers = 1 << Layer;
        _camera.Depth = -100;
        _camera.Background = new Color(0, 0, 0, 0);
        _camera.IsEnabled = false;
    }

    public SceneObject Model { get; }
    public RenderTexture? Picture { get; private set; }

    /// <summary>Off: the picture stays as it is, which costs nothing.</summary>
    public bool IsSeen { set => _camera.IsEnabled = value; }

    /// <summary>Places the camera so that the model fits however it is turned.</summary>
    public void Frame(float turn, float tilt, float zoom)
    {
        Model.Transform.LocalRotation = Maths.Euler(0, turn, 0);
        float width = Math.Max(_bounds.Size.X, _bounds.Size.Z), height = _bounds.Size.Y;
        var (sin, cos) = MathF.SinCos(tilt * MathF.PI / 180);
        _half = new Vector2(width, height * cos + width * MathF.Abs(sin)) / 2 * Margin / Math.Max(zoom, 0.01f);
        var distance = width + height;
        var camera = _camera.Transform;
        camera.LocalRotation = Maths.Euler(tilt, 0, 0);
        camera.LocalPosition = new Vector3(0, _bounds.Center.Y, 0) - Vector3.Transform(Vector3.UnitZ, camera.LocalRotation) * distance;
        _camera.Near = distance * 0.01f;
        _camera.Far = distance * 2;
        Fit();
    }

    /// <summary>Gives the picture the size at which it is shown; says whether that is another picture.</summary>
    public bool FitPicture(Vector2 pixels)
    {
        var fineness = Math.Min(Fineness, LargestPicture / Math.Max(pixels.X, pixels.Y));
        int width = (int)MathF.Ceiling(pixels.X * fineness), height = (int)MathF.Ceiling(pixels.Y * fineness);
        if (width < 1 || height < 1 || (Picture != null && Picture.Width == width && Picture.Height == height))
            return false;
        Picture?.Release();
        _camera.Target = Picture = new RenderTexture(width, height) { Name = _root.Name };
        Fit();
        return true;
    }

    public void Clear()
    {
        EngineObject.Destroy(_root);
        Picture?.Release();
    }

    [ResetStatics]
    private static void ResetStatics() => _placed = 0;

    private void Fit()
    {
        var aspect = Picture == null ? 1 : (float)Picture.Width / Picture.Height;
        _camera.OrthographicSize = Math.Max(_half.Y, _half.X / aspect);
    }

    /// <summary>Shows the model to its camera alone, and measures it.</summary>
    private Bounds Prepare()
    {
        using var parts = TempList<Transform>.GetList();
        Model.GetAllBelow(parts, true);
        foreach (var part in parts)
            part.SceneObject.Layer = Layer;
        using var renderers = TempList<Renderer>.GetList();
        Model.GetAllBelow(renderers);
        Bounds? all = null;
        foreach (var renderer in renderers)
            all = all?.Including(renderer.Bounds) ?? renderer.Bounds;
        var bounds = all ?? new Bounds(_root.Transform.Position, Vector3.One);
        return bounds with { Center = bounds.Center - _root.Transform.Position };
    }
}
