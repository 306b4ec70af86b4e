using Engine.Ui;

namespace Tavu.Rewards;

/// <summary>Words for chances.</summary>
public abstract class AProbabilityTranslator : DataAsset
{
    /// <param name="normalizedProbability">0 to 1.</param>
    public abstract string GetTermForProbability(float normalizedProbability);

    public string GetTranslationForProbability(float normalizedProbability) => Localization.Translate(GetTermForProbability(normalizedProbability));
}

public sealed class ProbabilityIntervalTranslator : AProbabilityTranslator
{
    /// <summary>For chances above all intervals.</summary>
    [Authored, Term] private string DefaultTerm = "";
    /// <summary>The first that reaches up to the chance counts.</summary>
    [Authored] private ProbabilityInterval[] ProbabilityIntervals = [new() { ProbabilityCeil = 1, LocalizationTerm = "" }];

    public override string GetTermForProbability(float normalizedProbability)
    {
        foreach (var interval in ProbabilityIntervals)
            if (normalizedProbability <= interval.ProbabilityCeil)
                return interval.LocalizationTerm;
        return DefaultTerm;
    }

    public struct ProbabilityInterval
    {
        /// <summary>0 to 1.</summary>
        [Authored] public float ProbabilityCeil;
        [Authored, Term] public string LocalizationTerm;
    }
}
