using Newtonsoft.Json;

namespace Map.World;

public interface IHexUnitPersistentData : IBaseUnitPersistentData, IHasEffectContainer
{
    HexUnitLeveledStats LeveledStats { get; }
    bool StatsSet { get; }

    /// <summary>Made in this session, and no unit has lived with it yet. Not saved.</summary>
    bool IsNew { get; set; }

    /// <summary>Once, when the unit is made.</summary>
    void SetLeveledStats(ref HexUnitLeveledStats stats);
}

/// <summary>The saved record of a unit, with the numbers that it was born with and the effects that it has now.</summary>
[JsonTypeName("_HexUnitD")]
public class HexUnitPersistentData(int entityID) : BaseUnitPersistentData(entityID), IHexUnitPersistentData, IHasReadonlyEffectContainer, IEffectDataContainer
{
    private EffectContainerProxy? _effects;

    [JsonProperty("Effects")] public List<IEffect>? EffectsData { get; set; }
    [JsonProperty("stats")] private HexUnitLeveledStats _leveledStats;
    [JsonProperty("statsSet")] public bool StatsSet { get; private set; }

    public bool IsNew { get; set; }
    public HexUnitLeveledStats LeveledStats => _leveledStats;

    /// <summary>Made when it is first asked for, so that it follows the effects of a loaded match too.</summary>
    public IEffectContainer GetEffectContainer => _effects ??= new(this);
    IReadonlyEffectContainer IHasReadonlyEffectContainer.GetEffectContainer => GetEffectContainer;

    public void SetLeveledStats(ref HexUnitLeveledStats stats)
    {
        if (StatsSet)
            Debug.LogError($"[{GetType().FullName}] Stats already set up");
        StatsSet = IsNew = true;
        _leveledStats = stats;
        foreach (var ability in stats.Abilities)
            if (ability is EffectHexUnitAbilityPreset { Effect: { } effect })
                GetEffectContainer.AddEffect(effect.GetCopy());
        HitPoints = stats.MaxHitPoints;
    }
}

public interface IHexTransporterUnitPersistentData : IHexUnitPersistentData, ITransporterUnitPersistentData;

/// <summary>The saved record of a boat with whom it carries.</summary>
[JsonTypeName("_ShipUn")]
public class ShipUnitPersistentData(int entityID) : HexUnitPersistentData(entityID), IHexTransporterUnitPersistentData
{
    [JsonProperty("MEDC")] public MapEntityDataContainer MapEntityDataContainer { get; private set; } = new();
}
