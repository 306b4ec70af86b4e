using Tavu.SpecialOffers.Core;

namespace Shop;

/// <summary>The special offers of the market.</summary>
public sealed class SpecialOffersManager : ASpecialOffersManager
{
    [Authored] private SpecialOffersConfig Config = null!;
    /// <summary>While it is not met, none comes, nor a reminder of the present one.</summary>
    [Authored] private ICondition? UnlockCondition;

    protected override IReadOnlyList<ISpecialOfferDefinition> SpecialOfferGenerators => Config.SpecialOffersGenerators;
    protected override double MinDelayHours => Config.SharedParameters.MinDelayHours;
    protected override double MinShowDelayHours => Config.SharedParameters.MinShowDelayHours;
    protected override ISpecialOffersSO SpecialOffersSO => SaveData.ApplicationData.SpecialOffers;
    protected override ISaveObjectDirty RootSaveObject => SaveData.ApplicationData;

    public override WindowDetail? TryStartOrShowOffer() => IsGlobalConditionMet() ? base.TryStartOrShowOffer() : null;

    protected override bool IsGlobalConditionMet() => UnlockCondition?.Evaluate() ?? true;
}

public sealed class SpecialOffersConfig : DataAsset
{
    [Authored] public SharedParams SharedParameters = new();
    /// <summary>From the smallest to the largest.</summary>
    [Authored] public List<ISpecialOfferDefinition> SpecialOffersGenerators = [];

    public sealed class SharedParams
    {
        /// <summary>Hours from the last look at an offer to the next one.</summary>
        [Authored] public double MinDelayHours = 0.08;
        /// <summary>Hours until an offer that was closed opens by itself again.</summary>
        [Authored] public double MinShowDelayHours = 6;
    }
}
