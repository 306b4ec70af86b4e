/*
 * Shows a World on each card of a strip that can be dragged. Show puts the pictures into the
 * worlds, hands them to the strip and ties the Scroller's position to it. Each WorldCard then
 * fills itself in UpdateContent, and UpdatePosition sets its place, size and paleness while the
 * strip moves.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Larkmere.Tests.Pictures;

public sealed class World
{
    [Authored] public string Name = "";
    [Authored] public string State = "";
    /// <summary>How many of the ten levels are won.</summary>
    [Authored] public int Won;
    public Texture? Picture;
}

/// <summary>A strip of cards, one for each isle.</summary>
public sealed class WorldCards : CardStrip<World>
{
    [Authored] public SceneObject Card { get; set; } = null!;
    [Authored] public List<World> Worlds { get; set; } = [];

    protected override SceneObject CellTemplate => Card;

    /// <summary>
    /// Needs at least as many pictures as there are worlds, in the same order; further ones are
    /// ignored. Call it once, as each call adds another handler to the scroller.
    /// </summary>
    public void Show(IReadOnlyList<Texture> pictures)
    {
        var scroller = Require<Scroller>();
        scroller.TotalCount = Worlds.Count;
        scroller.PositionChanged += UpdatePosition;
        for (var i = 0; i < Worlds.Count; i++)
            Worlds[i].Picture = pictures[i];
        // Comes after the pictures are set, because the cards read them from the worlds while they
        // are filled.
        UpdateContents(Worlds);
        scroller.Position = 1;
    }
}

/// <summary>Smaller and paler the further it stands from the middle.</summary>
public sealed class WorldCard : StripCell<World>
{
    [Authored] public Text Title { get; set; } = null!;
    [Authored] public Text State { get; set; } = null!;
    [Authored] public Transform Levels { get; set; } = null!;
    [Authored] public RawImage Picture { get; set; } = null!;
    [Authored] public CanvasGroup Group { get; set; } = null!;

    public override void UpdateContent(World item)
    {
        (Title.Value, State.Value, Picture.Texture) = (item.Name, item.State, item.Picture);
        for (var i = 0; i < Levels.ChildCount; i++)
        {
            var dot = (RectTransform)Levels.Child(i);
            // Dots before Won are green, the one at Won is larger, orange and outlined, and later
            // ones are dark. With Won = 3, dots 0 to 2 are green and dot 3 is next; if Won equals
            // the number of dots, none is next.
            var isNext = i == item.Won;
            dot.SizeDelta = new Vector2(isNext ? 38 : 26);
            var panel = dot.Require<Panel>();
            panel.Color = isNext ? new Color32(0xFF, 0x9F, 0x2E) : i < item.Won ? new Color32(0x63, 0xD4, 0x71) : new Color32(0x13, 0x1C, 0x2C);
            panel.LineWidth = isNext ? 4 : 0;
        }
    }

    public override void UpdatePosition(float position)
    {
        // Position 0.5 is the middle, and a third of the way from it the effect is already full.
        // At 0.7, away is 0.6, which gives x = 252, a scale of 0.88 and an alpha of 0.79.
        var away = MathF.Min(1, MathF.Abs(position - 0.5f) * 3);
        var rect = (RectTransform)Transform;
        rect.AnchoredPosition = new Vector2((position - 0.5f) * 1260, 0);
        rect.LocalScale = new Vector3(1 - 0.2f * away);
        Group.Alpha = 1 - 0.35f * away;
    }
}
