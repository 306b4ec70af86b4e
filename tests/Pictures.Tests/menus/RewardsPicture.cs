/*
 * Shows three test rewards in turn, each as a given reward and as a possible one, and saves them
 * together. Both displays are cleaned before each round, so rewards from the last one do not pile
 * up.
 */
using Tavu.Rewards;

namespace Larkmere.Tests.Pictures;

public class RewardsPicture : PictureFixture
{
    [ScreenFact]
    public void Rewards_are_shown_with_picture_amount_and_chance() => Play("RewardsPicture", 1600, 900, host =>
    {
        for (var i = 0; i < 3; i++)
        {
            host.Find("Screen/Given")!.Require<RewardInstanceDisplayController>().CleanDisplay();
            host.Find("Screen/Given")!.Require<RewardInstanceDisplayTester>().TestReward(i);
            host.Find("Screen/Possible")!.Require<RewardDefinitionDisplayController>().CleanDisplay();
            host.Find("Screen/Possible")!.Require<RewardDefinitionDisplayTester>().TestReward(i);
            host.Step(2);
            Save(host, $"rewards-{i + 1}");
        }
    });
}
