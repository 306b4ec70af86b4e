/*
 * Picks one kind of shop offer at random as the window is prepared, fills the window with it and
 * remembers the kind in the save data for the next time. ChooseOffer draws kinds and calls their
 * TryShow methods, which both test whether there is something to sell and, if so, fill in the
 * window through Show. When no draw succeeds, gems are shown. A purchase sets _isBought and closes
 * the window after a short delay, and the closing reports the kind and the result to the
 * analytics.
 */
using Analytics;
using Engine.Rendering;
using Engine.Ui;
using ItemRewards;
using Shop.ChapterPacks;
using Shop.PremiumUnits;
using Tavu.Analytics;
using Tavu.Offers;
using Tavu.Purchasing.Display.Buttons;
using Tavu.Timer;
using UI.Menu;

namespace Shop;

/// <summary>Shows one thing out of the shop: never the same kind twice in a row, and gems when nothing else can be shown.</summary>
public sealed class SpecialOfferPopupWindowController : WindowControllerExtended
{
    /// <summary>
    /// Draws before gems are shown. A kind can be drawn more than once, so gems may come although
    /// another kind was possible: if only one of the five fits and the draws are even, it is missed
    /// with a chance of 0.8 to the 8th, about 17%.
    /// </summary>
    private const int Attempts = 8;

    [Authored] private Text Title = null!;
    [Authored] private Image Picture = null!;
    [Authored] private CurrencySpriteID PictureOfCurrency = null!;
    [Authored] private Text Words = null!;
    [Authored] private RewardAmounts Things = null!;
    /// <summary>Sparks behind the window as it unrolls, and over the picture once it is open.</summary>
    [Authored] private ParticleSystem SpawnParticles = null!;
    [Authored] private ParticleSystem SpawnFinishParticles = null!;
    // One of them is there, as the offer is paid.
    [Authored] private IAPOfferPurchaseButton BuyForMoney = null!;
    [Authored] private TimedPackPurchaseButton BuyTimedPack = null!;
    [Authored] private VCOfferExchangeButton BuyChest = null!;
    [Authored] private Sprite IslePicture = null!;
    /// <summary>The best one first.</summary>
    [Authored] private List<ChestForGems> keyChestsOffers = [];
    [Authored, Term] private string ChestWords = "";
    [Authored, Term] private string TimedPackTitle = "";
    [Authored, Term] private string TimedPackWords = "";
    [Authored] private string DiamondsOfferID = "";
    [Authored, Term] private string DiamondsWords = "";
    /// <summary>Seconds from the purchase on.</summary>
    [Authored] private float closeWindowDelay = 0.2f;

    private SpecialPopupOfferType _currentOfferType;
    /// <summary>
    /// Reset at each opening, since the same window can be prepared again, and read when it closes.
    /// </summary>
    private bool _isBought;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        _isBought = false;
        _currentOfferType = ChooseOffer();
        // Saved only after the choice, because ChooseOffer compares against the kind shown last
        // time.
        SaveData.ApplicationData.LastShowedSpecialOfferPopup = _currentOfferType;
    }

    public override void OnWindowOpened()
    {
        base.OnWindowOpened();
        SpawnParticles.Play();
    }

    public override void OnWindowReady()
    {
        base.OnWindowReady();
        SpawnFinishParticles.Play();
    }

    public override void OnWindowClosing()
    {
        base.OnWindowClosing();
        // Runs for a purchase and for a plain dismissal alike; _isBought tells them apart.
        if (AGame.TryGetService(out IAnalytics? analytics) && analytics is OrbitanneAnalyticsManager statistics)
            statistics.LogSpecialPopupOfferResult(_currentOfferType, _isBought);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        BuyForMoney.OnOfferConsumedEvent += OnOfferConsumed;
        BuyTimedPack.OnOfferConsumedEvent += OnOfferConsumed;
        BuyChest.OnOfferConsumedEvent += OnOfferConsumed;
    }

    private SpecialPopupOfferType ChooseOffer()
    {
        // The pass of the season needs no offer: it is open to everybody.
        (SpecialPopupOfferType Type, Func<bool> TryShow)[] kinds = [(SpecialPopupOfferType.ChapterPack, TryShowChapterPack), (SpecialPopupOfferType.BattlePass, () => false),
            (SpecialPopupOfferType.KeyChest, TryShowChest), (SpecialPopupOfferType.TimedPack, TryShowTimedPack), (SpecialPopupOfferType.PremiumUnit, TryShowGuest)];
        for (var i = 0; i < Attempts; i++)
        {
            // The battle pass is among the kinds but its function returns false, so drawing it
            // uses up an attempt.
            var (type, tryShow) = kinds[GlobalRandom.Range(0, kinds.Length)];
            // tryShow comes last because it changes the window when it succeeds; a kind that was
            // shown last time or is blocked must not get that far.
            if (type != SaveData.ApplicationData.LastShowedSpecialOfferPopup && !AGame.Service<SpecialOffersPopupManager>().IsGivenTypeBlocked((int)type) && tryShow())
                return type;
        }
        // Gems are not compared with the last kind, so they can come twice in a row. Having been
        // shown last, they exclude none of the kinds above.
        ShowGems();
        return SpecialPopupOfferType.Diamonds;
    }

    private bool TryShowChapterPack() =>
        AGame.Service<ChapterPacksManager>().GetAllAvailableOffers() is [var pack, ..] && ShowForMoney(pack, pack.OfferNameLocalized, IslePicture, pack.OfferDescriptionLocalized);

    /// <summary>
    /// The picture is the icon of the item if the reward is a single item, else ShowForMoney finds
    /// one.
    /// </summary>
    private bool TryShowGuest() => AGame.Service<PremiumUnitShopManager>().TryGetCurrentOffer(out var guest)
        && ShowForMoney(guest, guest.OfferNameLocalized, (guest.RewardDefinition as ItemRewardDefinition)?.Item?.Icon, guest.OfferDescriptionLocalized);

    private void ShowGems()
    {
        // The last resort has no fallback of its own: DiamondsOfferID must name an offer for money
        // that gives a currency, or this throws.
        var gems = (IAPOfferDefinition)AGame.Service<IOfferManager>().GetOffer(DiamondsOfferID)!;
        ShowForMoney(gems, gems.GetGivenCurrency()!.CurrencyDefinition!.CurrencyTitle, null, Localization.Translate(DiamondsWords));
    }

    /// <summary>
    /// Common to chapter packs, guests and gems. Without a picture from the caller it takes the
    /// offer's own, or that of the currency.
    /// </summary>
    private bool ShowForMoney(IAPOfferDefinition offer, string title, Sprite? picture, string words)
    {
        BuyForMoney.SetPurchaseID(offer.OfferID);
        return Show(BuyForMoney, title, picture ?? offer.GetPicture(PictureOfCurrency), words, offer.RewardDefinition);
    }

    private bool TryShowTimedPack()
    {
        var packs = AGame.Service<TimedPacksManager>();
        // The limited-time packs go first if there is at least one; otherwise the daily ones are
        // used, or an empty list if there are none either.
        var offers = packs.CurrentLimitedTimePackOffer is { Offers.Count: > 0 } week ? week.Offers : packs.CurrentDailyPackOffer?.Offers ?? [];
        if (offers.Count == 0)
            return false;
        var offer = offers[GlobalRandom.Range(0, offers.Count)];
        BuyTimedPack.SetOffer(offer);
        return Show(BuyTimedPack, Localization.Translate(TimedPackTitle), offer.GetPicture(PictureOfCurrency), Localization.Translate(TimedPackWords), offer.RewardDefinition);
    }

    /// <summary>The best one that the player has gems for, unless he could open it without them.</summary>
    private bool TryShowChest()
    {
        if (!AGame.TryGetService(out ICurrencyManager? currencies))
            return false;
        // The order of the list decides. If the first chest costs too much and the next two can be
        // paid, the second is shown and the third is not looked at.
        foreach (var chest in keyChestsOffers)
        {
            // A chest is passed over if its offer does not give a chest, if the price is too high,
            // if the player already holds the key, or if its free timer has run out.
            if (AGame.Service<IOfferManager>().GetVirtualCurrencyOffer(chest.OfferID) is not { RewardDefinition: ChestRewards.ChestRewardDefinition { ChestDefinition: ChestDefinition definition } } offer
                || !currencies.HasEnoughCurrency(offer.GetPrice()) || (chest.Key != null && currencies.HasEnoughCurrency((ICurrencyAmount)chest.Key))
                || AGame.Service<ITimerManager>().IsTimerExpired(chest.FreeTimer))
                continue;
            BuyChest.SetOffer(offer, createAndShowInstance: false, updateGraphic: true);
            // Lists what the chest may drop, as the offer's own reward is only the chest itself.
            return Show(BuyChest, definition.ChestNameLocalized, definition.ChestSpriteClosed, Localization.Translate(ChestWords), definition.ChestDropDefinition);
        }
        return false;
    }

    /// <summary>
    /// The last step for each kind. It returns true so that the callers can hand its result
    /// straight back to ChooseOffer.
    /// </summary>
    private bool Show(Component button, string title, Sprite? picture, string words, IRewardDefinition? reward)
    {
        (Title.Value, Picture.Sprite, Words.Value) = (title, picture, words);
        Things.Show(reward);
        // Exactly the button passed in stays active, which also hides the one left over from an
        // earlier opening.
        foreach (var other in new Component[] { BuyForMoney, BuyTimedPack, BuyChest })
            other.SceneObject.SetActive(other == button);
        return true;
    }

    private void OnOfferConsumed(object? sender, OfferConsumedArgs args)
    {
        // Set before the delay, so the result is right even if the window is closed by other means
        // in the meantime.
        _isBought = true;
        StartRoutine(CloseSoon());
    }

    private IEnumerator CloseSoon()
    {
        // Waits in real seconds, 0.2 by default, before the window closes.
        yield return Wait.RealSeconds(closeWindowDelay);
        CloseWindow();
    }

    /// <summary>A chest that can be shown.</summary>
    private sealed class ChestForGems
    {
        [Authored] public string OfferID = "";
        /// <summary>Opens it too.</summary>
        [Authored] public CurrencyAmountInt? Key;
        /// <summary>Once it has run out, the bard opens the chest for a song.</summary>
        [Authored] public string FreeTimer = "";
    }
}
