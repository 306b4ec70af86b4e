namespace Map.World;

/// <summary>The numbers of a unit with all effects that reach it, kept because path searches and the interface ask for them all the time.</summary>
public struct CachedEffectStats
{
    public int MaxHitPoints;
    public int MaxMovementPoints;
    public int ViewDistance;
    public int Defense;
    public int Attack;

    /// <summary>Added to the defence while the unit holds its ground.</summary>
    public int BonusDefenseInDefensiveStance;

    public CachedEffectStats(in HexUnitLeveledStats stats)
    {
        MaxHitPoints = stats.MaxHitPoints;
        MaxMovementPoints = stats.MovementPts;
        ViewDistance = Math.Max(1, stats.ViewDistance);
        Defense = stats.DefenceFactor;
        Attack = stats.AttackFactor;
    }

    /// <summary>Every effect counts from the number that the unit was born with: 10 % twice are 20 %.</summary>
    public void Apply(IEffect effect, in HexUnitLeveledStats stats)
    {
        switch (effect)
        {
            case UnitMaxHealthEffect health: MaxHitPoints = Math.Max(0, MaxHitPoints + health.GetEffectDiff(stats.MaxHitPoints)); break;
            case UnitDefenseEffect defense: Defense = Math.Max(0, Defense + defense.GetEffectDiff(stats.DefenceFactor)); break;
            case UnitMovementEffect movement: MaxMovementPoints = Math.Max(0, MaxMovementPoints + movement.GetEffectDiff(stats.MovementPts)); break;
            case UnitMeleeAttackEffect attack: Attack = Math.Max(0, Attack + attack.GetEffectDiff(stats.AttackFactor)); break;
            case UnitBonusDefensiveStanceEffect stance: BonusDefenseInDefensiveStance += stance.GetEffectDiff(stats.DefenceFactor); break;
        }
    }
}
