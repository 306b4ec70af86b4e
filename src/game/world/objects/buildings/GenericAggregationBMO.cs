/*
 * Feeds a city when buildings of listed kinds stand beside its aggregating building. The building
 * takes its list and settings from the preset in Data, and its two event overrides end in one
 * place, where an AddPopulationToCityEvent is raised for the owning city. Separately, the preset
 * adds up what a cell would yield with its neighbours, without raising anything.
 */
using Tavu.TurnBasedGame.Map.Graphics;

namespace Map.World;

/// <summary>A building that lets its city grow by every building of certain kinds beside it, like a mill by farms.</summary>
public sealed class GenericAggregationBMO : AAggregationBuildableMO<GenericAggregationBMOPersistentData>
{
    public override List<AggregatedObjectEntry>? GetAggregatedObjects() => Data.Preset!.AggregatedObjects;
    public override bool IsAggregatedObject(AMapObjectPreset preset) => GetAggregatedObjects()?.Exists(entry => entry.AggregatedObject == preset) ?? false;
    public override IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics) => this.SetNewGraphic(new MapObjectSinglePrefabGraphic(worldGraphics));

    /// <summary>
    /// The land under the target decides, not the target's own owner. A target that is not on a
    /// cell, or a building without an owner player, gives false.
    /// </summary>
    public bool ShouldAggregateTargetObject(IMapObject targetObject) =>
        targetObject.ContainerLocation is ABaseCell cell && this.TryGetOwnerPlayer(out var player) && Data.Preset!.ShouldAggregatedObjectOnCell(cell, player);

    protected override void OnAggregatedObjectFound(IMapObject mapObject, CurrencyAmountInt? cityDevelopment)
    {
        if (Data.Preset!.AggregateOnBuild)
            OnAggregatedObjectBuilt(mapObject, cityDevelopment);
    }

    protected override void OnAggregatedObjectBuilt(IMapObject mapObject, CurrencyAmountInt? cityDevelopment)
    {
        // Null or zero development raises no event, nor does a building whose Owner is not a city.
        if (Owner is BaseCity city && ShouldAggregateTargetObject(mapObject) && cityDevelopment is { Value: >= 1 })
            MapEvents.Raise(new AddPopulationToCityEvent(city, cityDevelopment.Value, this, mapObject));
    }
}

public sealed class GenericAggregationBMOPreset : AAggregationBMOPreset<GenericAggregationBMOPersistentData, GenericAggregationBMO>
{
    /// <summary>Those that stand there before it count too.</summary>
    [Authored] public bool AggregateOnBuild = true;
    /// <summary>On whose land they count.</summary>
    [Authored] public EntityRelationGroupMask AllowedAggregationRelationMask = EntityRelationGroupMask.Owned;

    public bool ShouldAggregatedObjectOnCell(ABaseCell targetCell, IRelatedEntity builderPlayer) =>
        targetCell.TryGetMapEntityOnCell(out OwnedLand? land) && AllowedAggregationRelationMask.ContainsRelation(land.GetRelationTo(builderPlayer));

    /// <summary>With all that stands around the cell, whoever owns it.</summary>
    public override CurrencyAmountInt? GetTotalCityDevelopment(IGameWorld gameWorld, ABaseCell targetCell)
    {
        // Can be null, so the first match may have to start the sum: null with two matches of 2
        // gives 2, then 4, while null without a match stays null.
        var total = CityDevelopment;
        // A missing neighbour list counts as empty, and cells without a GenericAggregatedMO add
        // nothing.
        foreach (var neighbour in targetCell.GetCachedNeighbours() ?? [])
            if (neighbour?.GetMapEntityOnCell<GenericAggregatedMO>() is { } building)
                foreach (var entry in AggregatedObjects ?? [])
                    if (entry is { AggregatedObject: { } preset, CityDevelopment: { } development } && preset == building.BuildablePreset)
                        total = total?.Add(development) ?? development;
        return total;
    }

    public override GenericAggregationBMOPersistentData GetPersistentData(IEntityIDProvider entityIDProvider, Direction direction) =>
        new(entityIDProvider.GetNewUniqueEntityID()) { Preset = this, Direction = direction };
}
