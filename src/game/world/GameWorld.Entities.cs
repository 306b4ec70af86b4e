/*
 * Turns saved or fresh records into entities of the match. LoadEntities walks the records of a
 * cell, and LoadEntity picks a Load method by the first matching type, so a new kind of record
 * must stand above any type it derives from. Each Load method creates the entity, initialises it
 * from its record, gives it a graphic and reports it through OnMapEntityAddedToMap. None of them
 * adds the entity to its cell: LoadEntities returns a list, and the Create methods place the
 * entity themselves.
 */
using Map.Presentation;
using Tavu.TurnBasedGame.Map.Entities.MapResources;
using Tavu.TurnBasedGame.Map.Entities.Ownership;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Map.World;

/// <summary>Brings the record of an entity to life: the entity, its picture, and its place in the lists of the match.</summary>
public sealed partial class GameWorld
{
    /// <summary>Null for an empty cell, as most are.</summary>
    private List<IMapEntity>? LoadEntities(BaseCellPersistentData cellRecord, HexCell cell)
    {
        if (cellRecord.Count == 0)
            return null;
        // Leaves room for three more entities before the list has to grow.
        List<IMapEntity> entities = new(cellRecord.Count + 3);
        // Records that yield null are left out, so the list can be shorter than the record and its
        // indexes need not match.
        for (var i = 0; i < cellRecord.Count; i++)
            if (LoadEntity(cellRecord[i], cell) is { } entity)
                entities.Add(entity);
        return entities;
    }

    /// <summary>Null for records of a kind that nobody knows.</summary>
    private IMapEntity? LoadEntity(IMapEntityData record, HexCell cell) => record switch
    {
        OwnedLandPersistentData land => LoadCityLand(land, cell),
        CityPersistentData city => LoadCity(city, cell),
        ShipUnitPersistentData ship => LoadShip(ship, cell),
        HexUnitPersistentData unit => LoadUnit(unit, cell),
        IBuildableMapObjectData buildable => LoadBuildable(buildable, cell),
        HiddenResourcePersistentData resource => LoadHiddenResource(resource, cell),
        MovementModifierMOData modifier => LoadMovementModifier(modifier, cell),
        MapObjectPersistentData mapObject => LoadMapObject(mapObject, cell),
        _ => null,
    };

    /// <summary>Whoever can take cities is a soldier, who also heals.</summary>
    private HexLandUnit LoadUnit(HexUnitPersistentData record, IMapEntityContainerLocation location)
    {
        // Unlike unknown records, which are skipped, a unit with another kind of preset stops the
        // loading with an exception.
        if (record.UnitPreset is not HexUnitPreset preset)
            throw new InvalidOperationException("Only unit presets of type HexUnitPreset are supported");
        // The two kinds differ in class, in data type and in the healing component, so all three
        // have to be chosen together.
        if (!preset.CapableOfCityCapture)
        {
            var animal = WorldGraphics.CreateUnitObject<HexLandUnit>(preset.AssetName);
            animal.SetPool(WorldGraphics);
            animal.Initialize(new BaseHexUnitData(record), location);
            return Announce(animal);
        }
        var soldier = WorldGraphics.CreateUnitObject<HumanoidHexUnit>(preset.AssetName);
        soldier.SceneObject.Add<HexUnitHealing>();
        soldier.SetPool(WorldGraphics);
        soldier.Initialize(new HumanoidHexUnitData(record), location);
        return Announce(soldier);
    }

    private ShipHexUnit LoadShip(ShipUnitPersistentData record, IMapEntityContainerLocation location)
    {
        // The preset must be set; a record without one fails here.
        var ship = WorldGraphics.CreateUnitObject<ShipHexUnit>(record.UnitPreset!.AssetName);
        ship.SceneObject.Add<HexUnitHealing>();
        ship.SetPool(WorldGraphics);
        ship.Initialize(new ShipUnitData(record), location);
        // The ship is reported before its crew is loaded, because LoadUnit reports each crew
        // member as well and places it in the ship's container. That is why Announce, which would
        // add the graphic straight away, is not used here.
        OnMapEntityAddedToMap(ship);
        // Crew stays null when the lookup returns null, as it may for a ship that nobody has
        // boarded, and is handed on like that.
        var crew = record.MapEntityDataContainer.GetMapEntitiesOfType<HexUnitPersistentData>()?.ConvertAll<IMapEntity>(unit => LoadUnit(unit, ship.TransportContainer));
        ship.TransportContainer.InitializeMapEntities(new MapEntityContainer(record.MapEntityDataContainer, crew));
        // Waits until the container is filled, so the graphic is made for a ship whose crew is in
        // place.
        ship.SetGraphic(new HexUnitGraphic(WorldGraphics, ship));
        return ship;
    }

    private HexCity LoadCity(CityPersistentData record, HexCell cell)
    {
        // The city object is named after the offset coordinate of its cell.
        var city = WorldGraphics.CreateCityObject(cell.OffsetCoord.ToString());
        city.InitializeFromData(record, cell);
        city.SetGraphic(city.CreateCityGraphic(WorldGraphics));
        OnMapEntityAddedToMap(city);
        return city;
    }

    private OwnedLand LoadCityLand(OwnedLandPersistentData record, HexCell cell)
    {
        var land = new OwnedLand();
        land.InitializeFromData(record, cell);
        land.SetGraphic(new OwnedLandGraphic(WorldGraphics));
        OnMapEntityAddedToMap(land);
        return land;
    }

    private IBuildableMapObject? LoadBuildable(IBuildableMapObjectData record, HexCell cell)
    {
        // Gives null when the preset is missing or makes no object; LoadEntities then skips the
        // record.
        if (record.BuildablePreset.OrNull()?.LoadMapObject(cell, record) is not { } mapObject)
            return null;
        mapObject.CreateGraphic(WorldGraphics);
        OnMapEntityAddedToMap(mapObject);
        return mapObject;
    }

    private HiddenMapResource LoadHiddenResource(HiddenResourcePersistentData record, HexCell cell)
    {
        var resource = new HiddenMapResource();
        resource.Initialize(cell, record, null);
        resource.SetGraphic(new HiddenMapResourceGraphic(WorldGraphics));
        OnMapEntityAddedToMap(resource);
        return resource;
    }

    private MovementModifierMO LoadMovementModifier(MovementModifierMOData record, HexCell cell)
    {
        var modifier = new MovementModifierMO();
        modifier.Initialize(cell, record, null);
        // The modifier gets a graphic like other map objects, but a hidden one, so it sits on the
        // cell without being seen.
        modifier.SetGraphic(new MapObjectGraphic<MovementModifierMOData>(WorldGraphics) { ForceHidden = true });
        OnMapEntityAddedToMap(modifier);
        return modifier;
    }

    private MapObject LoadMapObject(MapObjectPersistentData record, HexCell cell)
    {
        var mapObject = new MapObject();
        mapObject.Initialize(cell, record, null);
        mapObject.SetGraphic(new MapObjectGraphic<MapObjectPersistentData>(WorldGraphics));
        OnMapEntityAddedToMap(mapObject);
        return mapObject;
    }

    private T Announce<T>(T unit) where T : ABaseUnit
    {
        // Units are reported before they get their graphic. Cities, land, buildables, resources
        // and map objects do it the other way round, so whatever reacts to the report cannot count
        // on a unit's graphic.
        OnMapEntityAddedToMap(unit);
        unit.SetGraphic(new HexUnitGraphic(WorldGraphics, unit));
        return unit;
    }
}
