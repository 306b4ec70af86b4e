/*
 * Dresses a unit's model with colour, flashes, dimming and effect objects. OnModelCreated finds or
 * adds the HexUnitColor through which the colouring goes; until then, and after Destroy, colour
 * calls do nothing. UpdateState and the Handle methods pass on what has changed on the unit.
 * Status effects are counted by id, so that several of one kind share a single object on the
 * model.
 */
using Engine.Animation;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Map.Presentation;

/// <summary>Shows a unit in its owner's colour: it flashes when something happens to it and darkens when it is done.</summary>
public sealed class HexUnitGraphic(WorldGraphics worldGraphics, ABaseUnit unit) : UnitGraphic(worldGraphics, unit), IStatusEffectGraphic
{
    private const float DoneDim = 0.4f;

    private static readonly Color White = new(1, 1, 1);
    private static readonly Color Red = new(1, 0, 0);
    private static readonly Color Green = new(0, 1, 0);

    private readonly Dictionary<string, EffectCounter> _statusEffects = [];
    private HexUnitColor? _colorizer;
    /// <summary>
    /// Written only by HandleActionAvailableChanged and read only by Flash. UpdateDim asks the unit
    /// itself.
    /// </summary>
    private bool _isActionAvailable;

    /// <summary>Of a model that shoots.</summary>
    public HexAttackProjectileController? ProjectileController { get; private set; }

    /// <summary>Who discovers the land walks through the clouds, and is seen on where he stops. Who has stood there all along waits until they have gone.</summary>
    public override bool IsVisible(IVisualMapEntity visualMapEntity) => base.IsVisible(visualMapEntity)
        && visualMapEntity is ABaseUnit unit && (unit.ShownOnCell is not { IsCovered: true } || unit.IsMoving
            || IsModelVisible && unit.GetOwnerPlayer()?.PlayerNumber == WorldGraphics?.GetObserver());

    public override void UpdateState(ABaseUnit unit)
    {
        base.UpdateState(unit);
        if (!IsVisible(unit))
            return;
        UpdateColor(unit);
        UpdateDim(unit);
    }

    public void UpdateColor(ABaseUnit unit)
    {
        if (unit.TryGetOwnerPlayer(out var owner))
            _colorizer.OrNull()?.UpdateColor(owner.BaseData.Color);
    }

    /// <summary>White is for units that can still act.</summary>
    public void Flash(Color color)
    {
        if (color != White || _isActionAvailable)
            _colorizer.OrNull()?.Flash(color, -1, 0, false);
    }

    public void AddEffect(string id, SceneObject? effectObject)
    {
        // The first effect of an id provides the object; for later ones effectObject is ignored
        // and only the count rises. Without a model or an object nothing is stored, so such an
        // effect is not counted either.
        if (_statusEffects.TryGetValue(id, out var counter))
            counter.Count++;
        else if (ModelTransform.OrNull() is { } model && effectObject.Exists())
            _statusEffects.Add(id, new EffectCounter(EngineObject.Copy(effectObject, model)) { Count = 1 });
    }

    public void RemoveEffect(string id)
    {
        // Unknown ids are ignored. After two calls of AddEffect the first removal leaves 1 and the
        // object stays; the second reaches 0 and destroys it.
        if (!_statusEffects.TryGetValue(id, out var counter) || --counter.Count > 0)
            return;
        EngineObject.Destroy(counter.EffectObject);
        _statusEffects.Remove(id);
    }

    public override void Destroy()
    {
        base.Destroy();
        ProjectileController = null;
        _colorizer = null;
        // Counts do not outlast the model: the next AddEffect of an id starts again at 1 with a
        // new copy.
        _statusEffects.Clear();
    }

    protected override void HandleHitPointsChanged(int newValue, int delta)
    {
        // A delta of 0 flashes red like a loss, and only a real gain adds particles: +3 gives
        // green and particles, -3 only red.
        Flash(delta < 1 ? Red : Green);
        if (delta > 0 && ModelTransform.OrNull() is { } model)
            (WorldGraphics.OrNull() as WorldGraphics)?.PlayHealUnitParticles(model.Position);
    }

    protected override void HandleUnitHighlightChange(ABaseUnit unit, bool highlighted, EntityRelation relation)
    {
        // Only units of the local player answer, and Flash drops the white unless an action is
        // available.
        if (unit.TryGetOwnerPlayer(out var owner) && owner.IsLocalPlayer)
            Flash(White);
    }

    protected override void HandleActionAvailableChanged(object? sender, System.EventArgs arguments)
    {
        if (Unit is not IActorEntity actor)
            return;
        _isActionAvailable = actor.IsActionAvailable;
        UpdateDim(Unit);
    }

    protected override void OnModelCreated(ABaseUnit unit)
    {
        // The cast throws if the unit has a preset of another type, so units shown by this class
        // need a HexUnitPreset.
        var preset = (HexUnitPreset)unit.BaseData.BaseUnitPersistentData.UnitPreset!;
        if (preset.DefaultAnimator.Exists() && ModelTransform!.GetBelow<Animator>() is { } animator)
            animator.Setup = preset.DefaultAnimator;
        ProjectileController = ModelTransform!.GetBelow<HexAttackProjectileController>();
        // A model without a HexUnitColor gets one on its first child, so it must have a child. The
        // renderers are looked up next, before effects are shown.
        _colorizer = ModelTransform!.GetBelow<HexUnitColor>() ?? ModelTransform!.Child(0).SceneObject.Add<HexUnitColor>();
        _colorizer.FindUnitRenderers();
        (unit as BaseHexUnit)?.ShowVisualEffects();
    }

    protected override bool IsUIVisible(ABaseUnit unit) =>
        unit.ContainerLocation is not HexCell { Graphics: { IsAnimatingReveal: true } } && base.IsUIVisible(unit);

    private void UpdateDim(ABaseUnit unit)
    {
        // Units of other players get 0 and so are not dimmed, even with no action left. A unit
        // that is no actor or has no owner keeps its present look.
        if (unit is IActorEntity actor && unit.TryGetOwnerPlayer(out var owner))
            _colorizer.OrNull()?.Dim(owner.IsLocalPlayer && !actor.IsActionAvailable ? DoneDim : 0);
    }

    /// <summary>What is seen of one kind of effect, and how many such effects lie on the unit.</summary>
    private sealed class EffectCounter(SceneObject effectObject)
    {
        public SceneObject EffectObject => effectObject;
        public int Count { get; set; }
    }
}
