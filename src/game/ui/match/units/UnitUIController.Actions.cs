/*
 * Runs the row of action buttons for the selected unit. WireActions attaches the handlers and
 * UnwireActions takes the same ones off. ShowActions decides which buttons apply to _targetUnit,
 * then hands the list to RememberOffered and, for an owned unit, to ShowHint. A click does not
 * change the unit directly: Act raises a click mark and then an event on MapEvents, and leaves the
 * change to whoever listens. The handlers read _targetUnit at the time of the click, so it has to
 * be set as long as the buttons can be pressed.
 */
using Engine.Ui;
using Shop;
using Tutorials;

namespace UI.LevelUI;

public sealed partial class UnitUIController
{
    /// <summary>From a button to where its click is seen.</summary>
    private static readonly Vector3 ClickOffset = new(-1.5f, 2, 0);

    /// <summary>The row of what it can do.</summary>
    [Authored] public SceneObject ActionsParent = null!;
    [Authored] public Button DetailBtn = null!;
    [Authored] public Button CloseBtn = null!;
    [Authored] public Button NextUnitBtn = null!;
    /// <summary>How many can still act.</summary>
    [Authored] private Text? _nextUnitCount;

    [Authored] public Button LevelUpBtn = null!;
    [Authored] public Button CaptureCityBtn = null!;
    [Authored] public Button DiscoverInteractableMapObjectBtn = null!;
    [Authored] public Image DiscoverInteractableMapObjectIcon = null!;
    [Authored] public Button FreeHealBtn = null!;
    [Authored] public Text FreeHealAmountText = null!;
    /// <summary>The bard can help, too.</summary>
    [Authored] public VideoButtonWithCurrencySkip AdHealBtn = null!;
    [Authored] public Text AdHealAmountText = null!;
    [Authored] public Button GatherResourcesBtn = null!;
    [Authored] public Button DefensiveStanceBtn = null!;
    [Authored] public ICondition? DefensiveStanceShowCondition;
    [Authored] public Button DisbandUnitBtn = null!;
    [Authored] public CurrencyDisplay DisbandAmountDisplay = null!;

    /// <summary>
    /// Together with _offeredTo this is the row as it was last shown, by which RememberOffered
    /// tells whether anything changed.
    /// </summary>
    private readonly List<Button> _offered = [];
    private ABaseUnit? _offeredTo;
    /// <summary>
    /// Null while nothing is wired.
    /// </summary>
    private (Button Button, Action Handler)[]? _wired;
    private bool _showNextUnitBtn;

    /// <summary>Counts from the next look at the unit on.</summary>
    public void HandleActorsChangedEvent(ActorsChangedEvent actorsChanged)
    {
        // With a single actor there is no other to go on to, so 2 is the lowest count that allows
        // the button. The number itself is written at once.
        _showNextUnitBtn = actorsChanged is { ActorCount: > 1, CityMode: false };
        _nextUnitCount.OrNull()?.Value = actorsChanged.ActorCount.ToString();
    }

    /// <summary>Each button once. Those that the unit has no use for are hidden.</summary>
    private void WireActions()
    {
        _wired =
        [
            (LevelUpBtn, HandleLevelUpClicked),
            (CaptureCityBtn, HandleCaptureCityClicked),
            (DiscoverInteractableMapObjectBtn, HandleDiscoverInteractableMapObjectClicked),
            (FreeHealBtn, HandleFreeHealBtnClicked),
            (GatherResourcesBtn, GatherResourcesBtnClicked),
            (DefensiveStanceBtn, DefensiveStanceBtnClicked),
            (DisbandUnitBtn, DisbandUnitBtnClicked),
            (NextUnitBtn, HandleNextUnitClicked),
            (CloseBtn, CloseUIClicked),
            (DetailBtn, DetailBtnClicked),
        ];
        foreach (var (button, handler) in _wired)
            button.Clicked.Add(handler);
        // Stands apart from the list because this heal is due when the video signal arrives, not
        // when the button is clicked.
        AdHealBtn.SignalVideoWatched.AddListener(HandleAdHealPaid);
        // A missing condition counts as met: null differs from false, so only a condition that
        // answers false hides the button.
        CloseBtn.SceneObject.SetActive(TutorialCondition?.Evaluate() != false);
        DetailBtn.IsEnabled = unitDetailWindow.Exists();
    }

    private void UnwireActions()
    {
        // An empty list stands in when nothing was wired, so this can be called without
        // WireActions or twice in a row.
        foreach (var (button, handler) in _wired ?? [])
            button.Clicked.Remove(handler);
        AdHealBtn.OrNull()?.SignalVideoWatched.RemoveListener(HandleAdHealPaid);
        _wired = null;
    }

    private void ShowActions(bool isOwned)
    {
        var unit = _targetUnit!;
        var healing = unit.SceneObject.Get<IUnitHealing>();
        // CanHeal also writes the amount beside the button, as long as the heal is available.
        var canHeal = CanHeal(UnitHealType.FreeManual, FreeHealAmountText);
        var canSongHeal = CanHeal(UnitHealType.AdManual, AdHealAmountText) && !AGame.IsServiceRegistered<HexInitialTutMatchController>();

        var place = FindPlace();
        if (place != null)
            DiscoverInteractableMapObjectIcon.Sprite = place.BuildablePreset.Icon;

        var canDisband = isOwned && unit is IDisbandableUnit disbandable && disbandable.CanBeDisbanded();
        // The cast holds because canDisband is true only for an IDisbandableUnit.
        if (canDisband)
            DisbandAmountDisplay.SetAmount(((IDisbandableUnit)unit).GetDisbandValue());

        // The order of the Offer calls matters only in that it stays the same: RememberOffered
        // compares the lists position by position.
        using var offered = TempList<Button>.GetList();
        Offer(FreeHealBtn, canHeal);
        Offer(AdHealBtn.Button, canSongHeal);
        Offer(CaptureCityBtn, isOwned && unit is HumanoidHexUnit { CanCaptureCity: true, ActionPoints: > 0 });
        Offer(LevelUpBtn, isOwned && unit.IsReadyToLevelUp());
        Offer(GatherResourcesBtn, isOwned && CanGather());
        Offer(DiscoverInteractableMapObjectBtn, isOwned && unit.BaseData is IAbleToDiscoverInteractibleObject { CanDiscoverInteractibleNow: true });
        Offer(DisbandUnitBtn, canDisband);
        Offer(DefensiveStanceBtn, isOwned && CanDefend());
        // Not counted among the offered buttons, so on its own it neither opens the row nor keeps
        // the hint away.
        NextUnitBtn.SceneObject.SetActive(isOwned && _showNextUnitBtn && !HexInitialTutMatchController.IsLeading);
        ActionsParent.SetActive(offered.Count > 0);
        RememberOffered(offered);
        if (isOwned)
            ShowHint(offered.Count > 0);

        bool CanHeal(UnitHealType type, Text amount)
        {
            // A unit without a healing component gives null, which is not true, and so counts as
            // unable to heal.
            if (!isOwned || healing?.IsHealAvailable(World, type) != true)
                return false;
            amount.Value = "+" + healing.HealAmount(World, type);
            return true;
        }

        void Offer(Button button, bool isPossible)
        {
            button.SceneObject.SetActive(isPossible);
            if (isPossible)
                offered.Add(button);
        }
    }

    /// <summary>Buttons move up where others go, and act for whoever is chosen.</summary>
    private void RememberOffered(List<Button> offered)
    {
        // The same unit with the same buttons means that nothing has moved, and a mere refresh
        // must not deafen them again. If a unit had heal and level up and only level up remains
        // after healing, the lists differ and the button is deafened.
        if (_offeredTo == _targetUnit && _offered.SequenceEqual(offered))
            return;
        _offeredTo = _targetUnit;
        _offered.Clear();
        // Copied, because the temporary list is given back when ShowActions ends.
        _offered.AddRange(offered);
        foreach (var button in offered)
            button.Deafen();
    }

    /// <summary>Words only where nothing is left to do: the marks on the map say the rest.</summary>
    private void ShowHint(bool isAnyAction)
    {
        var canAttack = _gameStateController!.GameState is UnitSelectedState { HasEnemyInRange: true };
        var canMove = _targetUnit!.MovementPoints > Fixed64.Zero;
        // Attack comes before movement: a unit that can do both gets the attack term.
        InfoLocalize.Term = canAttack ? AttackHintTerm : canMove ? MovementHintTerm : NoActionAvailableTerm;
        // One offered button is enough to keep the hint hidden, even when the unit can neither
        // attack nor move.
        InfoGO.SetActive(!canAttack && !canMove && !isAnyAction);
    }

    /// <summary>
    /// Both the unit and the current state must agree. In any state other than UnitSelectedState
    /// the answer is false.
    /// </summary>
    private bool CanGather() =>
        _targetUnit is HexLandUnit unit && unit.CanGatherResources(unit.GetOwnerPlayer() as HexPlayer, World)
        && _gameStateController!.GameState is UnitSelectedState { IsCellUnitTechnologyAvailable: true };

    /// <summary>
    /// Needs action points and movement points that are both still above zero, and a stance that is
    /// not already taken. A missing show condition counts as met.
    /// </summary>
    private bool CanDefend() =>
        _targetUnit is { DefensiveStanceActive: false, ActionPoints: > 0 } unit && unit.MovementPoints > Fixed64.Zero && DefensiveStanceShowCondition?.Evaluate() != false
        && !AGame.IsServiceRegistered<HexInitialTutMatchController>();

    /// <summary>
    /// Null when the container of the unit is not a cell; FindPlace then gives null as well.
    /// </summary>
    private ABaseCell? FindCell() => _targetUnit!.TryCastParentContainerToCell(out ABaseCell? cell) ? cell : null;
    private IInteractableMO? FindPlace() => FindCell()?.GetMapEntityOnCell<IInteractableMO>();

    private void HandleLevelUpClicked() => Act(LevelUpBtn, new UnitLevelUpPAEvent(_targetUnit!));
    private void HandleCaptureCityClicked() => Act(CaptureCityBtn, new CaptureCityByUnitPAEvent(FindCell()?.GetMapEntityOnCell<BaseCity>(), _targetUnit!));
    private void HandleFreeHealBtnClicked() => Act(FreeHealBtn, new UnitHealByPlayerPAEvent(_targetUnit!, CurrentPlayer, UnitHealType.FreeManual));
    private void HandleAdHealPaid() => MapEvents.Raise(new UnitHealByPlayerPAEvent(_targetUnit!, CurrentPlayer, UnitHealType.AdManual));
    private void HandleNextUnitClicked() => Act(NextUnitBtn, new SelectNextActorEvent(FromCycler: false));
    private void DisbandUnitBtnClicked() => Act(DisbandUnitBtn, new UnitDisbandedEvent(_targetUnit!, AddCurrency: true));
    private void DefensiveStanceBtnClicked() => Act(DefensiveStanceBtn, new UnitEnteredDefensiveStanceEvent(_targetUnit!));

    private void HandleDiscoverInteractableMapObjectClicked()
    {
        // The place is looked up again at the click. If there is none by now, the click is still
        // shown but no event about a discovery is raised.
        if (FindPlace() is { } place)
            Act(DiscoverInteractableMapObjectBtn, new InteractableMODiscoveredPAEvent(place, _targetUnit!));
        else
            ShowClick(DiscoverInteractableMapObjectBtn);
    }

    /// <summary>What can be gathered is offered by the panel of the cell.</summary>
    private void GatherResourcesBtnClicked()
    {
        // Moves the selection to the cell under the unit instead of raising an action.
        if (FindCell() is { } cell)
            _gameStateController!.SelectCell(cell);
    }

    private void CloseUIClicked()
    {
        MapEvents.Raise(UIEvent.DeselectMapObjectBtnEvent);
        MapEvents.Raise(new AutoCyclerToggleEvent(Active: false));
    }

    private void DetailBtnClicked()
    {
        if (unitDetailWindow.Exists())
            MatchWindows.Open(unitDetailWindow, _targetUnit);
    }

    private static void ShowClick(Button button) => MapEvents.Raise(new ButtonClicked(button.Transform.Position + ClickOffset));

    /// <summary>
    /// The click mark goes first because it reads the position of the button, and listeners of the
    /// action may hide or move it.
    /// </summary>
    private static void Act<T>(Button button, T action) where T : Tavu.Core.Events.IEvent
    {
        ShowClick(button);
        MapEvents.Raise(action);
    }
}
