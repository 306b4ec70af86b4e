namespace Map.Rules;

/// <summary>All that counts when one unit strikes another. Every step is rounded in single precision: the numbers that players see are whole.</summary>
/// <param name="AttackSkill">What the talents of the attacker's player make of its strength.</param>
/// <param name="TypeMultiplier">What the types of the two units make of it.</param>
/// <param name="BackBonus">Share that is added for a blow from behind; 0 for any other.</param>
/// <param name="AttackerHealth">Share of its hit points that is left.</param>
/// <param name="Defence">Of the target, with everything that strengthens it.</param>
/// <param name="TargetHealth">Share of its hit points that is left.</param>
internal readonly record struct Blow(float AttackSkill, float TypeMultiplier, float BackBonus, float AttackerHealth, float Defence, float TargetHealth)
{
    /// <summary>At least 1: no blow is in vain.</summary>
    public int GetDamage(int strength)
    {
        var skilled = Maths.Ceil(AttackSkill * strength);
        var typeBonus = TypeMultiplier switch
        {
            > 1 => Maths.Ceil(TypeMultiplier * skilled) - skilled,
            < 1 => Maths.Floor(TypeMultiplier * skilled) - skilled,
            _ => 0,
        };
        var total = skilled + typeBonus + Maths.Floor(BackBonus * skilled);
        var attackForce = AttackerHealth * total;
        var defenceForce = Defence * TargetHealth;
        return Math.Max(1, Math.Min(Maths.Round(attackForce / MathF.Max(attackForce + defenceForce, 1) * total), total));
    }
}
