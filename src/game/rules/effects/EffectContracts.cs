using Map.Presentation;
using Tavu.Modules;

namespace Map.Rules;

/// <summary>An effect that an attack has on its target.</summary>
public interface ICombatEffect : IEffect;

/// <summary>What a unit can do for a friend beside it instead of attacking.</summary>
public interface IBoostUnitEffect : IEffect
{
    bool IsValid(ABaseUnit targetUnit);

    /// <param name="source">The unit that helps.</param>
    void Apply(ABaseUnit targetUnit, object? source);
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
