using System;
using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Keeps a model before its camera for as long as an image shows it, however it is turned.</summary>
internal sealed class ModelStage
{
    private const int LargestPicture = 1024;
    private const float Apart = 100, Depth = -5000;
    /// <summary>Room for a model that moves.</summary>
    private const float Margin = 1.1f;
    /// <summary>The picture is drawn finer than it is shown, which smooths its edges.</summary>
    private const float Fineness = 2;

    private static int _placed;

    private readonly Studio _studio;
    private readonly Bounds _bounds;
    private Vector2 _half = Vector2.One;

    public ModelStage(SceneObject template, Scene scene)
    {
        // They stand in a row, so that none is seen by the camera of another.
        _studio = new Studio(template, new Vector3(_placed++ % 100 * Apart, Depth, 0), scene);
        _bounds = Measure();
        Camera.Orthographic = true;
        Camera.Depth = -100;
    }

    public SceneObject Model => _studio.Model;
    public RenderTexture? Picture { get; private set; }

    /// <summary>Off: the picture stays as it is, which costs nothing.</summary>
    public bool IsSeen { set => Camera.IsEnabled = value; }

    private Camera Camera => _studio.Camera;

    /// <summary>Places the camera so that the model fits however it is turned.</summary>
    public void Frame(float turn, float tilt, float zoom)
    {
        Model.Transform.LocalRotation = Maths.Euler(0, turn, 0);
        float width = Math.Max(_bounds.Size.X, _bounds.Size.Z), height = _bounds.Size.Y;
        var (sin, cos) = MathF.SinCos(tilt * MathF.PI / 180);
        _half = new Vector2(width, height * cos + width * MathF.Abs(sin)) / 2 * Margin / Math.Max(zoom, 0.01f);
        var distance = width + height;
        var eye = Camera.Transform;
        eye.LocalRotation = Maths.Euler(tilt, 0, 0);
        eye.LocalPosition = new Vector3(0, _bounds.Center.Y, 0) - Vector3.Transform(Vector3.UnitZ, eye.LocalRotation) * distance;
        Camera.Near = distance * 0.01f;
        Camera.Far = distance * 2;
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
        Camera.Target = Picture = new RenderTexture(width, height) { Name = Model.Name };
        Fit();
        return true;
    }

    public void Clear()
    {
        EngineObject.Destroy(_studio.Root);
        Picture?.Release();
    }

    [ResetStatics]
    private static void ResetStatics() => _placed = 0;

    private void Fit()
    {
        var aspect = Picture == null ? 1 : (float)Picture.Width / Picture.Height;
        Camera.OrthographicSize = Math.Max(_half.Y, _half.X / aspect);
    }

    private Bounds Measure()
    {
        using var renderers = TempList<Renderer>.GetList();
        Model.GetAllBelow(renderers);
        Bounds? all = null;
        foreach (var renderer in renderers)
            all = all?.Including(renderer.Bounds) ?? renderer.Bounds;
        var place = Model.Transform.Position;
        var bounds = all ?? new Bounds(place, Vector3.One);
        return bounds with { Center = bounds.Center - place };
    }
}
