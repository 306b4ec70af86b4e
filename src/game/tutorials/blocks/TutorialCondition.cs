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

    /// <summary>What comes later changes nothing any more.</summary>
    public override int GetValue()
    {
        var isOn = false;
        if (RemoteConfigId.Length > 0)
            RemoteConfigFetcher.GetValue(RemoteConfigId, value => isOn = value.HasValue && value.BooleanValue);
        return isOn ? 1 : 0;
    }
}

public sealed class TutorialCondition : ICondition
{
    [Authored] public AIntReference? SourceVal;
    [Authored] public ComparisonActivationRule ActivationRule;
    [Authored] public int ActivationVal;

    public int CurrentValue => SourceVal?.GetValue() ?? 0;

    public bool Evaluate() => Evaluate(CurrentValue);
    public bool Evaluate(int value) => ActivationRule.IsMet(value, ActivationVal);

    /// <summary>For a source that is a switch: true when it has to be off.</summary>
    public bool GetPassingBool() => (Evaluate(0), Evaluate(1)) switch
    {
        (true, false) => true,
        (false, true) => false,
        _ => throw new ArgumentException($"condition {SourceVal?.GetType().Name ?? "NULL"} always passes, will be skipped"),
    };
}
