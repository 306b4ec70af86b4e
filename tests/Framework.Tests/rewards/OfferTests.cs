/*
 * Runs the buying of offers from end to end: a button on a stall, an offer desk with the game's
 * own gem offers, a bank with the wallet, and a claimer that pays out. Stall makes the button, a
 * test gives it an offer and clicks, and Owned reads what the wallet then holds. The expected
 * numbers rest on a starting balance of 500 gold and 60 gems, and on GoldPurse1 giving 400 gold
 * for 20 gems.
 */
using System.Reflection;
using Engine.Ui;
using Tavu.Offers;
using Tavu.Offers.Definitions;
using Tavu.Offers.Generators;
using Tavu.Purchasing;
using Tavu.Purchasing.Display.Buttons;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Xunit;

namespace Larkmere.Tests.Rewards;

public class OfferTests : GameFixture
{
    private readonly OfferDesk _offers;
    private readonly ICurrencyManager _money;
    private readonly SceneObject _stall;

    public OfferTests()
    {
        _stall = new SceneObject("Stall", rect: true);
        _offers = new SceneObject("Offers").Add<OfferDesk>();
        _offers.OfferGenerators = [Assets.Load<ABaseOfferGenerator>("OffersForGems")!];
        // The bank has to exist before its service is looked up, and the claimer comes last
        // because it is given the bank's wallet.
        new SceneObject("Bank").Add<CurrencyManagerRegen>();
        _money = AGame.Service<ICurrencyManager>();
        new SceneObject("Claimer").Add<GlobalCurrencyClaimer>().Initialize(new(_money.GlobalWallet, false), new(_money.GlobalWallet, true));
    }

    /// <summary>
    /// GoldPurse1 holds 400 gold, so it still covers exactly 400, while 401 needs the next size. A
    /// currency that no offer pays gives null.
    /// </summary>
    [Theory]
    [InlineData("CurrencyGold", 120, "GoldPurse1")]
    [InlineData("CurrencyGold", 400, "GoldPurse1")]
    [InlineData("CurrencyGold", 401, "GoldPurse2")]
    [InlineData("CurrencyGold", 99999, "GoldPurse4")]
    [InlineData("KeyLegendary", 1, "BundleKeyLegendary")]
    [InlineData("TokenSmall", 1, null)]
    public void What_is_missing_is_covered_by_the_smallest_offer_that_can(string currency, int missing, string? offer) =>
        Assert.Equal(offer, _offers.TryGetCurrencyOffer(Amount(currency, missing))?.OfferID);

    [Fact]
    public void An_offer_counts_with_the_least_that_it_may_give()
    {
        // A draw between 10 and 30 counts as 10, so an offer picked to cover a shortage does so
        // even with the worst luck.
        var random = new VirtualCurrencyOfferDefinition("random", null, new MultiRewardDefinition(new RandomCurrencyIntRewardDefinition(Currency("TokenSmall"), 10, 30)));
        Assert.True(random.TryGetRewardWithDefinition(Currency("TokenSmall"), out var paid));
        Assert.Equal("10", paid.GetFormattedValue(false));
        Assert.False(random.TryGetRewardWithDefinition(Currency("CurrencyGold"), out _));
    }

    [Fact]
    public void An_offer_is_bought_for_its_price()
    {
        var button = Stall();
        // No instance is made, so the button holds a definition that can be bought again and
        // again: 500 + 400 = 900 gold and 60 - 20 = 40 gems, then the same once more.
        Assert.True(button.SetOffer("GoldPurse1", createAndShowInstance: false, updateGraphic: true));
        button.Button!.Clicked.Invoke();
        Assert.Equal((900, 40), (Owned("CurrencyGold"), Owned("CurrencyGems")));

        button.Button.Clicked.Invoke();
        Assert.Equal((1300, 20), (Owned("CurrencyGold"), Owned("CurrencyGems")));
    }

    [Fact]
    public void The_window_of_a_claim_gets_the_reward_and_the_counter_waits_for_it()
    {
        // The proxy implements the window manager's interface and derives from WindowList at once.
        // That is why it has to be cast by way of object further down to reach Contexts.
        var windows = DispatchProxy.Create<IWindowManager, WindowList>();
        AGame.RegisterService(windows);
        var button = Stall();
        button.ClaimWindowDefinition = DataAsset.Make<WindowDefinition>("Claim");
        button.SetOffer("GoldPurse1", createAndShowInstance: true, updateGraphic: true);
        // Kept before the click, so the test can check that the window gets this very object and
        // not a copy.
        var reward = button.OfferInstance!.RewardInstance;

        button.OnClick();

        Assert.Same(reward, Assert.Single(((WindowList)(object)windows).Contexts));
        Assert.True(reward!.IsClaimed);
        Assert.False(button.OfferInstance.IsClaimed);
        // 900 gold are owned but 500 are still shown: with a claim window the payment is silent,
        // and moving the number is left to the window.
        Assert.Equal((900, 500), (Owned("CurrencyGold"), _money.GetCurrencyPocket<int>(Currency("CurrencyGold"))!.DisplayValue));
    }

    [Fact]
    public void A_single_deal_is_sold_once()
    {
        var button = Stall();
        var sold = new List<string?>();
        button.OnOfferConsumedEvent += (_, arguments) => sold.Add(arguments.OfferID);
        // An offer given as an instance can be used up, unlike one given by its ID without an
        // instance.
        button.SetOffer(new VirtualCurrencyOfferInstance("deal", new CurrencyIntRewardInstance(Currency("CurrencyGold"), 100), Amount("CurrencyGems", 10)), updateGraphic: true);

        button.OnClick();
        Assert.False(button.Button!.Interactable);
        Host.Expect("already claimed");
        // OnClick goes past the disabled button, so this shows that the offer itself refuses a
        // second sale. Gold stays at 500 + 100 and gems at 60 - 10, and the event is not raised
        // again.
        button.OnClick();

        Assert.Equal((600, 50), (Owned("CurrencyGold"), Owned("CurrencyGems")));
        Assert.Equal(["deal"], sold);
    }

    [Fact]
    public void Who_cannot_pay_sees_offers_for_the_rest()
    {
        var button = Stall();
        button.SetOffer("GoldPurse3", createAndShowInstance: false, updateGraphic: true);
        button.OnClick();
        // The desk is asked for the 110 gems that are missing beyond the 60 owned, not for the
        // whole price, and those 60 stay untouched.
        Assert.Equal("110 CurrencyGems", Assert.Single(_offers.Asked));
        Assert.Equal((500, 60), (Owned("CurrencyGold"), Owned("CurrencyGems")));
    }

    [Fact]
    public void What_nobody_can_pay_out_costs_nothing()
    {
        var button = Stall();
        // No claimer here knows how to pay a Trophy. That has to be found out before the price is
        // taken, so all 60 gems remain.
        button.SetOffer(new VirtualCurrencyOfferInstance("deal", new Trophy(), Amount("CurrencyGems", 10)), updateGraphic: true);
        Host.Expect("cannot be fully claimed");
        button.OnClick();
        Assert.Equal(60, Owned("CurrencyGems"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_could_not_be_given_costs_nothing(bool fails)
    {
        Host.Expect("sold out");
        // The delivery can fail in two ways, by returning false or by throwing, and to the buyer
        // both are a plain false. The shown number is checked too, since it must not be left at
        // 50.
        Assert.False(Trade.TryBuy(Amount("CurrencyGems", 10), () => fails ? throw new InvalidOperationException("sold out") : false));
        Assert.Equal((60, 60), (Owned("CurrencyGems"), _money.GetCurrencyPocket<int>(Currency("CurrencyGems"))!.DisplayValue));
    }

    [Fact]
    public void A_gift_has_a_button_of_its_own_until_the_next_offer_has_a_price()
    {
        var button = Stall();
        button.Free = new SceneObject("Free", _stall.Transform, rect: true).Add<Button>();
        var tokens = new CurrencyIntRewardDefinition(Currency("TokenSmall"), 3);

        button.SetOffer(new VirtualCurrencyOfferDefinition("gift", null, tokens), createAndShowInstance: false, updateGraphic: true);
        // The gift has no price, so the ordinary button must do nothing while it is on offer.
        button.Button!.Clicked.Invoke();
        Assert.Equal(0, Owned("TokenSmall"));
        button.Free.Clicked.Invoke();
        Assert.Equal((3, 60), (Owned("TokenSmall"), Owned("CurrencyGems")));

        button.SetOffer(new VirtualCurrencyOfferDefinition("deal", Amount("CurrencyGems", 1), tokens), createAndShowInstance: false, updateGraphic: true);
        // This click must have no effect now that there is a price. Only the next one sells, which
        // gives 3 + 3 tokens for one gem; were the free button still live, there would be 9
        // tokens.
        button.Free.Clicked.Invoke();
        button.Button.Clicked.Invoke();
        Assert.Equal((6, 59), (Owned("TokenSmall"), Owned("CurrencyGems")));
    }

    [Fact]
    public void An_unknown_offer_shows_nothing()
    {
        Host.Expect("Offer 'GoldPurse9' not found");
        Assert.False(Stall().SetOffer("GoldPurse9", createAndShowInstance: false, updateGraphic: true));
    }

    [Fact]
    public void An_offer_is_sold_at_its_own_price_while_the_one_before_is_still_shown()
    {
        var button = Stall();
        button.SetOffer(new VirtualCurrencyOfferInstance("cheap", new CurrencyIntRewardInstance(Currency("CurrencyGold"), 1), Amount("CurrencyGems", 1)), updateGraphic: true);
        // The picture is left as it was, but the price must follow at once, or the dear offer
        // would go for 1 gem.
        button.SetOffer(new VirtualCurrencyOfferInstance("dear", new CurrencyIntRewardInstance(Currency("CurrencyGold"), 100), Amount("CurrencyGems", 10)), updateGraphic: false);
        Assert.Equal("10", button.Price!.GetFormattedValue(false));
    }

    /// <summary>
    /// Call it once in a test, since it adds its components to the one shared stall. OnShowView is
    /// called by hand because no view opens here to do it.
    /// </summary>
    private VCOfferExchangeButton Stall()
    {
        _stall.Add<Button>();
        var button = _stall.Add<VCOfferExchangeButton>();
        button.OnShowView();
        return button;
    }

    private int Owned(string currency) => _money.GetCurrencyPocket<int>(Currency(currency))!.Value;
    private static CurrencyDefinitionInt Currency(string name) => Assets.Load<CurrencyDefinitionInt>(name)!;
    private static CurrencyAmountInt Amount(string currency, int value) => new(Currency(currency), value);

    /// <summary>Stands for the windows and notes what each is opened with.</summary>
    public class WindowList : DispatchProxy
    {
        public List<object?> Contexts { get; } = [];

        /// <summary>
        /// Every call to the interface lands here, whatever the method, and its second argument is
        /// noted. A method called on the proxy must therefore have at least two arguments and be
        /// able to return null.
        /// </summary>
        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            Contexts.Add(args![1]);
            return null;
        }
    }

    private sealed class Trophy : ARewardInstance
    {
        public override IRewardInstance GetCopy(bool deepCopy) => new Trophy();
    }

    private sealed class OfferDesk : BaseOfferManager
    {
        public List<string> Asked { get; } = [];

        public override bool DisplayOffer(IReadOnlyList<ICurrencyAmount>? currenciesNeeded)
        {
            // Written down before the base class acts, as amount and asset name, for example "110
            // CurrencyGems".
            Asked.AddRange(currenciesNeeded!.Select(amount => $"{amount.GetFormattedValue(false)} {amount.CurrencyDefinition!.AssetName}"));
            return base.DisplayOffer(currenciesNeeded);
        }
    }
}
