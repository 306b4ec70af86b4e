/*
 * Draws one unit and its map UI, following the unit's events from LinkToUnit until UnlinkFromUnit.
 * A change of location leads to UpdateState, which places, shows or hides the model, has
 * CreateModel build it once the unit is visible, and then brings the UI in line. The model is
 * copied onto the unit's own transform, so ModelTransform is that same transform. Hit points,
 * highlight and available actions lead to empty virtual handlers, for subclasses to fill.
 */
namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>Shows a unit. Its model stands on the unit's own object, so hiding, showing and destroying the one does it to the other.</summary>
public class UnitGraphic : AMapEntityGraphic<ABaseUnit>
{
    private Vector3 _relativeScale = Vector3.One;

    public UnitGraphic(AWorldGraphics worldGraphics, ABaseUnit unit)
    {
        WorldGraphics = worldGraphics;
        LinkToUnit(unit);
    }

    /// <summary>Floats over the unit.</summary>
    public IMapObjectUIController? MapObjectUIController { get; set; }

    /// <summary>The model's own size.</summary>
    public Vector3 OriginalPrefabScale { get; private set; }

    /// <summary>Makes it smaller or larger for a while, as when it steps into a boat.</summary>
    public Vector3 RelativeScale
    {
        get => _relativeScale;
        set
        {
            _relativeScale = value;
            // Scales from OriginalPrefabScale and not from the present size, so values do not pile
            // up: 0.5 and then 1 brings back the full size.
            if (ModelTransform.OrNull() is { } model)
                model.LocalScale = OriginalPrefabScale * value;
        }
    }

    protected AWorldGraphics? WorldGraphics { get; private set; }
    protected ABaseUnit? Unit { get; private set; }

    public void LinkToUnit(ABaseUnit unit)
    {
        // Whatever was linked before is let go first, so no handler stays on an old unit or is
        // added twice to the same one.
        UnlinkFromUnit();
        Unit = unit;
        if (!unit.Exists())
            return;
        unit.OnContainerLocationChanged += HandleContainerLocationChanged;
        unit.OnUnitHighlightChange += HandleUnitHighlightChange;
        unit.BaseData.OnHitPointsChanged += HandleHitPointsChanged;
        if (unit is IActorEntity actor)
            actor.OnActionAvailableChanged += HandleActionAvailableChanged;
    }

    public void UnlinkFromUnit()
    {
        // A plain null check, so a unit for which Exists is false is let go as well. Taking off a
        // handler that was never added does nothing.
        if (Unit is not { } unit)
            return;
        unit.OnContainerLocationChanged -= HandleContainerLocationChanged;
        unit.OnUnitHighlightChange -= HandleUnitHighlightChange;
        unit.BaseData.OnHitPointsChanged -= HandleHitPointsChanged;
        if (unit is IActorEntity actor)
            actor.OnActionAvailableChanged -= HandleActionAvailableChanged;
        Unit = null;
    }

    public override bool IsVisible(IVisualMapEntity visualMapEntity) => !ForceHidden && visualMapEntity is ABaseUnit { ShownOnCell.IsRevealed: true };

    /// <summary>While the unit walks, its action alone says where the model is.</summary>
    public override void UpdateState(ABaseUnit unit)
    {
        var isVisible = IsVisible(unit);
        if (ModelTransform.OrNull() is { } model)
        {
            if (isVisible && !unit.IsMoving)
                model.LocalPosition = (unit.ContainerLocation as ABaseCell)?.GetUnitPosition() ?? unit.GetPosition();
            model.SceneObject.SetActive(isVisible);
        }
        else if (isVisible)
            CreateModel(unit);
        UpdateUI(unit);
    }

    public override void Destroy()
    {
        // Events go first, so that no change of location can start UpdateState while the parts it
        // needs are taken down.
        UnlinkFromUnit();
        base.Destroy();
        MapObjectUIController?.Destroy();
        MapObjectUIController = null;
        WorldGraphics = null;
    }

    protected virtual void HandleHitPointsChanged(int newValue, int delta) { }
    protected virtual void HandleUnitHighlightChange(ABaseUnit unit, bool highlighted, EntityRelation relation) { }
    protected virtual void HandleActionAvailableChanged(object? sender, System.EventArgs arguments) { }
    protected virtual void OnModelCreated(ABaseUnit unit) { }
    protected virtual bool IsUIVisible(ABaseUnit unit) => IsVisible(unit);

    /// <summary>
    /// Unit is set whenever this runs: the handler is added after Unit is assigned and taken off
    /// before it is cleared.
    /// </summary>
    private void HandleContainerLocationChanged(IMapEntityContainerLocation? newLocation, IMapEntityContainerLocation? previousLocation) => UpdateState(Unit!);

    private void CreateModel(ABaseUnit unit)
    {
        // Leaves ModelTransform as it was when something is missing or the unit is not on a cell,
        // so a later UpdateState tries again.
        if (unit.BaseData.BaseUnitPersistentData.UnitPreset is not { } preset || preset.GetPrefab() is not { } template || unit.ContainerLocation is not ABaseCell cell)
            return;
        EngineObject.Copy(template, unit.Transform);
        ModelTransform = unit.Transform;
        ModelTransform.LocalPosition = cell.GetUnitPosition();
        ModelTransform.Rotation = unit.PersistentData.Direction.ToQuaternion();
        ModelTransform.LocalScale = OriginalPrefabScale = ModelTransform.LocalScale * preset.PrefabScaleModification;
        OnModelCreated(unit);
    }

    private void UpdateUI(ABaseUnit unit)
    {
        // The UI is made the first time it should be seen, and after that hidden and shown.
        // Without a map UI the property stays null, and the next update asks again.
        if (!IsUIVisible(unit))
            MapObjectUIController?.OnHide();
        else if (MapObjectUIController != null)
            MapObjectUIController.OnShow();
        else
            MapObjectUIController = WorldGraphics!.GetMapUI().OrNull()?.CreateMapUI(unit);
    }
}
