using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.TurnBasedGame.Research;
using Tavu.View;

namespace UI.LevelUI;

/// <summary>The row of offers of a panel. A tap becomes a view event, which the panels around it answer.</summary>
public sealed class TechnologyStrip : Component
{
    private const int MostButtons = 1000;
    private const float GlideSeconds = 0.35f;

    [Authored] private SceneObject _buttonPrefab = null!;
    [Authored] private RectTransform _buttonsParent = null!;
    [Authored] private CellActionShowAllButtonController _showAllButtonController = null!;
    /// <summary>The part that is seen: as wide as the offers, until they scroll.</summary>
    [Authored] private LayoutElement _window = null!;
    [Authored] private ScrollView _scroll = null!;
    [Authored] private float _buttonWidth = 140;
    [Authored] private float _spacing = 8;
    /// <summary>Follows the offer that was pressed, sideways: refusals rise there.</summary>
    [Authored] private Transform? _pressMark;
    /// <summary>What the rest of the panel and the buttons beside it take from the width of the screen.</summary>
    [Authored] private float _widthBeside = 620;

    /// <summary>What each button does now, and how far away it stood when it began to glide to its place.</summary>
    private readonly List<(TechnologyPreset? Technology, bool IsKnown, float Way)> _places = [];
    /// <summary>Missing until the panel has been open for the first time.</summary>
    private DynamicButtonList<CellActionButtonController> _buttons = null!;
    private object? _subject;
    private int _count;
    /// <summary>What is left of the way to the new places: 1 at its beginning.</summary>
    private float _glide;

    private float Step => _buttonWidth + _spacing;

    public IEnumerable<CellActionButtonController> Buttons => _buttons == null ? [] : Enumerable.Range(0, _buttons.Count).Select(i => _buttons[i]!);

    /// <param name="subject">Where they can be used. While it is the same, offers glide to their new places, and hear nothing on the way.</param>
    /// <param name="eventArgs">Comes back with every tap.</param>
    public void Show(IReadOnlyList<AvailableTechnology> offers, object subject, EventArgs eventArgs)
    {
        _count = offers.Count;
        SceneObject.SetActive(_count > 0);
        for (var i = 0; i < _count; i++)
            _buttons[i]!.SetTechnology(offers[i], eventArgs);
        var isSame = ReferenceEquals(subject, _subject);
        _subject = subject;
        RememberPlaces(offers, isSame);
        if (_count == 0)
            return;
        _buttons.DeactivateAll();
        ShowFirst();
        ShowRoom();
        if (!isSame)
            _buttonsParent.AnchoredPosition = Vector2.Zero;
        Layouts.RebuildNow(_buttonsParent);
    }

    public void Hide()
    {
        _buttons?.CallOnRest(0, button => button.Clear());
        _buttons?.DeactivateAll();
        SceneObject.SetActive(false);
    }

    /// <summary>Points at the offer of this technology.</summary>
    public void ShowHint(TechnologyPreset preset) =>
        Buttons.FirstOrDefault(button => button.Technology is { } technology && technology.Preset == preset)?.View.SetHint(true);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _buttons = new DynamicButtonList<CellActionButtonController>(_buttonPrefab, _buttonsParent);
        _buttons.OnButtonClicked.AddListener(HandleTap);
        _buttons.OnButtonHold.AddListener(HandleHold);
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        if (_glide <= 0)
            return;
        _glide = Math.Max(0, _glide - Clock.UnscaledDelta / GlideSeconds);
        for (var i = 0; i < _count; i++)
        {
            var button = (RectTransform)_buttons[i]!.Transform;
            button.AnchoredPosition = button.AnchoredPosition with { X = i * Step + _buttonWidth * button.Pivot.X + _places[i].Way * Left };
        }
    }

    protected override void WhenDestroyed()
    {
        _buttons.Dispose();
        base.WhenDestroyed();
    }

    /// <summary>Slow at both ends.</summary>
    private float Left => _glide * _glide * (3 - 2 * _glide);

    private void RememberPlaces(IReadOnlyList<AvailableTechnology> offers, bool isSame)
    {
        var before = isSame ? _places.ToArray() : [];
        _places.Clear();
        for (var i = 0; i < offers.Count; i++)
        {
            var (technology, isKnown) = (offers[i].Technology.Preset, offers[i].Technology.IsUnlocked);
            var from = Array.FindIndex(before, place => place.Technology == technology);
            var way = from < 0 ? 0 : (from - i) * Step + before[from].Way * Left;
            _places.Add((technology, isKnown, way));
            if (way != 0 || i < before.Length && (from != i || before[i].IsKnown != isKnown))
                _buttons[i]!.Deafen();
        }
        _glide = _places.Exists(place => place.Way != 0) ? 1 : 0;
    }

    private void ShowFirst()
    {
        var showAll = _showAllButtonController.SceneObject;
        showAll.SetActive(false);
        _showAllButtonController.ShowAllButton.Clicked.Remove(ShowAll);
        if (_count <= MostButtons)
        {
            _buttons.ActivateFirstXItems(_count, createMissingItems: false);
            return;
        }
        _buttons.ActivateFirstXItems(MostButtons - 1, createMissingItems: false);
        _showAllButtonController.SetShowAllButton(_count - (MostButtons - 1));
        _showAllButtonController.ShowAllButton.Clicked.Add(ShowAll);
        showAll.Transform.MoveLast();
        showAll.SetActive(true);
    }

    /// <summary>As wide as the offers, or as there is room. One that is cut tells that there are more.</summary>
    private void ShowRoom()
    {
        var room = (((RectTransform)GetAbove<Canvas>()!.RootCanvas.Transform).Rect.Width - _widthBeside + _spacing) / Step;
        var isCut = _count > room;
        _window.PreferredWidth = (isCut ? MathF.Floor(room - 0.4f) + 0.4f : _count) * Step - _spacing;
        _scroll.Horizontal = isCut;
    }

    private void ShowAll()
    {
        _showAllButtonController.SceneObject.SetActive(false);
        _showAllButtonController.ShowAllButton.Clicked.Remove(ShowAll);
        _buttons.ActivateFirstXItems(_count, createMissingItems: false);
    }

    private void HandleTap(CellActionButtonController button, EventArgs eventArgs) => Send(button, eventArgs, longPress: false);
    private void HandleHold(CellActionButtonController button, EventArgs eventArgs) => Send(button, eventArgs, longPress: true);

    private void Send(CellActionButtonController button, EventArgs eventArgs, bool longPress)
    {
        if (_pressMark.Exists())
            _pressMark.Position = _pressMark.Position with { X = button.Transform.Position.X };
        GetAbove<EventBehaviour>()!.SendGameEvent(
            button.Technology!.IsUnlocked ? CellUIController.UseTechnologyOnCellEvent : CellUIController.ShowResearchWithTechnologyEvent,
            new UseTechnologyUIGameEvent(button.Technology, longPress, eventArgs), skipSelfHandle: true);
    }
}

/// <summary>Stands at the end of a row of offers that is too long, and unfolds it.</summary>
public sealed class CellActionShowAllButtonController : Component
{
    [Authored] public Text? NotShownCountText;
    [Authored] private Button _showAllButton = null!;

    public Button ShowAllButton => _showAllButton;

    public void SetShowAllButton(int numberOfNotShownItems) => NotShownCountText.OrNull()?.Value = numberOfNotShownItems.ToString();
}
