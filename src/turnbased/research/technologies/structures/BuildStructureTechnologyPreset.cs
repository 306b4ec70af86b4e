using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Builds on cells that fulfil all its conditions, in the order of the fields.</summary>
public sealed class BuildStructureTechnologyPreset : ABuildStructureTechnologyPreset
{
    /// <summary>Whose land it may be.</summary>
    [Authored] public EntityRelationGroupMask AllowedRelationMask = EntityRelationGroupMask.All;
    /// <summary>It may also stand where the land is nobody's.</summary>
    [Authored] public bool UnownedLandAllowed;
    /// <summary>Beside a city that belongs to somebody, or beside a building of its kind.</summary>
    [Authored] public bool OnlyNextToCityOrSameStructure;
    [Authored] public bool OnlyOnePerCity;
    /// <summary>Empty: any terrain.</summary>
    [Authored] public TerrainTilePreset[] AllowedTilePresets = [];
    /// <summary>Only beside certain terrains.</summary>
    [Authored] public bool OnlyBuildNextToTerrainPresets;
    [Authored] private TerrainTilePreset[] allowedNeighborTerrainPresets = [];
    /// <summary>One of these must be there; the building uses it up.</summary>
    [Authored] public AMapObjectPreset[] RequiredMapObjectPresets = [];
    /// <summary>Nothing with one of these tags may be there.</summary>
    [Authored] public string[] ForbiddenTags = [];

    /// <summary>The building looks towards the first neighbour of a certain terrain.</summary>
    [Authored] public bool OverrideDirectionToTerrain;
    [Authored] public TerrainTag RotateToTerrainType;
    [Authored, Term] public string OnePerCityTerm = "";
    /// <summary>Names what must be there.</summary>
    [Authored, Term] public string BuildOnTerm = "";
    /// <summary>Names what must stand beside it.</summary>
    [Authored, Term] public string BuildNextToTerm = "";
    /// <summary>Tells how much the city grows by each of those.</summary>
    [Authored, Term] public string AdditionalPopulationTerm = "";

    public override bool IsValidFor(IGameWorld gameWorld, ABaseCell cell, int playerNumber) =>
        IsLandAllowed(gameWorld, cell, playerNumber)
        && (!OnlyNextToCityOrSameStructure || cell is not AHexagonCell || GetNeighbours(cell).Any(HoldsCityOrSameStructure))
        && !(OnlyOnePerCity && cell.GetMapEntityOnCell<OwnedLand>()?.Owner is BaseCity city && city.IsOwningEntityWithBuildablePreset(BuildablePreset!))
        && (AllowedTilePresets.Length == 0 || AllowedTilePresets.Contains(cell.Data.TerrainTilePreset))
        && HasValidNeighborTilesTerrainType(cell)
        && IsBesideAggregatedBuilding(cell)
        && (RequiredMapObjectPresets.Length == 0 || GetOneOfPresets(cell, RequiredMapObjectPresets) != null)
        && !ContainsOneOfTags(cell, ForbiddenTags);

    public override Direction GetDirection(ABaseCell? forCell)
    {
        if (OverrideDirectionToTerrain && forCell is AHexagonCell hexagon)
            foreach (var neighbour in GetNeighbours(hexagon))
                if (neighbour is AHexagonCell && (neighbour.Data.TerrainTilePreset!.TerrainTags & RotateToTerrainType) != 0)
                    return hexagon.GetNeighborDirection((AHexagonCell)neighbour);
        return Direction.N;
    }

    /// <summary>Whether trees or a resource will be lost that the building does not need.</summary>
    public bool WillDestroySomeResourceDestroyed(ABaseCell targetCell) =>
        targetCell.AllTags.Contains(BaseMapObjectTags.Trees) && !Array.Exists(RequiredMapObjectPresets, preset => HasTag(preset, BaseMapObjectTags.Trees))
        || targetCell.AllTags.Contains(BaseMapObjectTags.Resource) && !ContainsOnlyRequiredObjects(targetCell);

    /// <summary>With several required objects a resource always differs from one of them, so the answer is no.</summary>
    public bool ContainsOnlyRequiredObjects(ABaseCell targetCell) =>
        RequiredMapObjectPresets.Length > 0
        && !GetObjectPresets(targetCell).Any(preset => HasTag(preset, BaseMapObjectTags.Resource) && Array.Exists(RequiredMapObjectPresets, required => required != preset));

    /// <summary>The kind of the first object on the cell that is one of them.</summary>
    public AMapObjectPreset? GetOneOfPresets(ABaseCell cell, AMapObjectPreset[] presets) => GetObjectPresets(cell).FirstOrDefault(presets.Contains);

    public bool ContainsOneOfTags(ABaseCell cell, string[] tags) => cell.AllTags.Overlaps(tags);

    public bool HasValidNeighborTilesTerrainType(ABaseCell? forCell)
    {
        if (!OnlyBuildNextToTerrainPresets || forCell is not AHexagonCell { Neighbors: not null })
            return true;
        return GetNeighbours(forCell).Any(neighbour => neighbour.Data?.TerrainTilePreset is { } tile
            && (allowedNeighborTerrainPresets.Length == 0 || allowedNeighborTerrainPresets.Contains(tile)));
    }

    /// <summary>What it needs lies hidden there: offering the building would tell so.</summary>
    internal bool BetraysHiddenResource(ABaseCell cell) =>
        cell.TryGetMapEntityOnCell(out HiddenMapResource? resource) && !resource.Data.Discovered && RequiredMapObjectPresets.Contains(resource.Data.Preset);

    public override I2UniversalTranslation GetTitleTranslation() => base.GetTitleTranslation() with { LocalizeParams = [GetBuildingParam(BuildablePreset!.TitleTerm)] };
    public override I2UniversalTranslation GetDescriptionTranslation() =>
        base.GetDescriptionTranslation() with { LocalizeParams = [GetBuildingParam(BuildablePreset!.TitleTerm)] };

    public override bool GetTechnologyWithInfo(Technology technology, TechnologyInfoDictionary dictionary)
    {
        if (RequiredMapObjectPresets.Length == 0 || !HasInfo && (LockedInfo == null || technology.IsUnlocked))
            return false;
        foreach (var preset in RequiredMapObjectPresets)
            dictionary.GetTechList(preset).Add(technology);
        return true;
    }

    public override List<I2UniversalTranslation> GetAdditionalInfo(List<I2UniversalTranslation>? additionalInfo)
    {
        additionalInfo ??= new(1);
        if (OnlyOnePerCity)
            additionalInfo.Add(new(OnePerCityTerm));
        foreach (var preset in RequiredMapObjectPresets)
            if (TryGetTitleTerm(preset, out var resourceTerm))
                additionalInfo.Add(new(BuildOnTerm, 0, [new TermLocalizeParam("Resource", resourceTerm)]));

        if (BuildablePreset is not (ICityDevelopmentSourcePreset and IAggregationBMOPreset aggregation))
            return base.GetAdditionalInfo(additionalInfo);
        if (aggregation.GetAggregatedObjects() is [{ CityDevelopment: { } growth } entry, ..] && TryGetTitleTerm(entry.AggregatedObject, out var buildingTerm))
        {
            additionalInfo.Add(new(BuildNextToTerm, 0, [GetBuildingParam(buildingTerm)]));
            additionalInfo.Add(new(AdditionalPopulationTerm, 0, [GetRewardParam(growth), GetBuildingParam(buildingTerm)]));
        }
        return additionalInfo;
    }

    private bool IsLandAllowed(IGameWorld gameWorld, ABaseCell cell, int playerNumber) =>
        cell.TryGetMapEntityOnCell(out OwnedLand? land)
            ? AllowedRelationMask.ContainsRelation(land.GetRelationTo(gameWorld.GetPlayerByItsNumber(playerNumber)))
            : UnownedLandAllowed;

    private bool HoldsCityOrSameStructure(ABaseCell cell)
    {
        for (var i = 0; i < cell.MapEntityContainer?.Count; i++)
            if (cell.MapEntityContainer[i] is IBuildableMapObject building && building.BuildablePreset == BuildablePreset
                || cell.MapEntityContainer[i] is BaseCity && cell.GetMapEntityOnCell<OwnedLand>()?.Owner != null)
                return true;
        return false;
    }

    /// <summary>A building that lives by others, like a mill by farms, needs one beside it that is not another player's.</summary>
    private bool IsBesideAggregatedBuilding(ABaseCell cell)
    {
        if (cell is not AHexagonCell || (BuildablePreset as IAggregationBMOPreset)?.GetAggregatedObjects() is not [{ AggregatedObject: ABuildablePreset wanted }, ..])
            return true;
        return GetNeighbours(cell).Any(neighbour => neighbour is AHexagonCell && neighbour.GetBuildableMOWithPreset(wanted) && !cell.IsOtherPlayersLand(neighbour));
    }

    private static IEnumerable<ABaseCell> GetNeighbours(ABaseCell cell) => cell.GetCachedNeighbours()?.OfType<ABaseCell>() ?? [];

    private static IEnumerable<AMapObjectPreset> GetObjectPresets(ABaseCell cell)
    {
        for (var i = 0; i < cell.MapEntityContainer?.Count; i++)
            if (cell.MapEntityContainer[i].PersistentData is IMapObjectData { MapObjectPreset: { } preset })
                yield return preset;
    }

    private static bool HasTag(AMapObjectPreset preset, string tag) => preset.Tags?.Contains(tag) ?? false;

    private static bool TryGetTitleTerm(AMapObjectPreset? preset, out string term)
    {
        term = preset is MapObjectPreset or ABuildablePreset ? ((ISelectableMapObjectPreset)preset).TitleTerm : "";
        return term.Length > 0;
    }

    private static TermLocalizeParam GetBuildingParam(string term) => new("Building", term);
}
