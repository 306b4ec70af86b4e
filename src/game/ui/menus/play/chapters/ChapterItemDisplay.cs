using Engine.Ui;
using Tavu.StateControls.Toggle;

namespace UI.Menu;

/// <summary>An isle in the strip: large in the middle, small at its sides, and pale while it is locked.</summary>
public sealed class ChapterItemDisplay : StripCell<WorldItemData>
{
    private const float Middle = 0.5f;

    /// <summary>A click brings the isle to the middle; there it leads to its rewards.</summary>
    [Authored] private Button button = null!;
    [Authored] private RawImage picture = null!;
    [Authored] private AToggleableBehaviour unlockedWorldToggle = null!;
    [Authored] private AToggleableBehaviour unknownWorldToggle = null!;
    [Authored] private AToggleableBehaviour lastElementTextToggle = null!;
    /// <summary>Name and lock, seen only at the sides: the isle in the middle has a title.</summary>
    [Authored] private CanvasGroup _caption = null!;
    [Authored] private CanvasGroup _whole = null!;
    [Authored] private Text _name = null!;
    [Authored] private Text _condition = null!;
    /// <summary>What must be done first.</summary>
    [Authored, Term] private string _conditionTerm = "";
    [Authored] private SeaBeyond _beyond = null!;
    /// <summary>From one isle to the next, in canvas units, and how large the next one is.</summary>
    [Authored] private float _step = 505;
    [Authored] private float _sideScale = 0.5f;

    /// <summary>How near to the window's side its middle may come to rest: there are buttons. Isles beyond the last that fits have faded.</summary>
    [Authored] private float _rim = 280;
    [Authored] private float _fading = 100;

    private WorldDefinition? _world;
    private IslePictures? _pictures;
    private float _interval;

    private ChapterScrollView Strip => GetAbove<ChapterScrollView>()!;

    private static WorldManager Worlds => AGame.Service<WorldManager>();

    public override void UpdateContent(WorldItemData item)
    {
        _world = item.World;
        unknownWorldToggle.State = !item.HasWorld;
        lastElementTextToggle.State = !item.IsHidderWorld;
        picture.SceneObject.SetActive(item.HasWorld);
        _caption.SceneObject.SetActive(item.HasWorld);
        if (!item.HasWorld)
        {
            _beyond.Show(Worlds, item.IsHidderWorld);
            return;
        }
        var isUnlocked = item.World.WorldData.Unlocked;
        unlockedWorldToggle.State = isUnlocked;
        _name.Value = item.World.NameLocalized;
        var before = Worlds.GetPreviousWorldInOrder(item.World);
        _condition.Value = isUnlocked || before == null ? "" : Localization.TranslateWith(_conditionTerm, ("World", before.NameLocalized));
        ShowPicture(item.World);
    }

    public override void UpdatePosition(float position)
    {
        var cards = (position - Middle) / _interval;
        var away = Math.Min(1, Math.Abs(cards));
        var rect = (RectTransform)Transform;
        rect.AnchoredPosition = new Vector2(cards * _step, 0);
        rect.LocalScale = new Vector3(Maths.Lerp(1, _sideScale, away));
        _caption.Alpha = away;
        var free = MathF.Floor((((RectTransform)Strip.Transform).Rect.Width / 2 - _rim) / _step) * _step;
        _whole.Alpha = Math.Clamp(1 - (Math.Abs(cards * _step) - free) / _fading, 0, 1);
        _whole.BlocksPointer = _whole.Alpha > 0;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _interval = Strip.CellInterval;
        _pictures = Strip.Get<IslePictures>();
        if (_pictures.Exists())
            _pictures.Changed += ShowPicture;
        button.Clicked.Add(OnClicked);
    }

    protected override void WhenDestroyed()
    {
        if (_pictures.Exists())
            _pictures.Changed -= ShowPicture;
        base.WhenDestroyed();
    }

    private void OnClicked()
    {
        if (_world != null && Strip.CurrentWorld.World == _world && AGame.TryGetService(out StageRewardsManager? rewards))
            VevIvaz.WindowManager.OpenWindowOnRoot(rewards.WindowDefinition);
        else
            Strip.ScrollTo(Index);
    }

    private void ShowPicture(WorldDefinition world)
    {
        if (world != _world || !_pictures.Exists())
            return;
        picture.Texture = _pictures.GetPicture(world);
        picture.IsEnabled = picture.Texture != null;
    }
}
