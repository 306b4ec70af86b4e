/*
 * Draws one research of the board. Title, price, sprite and colour are written to two sets of
 * widgets, one for the available face and one for the unavailable, whatever the current state is,
 * so data and state may be set in any order. The state itself is one of four ids handed to
 * MultiStateBehaviour, and it also decides the colour of the lines in _ways. Single widgets that a
 * template lacks are skipped.
 */
using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Tavu.StateControls.StateChange;
using Tavu.TurnBasedGame.Research;
using Tavu.View;

namespace UI.ResearchUI;

/// <summary>A research on the board. Templates may have a face of its own for those that are not available yet.</summary>
public sealed class ResearchUIController : ParentViewBehaviour
{
    /// <summary>
    /// The four ids go to MultiStateBehaviour.ApplyState as they are, so a state renamed here must
    /// be renamed in the templates as well.
    /// </summary>
    private const string AFFORDABLE_STATE_ID = "AvailableAffordable";
    private const string NOT_AFFORDABLE_STATE_ID = "AvailableNotAffordable";
    private const string UNAVAILABLE_STATE_ID = "Unavailable";
    private const string UNLOCKED_STATE_ID = "Unlocked";
    private const float FlashSeconds = 1;
    private const float FlashScale = 1.5f;

    [Authored] public RectButton? Button;
    [Authored] public Image? Icon;
    [Authored] public Graphic? IconBg;
    [Authored] public Text? PriceAvailable;
    [Authored] public Image[]? PriceIcons;
    [Authored] public LocalizedText? Title;

    [Authored] public RectButton? UnavailableButton;
    [Authored] public Image? UnavailableIcon;
    [Authored] public Graphic? UnavailableIconBg;
    [Authored] public Text? PriceUnavailable;
    [Authored] public LocalizedText? UnavailableTitle;

    /// <summary>Flashes to lead the eye here.</summary>
    [Authored] public Graphic? HighlightFocusAnimation;
    [Authored] private ResearchDisplay? _availableDisplay;
    [Authored] private ResearchDisplay? _unavailableDisplay;
    [Authored] public MultiStatePresetBehaviour? MultiStateBehaviour;
    /// <summary>Marks the one that is explained beside the board.</summary>
    [Authored] private SceneObject? _chosenMark;

    /// <summary>Lead to what it reveals, in the second colour once it is known.</summary>
    [Authored] private Graphic[] _ways = [];
    [Authored] private Color _way = new(0.2f, 0.27f, 0.42f);
    [Authored] private Color _openWay = new(0.39f, 0.83f, 0.44f);

    /// <summary>
    /// Null when the template has no such button, so a caller must check before it subscribes.
    /// </summary>
    public BoundEvent? OnClickAvailableEvent => Button.OrNull()?.OnClick;
    public BoundEvent? OnClickUnavailableEvent => UnavailableButton.OrNull()?.OnClick;

    public void SetAffordable() => ApplyState(AFFORDABLE_STATE_ID);
    public void SetNotAffordable() => ApplyState(NOT_AFFORDABLE_STATE_ID);
    public void SetUnlocked() => ApplyState(UNLOCKED_STATE_ID);
    public void SetUnavailable() => ApplyState(UNAVAILABLE_STATE_ID);
    public void SetChosen(bool isChosen) => _chosenMark?.SetActive(isChosen);

    public void SetResearch(Research research)
    {
        _availableDisplay.OrNull()?.SetResearch(research);
        _unavailableDisplay.OrNull()?.SetResearch(research);
    }

    public void SetTitle(string term) => ForEach(Title, UnavailableTitle, title => title.Term = term);
    public void SetPrice(int price) => ForEach(PriceAvailable, PriceUnavailable, text => text.Value = price.ToString());
    public void SetSprite(Sprite? sprite) => ForEach(Icon, UnavailableIcon, image => image.Sprite = sprite);
    public void SetColor(Color color) => ForEach(IconBg, UnavailableIconBg, background => background.Color = color);

    public void SetPriceIcon(Sprite? sprite)
    {
        // One array instead of a pair of fields: an icon of either face gets the sprite only if it
        // is listed here.
        foreach (var icon in PriceIcons ?? [])
            icon.Sprite = sprite;
    }

    public void HighlightFocus()
    {
        if (!HighlightFocusAnimation.Exists())
            return;
        // A finished flash leaves the graphic at scale 1.5 and alpha 0. Without this reset the
        // next flash would start invisible and already grown.
        HighlightFocusAnimation.Transform.LocalScale = Vector3.One;
        HighlightFocusAnimation.Alpha = 1;
        // Both tweens take the same second, so the graphic has faded out just when it reaches its
        // full size.
        HighlightFocusAnimation.Transform.TweenScale(FlashScale, FlashSeconds);
        HighlightFocusAnimation.TweenAlpha(0, FlashSeconds);
    }

    private void ApplyState(string state)
    {
        MultiStateBehaviour.OrNull()?.ApplyState(state);
        // Only the unlocked state opens the ways. The other three paint them with _way again, so a
        // research that leaves the unlocked state loses the second colour.
        var isOpen = state == UNLOCKED_STATE_ID;
        foreach (var way in _ways)
        {
            way.Color = isOpen ? _openWay : _way;
            // Where two ways join, one that is open is enough.
            if (isOpen)
                way.Transform.MoveLast();
        }
    }

    /// <summary>
    /// Runs the change once for each face that exists: twice with both, not at all with neither.
    /// This lets the setters above serve templates with a single face.
    /// </summary>
    private static void ForEach<T>(T? available, T? unavailable, Action<T> change) where T : EngineObject
    {
        if (available.Exists())
            change(available);
        if (unavailable.Exists())
            change(unavailable);
    }
}
