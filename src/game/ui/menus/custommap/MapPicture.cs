using Engine.Rendering;
using Engine.Ui;

namespace UI.Menu;

/// <summary>Shows a whole map as a toy on the sea. It is drawn once for each map and each size of the window.</summary>
[Requires(typeof(RawImage))]
public sealed class MapPicture : Component
{
    private const int LongestSide = 4096;
    /// <summary>The picture is drawn finer than it is shown, which smooths its edges.</summary>
    private const float Fineness = 2;

    private readonly Material _material = new("Lit");
    private RenderTexture? _picture;
    private Bounds _bounds;
    private Vector2 _lastSize;

    /// <summary>Holds the light and the camera, and the model; it sleeps unless it is drawn.</summary>
    [Authored] private SceneObject Stage = null!;
    [Authored] private Camera Camera = null!;
    /// <summary>Room around the map, as a share of the picture.</summary>
    [Authored] private float Margin = 0.04f;

    private Transform? _model;

    public bool IsShown => _picture != null;

    internal void Show(List<MeshBuilder> pieces)
    {
        Clear();
        _model = new SceneObject("Map", Stage.Transform).Transform;
        Bounds? all = null;
        foreach (var builder in pieces)
        {
            var piece = new SceneObject("Piece", _model);
            var mesh = piece.Add<MeshFilter>().SharedMesh = builder.ToMesh("Map");
            piece.Add<MeshRenderer>().SharedMaterial = _material;
            all = all?.Including(mesh.Bounds) ?? mesh.Bounds;
        }
        _bounds = all ?? default;
        Draw(Size);
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        var size = Size;
        // While the player still drags the window's edge, the old picture is stretched.
        if (_picture != null && size == _lastSize && size != new Vector2(_picture.Width, _picture.Height))
            Draw(size);
        _lastSize = size;
    }

    protected override void WhenDestroyed()
    {
        Clear();
        _picture?.Release();
        base.WhenDestroyed();
    }

    /// <summary>Of the picture in pixels.</summary>
    private Vector2 Size
    {
        get
        {
            var size = ((RectTransform)Transform).Rect.Size * (GetAbove<Canvas>()?.ScaleFactor ?? 1);
            var fineness = Math.Min(Fineness, LongestSide / Math.Max(1, Math.Max(size.X, size.Y)));
            return Vector2.Max(Vector2.One, Vector2.Round(size * fineness));
        }
    }

    private void Draw(Vector2 size)
    {
        if (_picture == null || size != new Vector2(_picture.Width, _picture.Height))
        {
            _picture?.Release();
            _picture = new RenderTexture((int)size.X, (int)size.Y) { Name = "Map" };
        }
        Camera.Target = _picture;
        Stage.SetActive(true);
        Frame();
        Camera.Render();
        Stage.SetActive(false);
        Require<RawImage>().Texture = _picture;
    }

    /// <summary>Moves the camera until the map fills the picture.</summary>
    private void Frame()
    {
        var (transform, distance) = (Camera.Transform, _bounds.Size.Length() * 3);
        Camera.Far = distance * 2;
        transform.Position = _bounds.Center - transform.Forward * distance;
        for (var i = 0; i < 8; i++)
        {
            var (min, max) = Seen();
            var middle = Camera.ViewportToWorld(new Vector3((min + max) / 2, distance));
            transform.Position += middle - Camera.ViewportToWorld(new Vector3(0.5f, 0.5f, distance));
            var share = Math.Max(max.X - min.X, max.Y - min.Y) / (1 - 2 * Margin);
            transform.Position += transform.Forward * distance * (1 - share);
            distance *= share;
        }
    }

    /// <summary>The part of the picture that the map takes.</summary>
    private (Vector2 Min, Vector2 Max) Seen()
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (var i = 0; i < 8; i++)
        {
            var corner = _bounds.Min + _bounds.Size * new Vector3(i & 1, i >> 1 & 1, i >> 2);
            var seen = Camera.WorldToViewport(corner);
            (min, max) = (Vector2.Min(min, new(seen.X, seen.Y)), Vector2.Max(max, new(seen.X, seen.Y)));
        }
        return (min, max);
    }

    private void Clear()
    {
        if (_model == null)
            return;
        foreach (var piece in _model.Children)
            Destroy(piece.Require<MeshFilter>().SharedMesh);
        Destroy(_model.SceneObject);
        _model = null;
    }
}
