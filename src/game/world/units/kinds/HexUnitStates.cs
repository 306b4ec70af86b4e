using Map.Rules;

namespace Map.World;

/// <summary>Marked as a target, with what the attack would do.</summary>
public sealed class HexUnitStateMarkedAsReachableEnemy(ABaseUnit unit, ABaseUnit attackerUnit, AttackData attackData)
    : UnitStateMarkedAsReachableEnemy(unit, attackerUnit)
{
    public AttackData AttackData { get; } = attackData;
}
