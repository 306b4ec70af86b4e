/*
 * Wraps a unit's data for path planning, so that a planned unit can still be asked as a hex unit.
 * The hex properties read through to the original at each call, so they show its present state and
 * not a snapshot. Notifying and restoring are empty here, so neither touches the original.
 */
namespace Map.World;

/// <summary>Looks ahead with the strength, abilities and effects of the real unit. Effects that it is given reach that unit.</summary>
public sealed class HexPathfindingModifiedBaseUnitData(IBaseUnitData originalData) : PathfindingModifiedBaseUnitData(originalData), IHexUnitData
{
    /// <summary>
    /// Subscribers are dropped, as the wrapper raises neither event; listen on the original
    /// instead.
    /// </summary>
    public event IntValueChangedHandler? OnAttackChanged { add { } remove { } }
    public event IntValueChangedHandler? OnDefenceChanged { add { } remove { } }

    public HexUnitPreset? Preset => CastOriginalHexUnitData.Preset;
    public IHexUnitPersistentData HexUnitPersistentData => CastOriginalHexUnitData.HexUnitPersistentData;
    public HexUnitLeveledStats CurrentLeveledStats => CastOriginalHexUnitData.CurrentLeveledStats;
    public BaseUnitPresetStats CurrentStatPreset => CastOriginalHexUnitData.CurrentStatPreset;
    public int BaseAttackFactor => CastOriginalHexUnitData.BaseAttackFactor;
    public int BaseDefenceFactor => CastOriginalHexUnitData.BaseDefenceFactor;
    public Damage MainAttackDamage => CastOriginalHexUnitData.MainAttackDamage;
    public Damage CounterAttackDamage => CastOriginalHexUnitData.CounterAttackDamage;
    public IReadOnlyList<ICombatEffect>? AttackEffects => CastOriginalHexUnitData.AttackEffects;
    public bool CapableOfCityCapture => CastOriginalHexUnitData.CapableOfCityCapture;
    public bool CanGatherResourcesOutsideOfCity => CastOriginalHexUnitData.CanGatherResourcesOutsideOfCity;
    public EffectContainerGroup EffectContainerGroup => CastOriginalHexUnitData.EffectContainerGroup;

    /// <summary>
    /// The constructor takes any IBaseUnitData, but one that is not an IHexUnitData throws an
    /// InvalidCastException when a hex property is first read.
    /// </summary>
    private IHexUnitData CastOriginalHexUnitData => (IHexUnitData)OriginalData;

    public void ApplyStatusEffect(IEffect effect) => CastOriginalHexUnitData.ApplyStatusEffect(effect);
    public void NotifyDataChange() { }
    public void RestoreSavedPoints() { }
}
