namespace Map.World;

/// <summary>The numbers of a kind of unit at one rank, with what this game adds.</summary>
public sealed class HexUnitPresetStats : BaseUnitPresetStats, IHealableUnit, IRemoteConfigUpdatable
{
    /// <summary>Farther than any map is wide. Whoever looked for the cells within a million steps would never come back.</summary>
    private const int FarthestCell = 100;

    /// <summary>Hit points that it gets back when it rests for a turn.</summary>
    [Authored] private int _baseHealAmount = 2;
    /// <summary>What its attacks do at this rank beside the damage.</summary>
    [Authored] public List<ICombatEffect> AttackEffects = [];
    [Authored] public RemoteConfigValueUpdater RemoteStats = new();

    public bool IsHealAvailable => true;
    public int BaseHealAmount => _baseHealAmount;

    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);

    public void RemoteUpdate() => RemoteStats.ReplaceValue<RemoteIngameUnitStatsEntry>(TakeOver);

    /// <summary>What is missing or makes no sense leaves the authored number: a unit with 0 hit points would be born dead.</summary>
    private void TakeOver(RemoteIngameUnitStatsEntry entry)
    {
        MaxHitPoints = entry.HealthPoints is > 0 and var hitPoints ? hitPoints : MaxHitPoints;
        AttackFactor = Pick(entry.Attack, AttackFactor);
        DefenceFactor = Pick(entry.Defense, DefenceFactor);
        AttackRange = Pick(entry.AttackRange, AttackRange, FarthestCell);
        CounterAttack = Pick(entry.CounterAttack, CounterAttack);
        MaxMovementPoints = Pick(entry.Movement, MaxMovementPoints, FarthestCell);
        ViewDistance = Pick(entry.ViewDistance, ViewDistance, FarthestCell);
    }

    private static int Pick(int? value, int authored, int most = int.MaxValue) => value is >= 0 and var sound && sound <= most ? sound : authored;
}
