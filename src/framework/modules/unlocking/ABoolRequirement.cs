/*
 * A requirement that is met when a bool source has the value its rule asks for; subclasses supply
 * only SourceValue.
 */
using Newtonsoft.Json;

namespace Tavu.Modules.Unlocking;

public enum BoolActivationRule { IsTrue, IsFalse }

public abstract class ABoolRequirement(BoolActivationRule activationRule) : ARequirement
{
    [JsonProperty] public BoolActivationRule ActivationRule { get; private set; } = activationRule;

    protected abstract bool SourceValue { get; }

    /// <summary>
    /// Reads the stored unlock, not the source, so it stays 0 until CheckUnlocked has found the
    /// rule met.
    /// </summary>
    public override float GetUnlockedRatio() => Unlocked ? 1 : 0;
    public override string GetActivationDisplayValue() => "1";
    public override string GetCurrentDisplayValue() => SourceValue ? "1" : "0";

    protected override bool IsMet() => ActivationRule switch
    {
        BoolActivationRule.IsTrue => SourceValue,
        BoolActivationRule.IsFalse => !SourceValue,
        _ => throw new ArgumentOutOfRangeException(nameof(ActivationRule), ActivationRule, null),
    };
}
