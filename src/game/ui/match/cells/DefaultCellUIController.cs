/*
 * Fills the panel for a selected cell: a toggle for each selectable thing on it, a title, a
 * message, and lines about what could be done. ShowCell gathers the things into one list, from
 * which toggles, names and message are drawn, while a second list of translations feeds the lines.
 * SetActionOptions hands offers to the strip and needs the cell that ShowCell stored. Initialize
 * supplies the dictionary that tells about the subject of the cell.
 */
using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.StateControls.Toggle;
using Tavu.TurnBasedGame.Research;

namespace UI.LevelUI;

/// <summary>The panel of a cell without a city: what lies there, and what can be made of it.</summary>
public sealed class DefaultCellUIController : ClosableUIView
{
    [Authored] private TechnologyStrip _actions = null!;
    [Authored] public Transform CellItemTogglesParent = null!;
    [Authored] public SceneObject CellItemTogglePrefab = null!;

    /// <summary>The name of the land alone.</summary>
    [Authored] public LocalizedText TitleLocalize = null!;
    /// <summary>On when something stands on the cell, which the name then tells.</summary>
    [Authored] public ToggleList IsBuildingOnCellToggle = null!;
    [Authored] public I2FormatTranslations CellWithBuildingLocalize = null!;

    /// <summary>Tells about the thing that stands here, or about empty land.</summary>
    [Authored] public SceneObject MessageInfoGO = null!;
    [Authored] public I2UniversalTranslationBehaviour MessageInfoTranslationBehaviour = null!;
    [Authored, Term] public string EmptyTileTerm = "";

    /// <summary>What could be done with it.</summary>
    [Authored] private Transform _objectMessagesListParent = null!;
    [Authored] private SceneObject _objectMessagePrefab = null!;

    private readonly List<ISelectableMapObject> _selectableMapObjects = [];
    private readonly PriorityList<I2UniversalTranslation> _mapObjInfoList = [];
    private DynamicButtonList<CellItemToggleController> _cellItemToggleControllers = null!;
    private DynamicSceneObjectList<TranslationItemView> _objectMessagesDynamicList = null!;
    private TechnologyInfoDictionary _technologyInfoDictionary = [];
    private ABaseCell? _cell;

    public IEnumerable<CellActionButtonController> CellActionButtonControllers => _actions.Buttons;

    public void Initialize(TechnologyInfoDictionary technologyInfoDictionary) => _technologyInfoDictionary = technologyInfoDictionary;

    /// <summary>
    /// Needs the lists that WhenCreated makes. The lines are gathered before ShowMessage runs,
    /// because the message may give way to them and has to know whether there are any.
    /// </summary>
    public void ShowCell(CellSelectedState cellSelectedState, IGameWorld gameWorld, int forPlayerNumber)
    {
        var cell = cellSelectedState.BaseCell;
        HideCell();
        _cell = cell;
        cell.MapEntityContainer?.ForEachMapEntity<ISelectableMapObject>(_selectableMapObjects.Add);
        // Filtered before the toggles are made, because HandleItemClicked uses the index of a
        // toggle as an index into this same list.
        _selectableMapObjects.RemoveAll(thing => !thing.IsSelectable);
        _cellItemToggleControllers.Fill(_selectableMapObjects, (toggle, thing) => toggle.Icon.Sprite = thing.SelectablePreset.Icon);
        CellItemTogglesParent.SceneObject.SetActive(_selectableMapObjects.Count > 0);

        var names = new CellNames(_selectableMapObjects);
        if (names.Subject is { } subject)
            _technologyInfoDictionary.GetCurrentInfoForObject(subject, gameWorld, forPlayerNumber, _mapObjInfoList);
        if (names.All.Length == 0 && gameWorld.GetPlayerByItsNumber(forPlayerNumber) is ATechPlayer player)
            AddWayAcross(cell, player, gameWorld);
        ShowTitle(cell.Data.TerrainTilePreset!, names);
        ShowMessage(cell.Data.TerrainTilePreset!, names);
        // Infos that would read the same become one line: the first for each key from Say stays.
        _objectMessagesDynamicList.Fill([.. _mapObjInfoList.DistinctBy(Say)], (line, info) => line.SetDescriptionTranslation(info));
    }

    /// <summary>
    /// The strip compares its subject by reference, so offers for the same cell glide to their new
    /// places, while another cell starts afresh at the beginning of the row. ShowCell has to come
    /// first, as it sets the cell.
    /// </summary>
    public void SetActionOptions(IReadOnlyList<AvailableTechnology> availableTechnologies) => _actions.Show(availableTechnologies, _cell!, EventArgs.Empty);
    public void HideActions() => _actions.Hide();

    /// <summary>Forgets what lies there.</summary>
    public void HideCell()
    {
        // Empties the data alone: toggles, lines and the stored cell stay as they are until the
        // next ShowCell.
        _selectableMapObjects.Clear();
        _mapObjInfoList.Clear();
    }

    /// <summary>Points at the offer of this technology.</summary>
    public void ShowHint(TechnologyPreset preset) => _actions.ShowHint(preset);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _cellItemToggleControllers = new(CellItemTogglePrefab, CellItemTogglesParent);
        _cellItemToggleControllers.OnButtonClickedIndex.AddListener(HandleItemClicked);
        _objectMessagesDynamicList = new(_objectMessagePrefab, _objectMessagesListParent);
    }

    protected override void WhenDestroyed()
    {
        _cellItemToggleControllers.Dispose();
        base.WhenDestroyed();
    }

    /// <summary>Which research opens land that nobody can cross yet.</summary>
    private void AddWayAcross(ABaseCell cell, ATechPlayer player, IGameWorld gameWorld)
    {
        // Both filters are off because the technologies wanted here are still locked. Each one
        // that fits the cell adds a line, so there can be several or none.
        foreach (var technology in player.ResearchTree.EnumerateTechnologies(onlyUnlocked: false, onlyAvailable: false))
            if (!technology.IsUnlocked && technology is { Preset: AUnitMovementTechnologyPreset way, ParentResearch.Preset: { } research } && way.IsValidFor(gameWorld, cell))
                _mapObjInfoList.Add(way.GetResearchRequiredToMoveTranslation(research.TitleTerm, cell.Data.TerrainTilePreset!.TitleTerm));
    }

    private void ShowTitle(TerrainTilePreset terrain, CellNames names)
    {
        IsBuildingOnCellToggle.State = names.All.Length > 0;
        TitleLocalize.Term = terrain.TitleTerm;
        if (names.All.Length == 0)
            return;
        // One name gives "terrain (first)", more give "terrain (first, second)". The translations
        // below keep the order of the placeholders.
        CellWithBuildingLocalize.Format = names.All.Length == 1 ? "{[terrain]} ({[first]})" : "{[terrain]} ({[first]}, {[second]})";
        CellWithBuildingLocalize.SetTranslations([new I2UniversalTranslation(terrain.TitleTerm), .. names.All.Select(name => new I2UniversalTranslation(name))]);
    }

    /// <summary>A place to discover always speaks for itself, everything else only where nothing can be done with it.</summary>
    private void ShowMessage(TerrainTilePreset terrain, CellNames names)
    {
        var place = names.Building != null ? _selectableMapObjects.OfType<IInteractableMO>().FirstOrDefault() : null;
        // The first that exists wins: the place, then the subject, then whatever is no unit. If
        // all are missing, the terrain supplies the text.
        var thing = place as ISelectableMapObject ?? names.Subject as ISelectableMapObject ?? _selectableMapObjects.Find(candidate => candidate is not ABaseUnit);
        // Only what is active is translated at once.
        MessageInfoGO.SetActive(true);
        MessageInfoTranslationBehaviour.SetTranslation(
            thing != null ? thing.SelectablePreset.DescriptionTranslation
            : new(terrain.HasAdditionalDescription ? terrain.AdditionalDescriptionTerm : EmptyTileTerm));
        // A place keeps its message beside the lines; anything else shows one only when there are
        // no lines. An empty text hides the message in both cases.
        MessageInfoGO.SetActive((place != null || _mapObjInfoList.Count == 0) && MessageInfoTranslationBehaviour.Text.Value != "");
    }

    /// <summary>
    /// The key is the term followed by the values of its parameters, so one term with two different
    /// values still makes two lines. Without parameters it is the term alone.
    /// </summary>
    private static string Say(I2UniversalTranslation info) => info.Term + string.Concat(info.LocalizeParams?.Select(part => part.GetParamValue()) ?? []);

    private void HandleItemClicked(int index, EventArgs eventArgs) =>
        SendGameEvent(CellUIController.SelectableMapObjectClickedEvent, _selectableMapObjects[index], skipSelfHandle: true);
}
