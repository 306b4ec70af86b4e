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
    /// <summary>How high marks float over their cities.</summary>
    private const float MarkHeight = 4.5f;

    [Authored] private MapStage Stage = null!;
    /// <summary>The part of the picture that the map fills; around it is the sea.</summary>
    [Authored] private RectTransform Place = null!;
    /// <summary>Copied for each capital.</summary>
    [Authored] private SceneObject CapitalMark = null!;

    private readonly List<(RectTransform Mark, Vector3 Place)> _marks = [];
    private RenderTexture? _picture;
    private Vector2 _lastSize;

    /// <summary>Takes the match, which is never saved.</summary>
    public IEnumerator Show(SinglePlayerMapData match)
    {
        yield return Stage.Load(match);
        foreach (var (mark, _) in _marks)
            Destroy(mark.SceneObject);
        _marks.Clear();
        Draw(Size);
    }

    /// <summary>Puts a mark over the city of a cell, in the colour and with the number of a team.</summary>
    public void Mark(Position2D cell, Color color, int team)
    {
        var mark = (RectTransform)Copy(CapitalMark, Transform).Transform;
        mark.FindChild("Flag")!.Require<Graphic>().Color = color;
        mark.FindChild("Team")!.Require<Text>().Value = $"{team}";
        if (Stage.Map!.TryGetCell(cell, out HexCell? city))
            _marks.Add((mark, city.Transform.Position + new Vector3(0, MarkHeight, 0)));
        PlaceMarks();
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        var size = Size;
        // While the player still drags the window's edge, the old picture is stretched.
        if (_picture != null && Stage.Map != null && size == _lastSize && size != new Vector2(_picture.Width, _picture.Height))
            Draw(size);
        _lastSize = size;
    }

    protected override void WhenDestroyed()
    {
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
        Stage.Draw(_picture, PlaceInPicture);
        PlaceMarks();
        Require<RawImage>().Texture = _picture;
    }

    private void PlaceMarks()
    {
        foreach (var (mark, place) in _marks)
            mark.AnchorMin = mark.AnchorMax = Stage.WhereIs(place);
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
}
