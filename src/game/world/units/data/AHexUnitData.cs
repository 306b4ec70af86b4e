/*
 * Keeps a unit's effective numbers in a cache built from its record's leveled stats and the
 * effects in one container group. Initialize fills the group, starts the cache from the bare stats
 * and remembers the saved points. From then on each update of the group leads through
 * HandleOnEffectsUpdated to UpdateEffects, which rebuilds the cache, adjusts hit points and
 * movement and raises the events. For a loaded unit, RestoreSavedPoints has to follow once the
 * effects are in. Derived classes supply the record and must call Initialize after setting it.
 */
using Engine.Hosting;
using Engine.Rendering;
using Tavu.I2Utils.UniversalTranslation;

namespace Map.World;

/// <summary>
/// The living numbers of a unit: its saved record, with the effects of its abilities, its own effects and those of its
/// player applied. Tells everybody who listens when one of them changes.
/// </summary>
public abstract partial class AHexUnitData : IHexUnitData
{
    /// <summary>
    /// Holds the preset's container and the record's container after Initialize; others can be
    /// added through the public property.
    /// </summary>
    private readonly EffectContainerGroup _effectContainerGroup = new();
    /// <summary>
    /// Replaced as a whole by Initialize and UpdateEffects. Before Initialize its numbers are all
    /// zero.
    /// </summary>
    private CachedEffectStats _cachedEffectStats;
    /// <summary>
    /// Null for a new unit and after the points have been restored once.
    /// </summary>
    private (int HitPoints, Fixed64 MovementPoints)? _savedPoints;

    public event DataChangedHandler? OnDataChanged;
    public event IntValueChangedHandler? OnHitPointsChanged;
    public event IntValueChangedHandler? OnAttackChanged;
    public event IntValueChangedHandler? OnDefenceChanged;

    public abstract IHexUnitPersistentData HexUnitPersistentData { get; }
    public IBaseUnitPersistentData BaseUnitPersistentData => HexUnitPersistentData;
    public HexUnitPreset? Preset => (HexUnitPreset?)Record.UnitPreset;
    public HexUnitLeveledStats CurrentLeveledStats => Record.LeveledStats;
    public BaseUnitPresetStats CurrentStatPreset => Record.UnitPreset!.GetStats(Record.Level);
    public EffectContainerGroup EffectContainerGroup => _effectContainerGroup;
    public IReadonlyEffectContainer GetEffectContainer => _effectContainerGroup;

    public int EntityID => Record.EntityID;
    public List<int>? OwnedEntities { get => Record.OwnedEntities; set => Record.OwnedEntities = value; }
    public IReadOnlyList<string>? Tags => Preset?.Tags;
    public string TitleTerm => Record.UnitPreset!.TitleTerm;
    public string DescriptionTerm => Record.UnitPreset!.DescriptionTerm;
    public I2UniversalTranslation DescriptionTranslation => new(DescriptionTerm);
    public Sprite? Icon => Record.UnitPreset!.Icon;

    public int MaxHitPoints => _cachedEffectStats.MaxHitPoints;
    public int BaseMaxHitPoints => CurrentLeveledStats.MaxHitPoints;
    public int MaxMovementPoints => _cachedEffectStats.MaxMovementPoints;
    public int BaseMaxMovementPoints => CurrentLeveledStats.MovementPts;
    public int MaxMovementActionPoints => CurrentLeveledStats.MaxMovementActionPts;
    public int TotalActionPoints => CurrentStatPreset.ActionPoints;
    public int TotalRetaliatePoints => CurrentStatPreset.RetaliatePoints;
    /// <summary>
    /// Levels count from 0: with three entries in LevelStats the highest level is 2, shown as 3 by
    /// DisplayLevel.
    /// </summary>
    public int MaxLevel => Record.UnitPreset!.LevelStats.Count - 1;
    public int DisplayLevel => Level + 1;
    public int KillCountToLevelUp => CurrentStatPreset.LevelUpKills;

    public int AttackRange => CurrentLeveledStats.AttackRange;
    public int AttackFactor => _cachedEffectStats.Attack;
    public int BaseAttackFactor => CurrentLeveledStats.AttackFactor;
    /// <summary>
    /// Read from the leveled stats and not from the cache, so effects that raise Attack there leave
    /// it alone.
    /// </summary>
    public int CounterAttack => CurrentLeveledStats.CounterAttack;
    /// <summary>
    /// The stance is asked for at each read, so the bonus needs no recount: a defence of 4 with a
    /// bonus of 2 reads 6 in the stance and 4 outside it.
    /// </summary>
    public int DefenceFactor => _cachedEffectStats.Defense + (Record.DefensiveStanceActive ? _cachedEffectStats.BonusDefenseInDefensiveStance : 0);
    public int BaseDefenceFactor => CurrentLeveledStats.DefenceFactor;
    public Damage MainAttackDamage => MakeDamage(AttackFactor);
    public Damage CounterAttackDamage => MakeDamage(CounterAttack);
    public IReadOnlyList<ICombatEffect>? AttackEffects => (CurrentStatPreset as HexUnitPresetStats)?.AttackEffects;

    /// <summary>
    /// Without an instance to ask, the factor is 1 and the preset's speed stands.
    /// </summary>
    public virtual float MovementSpeed => CurrentStatPreset.MovementSpeed * (VevIvaz.Instance?.AnimationSpeedFactor ?? 1);
    public virtual int ViewDistance => _cachedEffectStats.ViewDistance;
    public virtual int BaseViewDistance => CurrentLeveledStats.ViewDistance;
    public virtual bool CanPassThroughFriendlyUnit => Record.UnitPreset!.CanPassThroughFriendlyUnit;
    public virtual bool CapableOfCityCapture => Preset!.CapableOfCityCapture;

    /// <summary>The ability may also come from the unit's card.</summary>
    public virtual bool CanAttackAfterMoving => Preset!.CanAttackAfterMoving || CurrentLeveledStats.HasAbility<AttackAfterMovingAbilityPreset>();
    public virtual bool CanGatherResourcesOutsideOfCity => Preset!.CanGatherResourcesOutsideOfCity || CurrentLeveledStats.HasAbility<GatherResourcesAbilityPreset>();

    public TerrainTag AllowedTerrain => CurrentStatPreset.AllowedTerrain;
    public TerrainTag ForbiddenTerrain => CurrentStatPreset.ForbiddenTerrain;
    public Sprite? MainIcon => CurrentStatPreset.MainIcon;
    public Sprite? SmallIcon => CurrentStatPreset.SmallIcon;
    public float ModelYOffset => CurrentStatPreset.YOffset;

    /// <summary>
    /// Reads the abstract property each time, so a derived class can exchange its record without
    /// leaving a stale reference here.
    /// </summary>
    private IHexUnitPersistentData Record => HexUnitPersistentData;

    /// <summary>
    /// Goes into the record's own container, which Initialize has put into the group, and not into
    /// the group directly.
    /// </summary>
    public void ApplyStatusEffect(IEffect effect) => Record.GetEffectContainer.AddEffect(effect);
    public void NotifyDataChange()
    {
        foreach (var listener in Delegate.EnumerateInvocationList(OnDataChanged))
            Guard.Call(listener.Invoke, (IBaseUnitData)this);
    }

    public void RestoreSavedPoints()
    {
        // The pattern also tests for null: without saved points the method ends here.
        if (_savedPoints is not var (hitPoints, movementPoints))
            return;
        // Cleared first, so a second call does nothing and cannot undo points spent since.
        _savedPoints = null;
        // Both writes are limited by the cached maxima, which is why the effects must be in
        // before: 14 saved hit points with a base maximum of 10 would be cut to 10 if the effect
        // that adds 5 were still missing.
        SetHitPoints(hitPoints, notify: false);
        MovementPoints = movementPoints;
    }

    /// <summary>The unit is gone: authored containers and those of its player live on without it.</summary>
    public virtual void Dispose()
    {
        // Unsubscribed before the group is emptied, so that clearing it cannot start a recount on
        // a unit that is going away.
        _effectContainerGroup.OnEffectsUpdatedEvent -= HandleOnEffectsUpdated;
        _effectContainerGroup.Clear();
        OnDataChanged = null;
        OnHitPointsChanged = null;
        OnMovementPointsChanged = null;
        OnActionPointsChanged = null;
        GC.SuppressFinalize(this);
    }

    /// <summary>Begins with the numbers of the record. Effects count from their first change on, which the owner's arrival is.</summary>
    protected virtual void Initialize()
    {
        // Initialize may run again with another record. Removing the handler first prevents a
        // double subscription, and does no harm when there was none. It also keeps changes to the
        // group from starting a recount halfway through.
        _effectContainerGroup.OnEffectsUpdatedEvent -= HandleOnEffectsUpdated;
        _effectContainerGroup.Clear();
        if (Preset.Exists())
            _effectContainerGroup.AddEffectContainer(Preset!.GetEffectContainer);
        _effectContainerGroup.AddEffectContainer(Record.GetEffectContainer);
        _effectContainerGroup.OnEffectsUpdatedEvent += HandleOnEffectsUpdated;
        _cachedEffectStats = new CachedEffectStats(CurrentLeveledStats);
        // Taken before a recount can move the points, and before IsNew is cleared below, or a new
        // unit would count as a loaded one.
        _savedPoints = Record.IsNew ? null : (Record.HitPoints, Record.MovementPoints);
        Record.IsNew = false;
    }

    /// <summary>Counts all effects anew. Hit points move with their maximum, and a unit that can still move gets its full movement.</summary>
    protected void UpdateEffects(bool notify)
    {
        // A copy, since the stats are a struct: it keeps the old numbers for the comparisons below
        // while the field is rebuilt.
        var before = _cachedEffectStats;
        var stats = CurrentLeveledStats;
        // Starts again from the bare stats, so an effect that has ended drops out without having
        // to be subtracted.
        _cachedEffectStats = new CachedEffectStats(stats);
        using (var effects = TempPriorityList<IEffect>.GetList())
        {
            _effectContainerGroup.GetEffects(effects);
            foreach (var effect in effects)
                ApplyEffect(effect, stats, ref _cachedEffectStats);
        }
        // The new cache must be in place, as the change is limited by the new maximum. If the
        // maximum goes from 10 to 15, 8 hit points become 13. If it falls from 15 to 10, 3 would
        // become -2, but the lower limit of 1 - 3 = -2 for the change leaves 1. A unit at 0 stays
        // there.
        if (HitPoints > 0) // An effect that ends kills nobody.
            ChangeHitPointsBy(Math.Max(1 - HitPoints, MaxHitPoints - before.MaxHitPoints), notify);
        // Zero is left alone, or a unit that has used up its movement could move again after any
        // effect update. The setter raises its events whatever notify says.
        if (MovementPoints != Fixed64.Zero)
            MovementPoints = (Fixed64)MaxMovementPoints;
        if (!notify)
            return;
        NotifyDataChange();
        if (_cachedEffectStats.Attack != before.Attack)
            Raise(OnAttackChanged, _cachedEffectStats.Attack, _cachedEffectStats.Attack - before.Attack);
        if (_cachedEffectStats.Defense != before.Defense)
            Raise(OnDefenceChanged, _cachedEffectStats.Defense, _cachedEffectStats.Defense - before.Defense);
    }

    /// <summary>
    /// Called once for each effect during a recount. The result is the cache itself, so an override
    /// should call the base and add its own cases.
    /// </summary>
    protected virtual void ApplyEffect(IEffect effect, in HexUnitLeveledStats stats, ref CachedEffectStats result) => result.Apply(effect, stats);

    /// <summary>A display that fails does not spoil the rules.</summary>
    private static void Raise(IntValueChangedHandler? listeners, int value, int delta)
    {
        // Each listener gets its own guarded call, and a null delegate yields no listeners. The
        // values travel in a tuple because the static lambda captures nothing.
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Guard.Call(static call => call.listener(call.value, call.delta), (listener, value, delta));
    }

    private void HandleOnEffectsUpdated(IReadonlyEffectContainer container) => UpdateEffects(notify: true);
    /// <summary>
    /// A range of 1 makes melee damage, 2 or more ranged. The counterattack follows the same range.
    /// </summary>
    private Damage MakeDamage(int amount) => AttackRange > 1 ? Damage.Ranged(amount) : Damage.Melee(amount);
}
