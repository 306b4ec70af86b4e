/*
 * Makes units for tests in two steps. Put builds a record from the preset called "Unit" plus the
 * kind, gives it the base stats of level 1 and hands it to Live. Live creates the scene object,
 * initializes the unit with the data class that fits its type, and then places it and registers it
 * with its owner.
 */
using Larkmere.Tests.Map;

namespace Larkmere.Tests.Units;

/// <summary>Puts the game's own units on the map of a test, as strong as their kind.</summary>
public static class HexUnitMaker
{
    public static T Put<T>(this TestWorld world, string kind, TestCell cell, IOwnerEntity? owner, int hitPoints) where T : BaseHexUnit
    {
        var record = (HexUnitPersistentData)Assets.Load<HexUnitPreset>("Unit" + kind)!.CreatePersistentData(world.GetNewUniqueEntityID());
        var stats = default(HexUnitLeveledStats);
        HexUnitLeveledStats.GetBaseStats(record.UnitPreset!, ref stats, 1);
        record.SetLeveledStats(ref stats);
        // Zero keeps the hit points of the stats. The override follows SetLeveledStats, so that
        // call cannot overwrite it.
        if (hitPoints > 0)
            record.HitPoints = hitPoints;
        return world.Live<T>(record, cell, owner);
    }

    /// <summary>As the world does with every saved record.</summary>
    public static T Live<T>(this TestWorld world, HexUnitPersistentData record, TestCell cell, IOwnerEntity? owner) where T : BaseHexUnit
    {
        var unit = new SceneObject("Unit").Add<T>();
        unit.SceneObject.Add<HexUnitHealing>();
        switch (unit)
        {
            case HumanoidHexUnit soldier: soldier.Initialize(new HumanoidHexUnitData(record), cell); break;
            case HexLandUnit animal: animal.Initialize(new BaseHexUnitData(record), cell); break;
            // The record must be a ShipUnitPersistentData, or the cast throws.
            case ShipHexUnit ship:
                ship.Initialize(new ShipUnitData((ShipUnitPersistentData)record), cell);
                ship.TransportContainer.InitializeMapEntities(new MapEntityContainer(((ShipUnitPersistentData)record).MapEntityDataContainer, null));
                break;
        }
        world.Place(unit, cell);
        // A null owner leaves the unit on the map, registered with nobody.
        owner?.RegisterOwnedEntity(unit, includingPersistentLayer: true, silently: false);
        return unit;
    }
}
