/*
 * Buys one talent on the talent screen and checks that the button stays locked while the find
 * flies to its place, then opens again with one level counted.
 */
using Engine.Ui;
using TalentSystem;
using Xunit;

namespace Larkmere.Tests.Talents;

public sealed class TalentScreenTests : StartedGameFixture
{
    [Fact]
    public void No_other_talent_is_bought_while_the_last_one_flies_to_its_place()
    {
        AwaitMenu();
        var (player, money, talents) = (AGame.Service<PlayerManager>(), AGame.Service<ICurrencyManager>(), AGame.Service<TalentManager>());
        // The experience of two levels makes room for several talents, and 5000 gold pays for
        // them, so neither can be what locks the button later.
        player.CurrentExperience += player.GetRequiredExp(2) + player.GetRequiredExp(3);
        money.SetCurrency(Assets.Load<CurrencyDefinitionInt>("CurrencyGold"), 5000, DirtyFlag.Manual);
        VevIvaz.ScreenManager.ChangeScreen("TalentView");
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.NextScreenName == null));
        Host.StepSeconds(1);
        var buy = Host.Find("Canvas/Talents/Buy")!.Require<Button>();

        Host.Click("Canvas/Talents/Buy");
        Host.StepSeconds(4);
        Host.Click("WindowLayer/Talent/Frame/Body/Found/Fine");
        // Stops at the first step in which the flying picture is active, since a second later the
        // button is expected to be free again.
        Assert.True(Host.StepUntil(() => Host.Find("Canvas/Talents/Flying")!.Active));
        Assert.False(buy.Interactable);
        Host.StepSeconds(1);
        Assert.Equal((true, 1), (buy.Interactable, talents.TotalLevel));
    }
}
