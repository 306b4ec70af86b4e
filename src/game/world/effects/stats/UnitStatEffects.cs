namespace Map.World;

[JsonTypeName("UnitMaxHealth")]
public sealed class UnitMaxHealthEffect : BaseIntStatEffect
{
    public override IEffect GetCopy() => CopyTo(new UnitMaxHealthEffect());
}

[JsonTypeName("UnitDefense")]
public sealed class UnitDefenseEffect : BaseIntStatEffect
{
    public override IEffect GetCopy() => CopyTo(new UnitDefenseEffect());
}

[JsonTypeName("UnitMovement")]
public sealed class UnitMovementEffect : BaseIntStatEffect
{
    public override IEffect GetCopy() => CopyTo(new UnitMovementEffect());
}

/// <summary>The attack of all units, those that shoot included.</summary>
[JsonTypeName("UnitAttack")]
public sealed class UnitMeleeAttackEffect : BaseIntStatEffect
{
    public override IEffect GetCopy() => CopyTo(new UnitMeleeAttackEffect());
}

/// <summary>Defence that counts only while the unit holds its ground.</summary>
[JsonTypeName("UnitStance")]
public sealed class UnitBonusDefensiveStanceEffect : BaseIntStatEffect
{
    public override IEffect GetCopy() => CopyTo(new UnitBonusDefensiveStanceEffect());
}

/// <summary>The attack of ships alone.</summary>
[JsonTypeName("ShipAttack")]
public sealed class ShipAttackEffect : BaseIntStatEffect
{
    public override IEffect GetCopy() => CopyTo(new ShipAttackEffect());
}
