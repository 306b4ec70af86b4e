/*
 * Adds objects to a match that is already running. Most Create methods build a fresh record, turn
 * it into an entity with the matching Load method, put it into its cell or container and pass it
 * to OnNewMapObjectCreated, which sets the owner, redraws and tells the object. Buildables are
 * made by their preset instead, and movement modifiers and city land skip that last step.
 * CreateTransportUnitData only makes data for a plan and places nothing. Both ways to a ship share
 * CreateShipRecord, which fits its hit points to the unit that boards.
 */
using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>What comes into a match while it is played: placed, owned, seen, and told that it is there.</summary>
public sealed partial class GameWorld
{
    /// <summary>
    /// Given to ship data that is only a plan, so that no unique ID is drawn for it.
    /// </summary>
    private const int NoEntity = -1;

    public override ABaseUnit CreateNewUnit(BaseUnitPreset unitPreset, IMapEntityContainerLocation containerLocation, IOwnerEntity? owner, Direction direction)
    {
        var record = (HexUnitPersistentData)AMapDataFactory.CreateUnitData(unitPreset, this, 0, direction);
        // The stats have to be in the record before LoadUnit, which initialises the unit from it.
        // Without an owning player, null is passed for the player's unit data.
        AMapDataFactory.SetUnitStats(record, unitPreset, owner.GetOwnerPlayerOrSelf<HexPlayer>()?.Data.UnitsData);
        var unit = LoadUnit(record, containerLocation);
        containerLocation.MapEntityContainer!.Add(unit);
        OnNewMapObjectCreated(unit, owner);
        // Comes last, when the unit already has its place and its owner.
        unit.UpdateUnitStatBonuses(this);
        return unit;
    }

    /// <summary>Still empty: whoever boards it comes by himself.</summary>
    public override ShipHexUnit CreateNewTransportUnit(BaseUnitPreset unitPreset, IMapEntityContainerLocation containerLocation, IOwnerEntity? owner,
        int level, Direction direction, IBaseUnitData? transportedUnitData)
    {
        var ship = LoadShip(CreateShipRecord(GetNewUniqueEntityID(), unitPreset, owner, level, direction, transportedUnitData), containerLocation);
        containerLocation.MapEntityContainer!.Add(ship);
        OnNewMapObjectCreated(ship, owner);
        // The record already holds this number, but registering with an owner came in between and
        // may let effects shift it. It is set again without notice, so the ship shows the hit
        // points of its crew.
        if (transportedUnitData != null)
            ship.ShipData.SetHitPoints(transportedUnitData.HitPoints, notify: false);
        return ship;
    }

    public override ShipUnitData CreateTransportUnitData(BaseUnitPreset unitPreset, IOwnerEntity? owner, int level, Direction direction,
        IBaseUnitData? transportedUnitData)
    {
        var data = new ShipUnitData(CreateShipRecord(NoEntity, unitPreset, owner, level, direction, transportedUnitData));
        // Plans are dropped without a word, and the preset lives for ever.
        if (data.Preset is { GetEffectContainer: { } effects })
        {
            // The preset's own container is taken out before its wrapper goes in; otherwise the
            // same effects would count twice.
            data.EffectContainerGroup.RemoveEffectContainer(effects, dispatchChangeEvent: false);
            data.EffectContainerGroup.AddEffectContainer(new UnheardEffects(effects), dispatchChangeEvent: false);
        }
        return data;
    }

    public override BaseCity CreateNewCity(CityPreset cityPreset, ABaseCell onCell, int level, IOwnerEntity? owner, Direction direction)
    {
        var city = LoadCity(AMapDataFactory.CreateCityData(cityPreset, this, level, direction), (HexCell)onCell);
        // Owner and listeners come before the cell here, the reverse of units: AddMapEntity has
        // not yet run when the city is told that it was added.
        OnNewMapObjectCreated(city, owner);
        onCell.AddMapEntity(city);
        return city;
    }

    public override IBuildableMapObject CreateNewBuildableMapObject(ABuildablePreset buildablePreset, AHexagonCell onCell, IEntityIDProvider entityIDProvider,
        IOwnerEntity? owner, Direction direction, object? creationParams)
    {
        var mapObject = buildablePreset.CreateNewMapObject(onCell, entityIDProvider, direction, creationParams)!;
        mapObject.CreateGraphic(WorldGraphics);
        OnMapEntityAddedToMap(mapObject);
        onCell.AddMapEntity(mapObject);
        OnNewMapObjectCreated(mapObject, owner);
        return mapObject;
    }

    public MovementModifierMO CreateNewMovementModifiers(MovementModifierObjectPreset preset, AHexagonCell onCell)
    {
        // The record holds no more than the preset. The modifier gets no owner and no OnAddedToMap
        // call from here.
        var modifier = LoadMovementModifier(new MovementModifierMOData { Preset = preset }, (HexCell)onCell);
        onCell.AddMapEntity(modifier);
        return modifier;
    }

    /// <summary>False when the cell belongs to a city already.</summary>
    /// <param name="overrideExisting">Takes it from that city.</param>
    public bool CreateCityLand(ABaseCell onCell, BaseCity ownerCity, bool overrideExisting)
    {
        // There are three outcomes: a cell without land gets new land; existing land without
        // overrideExisting returns false and changes nothing; existing land with it is kept and
        // registered with the new city.
        var land = onCell.GetMapEntityOnCell<OwnedLand>();
        if (land != null && !overrideExisting)
            return false;
        if (land == null)
        {
            land = LoadCityLand(AMapDataFactory.CreateCityLandData(this), (HexCell)onCell);
            onCell.AddMapEntity(land);
        }
        ownerCity.RegisterOwnedEntity(land, includingPersistentLayer: true, silently: false);
        return true;
    }

    private void OnNewMapObjectCreated(IMapObject mapObject, IOwnerEntity? owner)
    {
        // The owner comes first, so that the picture and the listeners find the object already
        // owned. With a null owner the object is still redrawn and told.
        if (owner != null && mapObject is IOwnedEntity owned)
            owner.RegisterOwnedEntity(owned, includingPersistentLayer: true, silently: false);
        mapObject.UpdateGraphic();
        if (mapObject is not IAddedToMapListener listener)
            return;
        listener.OnAddedToMap(this);
        listener.OnAddedToMapNewlyCreated(this);
    }

    /// <summary>A ship lasts as long as the unit that boards it.</summary>
    private static ShipUnitPersistentData CreateShipRecord(int entityID, BaseUnitPreset shipPreset, IOwnerEntity? owner, int level, Direction direction, IBaseUnitData? crew)
    {
        var levelStats = shipPreset.GetStats(level);
        var record = new ShipUnitPersistentData(entityID)
        {
            UnitPreset = shipPreset,
            Direction = direction,
            MovementPoints = (Fixed64)levelStats.MaxMovementPoints,
            ActionPoints = levelStats.ActionPoints,
            RetaliatePoints = levelStats.RetaliatePoints,
            Level = level,
        };
        // A ship without a player takes its stats from an empty HexPlayerUnitsData, and one
        // without crew passes null for the crew's preset.
        var player = owner.GetOwnerPlayerOrSelf<HexPlayer>();
        (player?.Data.UnitsData ?? new HexPlayerUnitsData()).GetStatsForShip(crew?.BaseUnitPersistentData.UnitPreset, shipPreset, out var stats);
        if (crew != null)
            stats.MaxHitPoints = GetBornHitPoints(crew.MaxHitPoints, stats, shipPreset, player);
        record.SetLeveledStats(ref stats);
        // The maximum follows the crew's maximum and this follows its current points: a unit with
        // 6 of 10 gives a ship that stands at 6 with a maximum aimed at 10.
        if (crew != null)
            record.HitPoints = crew.HitPoints;
        return record;
    }

    /// <summary>With how many hit points a ship must be born to have the wanted number once all effects have reached it.</summary>
    private static int GetBornHitPoints(int wanted, HexUnitLeveledStats stats, BaseUnitPreset shipPreset, HexPlayer? player)
    {
        using var effects = TempPriorityList<IEffect>.GetList();
        (shipPreset as IHasReadonlyEffectContainer)?.GetEffectContainer.GetEffects(effects);
        // The player's effects are added to those of the ship preset, since both will act on the
        // finished ship.
        player?.GetEffectContainer.GetEffects(effects);
        stats.MaxHitPoints = wanted;
        // Searches by steps of one, starting from the wanted number. With wanted 10 and an effect
        // of +3, the tries 10, 9, 8 and 7 give 13, 12, 11 and 10, so 7 is returned. The count
        // limit ends the search when no number fits: with wanted 5 and an effect that doubles, it
        // swings between 2 and 3 and returns 2.
        for (var i = 0; i < wanted; i++)
        {
            // Made anew for each try, so that effects do not pile up from one try to the next.
            var result = new CachedEffectStats(stats);
            foreach (var effect in effects)
                result.Apply(effect, stats);
            if (result.MaxHitPoints == wanted)
                break;
            // Steps down when the result is too high and up when it is too low, but not below 1.
            stats.MaxHitPoints = Math.Max(1, stats.MaxHitPoints + Math.Sign(wanted - result.MaxHitPoints));
        }
        return stats.MaxHitPoints;
    }
}
