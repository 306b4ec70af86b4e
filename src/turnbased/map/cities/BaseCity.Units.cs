using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Map;

/// <summary>Which units the city can keep and train.</summary>
public abstract partial class BaseCity
{
    /// <summary>What those units own themselves is not counted.</summary>
    public int TotalOwnedUnits => this.GetCountOfOwnedEntitiesOfType<ABaseUnit>(recursive: false);

    public int GetUnitCap() => CityPreset.GetCurrentBasePopulation(Level) + BonusUnitCap + (IsCapital ? 1 : 0);

    /// <summary>Below 0 when the city has more than it can keep.</summary>
    public int RemainingUnitCap() => GetUnitCap() - TotalOwnedUnits;

    /// <summary>If only there were room on the cell.</summary>
    public virtual bool CanSpawnUnitOnFreeCell() => TotalOwnedUnits < GetUnitCap();
    public virtual bool CanSpawnUnit() => !BaseCell.IsTaken && CanSpawnUnitOnFreeCell();
    public virtual bool CanSpawnUnit(BaseUnitPreset unitPreset) => CanSpawnUnit() && CanSpawnSpecificUnit(unitPreset);
    public bool CanSpawnUnit(AvailableTechnology availableTechnology) => CanSpawnUnit() && CanSpawnSpecificUnit(availableTechnology);

    /// <summary>The city is large enough for it.</summary>
    public virtual bool CanSpawnSpecificUnit(BaseUnitPreset unitPreset) => Level >= unitPreset.BuildingLevelRequirement;
    public bool CanSpawnSpecificUnit(AvailableTechnology availableTechnology) =>
        availableTechnology.GetUnitPreset() is { } unitPreset && CanSpawnSpecificUnit(unitPreset);

    /// <summary>What its player can train and could research. Adds to the given list.</summary>
    public List<AvailableTechnology>? GetUnitTechnologies<T>(ResearchScope researchScope, List<AvailableTechnology>? destList = null) where T : BaseUnitPreset =>
        this.TryCastOwnerPlayer(out ATechPlayer? player) ? player.GetUnitTechnologies<T>(researchScope, destList) : destList;

    /// <summary>Adds to the given list, or to a new one.</summary>
    public virtual List<SpawnableUnit> GetSpawnableUnits(IReadOnlyList<AvailableTechnology> availableTechnologies, List<SpawnableUnit>? spawnableUnits = null)
    {
        spawnableUnits ??= new(availableTechnologies.Count);
        var canSpawn = CanSpawnUnit();
        foreach (var technology in availableTechnologies)
            spawnableUnits.Add(new(technology, canSpawn && CanSpawnSpecificUnit(technology)));
        return spawnableUnits;
    }
}
