using Engine.Rendering;
using Engine.Ui;

namespace UI.Menu;

/// <summary>The city of a player, which is marked in the colour and with the number of his team.</summary>
public readonly record struct MarkedCapital(Position2D Cell, Color Color, int Team);

/// <summary>Shows a whole map as a toy on the sea. The map itself, which takes far more memory, is gone when its picture is drawn.</summary>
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

    private readonly List<SceneObject> _marks = [];
    private RenderTexture? _picture;
    private Vector2 _lastSize;

    /// <summary>The window has got another size, and keeps it. Until the map is shown again, its old picture is stretched.</summary>
    public bool IsOutgrown { get; private set; }

    /// <summary>Takes the match, which is never saved.</summary>
    public IEnumerator Show(SinglePlayerMapData match, IReadOnlyList<MarkedCapital> capitals)
    {
        yield return Stage.Load(match);
        _marks.ForEach(Destroy);
        _marks.Clear();
        Draw(Size);
        foreach (var capital in capitals)
            Mark(capital);
        yield return null;
        Stage.Clear();
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        var size = Size;
        IsOutgrown = _picture != null && size == _lastSize && size != new Vector2(_picture.Width, _picture.Height);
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
        Require<RawImage>().Texture = _picture;
    }

    private void Mark(MarkedCapital capital)
    {
        if (!Stage.Map!.TryGetCell(capital.Cell, out HexCell? city))
            return;
        var mark = (RectTransform)Copy(CapitalMark, Transform).Transform;
        mark.FindChild("Flag")!.Require<Graphic>().Color = capital.Color;
        mark.FindChild("Team")!.Require<Text>().Value = $"{capital.Team}";
        mark.AnchorMin = mark.AnchorMax = Stage.WhereIs(city.Transform.Position + new Vector3(0, MarkHeight, 0));
        _marks.Add(mark.SceneObject);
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
