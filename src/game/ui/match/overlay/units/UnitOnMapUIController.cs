/*
 * Ties a plate to one unit and turns that unit's events into redraws. Initialize sets the unit,
 * registers the handlers and draws; enabling and disabling register and unregister again, with
 * _isRegistered keeping the two paths from doubling up. While the plate is disabled it hears
 * nothing, so enabling redraws everything. Each frame it follows the unit's position. Clicks on
 * the popups only raise events and change nothing here.
 */
using Engine.Ui;

namespace UI.LevelUI;

/// <summary>
/// The plate of a unit: who it is, how it fares, whether it can still act, what the chosen unit would do to it, and above its
/// head what it can do here. This side hears of its unit, and only while it is seen; the other one shows it.
/// </summary>
public partial class UnitOnMapUIController : AMapObjectUIController, ICameraRotationChangeListener
{
    /// <summary>How high all of it floats over the ground, in the units of the overlay.</summary>
    private const float Height = 93;

    [Authored] public Button? LevelUpPopupButton;
    [Authored] public Button? InteractableMapObjectPopupButton;

    /// <summary>
    /// Both Initialize and WhenEnabled register, in whichever order they come; this lets only the
    /// first one attach.
    /// </summary>
    private bool _isRegistered;
    /// <summary>Where the unit stood last.</summary>
    private Vector3 _place;

    public event Action<ICameraRotationChangeListener>? OnDestroyed;

    /// <summary>
    /// Set by Initialize and cleared on destruction, once the handlers are off.
    /// </summary>
    protected ABaseUnit? TargetUnit { get; private set; }
    protected bool IsRegistered => _isRegistered;

    private static IMapEventAggregator? Events => AGame.TryGetService(out IMapEventAggregator? events) ? events : null;
    private ABaseCell? Cell => TargetUnit.OrNull()?.ContainerLocation as ABaseCell;
    /// <summary>
    /// Null for all but ships with a transport container.
    /// </summary>
    private IMapEntityContainer? Room => (TargetUnit.OrNull() as ShipHexUnit)?.TransportContainer.OrNull()?.MapEntityContainer;
    /// <summary>
    /// Null if the unit's data cannot discover anything.
    /// </summary>
    private DiscoverInteractible? Discovery => (TargetUnit.OrNull()?.BaseData as IAbleToDiscoverInteractibleObject)?.DiscoverInteractible;

    /// <summary>Once.</summary>
    public void Initialize(ABaseUnit unit)
    {
        // First, because the calls below return early or fail to find their data without a unit.
        TargetUnit = unit;
        SetOffset(Height);
        RegisterCallbacks();
        UpdateAll();
    }

    public virtual void OnCameraRotationChanged(Vector3 cameraPosition, Quaternion cameraRotation, bool orthographic, Vector3 lookAtCameraVector) =>
        FacingCamera.Turn(Transform, OffsetContainer, orthographic, lookAtCameraVector);

    /// <summary>
    /// Only the look of readiness is refreshed here; the rest is kept up to date by events.
    /// </summary>
    public override void OnShow()
    {
        base.OnShow();
        UpdateActionAvailable();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        LevelUpPopupButton.OrNull()?.Clicked.Add(HandleLevelUpClicked);
        RegisterCallbacks();
        // Makes up for the changes missed while the handlers were off.
        UpdateAll();
    }

    protected override void WhenDisabled()
    {
        LevelUpPopupButton?.Clicked.Remove(HandleLevelUpClicked);
        UnregisterCallbacks();
        base.WhenDisabled();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        OnDestroyed?.Invoke(this);
        // Needs TargetUnit, so the field is cleared only afterwards. If disabling has already
        // unregistered, the flag makes this do nothing.
        UnregisterCallbacks();
        TargetUnit = null;
    }

    /// <summary>Along with the unit, also when it steps aside for a thing on its cell.</summary>
    protected override void EachFrame()
    {
        base.EachFrame();
        // The transform is written only when the unit has moved since the last frame that placed
        // the plate.
        if (TargetUnit.OrNull() is not { } unit || unit.Transform.Position == _place)
            return;
        _place = unit.Transform.Position;
        Transform.Position = _place;
    }

    /// <summary>
    /// What is attached here has to be detached in UnregisterCallbacks under the same conditions.
    /// Overrides attach their own handlers before calling this, since it sets the flag they test.
    /// </summary>
    protected virtual void RegisterCallbacks()
    {
        if (TargetUnit is not { } unit || _isRegistered)
            return;
        _isRegistered = true;
        var data = unit.BaseData;
        data.OnHitPointsChanged += HandleHitPointsChanged;
        data.OnLevelChanged += HandleLevelChanged;
        data.OnKillCountChanged += HandleNumbersChanged;
        data.OnActionPointsChanged += HandleNumbersChanged;
        // The button is wired only for units that can discover something, unlike the level-up
        // button, which WhenEnabled wires for all.
        if (Discovery is { } discovery)
        {
            discovery.OnCanDiscoverInteractableMapObjectChanged += HandleCanDiscoverChanged;
            InteractableMapObjectPopupButton.OrNull()?.Clicked.Add(HandleDiscoverInteractableMapObjectClicked);
        }
        if (data is AHexUnitData hexData)
        {
            hexData.OnAttackChanged += HandleAttackChanged;
            hexData.OnDefenceChanged += HandleDefenceChanged;
        }
        unit.OnUnitMovingChange += OnUnitMovingChange;
        unit.OnOwnerChanged += HandleOwnerChanged;
        unit.OnDamageTaken += ShowDamage;
        unit.OnDamageDealt += ShowDamageDealt;
        if (unit is IActorEntity actor)
            actor.OnActionAvailableChanged += HandleActionAvailableChanged;
        if (Room is { } room)
        {
            // Arrivals and departures share a handler, because SetIcon counts the room anew in
            // both cases.
            room.OnMapEntityAdded += HandleCrewChanged;
            room.OnMapEntityRemove += HandleCrewChanged;
        }
        unit.OnStateChanged += HandleStateChanged;
    }

    protected virtual void UnregisterCallbacks()
    {
        // Tests for plain null rather than Exists, and the flag keeps a second call from detaching
        // again.
        if (TargetUnit is not { } unit || !_isRegistered)
            return;
        _isRegistered = false;
        var data = unit.BaseData;
        data.OnHitPointsChanged -= HandleHitPointsChanged;
        data.OnLevelChanged -= HandleLevelChanged;
        data.OnKillCountChanged -= HandleNumbersChanged;
        data.OnActionPointsChanged -= HandleNumbersChanged;
        // Taken from the data directly instead of through Discovery, which asks OrNull about the
        // unit first.
        if (data is IAbleToDiscoverInteractibleObject { DiscoverInteractible: { } discovery })
        {
            discovery.OnCanDiscoverInteractableMapObjectChanged -= HandleCanDiscoverChanged;
            InteractableMapObjectPopupButton?.Clicked.Remove(HandleDiscoverInteractableMapObjectClicked);
        }
        if (data is AHexUnitData hexData)
        {
            hexData.OnAttackChanged -= HandleAttackChanged;
            hexData.OnDefenceChanged -= HandleDefenceChanged;
        }
        unit.OnUnitMovingChange -= OnUnitMovingChange;
        unit.OnOwnerChanged -= HandleOwnerChanged;
        unit.OnDamageTaken -= ShowDamage;
        unit.OnDamageDealt -= ShowDamageDealt;
        if (unit is IActorEntity actor)
            actor.OnActionAvailableChanged -= HandleActionAvailableChanged;
        if (Room is { } room)
        {
            room.OnMapEntityAdded -= HandleCrewChanged;
            room.OnMapEntityRemove -= HandleCrewChanged;
        }
        unit.OnStateChanged -= HandleStateChanged;
    }

    /// <summary>On the way there is nothing to do.</summary>
    protected virtual void OnUnitMovingChange(bool isMoving)
    {
        _plate.IsOnTheWay = isMoving;
        // Stopping does not reopen the popup; the next check of what can be discovered does.
        if (isMoving)
            SetCanDiscoverInteractableMapObject(false);
    }

    private void HandleHitPointsChanged(int newValue, int change)
    {
        SetHP(newValue);
        // Only gains get a number here. The number for a hit comes from ShowDamage, which knows
        // its element.
        if (change > 0)
            ShowStatChange(change, UnitAttributeEnum.Hitpoints);
    }

    private void HandleLevelChanged(int newValue, int change) => SetLevel(newValue);
    /// <summary>
    /// The arguments are not needed, since UpdateAll reads the present values from the unit.
    /// </summary>
    private void HandleNumbersChanged(int newValue, int change) => UpdateAll();
    private void HandleAttackChanged(int newValue, int change) => ShowStatChange(change, UnitAttributeEnum.Attack);
    private void HandleDefenceChanged(int newValue, int change) => ShowStatChange(change, UnitAttributeEnum.Defense);
    private void HandleActionAvailableChanged(object? sender, System.EventArgs arguments) => UpdateActionAvailable();

    private void HandleCrewChanged(IMapEntity crew) => SetIcon(TargetUnit!);

    /// <summary>
    /// Marking a unit as a target is such a state, so this is how forecasts appear and go.
    /// </summary>
    private void HandleStateChanged(ABaseUnit unit)
    {
        if (unit.Exists())
            UpdateAll();
    }

    private void HandleOwnerChanged(IOwnerEntity? newOwner, IOwnerEntity? previousOwner)
    {
        // Reads the owner from the unit and not from the arguments, so the unit must already
        // belong to the new one.
        UpdateColor();
        UpdateButtonIcons();
    }

    private void HandleCanDiscoverChanged(bool canDiscover)
    {
        UpdateLevelUp();
        // The flag alone does not open the popup: the unit must also be the local player's and
        // standing still. This call ends in UpdateLevelUp again, now with the popup's new state.
        UpdateCanDiscoverInteractableMapObject();
    }

    private void HandleLevelUpClicked() => Events?.Trigger(new UnitLevelUpPAEvent(TargetUnit!));

    private void HandleDiscoverInteractableMapObjectClicked()
    {
        // The place may have gone since the popup opened; then nothing is raised.
        if (Cell?.GetMapEntityOnCell<IInteractableMO>() is { } place)
            Events?.Trigger(new InteractableMODiscoveredPAEvent(place, TargetUnit!));
    }
}
