/*
 * Scores one enemy as a target, one criterion to a class. GetEnemyToAttack asks the criteria of
 * its entries about an enemy in range, multiplies the answers by their weights and adds them up.
 * The classes keep no state and change nothing, so the order of asking doesn't matter to them. An
 * answer of exactly 1 has a meaning of its own: it is what makes an absolute entry end the search.
 */
namespace Map.AI;

/// <summary>A reason to attack one enemy rather than another, mostly from 0 to 1.</summary>
public abstract class AEnemyUnitPriority : DataAsset
{
    /// <param name="totalDamageDealt">What the attack would do.</param>
    public abstract float GetPriority(ABaseUnit attackingUnit, ABaseUnit enemyUnit, int totalDamageDealt);

    /// <summary>
    /// The cast keeps the fraction: 30 damage against 120 hit points gives 0.25. Damage beyond the
    /// hit points is held at 1.
    /// </summary>
    protected static float GetShareOfHitPoints(ABaseUnit unit, int damage) => Math.Clamp((float)damage / unit.BaseData.HitPoints, 0, 1);
}

public sealed class DamageFromEnemyPriority : AEnemyUnitPriority
{
    public override float GetPriority(ABaseUnit attackingUnit, ABaseUnit enemyUnit, int totalDamageDealt) => GetShareOfHitPoints(attackingUnit, totalDamageDealt);
}

public sealed class DamageToEnemyPriority : AEnemyUnitPriority
{
    public override float GetPriority(ABaseUnit attackingUnit, ABaseUnit enemyUnit, int totalDamageDealt) => GetShareOfHitPoints(attackingUnit, totalDamageDealt);
}

public sealed class EnemyInCityPriority : AEnemyUnitPriority
{
    public override float GetPriority(ABaseUnit attackingUnit, ABaseUnit enemyUnit, int totalDamageDealt) =>
        enemyUnit.TryGetMapEntityIfOnCell(out BaseCity? _) ? 1 : 0;
}

/// <summary>The enemy stands in a city of the attacker's player.</summary>
public sealed class EnemyInOwnedCityPriority : AEnemyUnitPriority
{
    /// <summary>
    /// A city without an owner gives 0, and so does an attacker without one, since a number never
    /// equals null.
    /// </summary>
    public override float GetPriority(ABaseUnit attackingUnit, ABaseUnit enemyUnit, int totalDamageDealt) =>
        enemyUnit.TryGetMapEntityIfOnCell(out BaseCity? city) && city.TryGetOwnerPlayer(out var owner) && owner.PlayerNumber == attackingUnit.GetOwnerPlayer()?.PlayerNumber ? 1 : 0;
}

public sealed class EnemyKilledInOneHitPriority : AEnemyUnitPriority
{
    /// <summary>
    /// Exactly enough counts: 40 damage against 40 hit points gives 1, 39 gives 0.
    /// </summary>
    public override float GetPriority(ABaseUnit attackingUnit, ABaseUnit enemyUnit, int totalDamageDealt) => totalDamageDealt >= enemyUnit.BaseData.HitPoints ? 1 : 0;
}
