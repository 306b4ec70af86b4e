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

    /// <summary>Holds the light and the camera, and the model; it sleeps unless it is drawn.</summary>
    [Authored] private SceneObject Stage = null!;
    [Authored] private Camera Camera = null!;
    /// <summary>The part of the picture that the map fills; around it is the sea.</summary>
    [Authored] private RectTransform Place = null!;
    /// <summary>Copied for each capital.</summary>
    [Authored] private SceneObject Mark = null!;

    private readonly Material _material = new("Lit");
    private readonly List<(RectTransform Mark, Vector3 Place)> _marks = [];
    private readonly List<Mesh> _meshes = [];
    private SceneObject? _model;
    private Bounds _bounds;
    private RenderTexture? _picture;
    private Vector2 _lastSize;

    internal void Show(MapModel model)
    {
        Clear();
        _model = new SceneObject("Map", Stage.Transform);
        foreach (var builder in model.Pieces)
        {
            var piece = new SceneObject("Piece", _model.Transform);
            _meshes.Add(piece.Add<MeshFilter>().SharedMesh = builder.ToMesh("Map"));
            piece.Add<MeshRenderer>().SharedMaterial = _material;
        }
        _bounds = model.Bounds;
        Draw(Size);
    }

    /// <summary>Puts a mark on the map that is shown, in the colour and with the number of a team.</summary>
    public void Add(Vector3 place, Color color, int team)
    {
        var mark = (RectTransform)Copy(Mark, Transform).Transform;
        mark.FindChild("Flag")!.Require<Graphic>().Color = color;
        mark.FindChild("Team")!.Require<Text>().Value = $"{team}";
        _marks.Add((mark, place));
        PlaceMarks();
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
        PlaceMarks();
        Camera.Render();
        Stage.SetActive(false);
        Require<RawImage>().Texture = _picture;
    }

    /// <summary>Moves the camera until the map fills its place.</summary>
    private void Frame()
    {
        var (transform, distance) = (Camera.Transform, _bounds.Size.Length() * 3);
        transform.Position = _bounds.Center - transform.Forward * distance;
        var place = PlaceInPicture;
        for (var i = 0; i < 8; i++)
        {
            var (min, max) = Seen();
            transform.Position += Camera.ViewportToWorld(new Vector3((min + max) / 2, distance)) - Camera.ViewportToWorld(new Vector3(place.Center, distance));
            var share = Math.Max((max.X - min.X) / place.Width, (max.Y - min.Y) / place.Height);
            transform.Position += transform.Forward * distance * (1 - share);
            distance *= share;
        }
        Camera.Far = distance * 3;
    }

    private void PlaceMarks()
    {
        foreach (var (mark, place) in _marks)
        {
            var seen = Camera.WorldToViewport(place);
            mark.AnchorMin = mark.AnchorMax = new Vector2(seen.X, seen.Y);
        }
    }

    private Rect PlaceInPicture
    {
        get
        {
            var (whole, part) = (((RectTransform)Transform).Rect, Place.Rect);
            var corner = Transform.ToLocal(Place.ToWorld(new Vector3(part.Min, 0)));
            return new Rect((new Vector2(corner.X, corner.Y) - whole.Min) / whole.Size, part.Size / whole.Size);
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
        foreach (var (mark, _) in _marks)
            Destroy(mark.SceneObject);
        _marks.Clear();
        foreach (var mesh in _meshes)
            Destroy(mesh);
        _meshes.Clear();
        if (_model != null)
            Destroy(_model);
    }
}
