/*
 * Binds the shared unit numbers to concrete records for three kinds of unit. Each constructor and
 * each public Initialize stores the record and then runs the inherited Initialize, which reads it
 * back through HexUnitPersistentData. The land and boat kinds add healing and discovery, and the
 * boat also counts an attack effect of its own.
 */
using Engine.Hosting;

namespace Map.World;

/// <summary>Units that neither capture nor discover, such as animals.</summary>
public sealed class BaseHexUnitData : AHexUnitData
{
    private HexUnitPersistentData _record;

    public BaseHexUnitData(HexUnitPersistentData record)
    {
        // Must come before Initialize, which reads the record through the overridden property and
        // would find null.
        _record = record;
        Initialize();
    }

    public override IHexUnitPersistentData HexUnitPersistentData => _record;

    /// <summary>
    /// Points the same object at another record. The group, the cache and the saved points are
    /// rebuilt, while listeners stay subscribed.
    /// </summary>
    public void Initialize(HexUnitPersistentData record)
    {
        _record = record;
        Initialize();
    }
}

/// <summary>Soldiers on land, who capture cities and discover places.</summary>
public sealed class HumanoidHexUnitData : AHexUnitData, IHealableUnit, IAbleToDiscoverInteractibleObject
{
    private HexUnitPersistentData _record;
    private bool _canCaptureCity;

    public HumanoidHexUnitData(HexUnitPersistentData record)
    {
        _record = record;
        Initialize();
    }

    public event Action<bool>? OnCanCaptureChanged;

    public override IHexUnitPersistentData HexUnitPersistentData => _record;
    /// <summary>
    /// False both when the stats are of a kind that cannot heal and when they say that healing is
    /// not available.
    /// </summary>
    public bool IsHealAvailable => CurrentStatPreset is IHealableUnit { IsHealAvailable: true };
    public int BaseHealAmount => (CurrentStatPreset as IHealableUnit)?.BaseHealAmount ?? 0;
    public DiscoverInteractible DiscoverInteractible { get; } = new();
    /// <summary>
    /// Needs an action point as well as permission for this turn; either one alone is not enough.
    /// </summary>
    public bool CanDiscoverInteractibleNow => ActionPoints >= 1 && DiscoverInteractible.CanDiscoverInteractableMapObject;

    /// <summary>The city on whose cell it stands, now.</summary>
    public bool CanCaptureCity { get => _canCaptureCity; set => SetCanCaptureCity(value); }

    public void Initialize(HexUnitPersistentData record)
    {
        _record = record;
        Initialize();
    }

    public void SetCanCaptureCity(bool state)
    {
        if (_canCaptureCity == state)
            return;
        // Stored before the event, so that a listener reading CanCaptureCity sees the new state.
        // Setting the same state again tells nobody.
        _canCaptureCity = state;
        Guard.Raise(OnCanCaptureChanged, state);
    }
}

/// <summary>Boats, which show the hit points, kills and rank of the unit aboard.</summary>
public sealed class ShipUnitData : AHexUnitData, ITransporterUnitData, IHealableUnit, IAbleToDiscoverInteractibleObject
{
    public ShipUnitData(ShipUnitPersistentData record)
    {
        PersistentData = record;
        Initialize();
    }

    /// <summary>
    /// Assigning this only swaps the record. The effect group and the cached numbers follow when
    /// Initialize runs, as the overload below does.
    /// </summary>
    public ShipUnitPersistentData PersistentData { get; set; }
    public override IHexUnitPersistentData HexUnitPersistentData => PersistentData;
    public ITransporterUnitPersistentData TransporterUnitPersistentData => PersistentData;

    /// <summary>Whom it carries.</summary>
    public IMapEntityContainer? MapEntityContainer { get; set; }
    public bool IsHealAvailable => CurrentStatPreset is IHealableUnit { IsHealAvailable: true };
    public int BaseHealAmount => (CurrentStatPreset as IHealableUnit)?.BaseHealAmount ?? 0;
    public DiscoverInteractible DiscoverInteractible { get; } = new();
    public bool CanDiscoverInteractibleNow => ActionPoints >= 1 && DiscoverInteractible.CanDiscoverInteractableMapObject;

    public void Initialize(ShipUnitPersistentData record)
    {
        PersistentData = record;
        Initialize();
    }

    protected override void ApplyEffect(IEffect effect, in HexUnitLeveledStats stats, ref CachedEffectStats result)
    {
        base.ApplyEffect(effect, stats, ref result);
        // Reckoned from the attack factor in the stats and not from the running result, so two
        // such effects add up instead of compounding: 3 each on a factor of 10 give 16.
        if (effect is ShipAttackEffect attack)
            result.Attack += attack.GetEffectDiff(stats.AttackFactor);
    }
}
