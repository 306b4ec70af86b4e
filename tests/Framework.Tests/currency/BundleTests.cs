/*
 * Drives the shop through its interface to buy tickets with gems. Each case sets the gems, opens
 * the shop, clicks the ticket offer and then answers in the purchase window.
 */
using Larkmere.Tests.Levels;
using UI.Menu;
using UI.Menu.Shop;
using Xunit;

namespace Larkmere.Tests.Currency;

/// <summary>Keys and tickets for gems, below the chests of the shop.</summary>
public sealed class BundleTests : LevelFixture
{
    private const string Window = "WindowLayer/BuyBundle/Frame/";

    /// <summary>
    /// The price is 15 gems for 3 tickets: 15 gems leave 0 and 6 tickets, while 14 are one too few
    /// and change nothing.
    /// </summary>
    [Theory]
    [InlineData(15, "Body/Buttons/Buy", 0, 6)]
    [InlineData(14, "Body/Buttons/Buy", 14, 3)]
    [InlineData(15, "Close", 15, 3)]
    public void Tickets_are_sold_once_the_player_has_said_so_and_can_pay(int gems, string answer, int gemsLeft, int tickets)
    {
        var money = AGame.Service<ICurrencyManager>();
        money.SetCurrency(Assets.Load<CurrencyDefinitionInt>("CurrencyGems")!, gems, DirtyFlag.OnEndOfFrame);
        AGame.Service<ViewExtensions>().ShowShop(Assets.Load<ABaseCurrencyDefinition>("KeyRare"));
        Host.StepSeconds(2);

        Host.Click("Chests/Bundles/Tickets");
        Host.StepSeconds(1);
        // Clicking the offer only asks; nothing may be paid yet.
        Assert.Equal((gems, 3), (Owned("CurrencyGems"), Owned("CurrencyTicket")));
        Host.Click(Window + answer);
        Host.StepSeconds(1);

        // Whatever the answer, the purchase window must be gone and only the shop remain.
        Assert.IsType<ShopWindowController>(Assert.Single(VevIvaz.WindowManager.OpenedWindows).WindowController);
        Assert.Equal((gemsLeft, tickets), (Owned("CurrencyGems"), Owned("CurrencyTicket")));

        int Owned(string currency) => money.GetCurrencyPocket<int>(Assets.Load<ABaseCurrencyDefinition>(currency)!)!.Value;
    }
}
