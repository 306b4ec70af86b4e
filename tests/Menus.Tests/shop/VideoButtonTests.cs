/*
 * Presses video buttons while the tests themselves play the advert service. The constructor
 * registers a Bard that notes each request in Asked, and a test then sends the result signal by
 * hand, while Outcomes gathers what the buttons report.
 */
using Currency;
using Engine.Ui;
using Shop;
using Tavu.Adverts;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>The buttons at which the bard sings.</summary>
public class VideoButtonTests : VideoButtonFixture
{
    private readonly Bard _bard = new();

    public VideoButtonTests() => AGame.RegisterService<IAds>(_bard);

    [Fact]
    public void Each_song_counts_once_and_only_where_it_was_asked_for()
    {
        var (own, other) = (Make<VideoButton>("Here"), Make<VideoButton>("There"));
        own.Button.Clicked.Invoke();
        other.Button.Clicked.Invoke();
        Assert.Equal(["Here", "There"], _bard.Asked);
        _bard.OnRewardedVideoResultSignal.Dispatch("Here", true);
        // One click stands for one song, so the second result for the same place must add no
        // outcome.
        _bard.OnRewardedVideoResultSignal.Dispatch("Here", true);
        // Hiding the buttons while a result is still due must not lose it: the cancelled one for
        // "There" is expected all the same.
        own.SceneObject.SetActive(false);
        other.SceneObject.SetActive(false);
        _bard.OnRewardedVideoResultSignal.Dispatch("There", false);
        Assert.Equal(["Here watched", "There cancelled"], Outcomes);
    }

    [Fact]
    public void Without_a_song_the_player_reads_why()
    {
        var button = Make<VideoButtonWithMessage>("Here");
        _bard.IsRewardedVideoReady = false;
        button.Button.Clicked.Invoke();
        button.DisableWithMessage(AGame.Service<MessagesManager>().TermOccupied);
        button.Button.Clicked.Invoke();
        // Two clicks show two messages but lead to only one request and one outcome, since the
        // second click meets a button disabled with its own message.
        Assert.Equal((1, "Here missing"), (_bard.Asked.Count, Assert.Single(Outcomes)));
        List<MessageController> messages = [];
        Host.Find("TopUI/Messages")!.GetAllBelow(messages);
        Assert.Equal("Somebody stands there", messages[^1].MessageText!.Value);
        Assert.Equal(2, messages.Count);
    }

    [Fact]
    public void Each_song_for_an_offer_that_stays_pays_it_anew()
    {
        var gold = Owned("CurrencyGold");
        var deal = EngineObject.Copy(Assets.Load<SceneObject>("shop/DealForSong")!);
        deal.Require<ZNConfirmExchangeAdvertisingDealButton>().SetOffer("GoldPurse1", createAndShowInstance: false, updateGraphic: true);
        deal.Require<VideoButton>().OnShowView();
        for (var song = 1; song <= 2; song++)
        {
            deal.Require<Button>().Clicked.Invoke();
            _bard.OnRewardedVideoResultSignal.Dispatch("ShopSong", true);
            // The offer is set once, yet each round pays 400 more: 400 after the first song and
            // 800 after the second.
            Assert.Equal(gold + 400 * song, Owned("CurrencyGold"));
        }
    }

    [Fact]
    public void Who_would_rather_pay_gets_the_same_as_long_as_he_can()
    {
        var wallet = AGame.Service<ICurrencyManager>().GlobalWallet;
        var gems = Assets.Load<CurrencyDefinitionInt>("CurrencyGems")!;
        // Of 9 gems the first skip takes 5 and leaves 4, too few for the second, which must
        // neither pay nor report. No song is asked for.
        wallet.SetCurrency(gems, 9, DirtyFlag.Manual);
        var skip = new SceneObject("Skip", rect: true).Add<Button>();
        var button = Make<VideoButtonWithCurrencySkip>("Here", ("_currencySkipBtn", skip), ("_skipCost", new CurrencyAmountInt(gems, 5)));
        skip.Clicked.Invoke();
        skip.Clicked.Invoke();
        Assert.Equal(["Here watched"], Outcomes);
        Assert.Equal(4, wallet.GetCurrencyPocket<int>(gems)!.DisplayValue);
        Assert.Empty(_bard.Asked);
    }
}
