using Hints;
using Hints.Events;
using Tavu.TurnBasedGame.Research;
using Tavu.Tutorials;
using UI.LevelUI.Events;

namespace Tutorials;

/// <summary>What may be tapped, what is pointed at, and what the lesson hears of.</summary>
public sealed partial class HexInitialTutMatchController
{
    private const string ResourceTag = "_Res";

    // What the player has done.
    [Authored] private TutorialLevelContextIdentifier playerUnitSelected = null!;
    [Authored] private TutorialLevelContextPositionRelatedIdentifier playerUnitMoved = null!;
    [Authored] private TutorialLevelContextIdentifier playerNewTurn = null!;
    [Authored] private TutorialLevelContextIdentifier playerCapturedCity = null!;
    [Authored] private TutorialLevelContextIdentifier playerGatheredBerries = null!;
    [Authored] private TutorialLevelContextIdentifier revealLvlUpRewardCollected = null!;
    [Authored] private TutorialLevelContextIdentifier playerCitySelected = null!;
    [Authored] private TutorialLevelContextIdentifier resourcesCellSelected = null!;
    [Authored] private TutorialLevelContextIdentifier playerTrainUnit = null!;
    [Authored] private TutorialLevelContextIdentifier playerEnemyDefeated = null!;

    // What the lesson allows.
    [Authored] private TutorialLevelContextIdentifier disableCellSelection = null!;
    [Authored] private TutorialLevelContextIdentifier enableOnlyBerriesSelection = null!;
    [Authored] private TutorialLevelContextIdentifier enableOnlyMainUnitSelection = null!;
    [Authored] private TutorialLevelContextIdentifier enableOnlyMovementSelection = null!;
    [Authored] private TutorialLevelContextIdentifier enableOnlyAttackSelection = null!;
    [Authored] private TutorialLevelContextIdentifier enableOnlyOwnedCitySelection = null!;
    [Authored] private TutorialLevelContextIdentifier removeCellSelectRestrictions = null!;

    /// <summary>Put on cells that the player's units leave.</summary>
    [Authored] private MovementModifierObjectPreset movementRestrictionObjectPreset = null!;
    /// <summary>From a city to the sign above it that takes the city, in units of the sign.</summary>
    [Authored] private Vector3 CaptureHandOffset = new(-220, 0, 0);

    /// <summary>What the lesson wants to be bought, wherever it is offered.</summary>
    [Authored] private List<TechnologyPreset> OffersToTap = [];

    private bool _isFreePlay;
    /// <summary>What the lesson wants to be tapped next, if that is a cell.</summary>
    private ABaseCell? _nextTap;

    /// <summary>The player is led from step to step: nothing else should call him away. On his march he finds his own way, until he holds the rival's town.</summary>
    public static bool IsLeading => AGame.TryGetService(out HexInitialTutMatchController? match) && (!match._isFreePlay || match.IsEnemyCityHeld);

    /// <summary>The ship sails in, and nothing is told about the wild, whose turn it is.</summary>
    public static bool IsArriving =>
        AGame.TryGetService(out HexInitialTutMatchController? match) && match.World is { TurnNumber: <= 1, CurrentPlayerNumber: < PlayerNumber };

    /// <summary>Where the lesson of the first match sends the player just now.</summary>
    public static ABaseCell? AwaitedCell => AGame.TryGetService(out HexInitialTutMatchController? match) ? match.GetAwaitedCell() : null;

    private IMapEventAggregator Events => World.MapEventAggregator;
    private bool IsEnemyCityHeld => ReferenceEquals(_enemyCity.BaseCell.Units?.FirstOrDefault()?.GetOwnerPlayer(), _player);
    private ABaseCell? UnitCell => _playerInitialUnit.Exists() ? _playerInitialUnit.ContainerLocation as ABaseCell : null;

    private (TutorialLevelContextIdentifier Command, Action Action)[] Commands =>
    [
        (disableCellSelection, DisableCellSelection),
        (enableOnlyBerriesSelection, EnableOnlyBerriesSelection),
        (enableOnlyMainUnitSelection, EnableOnlyMainUnitSelection),
        (enableOnlyMovementSelection, EnableOnlyMovementSelection),
        (enableOnlyAttackSelection, EnableOnlyAttackSelection),
        (enableOnlyOwnedCitySelection, EnableOnlyOwnedCitySelection),
        (removeCellSelectRestrictions, RemoveCellSelectRestrictions),
    ];

    private void ListenToCommands() => Array.ForEach(Commands, pair => pair.Command.TutorialContextActivatedSignal.AddListener(pair.Action));
    private void StopListeningToCommands() => Array.ForEach(Commands, pair => pair.Command.TutorialContextActivatedSignal.RemoveListener(pair.Action));

    private void ListenToMatch()
    {
        _subscriptions.Add<UnitStoppedOnCellEvent>(Events, OnCellSteppedOn);
        _subscriptions.Add<UnitLeftCellEvent>(Events, evt => TryToRestrictMovement(evt.Unit, evt.Cell));
        _subscriptions.Add<RevealCellsInCellRadiusEvent>(Events, OnRevealCells);
        _subscriptions.Add<ToggleHintButtonNotification>(Events, HandleHintToggle);
        _subscriptions.Add<SelectUnitEvent>(Events, HandleSelectUnit);
        _subscriptions.Add<TurnNumberChangeEvent>(Events, _ => HandleNewTurn());
        _subscriptions.Add<CityCapturedEvent>(Events, OnAnyCityCaptured);
        _subscriptions.Add<UseTechnologyOnCellPAEvent>(Events, OnUseTechnologyOnCell);
        _subscriptions.Add<WinnerTeamPreSelected>(Events, _ => playerEnemyDefeated.OnLevelContextActivated());
        _subscriptions.Add<CellSelectedEvent>(Events, OnCellSelected);
        _subscriptions.Add<CellChangeEvent>(Events, OnCellChange);
        _subscriptions.Add<CellUIOpenedEvent>(Events, OnCellUIOpened);
        _subscriptions.Add<GameStateChangedEvent>(Events, PointAgain);
    }

    private void DisableCellSelection() => Allow([]);

    private void EnableOnlyBerriesSelection()
    {
        var resources = World.Cells.Cast<ABaseCell>().Where(cell => cell.AllTags.Contains(ResourceTag)).ToList();
        Allow(resources);
        PointAt<SelectCellEvent>(resources.LastOrDefault());
    }

    private void EnableOnlyMainUnitSelection()
    {
        if (UnitCell is not { } cell)
            return;
        Allow([cell]);
        PointAt<SelectUnitEvent>(cell);
    }

    /// <summary>Where the lesson waits for one cell, only that one is open; or the unit's own, until it is selected.</summary>
    private void EnableOnlyMovementSelection()
    {
        if (GetAwaitedCell() is { } awaited)
        {
            _signs.HideTags();
            var next = _cgsc.GameState is UnitSelectedState { Unit: var unit } && ReferenceEquals(unit, _playerInitialUnit) ? awaited : UnitCell;
            Allow(next == null ? [] : [next]);
            PointAt<UnitStoppedOnCellEvent>(next);
        }
        else if (_cgsc.GameState is UnitSelectedState selected)
        {
            Allow(selected.CellsInRange);
            PointAt<SelectCellEvent>(selected.CellsInRange.FirstOrDefault());
        }
    }

    private void EnableOnlyAttackSelection()
    {
        if (_cgsc.GameState is not UnitSelectedState selected)
            return;
        var cells = selected.UnitsInRange.Select(unit => unit.ContainerLocation).OfType<ABaseCell>().ToList();
        Allow(cells);
        PointAt<SelectUnitEvent>(cells.FirstOrDefault());
    }

    private void EnableOnlyOwnedCitySelection()
    {
        if (!World.TryGetAnyPlayerCity(PlayerNumber, out HexCity? city))
            return;
        Allow([city.BaseCell]);
        PointAt<SelectCellEvent>(city.BaseCell);
    }

    private void RemoveCellSelectRestrictions()
    {
        _isFreePlay = true;
        _cgsc.RemoveCellSelectionRestriction();
        CameraFocus(_playerInitialUnit);
        StartRoutine(LetGoOfCity());
    }

    /// <summary>Who taps twice takes his selection back, and is shown it again. On his march he is shown the way: the map had made room for what he looked at.</summary>
    private void PointAgain(GameStateChangedEvent change)
    {
        ClosePanels();
        if (_isFreePlay && change is { PreviousState: not WaitingForActionToEndState, CurrentState: WaitingForInputState })
            CameraFocus((IMapEntity?)_playerInitialUnit.OrNull() ?? _playerCity);
        // The hand would still point at the cell that the unit is just leaving.
        if (!_isFreePlay && _nextTap != null && change.CurrentState is WaitingForActionToEndState)
            _signs.HideHand();
        if (_isFreePlay || change.CurrentState is not (WaitingForInputState or UnitSelectedState or CellSelectedState))
            return;
        if (GetAwaitedCell() != null)
            EnableOnlyMovementSelection();
        else if (change.CurrentState is WaitingForInputState && _nextTap is { } cell)
            PointAt<SelectCellEvent>(cell);
    }

    /// <summary>While the lark talks or a single button is left, there is no other that a tap could have meant.</summary>
    private void ClosePanels()
    {
        if (SceneManager.FindFirst<HexTutorialController>()?.CurrentStep is { StepType: TutorialStepType.TapToContinue or TutorialStepType.ClickButton })
            Deselect();
    }

    /// <summary>It is selected again after its gift, and its panel would cover who is to march.</summary>
    private IEnumerator LetGoOfCity()
    {
        while (_cgsc.GameState is WaitingForActionToEndState)
            yield return null;
        Deselect();
    }

    private void Deselect()
    {
        if (_cgsc.GameState is CellSelectedState or UnitSelectedState)
            AGame.Instance!.InvokeNextFrame(() => _cgsc.OrNull()?.DeselectAll());
    }

    /// <summary>The lark's words jump up once more for who taps something else.</summary>
    private static void SpeakAgain() => SceneManager.FindFirst<HexTutorialController>()?.ShowBubble();

    private void Allow(List<ABaseCell> cells)
    {
        _nextTap = null;
        _signs.HideHand();
        _cgsc.SetCellSelectionRestriction(cells);
    }

    private ABaseCell? GetAwaitedCell() =>
        SceneManager.FindFirst<HexTutorialController>() is { IsCurrentStepFinished: false } lesson ? FindAwaitedCell(lesson.CurrentStep) : null;

    /// <summary>Until the next event of that kind.</summary>
    private void PointAt<T>(ABaseCell? cell) where T : IEvent
    {
        if (cell == null)
            return;
        _nextTap = cell;
        _signs.ShowHand(cell.Transform.Position);
        _signs.HideHandOn<T>();
    }

    private void OnCellSteppedOn(UnitStoppedOnCellEvent evt)
    {
        _signs.TryToHintAttack(evt.Unit, evt.Cell);
        if (!ReferenceEquals(evt.Unit.GetOwnerPlayer(), _player))
            return;
        playerUnitMoved.OnLevelContextActivated(evt.Cell.OffsetCoord);
        CameraFocus(evt.Unit);
    }

    /// <summary>Each cell gets it once.</summary>
    private bool TryToRestrictMovement(IBaseUnit unit, ABaseCell? cell)
    {
        if ((unit as ABaseUnit)?.GetOwnerPlayer() is not { PlayerNumber: PlayerNumber } || cell is not HexCell left || left.ContainsMapEntity<MovementModifierMO>())
            return false;
        World.CreateNewMovementModifiers(movementRestrictionObjectPreset, left);
        return true;
    }

    private void OnRevealCells(RevealCellsInCellRadiusEvent evt)
    {
        if (_playerCity.Exists() && evt.FromCell == _playerCity.BaseCell)
            _signs.HideEnemyCityBorder();
        if (!evt.AnimateCameraAndPlaySound)
            return;
        revealLvlUpRewardCollected.OnLevelContextActivated();
        if (_playerCity.Exists())
            _playerCity.SetBonusUnitCap(_playerCity.BonusUnitCap + 2, true);
    }

    private void HandleSelectUnit(SelectUnitEvent evt)
    {
        if (!ReferenceEquals(evt.Unit.GetOwnerPlayer(), _player))
            return;
        var isSentSomewhere = GetAwaitedCell() != null;
        if (evt.Unit.ContainerLocation is ABaseCell cell && !_signs.TryToHintAttack(evt.Unit, cell) && !isSentSomewhere && !IsEnemyCityHeld)
            _signs.TryToHintMove(evt.Unit, cell);
        // The way there was chosen for the unit alone, and may have left the goal behind the panels.
        if (!evt.FromClick && isSentSomewhere)
            CameraFocus(evt.Unit);
        playerUnitSelected.OnLevelContextActivated();
    }

    private void HandleNewTurn()
    {
        playerNewTurn.OnLevelContextActivated();
        if (IsEnemyCityHeld)
        {
            _signs.HideEnemyCityTag();
            PointAtCaptureSign(_enemyCity);
            _signs.OnNext<CitySiegeEndedEvent>(OnCitySiegeEnded);
            _signs.HideHandOn<CityCapturedEvent>();
        }
        else if (_playerInitialUnit.Exists() && _cgsc.CanCaptureCity(_playerInitialUnit) && _playerInitialUnit.TryGetMapEntityIfOnCell(out HexCity? city))
        {
            PointAtCaptureSign(city);
        }
    }

    private void PointAtCaptureSign(HexCity city)
    {
        _signs.HideHand();
        _signs.ShowHand(city.GetPosition(), CaptureHandOffset);
    }

    /// <summary>A hint about a city takes the place of the sign above it.</summary>
    private void HandleHintToggle(ToggleHintButtonNotification evt)
    {
        if (evt.Hint is not CaptureCityHint)
            return;
        if (evt.State)
            _signs.HideEnemyCityTag();
        else if (!IsEnemyCityHeld)
            _signs.ShowEnemyCityTag(showBorder: false);
    }

    private void OnCitySiegeEnded(CitySiegeEndedEvent evt)
    {
        _signs.HideHand();
        if (ReferenceEquals(evt.City, _enemyCity))
            _signs.ShowEnemyCityTag(showBorder: false);
    }

    private void OnAnyCityCaptured(CityCapturedEvent evt)
    {
        _signs.HideHand();
        if (ReferenceEquals(evt.City, _enemyCity))
            LightBeacon();
        if (!World.TryGetAnyPlayerCity(PlayerNumber, out _playerCity))
            throw new InvalidOperationException("Player city not found");
        playerCapturedCity.OnLevelContextActivated();
    }

    private void OnUseTechnologyOnCell(UseTechnologyOnCellPAEvent evt)
    {
        if (evt.TechnologyPreset.Type == TechnologyType.Resource)
            playerGatheredBerries.OnLevelContextActivated();
    }

    private void OnCellSelected(CellSelectedEvent evt)
    {
        if (_playerCity.Exists() && evt.Cell == _playerCity.BaseCell)
            playerCitySelected.OnLevelContextActivated();
    }

    private void OnCellChange(CellChangeEvent evt)
    {
        if (_playerCity.Exists() && evt.Cell == _playerCity.BaseCell && evt.Change == ChangeType.EntityAdded && evt.MapEntity is ABaseUnit)
            playerTrainUnit.OnLevelContextActivated();
    }

    private void OnCellUIOpened(CellUIOpenedEvent evt)
    {
        if (!_isFreePlay)
            OffersToTap.ForEach(offer => Events.Trigger(new ToggleTechnologyHintEvent(offer)));
        if (evt.Cell.AllTags.Contains(ResourceTag))
            resourcesCellSelected.OnLevelContextActivated();
    }
}
