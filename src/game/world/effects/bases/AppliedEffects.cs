namespace Map.World;

/// <summary>Does something to a unit when one of its triggers is called for it, or when another effect hands it over.</summary>
public abstract class AApplyToUnitEffect : ATriggerEffect, ITargetUnitEffect
{
    public abstract void Apply(ABaseUnit targetUnit, object? source);

    public override void OnEffectTriggered(EffectTriggerDefinition triggerDefinition, object? target, object? param)
    {
        if (target is ABaseUnit unit)
            Apply(unit, triggerDefinition);
    }
}

/// <summary>Does something to a cell when one of its triggers is called for it, or when another effect hands it over.</summary>
public abstract class AApplyToCellEffect : ATriggerEffect, ITargetCellEffect
{
    public abstract void Apply(ABaseCell targetCell, object? source);

    public override void OnEffectTriggered(EffectTriggerDefinition triggerDefinition, object? target, object? param)
    {
        if (target is ABaseCell cell)
            Apply(cell, triggerDefinition);
    }
}
