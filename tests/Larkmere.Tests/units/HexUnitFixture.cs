/*
 * Puts units on a test world whose cells all get the plains terrain. Put builds a record from a
 * unit's preset and its stats at level 1 and hands it to Live, which creates the unit, initializes
 * it by its type, places it on the cell and registers it with its owner. GiveAll and Add supply
 * the effects that tests lay on those units.
 */
using Larkmere.Tests.Map;
using Map.Rules;
using Tavu.Modules;

namespace Larkmere.Tests.Units;

/// <summary>Base of tests with the game's own units on a small map of plains. Players are enemies.</summary>
public abstract class HexUnitFixture : MapFixture
{
    protected HexUnitFixture()
    {
        World = NewWorld();
        foreach (var cell in World.Cells)
            cell.Data.TerrainTilePreset = Assets.Load<TerrainTilePreset>("TerrainPlain");
    }

    protected TestWorld World { get; }

    protected T Put<T>(string kind, TestCell cell, IOwnerEntity? owner, int hitPoints = 0) where T : BaseHexUnit
    {
        var record = (HexUnitPersistentData)Assets.Load<HexUnitPreset>("Unit" + kind)!.CreatePersistentData(World.GetNewUniqueEntityID());
        var stats = default(HexUnitLeveledStats);
        HexUnitLeveledStats.GetBaseStats(record.UnitPreset!, ref stats, 1);
        record.SetLeveledStats(ref stats);
        // Zero, the default, keeps the record's own hit points; the override comes after the stats
        // so that they cannot replace it.
        if (hitPoints > 0)
            record.HitPoints = hitPoints;
        return Live<T>(record, cell, owner);
    }

    /// <summary>As the world does with every saved record.</summary>
    protected T Live<T>(HexUnitPersistentData record, TestCell cell, IOwnerEntity? owner) where T : BaseHexUnit
    {
        var unit = new SceneObject("Unit").Add<T>();
        unit.SceneObject.Add<HexUnitHealing>();
        switch (unit)
        {
            case HumanoidHexUnit soldier: soldier.Initialize(new HumanoidHexUnitData(record), cell); break;
            case HexLandUnit animal: animal.Initialize(new BaseHexUnitData(record), cell); break;
            case ShipHexUnit ship:
                // The record has to come from a ship's preset, or the cast throws.
                ship.Initialize(new ShipUnitData((ShipUnitPersistentData)record), cell);
                ship.TransportContainer.InitializeMapEntities(new MapEntityContainer(((ShipUnitPersistentData)record).MapEntityDataContainer, null));
                break;
        }
        World.Place(unit, cell);
        owner?.RegisterOwnedEntity(unit, includingPersistentLayer: true, silently: false);
        return unit;
    }

    /// <summary>An effect on all units of a player.</summary>
    protected static void GiveAll(TestPlayer player, IEffect effect) => player.Data.GetEffectContainer.AddEffect(effect);

    /// <summary>
    /// With no turns given the effect gets no expiration and lasts; with 2 it gets a single one of
    /// two turns.
    /// </summary>
    protected static T Add<T>(int value, int turns = 0) where T : BaseIntStatEffect, new() => new()
    {
        ModificationType = new IntModificationAdd { Value = value },
        ExpirationMods = turns > 0 ? [new TurnsEffectExpiration(turns)] : null,
    };
}
