using Engine.Rendering;
using InventorySystem;
using Newtonsoft.Json;

namespace Map.World;

/// <summary>The units that a player brings into a match. All others are as strong as their kind.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class HexPlayerUnitsData
{
    [JsonProperty("baseUnits")] private List<PlayerUnitDefinition> _units = [];
    [JsonProperty("hero")] private PlayerUnitDefinition _heroUnit;

    public HexPlayerUnitsData() { }

    public HexPlayerUnitsData(List<PlayerUnitDefinition> units, PlayerUnitDefinition heroUnit = default)
    {
        _units = units;
        _heroUnit = heroUnit;
        AddSpawnedUnits();
    }

    public bool HasValidHeroUnit => _heroUnit.IsValid();
    public BaseUnitPreset? GetHeroUnitPreset() => _heroUnit.UnitPreset;
    public bool HasUnit(BaseUnitPreset? unitPreset) => Find(unitPreset) != null;

    /// <summary>The unit of a type of card, such as the player's archers.</summary>
    public bool TryGetUnitForSlot(ItemTypeDefinition unitItemType, [NotNullWhen(true)] out BaseUnitPreset? unit)
    {
        unit = Find(definition => definition.ItemDefinition?.Type == unitItemType)?.UnitPreset;
        return unit != null;
    }

    public bool GetStatsForUnit(BaseUnitPreset unitPreset, out HexUnitLeveledStats stats)
    {
        stats = default;
        if (Find(unitPreset) is { } definition)
            stats = definition.LeveledStats;
        else
            HexUnitLeveledStats.GetBaseStats(unitPreset, ref stats, 1);
        return true;
    }

    /// <summary>A boat is raised like the card of the unit that steps into it.</summary>
    public bool GetStatsForShip(BaseUnitPreset? transportedUnitPreset, BaseUnitPreset shipUnitPreset, out HexUnitLeveledStats stats)
    {
        stats = default;
        if (Find(transportedUnitPreset) is { } crew && CardRegistries.Items.GetUnitItemWithPreset(shipUnitPreset) is { } shipCard)
            PlayerUnitDefinition.GetLeveledStats(shipCard, crew.ItemRarity, crew.Level, crew.Grade, out stats, 1);
        else
            HexUnitLeveledStats.GetBaseStats(shipUnitPreset, ref stats, 1);
        return true;
    }

    /// <summary>The frame of its card; none for units without one.</summary>
    public Sprite? GetBackgroundSpriteForUnit(BaseUnitPreset? unitPreset) => Find(unitPreset)?.ItemRarity?.FrameImage;
    public int GetUnitUpgradeLevel(BaseUnitPreset? unitPreset) => Find(unitPreset)?.Level ?? 0;

    /// <summary>For a unit that the player does not bring, the first one that it does.</summary>
    public PlayerUnitDefinition GetUnitDefinition(BaseUnitPreset? unitPreset) => Find(unitPreset) ?? _units.FirstOrDefault();

    /// <summary>Without the hero.</summary>
    public int GetHighestUnitLevel() => _units.Select(unit => unit.Level).DefaultIfEmpty().Max();

    /// <summary>The hero comes last, in this and all other questions.</summary>
    private PlayerUnitDefinition? Find(Predicate<PlayerUnitDefinition> match)
    {
        var index = _units.FindIndex(match);
        return index >= 0 ? _units[index]
            : _heroUnit.IsValid() && match(_heroUnit) ? _heroUnit
            : null;
    }

    private PlayerUnitDefinition? Find(BaseUnitPreset? unitPreset) => unitPreset == null ? null : Find(definition => definition.UnitPreset == unitPreset);

    /// <summary>Units that an ability brings into the match are raised like the one that has the ability.</summary>
    private void AddSpawnedUnits()
    {
        for (var i = _units.Count - 1; i >= 0; i--)
            AddUnitsSpawnedBy(_units[i]);
        if (HasValidHeroUnit)
            AddUnitsSpawnedBy(_heroUnit);
    }

    private void AddUnitsSpawnedBy(in PlayerUnitDefinition source)
    {
        source.GetLeveledStats(out var stats);
        var ownAbilities = (source.UnitPreset as HexUnitPreset)?.Abilities ?? [];
        foreach (var ability in ownAbilities.Concat(stats.Abilities))
            if (ability is EffectHexUnitAbilityPreset { Effect: IUnitBringingEffect { UnitToSpawnPreset: { } spawned } }
                && !HasUnit(spawned) && CardRegistries.Items.GetUnitItemWithPreset(spawned) is { } card)
                _units.Add(new PlayerUnitDefinition(card, source.ItemRarity, source.Level, source.Grade, source.MaxHitPointsMultiplier));
    }
}
