using Map.Rules;
using Tavu.Currency;

namespace Map.World;

/// <summary>Marked as a target, with what the attack would do.</summary>
public sealed class HexUnitStateMarkedAsReachableEnemy(ABaseUnit unit, ABaseUnit attackerUnit, AttackData attackData)
    : UnitStateMarkedAsReachableEnemy(unit, attackerUnit)
{
    public AttackData AttackData { get; } = attackData;
}

/// <summary>A unit that its player may send home for a part of its price.</summary>
public interface IDisbandableUnit
{
    CurrencyAmountInt GetDisbandValue();
    bool CanBeDisbanded();
}
