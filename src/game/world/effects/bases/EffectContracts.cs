using Map.Presentation;

namespace Map.World;

/// <summary>An effect that takes part in the attacks of its unit.</summary>
public interface ICombatEffect : IEffect
{
    /// <summary>
    /// Changes the blow, or adds further results to the list. Attacks that are only forecast ask as well, so whatever it does to
    /// the world must wait for <see cref="AttackResult.OnDamageAppliedAction"/>.
    /// </summary>
    /// <returns>The list, made new if there was none and it is needed.</returns>
    List<AttackResult>? GetAttackResult(ABaseUnit targetUnit, ABaseUnit? attackerUnit, AttackResult mainAttackResult, List<AttackResult>? destList);
}

public interface ITargetUnitEffect : IEffect
{
    /// <param name="source">The unit that has caused it, or the trigger.</param>
    void Apply(ABaseUnit targetUnit, object? source);
}

public interface ITargetCellEffect : IEffect
{
    void Apply(ABaseCell targetCell, object? source);
}

/// <summary>What a unit can do for a friend beside it instead of attacking.</summary>
public interface IBoostUnitEffect : IEffect
{
    bool IsValid(ABaseUnit targetUnit);

    /// <param name="source">The unit that helps.</param>
    void Apply(ABaseUnit targetUnit, object? source);
}

/// <summary>An effect that depends on who has laid it.</summary>
public interface IPlayerUnitContextEffect
{
    void SetUnit(BaseHexUnit unit);
}

/// <summary>An effect that can be seen on its unit.</summary>
public interface IVisualStatusEffect : IEffect
{
    UnitBuffDebuffEffectPreset? VisualEffectPreset { get; }
}

/// <summary>An effect that may bring units of another kind into the match. They are as strong as the unit that has it.</summary>
public interface IUnitBringingEffect : IEffect
{
    HexUnitPreset? UnitToSpawnPreset { get; }
}
