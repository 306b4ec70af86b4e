using Engine.Rendering;

namespace Tavu.TurnBasedGame.Units;

public delegate void DataChangedHandler(IBaseUnitData data);
public delegate void IntValueChangedHandler(int newValue, int delta);
public delegate void Fixed64ValueChangedHandler(Fixed64 newValue, Fixed64 delta);

/// <summary>
/// The living numbers of a unit. Setting one keeps it within its limits, and whoever listens hears of it only when it has
/// really changed.
/// </summary>
public interface IBaseUnitData : IOwnerEntityData, IUniqueEntity, ISelectableMapObjectPreset, IDisposable
{
    /// <summary>After any change.</summary>
    event DataChangedHandler? OnDataChanged;

    /// <summary>The rank, from 0 on.</summary>
    int Level { get; set; }
    int DisplayLevel { get; }
    int MaxLevel { get; }
    event IntValueChangedHandler? OnLevelChanged;

    int HitPoints { get; }
    int MaxHitPoints { get; }

    /// <summary>Before any effect.</summary>
    int BaseMaxHitPoints { get; }
    event IntValueChangedHandler? OnHitPointsChanged;

    /// <summary>Answers the new value, or 0 when nothing has changed.</summary>
    int SetHitPoints(int amount, bool notify);
    int ResetHitPoints(bool notify);

    /// <summary>Answers by how much they really changed.</summary>
    int ChangeHitPointsBy(int byAmount, bool notify);

    /// <summary>What the steps of this turn may still cost.</summary>
    Fixed64 MovementPoints { get; set; }
    int MaxMovementPoints { get; }
    int BaseMaxMovementPoints { get; }
    event Fixed64ValueChangedHandler? OnMovementPointsChanged;

    /// <summary>How often it may still set out this turn.</summary>
    int MovementActionPoints { get; set; }
    int MaxMovementActionPoints { get; }
    event IntValueChangedHandler? OnMovementActionPointsChanged;

    /// <summary>Attacks and the like that are left this turn.</summary>
    int ActionPoints { get; set; }
    int TotalActionPoints { get; }
    event IntValueChangedHandler? OnActionPointsChanged;

    /// <summary>How often it may still strike back before the next turn starts.</summary>
    int RetaliatePoints { get; set; }
    int TotalRetaliatePoints { get; }
    event IntValueChangedHandler? OnRetaliatePointsChanged;

    /// <summary>Towards the next rank.</summary>
    int KillCount { get; set; }

    /// <summary>0 when there is no next rank.</summary>
    int KillCountToLevelUp { get; }
    int TotalKillCount { get; set; }
    event IntValueChangedHandler? OnKillCountChanged;
    event IntValueChangedHandler? OnTotalKillCountChanged;
    void AddKill();

    /// <summary>In cells.</summary>
    int AttackRange { get; }
    int AttackFactor { get; }
    int DefenceFactor { get; }
    int CounterAttack { get; }
    bool CanAttackAfterMoving { get; }

    /// <summary>In units of the world per second.</summary>
    float MovementSpeed { get; }

    /// <summary>How far it sees, in cells.</summary>
    int ViewDistance { get; }
    int BaseViewDistance { get; }
    bool CanPassThroughFriendlyUnit { get; }
    TerrainTag AllowedTerrain { get; }
    TerrainTag ForbiddenTerrain { get; }

    Sprite? MainIcon { get; }
    Sprite? SmallIcon { get; }

    /// <summary>Of the model above its cell.</summary>
    float ModelYOffset { get; }

    IBaseUnitPersistentData BaseUnitPersistentData { get; }
    IReadOnlyList<string>? Tags { get; }
}
