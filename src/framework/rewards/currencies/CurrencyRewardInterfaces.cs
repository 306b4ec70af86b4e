using Tavu.Currency;
using Tavu.Rewards.Interface;

namespace Tavu.Rewards.CurrencyRewards;

public interface ICurrencyRewardDefinition : IRandomRewardDefinition
{
    ABaseCurrencyDefinition? CurrencyDefinition { get; }
}

public interface ICurrencyRewardInstance : IRewardInstance
{
    /// <summary>Takes only amounts in the kind of number that it has.</summary>
    ICurrencyAmount CurrencyAmount { get; set; }
    ABaseCurrencyDefinition? CurrencyDefinition { get; }

    /// <summary>What the screen has still to show of a silent claim.</summary>
    IUpdateCurrencyDisplayValue? UpdateCurrencyDisplayValue { get; set; }
}
