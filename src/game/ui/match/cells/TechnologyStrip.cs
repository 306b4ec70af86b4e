using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.TurnBasedGame.Research;
using Tavu.View;

namespace UI.LevelUI;

/// <summary>The row of offers of a panel. A tap becomes a view event, which the panels around it answer.</summary>
public sealed class TechnologyStrip : Component
{
    private const int MostButtons = 1000;

    [Authored] private SceneObject _buttonPrefab = null!;
    [Authored] private RectTransform _buttonsParent = null!;
    [Authored] private CellActionShowAllButtonController _showAllButtonController = null!;
    /// <summary>The part that is seen: as wide as the offers, until they scroll.</summary>
    [Authored] private LayoutElement _window = null!;
    [Authored] private ScrollView _scroll = null!;
    [Authored] private float _buttonWidth = 132;
    [Authored] private float _spacing = 8;
    /// <summary>Follows the offer that was pressed, sideways: refusals rise there.</summary>
    [Authored] private Transform? _pressMark;
    /// <summary>Offers that are seen at once.</summary>
    [Authored] private int _mostSeen = 7;

    /// <summary>What each button does now.</summary>
    private readonly List<(TechnologyPreset? Technology, bool IsKnown)> _places = [];
    /// <summary>Missing until the panel has been open for the first time.</summary>
    private DynamicButtonList<CellActionButtonController> _buttons = null!;
    private object? _subject;
    private int _count;

    public IEnumerable<CellActionButtonController> Buttons => _buttons == null ? [] : Enumerable.Range(0, _buttons.Count).Select(i => _buttons[i]!);

    /// <param name="subject">Where they can be used. While it is the same, no offer changes its place: a second tap means what the first one did.</param>
    /// <param name="eventArgs">Comes back with every tap.</param>
    public void Show(IReadOnlyList<AvailableTechnology> offers, object subject, EventArgs eventArgs)
    {
        offers = InTheirPlaces(offers, subject);
        _count = offers.Count;
        SceneObject.SetActive(_count > 0);
        for (var i = 0; i < _count; i++)
            _buttons[i]!.SetTechnology(offers[i], eventArgs);
        RememberPlaces(offers);
        if (_count == 0)
            return;
        _buttons.DeactivateAll();
        ShowFirst();
        // One that is cut tells that there are more.
        var seen = _count > _mostSeen ? _mostSeen - 0.6f : _count;
        _window.PreferredWidth = seen * (_buttonWidth + _spacing) - _spacing;
        _scroll.Horizontal = _count > _mostSeen;
        _buttonsParent.AnchoredPosition = Vector2.Zero;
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

    protected override void WhenDestroyed()
    {
        _buttons.Dispose();
        base.WhenDestroyed();
    }

    private List<AvailableTechnology> InTheirPlaces(IReadOnlyList<AvailableTechnology> offers, object subject)
    {
        if (!ReferenceEquals(subject, _subject))
            _places.Clear();
        _subject = subject;
        return [.. offers.OrderBy(offer => (uint)_places.FindIndex(place => place.Technology == offer.Technology.Preset))];
    }

    private void RememberPlaces(IReadOnlyList<AvailableTechnology> offers)
    {
        for (var i = 0; i < _places.Count && i < offers.Count; i++)
            if (_places[i] != (offers[i].Technology.Preset, offers[i].Technology.IsUnlocked))
                _buttons[i]!.Deafen();
        _places.Clear();
        _places.AddRange(offers.Select(offer => (offer.Technology.Preset, offer.Technology.IsUnlocked)));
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
