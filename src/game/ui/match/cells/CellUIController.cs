/*
 * Opens, fills and closes the panel of a chosen cell. DisplayUI stores the cell and the game state
 * controller, shows CityUIView if a city stands there or else the land view, and hooks up the
 * close button of the open view. That button does not call HideUI; it only raises an event that
 * asks for deselection. HideUI clears the stored cell and controller, which the handling of
 * pressed offers checks before it acts.
 */
using Engine.Ui;
using Tavu.TurnBasedGame.Map.Entities.Structures;
using Tavu.TurnBasedGame.Research;

namespace UI.LevelUI;

/// <summary>
/// The panel of the chosen cell: that of its city, or of its land. Here the offers of both become actions of the player, or a
/// word about why they cannot.
/// </summary>
public sealed partial class CellUIController : BaseParentViewBehaviour, IMapObjectUI
{
    /// <summary>An offer was pressed that can be used.</summary>
    public const string UseTechnologyOnCellEvent = "_useTechnologyOnCell";
    /// <summary>An offer was pressed that must still be researched.</summary>
    public const string ShowResearchWithTechnologyEvent = "_showResearchWithTechnology";
    /// <summary>A thing on the cell was pressed.</summary>
    public const string SelectableMapObjectClickedEvent = "_showSelectableMO";

    /// <summary>Explains an offer that is held.</summary>
    [Authored] private WindowDefinition? _technologyPopupWindow;
    /// <summary>Explains the offer of a unit. Without it the window of all other offers does.</summary>
    [Authored] private WindowDefinition? _technologyUnitPopupWindow;
    [Authored] private DefaultCellUIController _cellUIController = null!;
    [Authored] public CityUIView CityUIView = null!;
    /// <summary>While it holds, the panel cannot be closed.</summary>
    [Authored] public ICondition? TutorialCondition;
    /// <summary>Where refusals rise.</summary>
    [Authored] public RectTransform MessagePoint = null!;
    [Authored] private NavUISlider slider = null!;
    [Authored] private ClearView? _clearView;

    private GameUIPool? _uiPool;
    /// <summary>
    /// Null while the panel is closed, which HideUI and the use of offers both check.
    /// </summary>
    private HexCell? _targetCell;
    private AGameStateController? _gameStateController;
    /// <summary>
    /// The view that holds the HandleClose listener. Open takes the listener off before switching
    /// to another view, and HideUI before clearing the field.
    /// </summary>
    private ClosableUIView? _currentUIView;

    public void Initialize(TechnologyInfoDictionary technologyInfoDictionary) => _cellUIController.Initialize(technologyInfoDictionary);
    public void SetUIPool(GameUIPool uiPool) => _uiPool = uiPool;

    public void DisplayUI(AGameStateController gameStateController, object target)
    {
        _gameStateController = gameStateController;
        if (target is not HexCell cell)
            return;
        _targetCell = cell;
        SceneObject.SetActive(true);
        var city = cell.GetMapEntityOnCell<BaseCity>();
        // Both go off first, as at most one is switched on again below.
        _cellUIController.SceneObject.SetActive(false);
        CityUIView.SceneObject.SetActive(false);
        if (city != null)
            ShowCity(city);
        else
            ShowLand(cell);
        gameStateController.MapEventAggregator?.Trigger(new CellUIOpenedEvent(cell));
        if (_currentUIView == null)
            return;
        // Removing first keeps it to one listener when the same view is shown again; otherwise one
        // tap could raise the deselection twice.
        _currentUIView.CloseBtn.Clicked.Remove(HandleClose);
        _currentUIView.CloseBtn.Clicked.Add(HandleClose);
        // Without a condition the left side is null, which is not true, so the button shows.
        _currentUIView.CloseBtn.SceneObject.SetActive(TutorialCondition?.Evaluate() != true);
        MapEvents.Raise(new AutoCyclerToggleEvent(Active: false));
        slider.SlideUI(true);
        _clearView.OrNull()?.Free(cell, (RectTransform)_currentUIView.Transform);
    }

    /// <summary>A panel that shows nothing stays as it is.</summary>
    public void HideUI()
    {
        if (!SceneObject.Active || _targetCell == null)
            return;
        _cellUIController.HideCell();
        // An explaining window that closes after this finds neither controller nor cell, so its
        // offer is not used.
        _gameStateController = null;
        _targetCell = null;
        _clearView.OrNull()?.Stop();
        slider.SlideUI(false);
        _currentUIView?.CloseBtn.Clicked.Remove(HandleClose);
        _currentUIView = null;
    }

    /// <summary>Points at the offer of this technology.</summary>
    public void ShowHint(TechnologyPreset preset)
    {
        _cellUIController.ShowHint(preset);
        CityUIView.ShowHint(preset);
    }

    protected override void WhenDestroyed()
    {
        _uiPool = null;
        base.WhenDestroyed();
    }

    private void ShowCity(BaseCity city)
    {
        Open(CityUIView);
        var current = _gameStateController!.World.CurrentPlayer!;
        var owner = city.GetOwnerPlayer();
        // Own means the world's current player, who need not be the local one. The graphic below
        // is selected for the local player's city either way.
        var isOwn = owner != null && ReferenceEquals(owner, current);
        var relation = current.GetRelationTo(city);
        // -1 tells a city without an owner from one of player 0, whose cities are shown as
        // villages.
        CityUIView.SetOwner(owner?.PlayerNumber ?? -1, isOwn);
        // Saved levels count from 0.
        CityUIView.SetLevel(city.Level + 1);
        CityUIView.DisplayCityTitle(owner is not { PlayerNumber: > 0 }, relation, city.Level + 1);
        CityUIView.SetPos(city.GetPosition());
        if (isOwn)
            ShowOwnCity(city);
        else
            ShowForeignCity(owner, relation);
        if (owner is { IsLocalPlayer: true } && city.TryCastGraphic(out BaseCityGraphic? graphic))
            graphic.CitySelected();
    }

    private void ShowOwnCity(BaseCity city)
    {
        CityUIView.SetUnitCount(city.TotalOwnedUnits, city.GetUnitCap());
        CityUIView.SetIncome(city.GetIncomePerTurn());
        CityUIView.SetDevelopment(city.PopulationProgress, city.GetTotalPopulationNeededToLevelUp());
        // The list is given up when the method ends, so SetUnits must be done reading it by then.
        using var units = TempList<AvailableTechnology>.GetList();
        city.GetUnitTechnologies<LandHexUnitPreset>(ResearchScope.OnlyAvailable, units);
        // The city travels with the offers and comes back with a press, so that FindObstacle can
        // check it.
        CityUIView.SetUnits(units, new BuildUnitUIEventArgs(city));
        CityUIView.DisplayTrainHint();
    }

    /// <summary>
    /// Player 0 is checked before the relation, so a village is shown as one even if it counts as
    /// an enemy. A relation that is neither enemy nor friendly gets no info panel.
    /// </summary>
    private void ShowForeignCity(IPlayer? owner, EntityRelation relation)
    {
        CityUIView.HideActions();
        if (owner is { PlayerNumber: 0 })
            CityUIView.DisplayVillage();
        else if (relation == EntityRelation.Enemy)
            CityUIView.DisplayEnemyCity();
        else if (relation == EntityRelation.Friendly)
            CityUIView.DisplayFriendlyCity();
        else
            CityUIView.ShowInfoPanel(false);
    }

    /// <summary>Only for a cell that was chosen itself.</summary>
    private void ShowLand(HexCell cell)
    {
        if (_gameStateController!.GameState is not CellSelectedState state)
            return;
        Open(_cellUIController);
        _cellUIController.ShowCell(state, _gameStateController.World, _gameStateController.World.CurrentPlayerNumber);
        using var offers = TempList<AvailableTechnology>.GetList();
        offers.AddRange(state.AvailableTechnologies);
        // Movement technologies are added only while locked: three available ones, plus two for
        // movement of which one is unlocked, make four offers.
        offers.AddRange(state.AllowMovementTechnologies.Where(offer => !offer.Technology.IsUnlocked));
        _cellUIController.SetActionOptions(offers);
    }

    /// <summary>
    /// Only takes the listener off the former view; DisplayUI attaches it to the new one after the
    /// view is filled.
    /// </summary>
    private void Open(ClosableUIView view)
    {
        if (_currentUIView != view)
            _currentUIView?.CloseBtn.Clicked.Remove(HandleClose);
        _currentUIView = view;
        view.SceneObject.SetActive(true);
    }

    private static void HandleClose() => MapEvents.Raise(UIEvent.DeselectMapObjectBtnEvent);
}
