using Tavu.Rewards.CurrencyRewards;

namespace Levels;

/// <summary>Gold that keeps its worth. What is authored holds on the first isle.</summary>
[JsonTypeName("GrowGoldRewDef")]
public sealed class GrowingGoldRewardDefinition : CurrencyIntRewardDefinition
{
    public override int Value => AGame.TryGetService(out PlayerManager? player) ? player.KeepWorth(new(CurrencyDefinition, base.Value)).Value : base.Value;
}
