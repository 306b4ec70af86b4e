/*
 * Pays rewards, or only shows them as paid, through a set of claimers that each handle one kind of
 * reward. Initialize receives those claimers, bundles them into four combined ones (real or fake,
 * each loud or silent) and registers the component under two service interfaces. The claim methods
 * first check that a currency manager is registered and, if asked, that the whole reward can be
 * claimed; then they pass it to the matching bundle. The silent paths also collect the currency
 * and card updates, so that the caller can show them later.
 */
using Tavu.Adverts.NoAdsReward;
using Tavu.Rewards;

namespace ItemRewards;

/// <summary>The service that pays every reward into what the player owns outside the matches: currencies, cards, experience.</summary>
public interface IGlobalRewardClaimer
{
    WalletRewardClaimer WalletRewardClaimer { get; }
    WalletRewardClaimer WalletSilentRewardClaimer { get; }
    ItemRewardClaimer ItemRewardClaimer { get; }
    ItemRewardClaimer ItemSilentRewardClaimer { get; }
    ExperiencePointsRewardClaimer ExperiencePointsRewardClaimer { get; }
    ExperiencePointsRewardClaimer ExperiencePointsSilentRewardClaimer { get; }
    /// <summary>
    /// Bundles the single claimers above, so one call covers a reward of mixed kinds.
    /// </summary>
    MultiRewardClaimer RewardClaimer { get; }
    MultiRewardClaimer SilentRewardClaimer { get; }

    /// <summary>
    /// Only asks and pays nothing. A true answer does not promise a payment, as the claim methods
    /// also need the currency manager.
    /// </summary>
    bool CanBeFullyClaimed(IRewardInstance reward);

    /// <inheritdoc cref="TryClaimSilently(IRewardInstance, bool, out List{IUpdateCurrencyDisplayValue}, out List{IUpdateItemDisplayValue})"/>
    bool TryClaimSilently(IRewardInstance reward, bool claimAllCondition);

    /// <summary>Pays at once and lets the screen follow later.</summary>
    /// <param name="claimAllCondition">Pays nothing unless it can pay everything.</param>
    /// <param name="updatedCurrencies">What the counters have still to show; null when nothing was tried.</param>
    /// <param name="updatedItems">The cards; null when nothing was tried.</param>
    bool TryClaimSilently(IRewardInstance reward, bool claimAllCondition, out List<IUpdateCurrencyDisplayValue>? updatedCurrencies, out List<IUpdateItemDisplayValue>? updatedItems);

    /// <summary>Pays, and the counters jump.</summary>
    bool TryClaim(IRewardInstance reward);

    /// <summary>Only shows what was paid elsewhere. Experience cannot be shown in this way.</summary>
    bool TryFakeClaim(IRewardInstance reward, bool claimAllCondition);

    /// <inheritdoc cref="TryFakeClaim"/>
    bool TryFakeClaimSilently(IRewardInstance reward, bool claimAllCondition);

    /// <inheritdoc cref="TryFakeClaim"/>
    bool TryFakeClaimSilently(IRewardInstance reward, bool claimAllCondition, out List<IUpdateCurrencyDisplayValue>? updatedCurrencies, out List<IUpdateItemDisplayValue>? updatedItems);
}

/// <summary>Made by the currency manager once the player's money is there. Who pays only currencies finds it as <see cref="IGlobalCurrencyClaimer"/>.</summary>
public sealed class GlobalRewardClaimer : Component, IGlobalRewardClaimer, IGlobalCurrencyClaimer
{
    /// <summary>
    /// This and the other claimers set by Initialize are null until it has run, whatever their
    /// types say.
    /// </summary>
    public WalletRewardClaimer WalletRewardClaimer { get; private set; } = null!;
    public WalletRewardClaimer WalletSilentRewardClaimer { get; private set; } = null!;
    public FakeWalletRewardClaimer WalletFakeClaimer { get; private set; } = null!;
    public FakeWalletRewardClaimer WalletSilentFakeClaimer { get; private set; } = null!;
    public ItemRewardClaimer ItemRewardClaimer { get; private set; } = null!;
    public ExperiencePointsRewardClaimer ExperiencePointsRewardClaimer { get; private set; } = null!;
    public FakeItemRewardClaimer ItemFakeClaimer { get; private set; } = null!;

    // Cards and experience have no counters that could follow later.
    public ItemRewardClaimer ItemSilentRewardClaimer => ItemRewardClaimer;
    public ExperiencePointsRewardClaimer ExperiencePointsSilentRewardClaimer => ExperiencePointsRewardClaimer;
    /// <summary>
    /// Lets both fake paths name a claimer for cards, though it is one and the same object.
    /// </summary>
    public FakeItemRewardClaimer ItemSilentFakeClaimer => ItemFakeClaimer;

    /// <summary>
    /// The four bundles hold the very claimers that the properties above expose. The silent paths
    /// depend on that: they collect from the single claimer while the bundle pays.
    /// </summary>
    public MultiRewardClaimer RewardClaimer { get; private set; } = null!;
    public MultiRewardClaimer SilentRewardClaimer { get; private set; } = null!;
    public MultiRewardClaimer RewardFakeClaimer { get; private set; } = null!;
    public MultiRewardClaimer RewardSilentFakeClaimer { get; private set; } = null!;

    /// <summary>Registers it: whoever waits for the service can claim at once.</summary>
    public void Initialize(WalletRewardClaimer currencyRewardClaimer, WalletRewardClaimer silentCurrencyRewardClaimer, ItemRewardClaimer itemRewardClaimer,
        ExperiencePointsRewardClaimer experiencePointsRewardClaimer, FakeWalletRewardClaimer fakeCurrencySilentRewardClaimer, FakeWalletRewardClaimer fakeCurrencyRewardClaimer,
        FakeItemRewardClaimer fakeItemRewardClaimer)
    {
        WalletRewardClaimer = currencyRewardClaimer;
        WalletSilentRewardClaimer = silentCurrencyRewardClaimer;
        // The two fake wallets share a type and arrive with the silent one first, unlike the real
        // ones, so the compiler would not notice if they were swapped.
        WalletFakeClaimer = fakeCurrencyRewardClaimer;
        WalletSilentFakeClaimer = fakeCurrencySilentRewardClaimer;
        ItemRewardClaimer = itemRewardClaimer;
        ExperiencePointsRewardClaimer = experiencePointsRewardClaimer;
        ItemFakeClaimer = fakeItemRewardClaimer;
        // One instance serves both real bundles, since it is the same for loud and silent claims.
        var quiet = new NoAdsRewardClaimer();
        RewardClaimer = new MultiRewardClaimer([currencyRewardClaimer, itemRewardClaimer, experiencePointsRewardClaimer, quiet]);
        SilentRewardClaimer = new MultiRewardClaimer([silentCurrencyRewardClaimer, itemRewardClaimer, experiencePointsRewardClaimer, quiet]);
        // The fake bundles have claimers for currencies and cards only, so neither experience nor
        // what NoAdsRewardClaimer handles has a claimer here.
        RewardFakeClaimer = new MultiRewardClaimer([fakeCurrencyRewardClaimer, fakeItemRewardClaimer]);
        RewardSilentFakeClaimer = new MultiRewardClaimer([fakeCurrencySilentRewardClaimer, fakeItemRewardClaimer]);
        // Registration comes last because those who wait for the service may use it at once, and
        // would otherwise meet claimers that are still null.
        AGame.RegisterService<IGlobalRewardClaimer>(this);
        AGame.RegisterService<IGlobalCurrencyClaimer>(this);
    }

    /// <summary>
    /// Asks the loud real bundle, so the answer does not speak for the fake ones, which have fewer
    /// claimers.
    /// </summary>
    public bool CanBeFullyClaimed(IRewardInstance reward) => RewardClaimer.IsFullyClaimable(reward);

    public bool TryClaimSilently(IRewardInstance reward, bool claimAllCondition) => TryClaimSilently(reward, claimAllCondition, out _, out _);
    /// <summary>
    /// Drops only the list of cards; the cards themselves are still claimed.
    /// </summary>
    public bool TryClaimSilently(IRewardInstance reward, bool claimAllCondition, out List<IUpdateCurrencyDisplayValue>? updatedCurrencies) =>
        TryClaimSilently(reward, claimAllCondition, out updatedCurrencies, out _);

    public bool TryClaimSilently(IRewardInstance reward, bool claimAllCondition, out List<IUpdateCurrencyDisplayValue>? updatedCurrencies,
        out List<IUpdateItemDisplayValue>? updatedItems) =>
        TryClaimSilently(reward, claimAllCondition, SilentRewardClaimer, WalletSilentRewardClaimer, ItemSilentRewardClaimer, out updatedCurrencies, out updatedItems);

    /// <summary>
    /// Has no all-or-nothing check, so a caller that needs one should ask CanBeFullyClaimed first.
    /// </summary>
    public bool TryClaim(IRewardInstance reward) => HasCurrencyManager() && RewardClaimer.TryClaim(reward);

    /// <summary>
    /// Amounts to the overload below with claimAllCondition false.
    /// </summary>
    public bool TryFakeClaim(IRewardInstance reward) => HasCurrencyManager() && RewardFakeClaimer.TryClaim(reward);
    public bool TryFakeClaim(IRewardInstance reward, bool claimAllCondition) =>
        CanTry(reward, claimAllCondition, RewardFakeClaimer) && RewardFakeClaimer.TryClaim(reward);
    public bool TryFakeClaimSilently(IRewardInstance reward, bool claimAllCondition) => TryFakeClaimSilently(reward, claimAllCondition, out _, out _);

    /// <summary>
    /// Runs the same steps as the real silent claim, but with the fake bundle and the fake wallet
    /// and card claimers that belong to it.
    /// </summary>
    public bool TryFakeClaimSilently(IRewardInstance reward, bool claimAllCondition, out List<IUpdateCurrencyDisplayValue>? updatedCurrencies,
        out List<IUpdateItemDisplayValue>? updatedItems) =>
        TryClaimSilently(reward, claimAllCondition, RewardSilentFakeClaimer, WalletSilentFakeClaimer, ItemSilentFakeClaimer, out updatedCurrencies, out updatedItems);

    protected override void WhenDestroyed()
    {
        // Both registrations made in Initialize are taken back, so that neither interface still
        // leads to a destroyed component.
        AGame.UnregisterService<IGlobalRewardClaimer>(this);
        AGame.UnregisterService<IGlobalCurrencyClaimer>(this);
        base.WhenDestroyed();
    }

    /// <summary>
    /// The common core of the real and the fake silent claims. The wallet and items passed in must
    /// be the ones inside the claimer, or the collectors would watch objects that take no part in
    /// the claim.
    /// </summary>
    private bool TryClaimSilently(IRewardInstance reward, bool claimAllCondition, MultiRewardClaimer claimer, AWalletRewardClaimer wallet, AItemRewardClaimer items,
        out List<IUpdateCurrencyDisplayValue>? updatedCurrencies, out List<IUpdateItemDisplayValue>? updatedItems)
    {
        (updatedCurrencies, updatedItems) = (null, null);
        // A refusal here leaves both lists null. If the claim itself fails further down, the
        // result is also false, but the lists have been assigned by then.
        if (!CanTry(reward, claimAllCondition, claimer))
            return false;
        // Both collectors must be open before the claim, as they gather what changes during it.
        // They are disposed when the method ends, after TryClaim has returned.
        using var currencyCollector = wallet.GetNewUpdatedCurrencyCollector();
        using var itemCollector = items.GetNewUpdatedItemCollector();
        (updatedCurrencies, updatedItems) = (currencyCollector.UpdatedCurrencies, itemCollector.UpdatedItems);
        return claimer.TryClaim(reward);
    }

    /// <summary>
    /// Decides whether a claim may begin, and changes nothing itself. If a reward holds gems and
    /// something that no claimer in the bundle takes, claimAllCondition true refuses it before the
    /// gems are paid, while false lets the claim go ahead.
    /// </summary>
    private bool CanTry(IRewardInstance reward, bool claimAllCondition, MultiRewardClaimer claimer)
    {
        if (!HasCurrencyManager())
            return false;
        // Without the condition the claimer is not even asked, and the claim may turn out partial
        // or fail.
        if (!claimAllCondition || claimer.IsFullyClaimable(reward))
            return true;
        Debug.LogError($"[{GetType().Name}] ClaimSilentlyCurrencyOnlyReward - unable to claim entire reward when claimAllCondition was set to true");
        return false;
    }

    /// <summary>
    /// Checks at each claim, since the manager is a service of its own and its registration does
    /// not depend on this component. Fake claims need it too.
    /// </summary>
    private bool HasCurrencyManager()
    {
        if (AGame.IsServiceRegistered<ICurrencyManager>())
            return true;
        Debug.LogError($"[{GetType().Name}] ClaimSilentlyCurrencyOnlyReward - ICurrencyManager not found");
        return false;
    }
}
