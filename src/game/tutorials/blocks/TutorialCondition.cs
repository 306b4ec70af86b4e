using Tavu.Modules;

namespace Tavu.Tutorials;

/// <summary>A number that a lesson's condition can compare.</summary>
public abstract class AIntReference
{
    public abstract int GetValue();
}

/// <summary>1 when a value from outside switches something on.</summary>
public sealed class RemoteConfigTutorialCondition : AIntReference
{
    [Authored] public string RemoteConfigId = "";

    public override int GetValue() =>
        RemoteConfigId.Length > 0 && RemoteConfigFetcher.Values.TryGetValue(RemoteConfigId, out var text) && bool.TryParse(text, out var isOn) && isOn ? 1 : 0;
}

public sealed class TutorialCondition : ICondition
{
    [Authored] public AIntReference? SourceVal;
    [Authored] public ComparisonActivationRule ActivationRule;
    [Authored] public int ActivationVal;

    public int CurrentValue => SourceVal?.GetValue() ?? 0;

    public bool Evaluate() => Evaluate(CurrentValue);
    public bool Evaluate(int value) => ActivationRule.IsMet(value, ActivationVal);
}
