/*
 * Shows a strip of cards, one for each name in Worlds, all with the same picture. Show prepares
 * the scroller and hands over the names; each card then gets its name by UpdateContent and its
 * place, size and paleness by UpdatePosition.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Larkmere.Tests.Pictures;

/// <summary>A strip of cards with the names of isles.</summary>
public sealed class WorldCards : CardStrip<string>
{
    [Authored] public SceneObject Card { get; set; } = null!;
    [Authored] public List<string> Worlds { get; set; } = [];

    protected override SceneObject CellTemplate => Card;

    public void Show(Texture picture)
    {
        var scroller = Require<Scroller>();
        scroller.TotalCount = Worlds.Count;
        scroller.PositionChanged += UpdatePosition;
        // Set before UpdateContents, because the cards read this shared picture when they are
        // filled.
        WorldCard.Land = picture;
        UpdateContents(Worlds);
        scroller.Position = 1;
    }
}

/// <summary>Smaller and paler the further it stands from the middle.</summary>
public sealed class WorldCard : StripCell<string>
{
    public static Texture? Land { get; set; }

    [Authored] public Text Title { get; set; } = null!;
    [Authored] public RawImage Picture { get; set; } = null!;
    [Authored] public CanvasGroup Group { get; set; } = null!;

    public override void UpdateContent(string item)
    {
        Title.Value = item;
        Picture.Texture = Land;
    }

    public override void UpdatePosition(float position)
    {
        // 0 in the middle and 1 from a third of the strip onwards. At position 0.6 it is 0.3,
        // which gives an offset of 120, a scale of 0.946 and an alpha of 0.895.
        var away = MathF.Min(1, MathF.Abs(position - 0.5f) * 3);
        var rect = (RectTransform)Transform;
        rect.AnchoredPosition = new Vector2((position - 0.5f) * 1200, 0);
        rect.LocalScale = new Vector3(1 - 0.18f * away);
        Group.Alpha = 1 - 0.35f * away;
    }
}
