/*
 * Three kinds of member stand side by side here: point counters stored in the object itself,
 * getters that ask the wrapped data anew at each read, and writers that either do nothing or
 * throw. The counters are taken over once, at construction, so points spent later on the wrapped
 * data do not reach them, while its other numbers are read as they are at that moment. The wrapped
 * data is any IBaseUnitData, so one plan can be built on another and then starts from the points
 * left in it.
 */
using Engine.Rendering;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Units;

/// <summary>
/// The numbers of a real unit with points of their own, to look ahead without touching the unit. All else is read through;
/// nothing else can be changed, and nobody hears of changes.
/// </summary>
public class PathfindingModifiedBaseUnitData(IBaseUnitData originalData, Fixed64 movementPoints, int movementActionPoints, int actionPoints) : IBaseUnitData
{
    /// <summary>
    /// Starts from the points that are left now. If the wrapped data has 3 movement points and 2
    /// are spent here, 1 is left here and still 3 there.
    /// </summary>
    public PathfindingModifiedBaseUnitData(IBaseUnitData originalData)
        : this(originalData, originalData.MovementPoints, originalData.MovementActionPoints, originalData.ActionPoints) { }

    /// <summary>
    /// The empty accessors, here and below, accept a handler and drop it. Code that subscribes
    /// needs no special case, but it is not called even when one of the three counters changes.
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

    /// <summary>
    /// Nothing checks these three against a maximum or against zero, so whoever plans with them
    /// must keep the range.
    /// </summary>
    public Fixed64 MovementPoints { get; set; } = movementPoints;
    public int MovementActionPoints { get; set; } = movementActionPoints;
    public int ActionPoints { get; set; } = actionPoints;

    /// <summary>Setting these four does nothing.</summary>
    public int Level { get => OriginalData.Level; set { } }
    public int RetaliatePoints { get => OriginalData.RetaliatePoints; set { } }
    public int KillCount { get => OriginalData.KillCount; set { } }
    public int TotalKillCount { get => OriginalData.TotalKillCount; set { } }

    public int EntityID => OriginalData.EntityID;
    /// <summary>
    /// Assigning throws, unlike the setters above, which ignore the value.
    /// </summary>
    public List<int>? OwnedEntities { get => OriginalData.OwnedEntities; set => throw NoChange(); }
    public IBaseUnitPersistentData BaseUnitPersistentData => OriginalData.BaseUnitPersistentData;
    public IReadOnlyList<string>? Tags => OriginalData.Tags;

    public string TitleTerm => OriginalData.TitleTerm;
    public I2UniversalTranslation DescriptionTranslation => OriginalData.DescriptionTranslation;
    public Sprite? Icon => OriginalData.Icon;
    public Sprite? MainIcon => OriginalData.MainIcon;
    public Sprite? SmallIcon => OriginalData.SmallIcon;
    public float ModelYOffset => OriginalData.ModelYOffset;

    public int DisplayLevel => OriginalData.DisplayLevel;
    public int MaxLevel => OriginalData.MaxLevel;
    public int KillCountToLevelUp => OriginalData.KillCountToLevelUp;
    public int HitPoints => OriginalData.HitPoints;
    public int MaxHitPoints => OriginalData.MaxHitPoints;
    public int BaseMaxHitPoints => OriginalData.BaseMaxHitPoints;
    /// <summary>
    /// The maxima are read through while the points left are stored here. A plan that refills
    /// MovementPoints for a later turn has to copy the maximum over itself.
    /// </summary>
    public int MaxMovementPoints => OriginalData.MaxMovementPoints;
    public int BaseMaxMovementPoints => OriginalData.BaseMaxMovementPoints;
    public int MaxMovementActionPoints => OriginalData.MaxMovementActionPoints;
    public int TotalActionPoints => OriginalData.TotalActionPoints;
    public int TotalRetaliatePoints => OriginalData.TotalRetaliatePoints;
    public int AttackRange => OriginalData.AttackRange;
    public int AttackFactor => OriginalData.AttackFactor;
    public int DefenceFactor => OriginalData.DefenceFactor;
    public int CounterAttack => OriginalData.CounterAttack;
    public bool CanAttackAfterMoving => OriginalData.CanAttackAfterMoving;
    public float MovementSpeed => OriginalData.MovementSpeed;
    public int ViewDistance => OriginalData.ViewDistance;
    public int BaseViewDistance => OriginalData.BaseViewDistance;
    public bool CanPassThroughFriendlyUnit => OriginalData.CanPassThroughFriendlyUnit;
    public TerrainTag AllowedTerrain => OriginalData.AllowedTerrain;
    public TerrainTag ForbiddenTerrain => OriginalData.ForbiddenTerrain;

    /// <summary>
    /// Held by reference and fixed for the life of the object; subclasses read through it too.
    /// </summary>
    protected IBaseUnitData OriginalData { get; } = originalData;

    /// <summary>
    /// These throw where the setter of Level stays silent, so a plan that strays into code for
    /// damage or healing stops here and does not go on with hit points that never changed.
    /// </summary>
    public int SetHitPoints(int amount, bool notify) => throw NoChange();
    public int ResetHitPoints(bool notify) => throw NoChange();
    public int ChangeHitPointsBy(int byAmount, bool notify) => throw NoChange();
    public void AddKill() => throw NoChange();

    /// <summary>The real unit keeps its numbers.</summary>
    public void Dispose() { }

    /// <summary>
    /// Only builds the exception. The caller throws it, which lets "throw NoChange()" be the whole
    /// body of members that must return a value.
    /// </summary>
    private static NotSupportedException NoChange() => new("A plan changes nothing on the real unit");
}
