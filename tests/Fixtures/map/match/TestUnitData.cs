/*
 * Presents a saved unit record to the game as unit data. Values that change in play are read from
 * and written to the record, so they are saved with it; the fixed numbers come from its preset,
 * mostly for the current level. No effects are applied, so each Max value equals its BaseMax
 * partner. Members that read the preset need a record whose UnitPreset is set. TestShipData adds
 * what a transporter has to offer.
 */
using Engine.Rendering;
using Tavu.I2Utils.UniversalTranslation;

namespace Larkmere.Tests.Map;

/// <summary>The saved record and the numbers of its kind, without limits and effects.</summary>
public class TestUnitData(BaseUnitPersistentData record) : ITechUnitData
{
    public bool CanGatherResourcesOutsideOfCity { get; set; }
    /// <summary>
    /// Belongs to this wrapper and not to the record, so it is not saved with the unit and is new
    /// whenever TestUnit.Data is set.
    /// </summary>
    public EffectContainerGroup EffectContainerGroup { get; } = new();

    /// <summary>
    /// The accessors of these events are empty: a handler can be added but is not kept, so it never
    /// hears of a change. Tests have to read the values instead.
    /// </summary>
    public event DataChangedHandler? OnDataChanged { add { } remove { } }
    public event IntValueChangedHandler? OnLevelChanged { add { } remove { } }
    public event IntValueChangedHandler? OnHitPointsChanged { add { } remove { } }
    public event Fixed64ValueChangedHandler? OnMovementPointsChanged { add { } remove { } }
    public event IntValueChangedHandler? OnMovementActionPointsChanged { add { } remove { } }
    public event IntValueChangedHandler? OnActionPointsChanged { add { } remove { } }
    public event IntValueChangedHandler? OnRetaliatePointsChanged { add { } remove { } }
    public event IntValueChangedHandler? OnKillCountChanged { add { } remove { } }
    public event IntValueChangedHandler? OnTotalKillCountChanged { add { } remove { } }

    public BaseUnitPersistentData Record => record;
    public IBaseUnitPersistentData BaseUnitPersistentData => record;
    public int EntityID => record.EntityID;
    public List<int>? OwnedEntities { get => record.OwnedEntities; set => record.OwnedEntities = value; }
    public IReadOnlyList<string>? Tags => record.UnitPreset!.Tags;
    public string TitleTerm => record.UnitPreset!.TitleTerm;
    public I2UniversalTranslation DescriptionTranslation => record.UnitPreset!.DescriptionTranslation;
    public Sprite? Icon => record.UnitPreset!.Icon;

    /// <summary>
    /// A new level switches Stats to other numbers at once but leaves the hit points alone, so
    /// MaxHitPoints can change while HitPoints stays.
    /// </summary>
    public int Level { get => record.Level; set => record.Level = value; }
    public int DisplayLevel => Level + 1;
    /// <summary>
    /// Levels count from 0 and DisplayLevel from 1: three entries in LevelStats give levels 0 to 2,
    /// shown as 1 to 3.
    /// </summary>
    public int MaxLevel => record.UnitPreset!.LevelStats.Count - 1;
    public int HitPoints => record.HitPoints;
    public int MaxHitPoints => Stats.MaxHitPoints;
    public int BaseMaxHitPoints => Stats.MaxHitPoints;
    public Fixed64 MovementPoints { get => record.MovementPoints; set => record.MovementPoints = value; }
    public int MaxMovementPoints => Stats.MaxMovementPoints;
    public int BaseMaxMovementPoints => Stats.MaxMovementPoints;
    public int MovementActionPoints { get => record.MovementActionPoints; set => record.MovementActionPoints = value; }
    public int MaxMovementActionPoints => Stats.MaxMovementActionPoints;
    public int ActionPoints { get => record.ActionPoints; set => record.ActionPoints = value; }
    public int TotalActionPoints => Stats.ActionPoints;
    public int RetaliatePoints { get => record.RetaliatePoints; set => record.RetaliatePoints = value; }
    public int TotalRetaliatePoints => Stats.RetaliatePoints;
    public int KillCount { get => record.KillCount; set => record.KillCount = value; }
    public int KillCountToLevelUp => Stats.LevelUpKills;
    public int TotalKillCount { get => record.TotalKillCount; set => record.TotalKillCount = value; }
    public int AttackRange => Stats.AttackRange;
    public int AttackFactor => Stats.AttackFactor;
    public int DefenceFactor => Stats.DefenceFactor;
    public int CounterAttack => Stats.CounterAttack;
    public bool CanAttackAfterMoving => false;
    public float MovementSpeed => Stats.MovementSpeed;
    public int ViewDistance => Stats.ViewDistance;
    public int BaseViewDistance => Stats.ViewDistance;
    public bool CanPassThroughFriendlyUnit => record.UnitPreset!.CanPassThroughFriendlyUnit;
    public TerrainTag AllowedTerrain => Stats.AllowedTerrain;
    public TerrainTag ForbiddenTerrain => Stats.ForbiddenTerrain;
    public Sprite? MainIcon => Stats.MainIcon;
    public Sprite? SmallIcon => Stats.SmallIcon;
    public float ModelYOffset => Stats.YOffset;

    /// <summary>
    /// Looked up again at each read, so the numbers follow the level in the record without anything
    /// to refresh.
    /// </summary>
    private BaseUnitPresetStats Stats => record.UnitPreset!.GetStats(record.Level);

    /// <summary>
    /// Stores the amount as given, even below zero or above the maximum. Since no event fires,
    /// notify changes nothing.
    /// </summary>
    public int SetHitPoints(int amount, bool notify) => record.HitPoints = amount;
    public int ResetHitPoints(bool notify) => SetHitPoints(MaxHitPoints, notify);

    /// <summary>
    /// Returns the change that was asked for, not the new total: 10 hit points changed by -15 leave
    /// -5, and the result is -15.
    /// </summary>
    public int ChangeHitPointsBy(int byAmount, bool notify)
    {
        record.HitPoints += byAmount;
        return byAmount;
    }

    /// <summary>
    /// Raises both counters and stops there; reaching KillCountToLevelUp does not change the level
    /// here.
    /// </summary>
    public void AddKill()
    {
        KillCount++;
        TotalKillCount++;
    }

    public void Dispose() { }
}

/// <summary>An empty ship.</summary>
public sealed class TestShipData(BaseUnitPersistentData record) : TestUnitData(record), ITransporterUnitData
{
    /// <summary>
    /// There is no transporter record behind the ship, so a test that asks for it ends with an
    /// exception.
    /// </summary>
    public ITransporterUnitPersistentData TransporterUnitPersistentData => throw new NotSupportedException();
    /// <summary>
    /// Null and not an empty container, so callers have to check before they look for passengers.
    /// </summary>
    public IMapEntityContainer? MapEntityContainer => null;
}
