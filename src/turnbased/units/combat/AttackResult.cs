/*
 * Holds the outcome of one piece of damage, to which AttackResult adds the two units and a
 * callback for the moment of impact. Print hands one StringBuilder to the virtual GetInfo, and the
 * override lets the base write first, then appends the names.
 */
using System.Text;

namespace Tavu.TurnBasedGame.Units;

/// <summary>What became of one piece of damage.</summary>
public class BaseAttackResult(Damage damage, bool isImmune, bool isCritical)
{
    public Damage Damage { get; set; } = damage;
    public bool IsImmune { get; set; } = isImmune;
    public bool IsCritical { get; set; } = isCritical;

    /// <summary>
    /// The type is Melee whatever the attack was, so read IsImmune and not the damage.
    /// AttackResult.GetImmune() without units also ends up here and yields a plain
    /// BaseAttackResult.
    /// </summary>
    public static BaseAttackResult GetImmune() => new(Damage.Melee(0), isImmune: true, isCritical: false);

    /// <summary>For log lines.</summary>
    public virtual void GetInfo(StringBuilder text)
    {
        // A critical melee hit of 12 gives "[IsCritical] Melee:12 "; the trailing space separates
        // whatever an override appends.
        text.Append(IsImmune ? "Immune - " : "").Append(IsCritical ? "[IsCritical] " : "").Append($"{Damage.Type}:{Damage.Amount} ");
        if (Damage.Type == DamageType.Effect)
            text.Append($"El:{Damage.Element?.UniqueID} ");
    }

    public string Print()
    {
        var text = new StringBuilder();
        GetInfo(text);
        return text.ToString();
    }
}

/// <summary>What became of the damage that one unit did to another.</summary>
public class AttackResult(ABaseUnit? target, ABaseUnit? attacker, Damage damage, bool isImmune, bool isCritical) : BaseAttackResult(damage, isImmune, isCritical)
{
    public ABaseUnit? Target { get; } = target;
    public ABaseUnit? Attacker { get; } = attacker;

    /// <summary>Called with target and attacker at the moment in which the blow lands.</summary>
    public Action<ABaseUnit?, ABaseUnit?>? OnDamageAppliedAction { get; set; }

    public static AttackResult GetImmune(ABaseUnit? target, ABaseUnit? attacker) => new(target, attacker, Damage.Melee(0), isImmune: true, isCritical: false);

    /// <summary>
    /// Does nothing without a callback, and runs it again on a repeated call, since it is not
    /// cleared.
    /// </summary>
    public void InvokeOnDamageApplied() => OnDamageAppliedAction?.Invoke(Target, Attacker);

    public override void GetInfo(StringBuilder text)
    {
        base.GetInfo(text);
        text.Append($"({Attacker.OrNull()?.PresetName ?? "No attacker"}=>{Target.OrNull()?.PresetName ?? "No target"})");
    }
}
