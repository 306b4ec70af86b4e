/*
 * Names the moments that rules pass to EffectTriggers.Activate through a selector; DeathRules, for
 * example, picks OnUnitDiedTrigger while the dead unit is still in the world.
 */
using Tavu.Modules;

namespace Map.Rules;

/// <summary>The moments at which effects do their work.</summary>
public sealed class EffectTriggerDefinitions : ADefinitionsTranslator<EffectTriggerDefinition>
{
    [Authored] public EffectTriggerDefinition? OnTurnStartTrigger;
    [Authored] public EffectTriggerDefinition? OnTurnEndTrigger;
    [Authored] public EffectTriggerDefinition? OnEnemyKilledTrigger;
    [Authored] public EffectTriggerDefinition? OnMovementEndedTrigger;
    [Authored] public EffectTriggerDefinition? OnAttackEndedTrigger;
    [Authored] public EffectTriggerDefinition? OnUnitDiedTrigger;
}
