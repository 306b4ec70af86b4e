using Map.Presentation;
using Newtonsoft.Json;

namespace Map.World;

/// <summary>Changes one number of a unit. Which number it is, says the class; how, says the modification.</summary>
public abstract class BaseIntStatEffect : AIntStatEffect, IVisualStatusEffect
{
    /// <summary>Shown on the unit while it lasts; may be missing.</summary>
    [Authored, JsonProperty("visualEffectPreset")] public UnitBuffDebuffEffectPreset? VisualEffectPreset { get; private set; }
    [Authored, JsonProperty] public AIntModification? ModificationType;

    public override int ApplyEffectToValue(int value) => ModificationType?.ApplyToValue(value) ?? value;
    public override int GetEffectDiff(int value) => ModificationType?.GetValueDiff(value) ?? 0;

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is not BaseIntStatEffect target)
            return;
        target.VisualEffectPreset = VisualEffectPreset;
        target.ModificationType = ModificationType?.GetCopy();
    }
}
