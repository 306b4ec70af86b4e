/*
 * Presents a newly unlocked isle in a window and makes it the current one. PrepareToOpenWindow
 * fills in the name and the unit cards while picture and cards are still invisible. OnWindowOpened
 * then fades the cards in one by one and asks for the picture, which may also arrive later through
 * the Changed event of the context's pictures. OnWindowClosing ends that subscription.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;

namespace UI.Menu;

/// <param name="Pictures">Where the isle's picture comes from.</param>
public sealed record NewWorldUnlockedContext(WorldDefinition World, IslePictures? Pictures = null);

/// <summary>A new isle comes out of the mist, and brings new units: one card after the other.</summary>
public sealed class NewWorldPopupWindowController : WindowControllerExtended
{
    private const string Reveal = "Reveal";
    private const float CardSeconds = 0.28f;

    [Authored] private Text _name = null!;
    [Authored] private RawImage _picture = null!;
    /// <summary>Lifts the mist, as soon as the picture is there.</summary>
    [Authored] private Animator _reveal = null!;
    [Authored] private Transform unlockedUnitsLayoutParentTransform = null!;
    [Authored] private SceneObject unlockedUnitDisplayPrefab = null!;
    [Authored] private SceneObject unlockedUnitsParent = null!;
    /// <summary>Seconds until the first card comes, and from one to the next.</summary>
    [Authored] private float _firstCard = 1.35f;
    [Authored] private float _nextCard = 0.3f;
    [Authored] private string _cardSound = "";

    private DynamicSceneObjectList<StageRewardUnlockedUnitDisplay>? _dynamicList;
    private NewWorldUnlockedContext? _context;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        _context = context as NewWorldUnlockedContext;
        // The null context stays behind, and the opened and closing steps check it before they do
        // anything.
        if (_context == null)
        {
            Debug.LogError($"[{this}] Trying to open with invalid context {context}");
            CloseWindowImmediately();
            return;
        }
        Show(_context.World);
        AGame.Service<WorldManager>().SetWorld(_context.World);
    }

    public override void OnWindowOpened()
    {
        base.OnWindowOpened();
        if (_context == null)
            return;
        // Subscribed before the first try: a picture that is ready shows at once, and one that
        // comes later is caught by the event.
        _context.Pictures.OrNull()?.Changed += ShowPicture;
        ShowPicture(_context.World);
        // The tweens are all made now and differ only in their delay: with the defaults the cards
        // start at 1.35, 1.65 and 1.95 seconds, and so on. Each card needs a CanvasGroup.
        var delay = _firstCard;
        foreach (var card in unlockedUnitsLayoutParentTransform.Children)
        {
            card.Require<CanvasGroup>().TweenAlpha(1, CardSeconds / 3).Delay(delay).RealTime().OnStart(() => Pop(card));
            delay += _nextCard;
        }
    }

    public override void OnWindowClosing()
    {
        base.OnWindowClosing();
        _context?.Pictures.OrNull()?.Changed -= ShowPicture;
    }

    private void Show(WorldDefinition world)
    {
        _name.Value = $"{world.WorldNumber}. {world.NameLocalized}";
        // Disabled also means that no picture has been shown in this opening; ShowPicture relies
        // on it.
        _picture.IsEnabled = false;
        _dynamicList ??= new(unlockedUnitDisplayPrefab, unlockedUnitsLayoutParentTransform);
        unlockedUnitsParent.SetActive(world.UnlockedUnits.Count > 0);
        _dynamicList.Fill(world.UnlockedUnits, (view, unit) =>
        {
            view.SetUnit(unit);
            // Invisible until the tween from OnWindowOpened reaches the card.
            view.Require<CanvasGroup>().Alpha = 0;
        });
    }

    /// <summary>
    /// Runs when the card's fade starts, after its delay, so that sound and growth fall together.
    /// OutBack carries the scale a little past full size before it settles.
    /// </summary>
    private void Pop(Transform card)
    {
        SoundSystem.Play(_cardSound);
        card.LocalScale = new Vector3(0.4f);
        card.TweenScale(Vector3.One, CardSeconds).Eased(Ease.OutBack, 2.4f).RealTime();
    }

    private void ShowPicture(WorldDefinition world)
    {
        // Passes over pictures of other isles, repeated events and a picture that is not there
        // yet. So the reveal is triggered once per opening.
        if (world != _context?.World || _picture.IsEnabled || _context.Pictures.OrNull()?.GetPicture(world) is not { } picture)
            return;
        _picture.Texture = picture;
        _picture.IsEnabled = true;
        _reveal.SetTrigger(Reveal);
    }
}
