/*
 * Checks the purchase window of a chest against a player who owns 60 gems. The same offer is shown
 * twice, so a price of 60 can be paid the first time only, and 61 never.
 */
using ChestRewards;
using Larkmere.Tests.Levels;
using Shop;
using Tavu.Offers.Definitions;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Menus;

/// <summary>The window that asks before something is bought.</summary>
public class BuyWindowTests : LevelFixture
{
    [Theory]
    [InlineData(60, 0, true)]
    [InlineData(61, 60, false)]
    public void A_chest_is_paid_once_and_unpacked_or_not_sold_at_all(int price, int left, bool isSold)
    {
        var offer = new VirtualCurrencyOfferDefinition("Chest", new CurrencyAmountInt("PremCurr", price), new ChestRewardDefinition(Assets.Load<ChestDefinition>("ChestRare")!));
        for (var showing = 0; showing < 2; showing++)
        {
            VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowBuyChest"), offer);
            Host.StepSeconds(1);
            Host.Click("WindowLayer/BuyChest/Frame/Body/Buttons/Buy");
            Host.StepSeconds(1);
            Assert.Equal(left, Owned("CurrencyGems"));
            // Only a paid chest opens the claim window. On the second showing no gems are left, so
            // nothing is unpacked.
            Assert.Equal(isSold && showing == 0, VevIvaz.WindowManager.OpenedWindows.Exists(window => window.WindowController is ClaimWindowController));
            Assert.DoesNotContain(VevIvaz.WindowManager.OpenedWindows, window => window.WindowController is ConfirmClaimExchangeWindowController);
            // Clears the claim window of the first round, which the check of the second would
            // otherwise find.
            VevIvaz.WindowManager.CloseAllWindowsImmediately();
            Host.Step();
        }
    }
}
