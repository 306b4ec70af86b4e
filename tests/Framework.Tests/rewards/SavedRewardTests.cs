/*
 * Writes offers to JSON, reads them back and checks that the copy gives the same rewards at the
 * same price. Reload makes the round trip through the storage serializer. The constructor runs
 * before each test and registers the gold currency with the converter, so that a saved reference
 * to it can be turned back into the asset.
 */
using Tavu.Offers;
using Tavu.Offers.Definitions;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Xunit;

namespace Larkmere.Tests.Rewards;

public class SavedRewardTests : GameFixture
{
    private static CurrencyDefinitionInt Gold => Assets.Load<CurrencyDefinitionInt>("CurrencyGold")!;

    public SavedRewardTests() => AJsonNetDataStorage.GlobalDataAssetConverter.Dictionary.AddEntry(Gold);

    [Fact]
    public void A_saved_deal_remembers_what_it_gives_and_that_it_was_taken()
    {
        // The claim is set on the whole and on its first entry, and both marks are checked after
        // loading.
        var reward = new MultiRewardInstance([new CurrencyIntRewardInstance(Gold, 80) { IsClaimed = true }, new EmptyRewardInstance()]) { IsClaimed = true };
        var deal = Reload(new VirtualCurrencyOfferInstance("deal", reward, new CurrencyAmountInt(Gold, 7)));

        Assert.True(deal.IsClaimed);
        Assert.Equal("deal", deal.OfferID);
        Assert.Equal("CurrencyGold:7", $"{deal.GetPrice().CurrencyDefinition!.AssetName}:{deal.GetPrice().GetFormattedValue(false)}");
        var entries = Assert.IsType<MultiRewardInstance>(deal.RewardInstance).Rewards;
        var paid = Assert.IsType<CurrencyIntRewardInstance>(entries[0]);
        Assert.Equal((Gold, 80, true), (paid.CurrencyDefinition, paid.Value, paid.IsClaimed));
        Assert.IsType<EmptyRewardInstance>(entries[1]);
    }

    [Fact]
    public void A_saved_offer_gives_the_same_again()
    {
        // Each random reward is pinned to one result: 2 to 2 times 10 is 20, all 4 go to the
        // single currency, and a weight with no rival is drawn for certain.
        var offer = Reload(new VirtualCurrencyOfferDefinition("offer", new CurrencyAmountInt(Gold, 7), new MultiRewardDefinition([
            new RandomCurrencyIntRewardDefinition(Gold, 2, 2) { Factor = 10 },
            new RandomMultiCurrencyRewardDefinition([new(Gold, 1)], 4) { RandomAmountMode = RandomAmountMode.Linear },
            new CurrencyIntRewardDefinition(Gold, 5, RandomMode.WeightedChance, 3)])));

        var rewards = ((IMultiRewardInstance)offer.CreateOfferInstance().RewardInstance!).Rewards;
        Assert.Equal([20, 4, 5], rewards.Cast<CurrencyIntRewardInstance>().Select(reward => reward.Value));
    }

    private static T Reload<T>(T saved) where T : class => JsonNetDataStorageUtils.Deserialize<T>(JsonNetDataStorageUtils.Serialize(saved, typeof(T)))!;
}
