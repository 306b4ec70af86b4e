using Engine.Rendering;
using Engine.Ui;
using Tavu.Render.MeshMerge;

namespace UI.Menu;

/// <summary>
/// Shows a whole map as a toy on the sea, with everything that a match begins with. It is drawn once for each map and each size
/// of the window.
/// </summary>
[Requires(typeof(RawImage))]
public sealed class MapPicture : Component
{
    private const int LongestSide = 4096;
    /// <summary>The picture is drawn finer than it is shown, which smooths its edges.</summary>
    private const float Fineness = 2;

    /// <summary>How high marks float over their cities, and how far the land reaches above and below the middle.</summary>
    private const float MarkHeight = 4.5f, Top = 2, Bottom = -1.5f;
    private const int SeesEverything = -1;

    /// <summary>Holds the light, the sea and the camera, and the map; it sleeps unless it is drawn.</summary>
    [Authored] private SceneObject Stage = null!;
    [Authored] private SceneObject World = null!;
    [Authored] private Camera Camera = null!;
    /// <summary>The part of the picture that the map fills; around it is the sea.</summary>
    [Authored] private RectTransform Place = null!;
    /// <summary>Copied for each capital.</summary>
    [Authored] private SceneObject CapitalMark = null!;

    private readonly List<(RectTransform Mark, Vector3 Place)> _marks = [];
    private GameWorld? _world;
    private Bounds _bounds;
    private RenderTexture? _picture;
    private Vector2 _lastSize;

    /// <summary>Takes the match, which is never saved.</summary>
    public void Show(SinglePlayerMapData match)
    {
        Clear();
        Stage.SetActive(true);
        _world = Copy(World, Stage.Transform).Require<GameWorld>();
        _world.LoadWorld([match, new MapEventAggregator(), new MapSequencer()]);
        // It is only looked at: nothing of it may reach a file.
        match.Dispose();
        _world.SetObserver(SeesEverything);
        _world.WorldGraphics.MergeEnqueuedTerrain(OnMergeAction.None);
        _bounds = Measure(_world);
        Draw(Size);
    }

    /// <summary>Puts a mark over the city of a cell, in the colour and with the number of a team.</summary>
    public void Mark(Position2D cell, Color color, int team)
    {
        var mark = (RectTransform)Copy(CapitalMark, Transform).Transform;
        mark.FindChild("Flag")!.Require<Graphic>().Color = color;
        mark.FindChild("Team")!.Require<Text>().Value = $"{team}";
        if (_world!.TryGetCell(cell, out HexCell? city))
            _marks.Add((mark, city.Transform.Position + new Vector3(0, MarkHeight, 0)));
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
        if (_world != null)
            DestroyNow(_world.SceneObject);
        _world = null;
    }

    /// <summary>Of the land without the sea around it.</summary>
    private static Bounds Measure(GameWorld world)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var cell in world.Cells)
            (min, max) = (Vector3.Min(min, cell.Transform.Position), Vector3.Max(max, cell.Transform.Position));
        var (x, z) = (world.WorldGraphics.OuterHexRadius, world.WorldGraphics.InnerHexRadius);
        return Bounds.FromMinMax(min + new Vector3(-x, Bottom, -z), max + new Vector3(x, Top, z));
    }
}
