using Engine.Hosting;

namespace Map.World;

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

public static class EffectTriggers
{
    /// <summary>
    /// Something has happened to the unit: its effects that wait for it do their work on the unit, which uses them up. An effect that
    /// fails keeps nobody alive.
    /// </summary>
    public static void Activate(ABaseUnit? unit, Func<EffectTriggerDefinitions, EffectTriggerDefinition?> trigger)
    {
        if (unit.OrNull() is BaseHexUnit hexUnit && GlobalData.TryGet(out EffectTriggerDefinitions? triggers) && trigger(triggers) is { } definition)
            Guard.Call(static call => call.hexUnit.HexData.EffectContainerGroup.ActivateTriggerEffects<IEffect>(call.definition, call.hexUnit, null), (hexUnit, definition));
    }
}
