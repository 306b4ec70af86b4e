/*
 * Keeps the list of energy modifiers, matches currencies with the ids of a server, and sets up the
 * payment of rewards from the global wallet. An energy is bound to the modifiers when its pocket
 * is registered, and from then on each change of the list is dispatched to it. Two things wait at
 * the start: the reward claimer until the manager is initialized, and regeneration until the game
 * reports that it has loaded.
 */
using Data;
using ItemRewards;
using Shop;
using Tavu.Rewards;

namespace Currency;

/// <summary>What the player owns outside the matches. With it come the service that pays rewards, and what makes energy return faster.</summary>
public sealed class OrbitanneCurrencyManager : CurrencyManagerRegen
{
    /// <summary>Currencies that are sold for another one.</summary>
    [Authored] private ShopBundleDefinitions? ShopBundleDefinitions;
    [Authored] private CurrencyDefinitionInt gemCurrency = null!;
    [Authored] private CurrencyDefinitionInt goldCurrency = null!;

    /// <summary>
    /// The property and the signal both hand out this very list, not a copy, so a listener that
    /// keeps it sees later changes. Change it only together with a dispatch, or the sums held by
    /// the energy definitions go stale.
    /// </summary>
    private readonly List<HexRegenCurrencyIntModifier> _regenCurrencyModifiers = [];

    /// <summary>There as soon as the global wallet is.</summary>
    public GlobalRewardClaimer? GlobalRewardClaimer { get; private set; }
    public CurrencyDefinitionInt GemCurrency => gemCurrency;
    public CurrencyDefinitionInt GoldCurrency => goldCurrency;

    public IReadOnlyList<HexRegenCurrencyIntModifier> RegenCurrencyModifiers => _regenCurrencyModifiers;

    /// <summary>Tells all modifiers after each change.</summary>
    public Signal<IReadOnlyList<HexRegenCurrencyIntModifier>> SignalOnRegenCurrencyModifiersChanged { get; } = new();

    /// <summary>Twice the same counts twice. They are not saved: whoever adds one does so at every start.</summary>
    public void AddRegenCurrencyModifier(HexRegenCurrencyIntModifier modifier)
    {
        // The list must change before the dispatch, since listeners add it up from scratch.
        // Modifiers of 5 and 10 for the maximum of one energy give it a RegenMaxChange of 15; once
        // the 5 is removed, the next dispatch gives 10.
        _regenCurrencyModifiers.Add(modifier);
        SignalOnRegenCurrencyModifiersChanged.Dispatch(_regenCurrencyModifiers);
    }

    public void RemoveRegenCurrencyModifier(HexRegenCurrencyIntModifier modifier)
    {
        // Modifiers are compared by reference, so pass the object that was added, not another with
        // the same numbers. One call takes out one entry, and an unknown modifier causes no
        // signal.
        if (_regenCurrencyModifiers.Remove(modifier))
            SignalOnRegenCurrencyModifiersChanged.Dispatch(_regenCurrencyModifiers);
    }

    /// <summary>Null when nothing is sold under that name.</summary>
    public BundleInfo? GetBundleInfo(string bundleID)
    {
        // Ends here both when no definitions are assigned and when they don't contain the id.
        if (ShopBundleDefinitions.OrNull()?.GetShopBundleDefinition(bundleID) is not { } bundle)
            return null;
        var info = new BundleInfo();
        info.VirtualPrices.Add(new CurrencyAmountInt(bundle.ShopPriceID, bundle.ShopPrice));
        info.ContentCurrencies.Add(new CurrencyAmountInt(bundle.ShopContentID, bundle.ShopContent));
        return info;
    }

    /// <summary>The currency that a server knows by that id.</summary>
    public ABaseCurrencyDefinition? TranslateGameBackendIDToDefinition(string gameBackendID) =>
        GlobalData.Get<CurrencyDefinitions>().Definitions.FirstOrDefault(currency => currency is IGameBackendSyncCurrency synced && synced.GameBackendCurrencyID == gameBackendID);

    public bool SyncCurrencyFromGameBackend(string gameBackendID, int value)
    {
        // The first definition with this id wins. The result is then that of the wallet, while an
        // unknown id is logged and gives false.
        if (TranslateGameBackendIDToDefinition(gameBackendID) is { } currency)
            return Set(currency, value);
        Debug.LogError($"[{GetType().Name}] SyncCurrencyFromGameBackend() - Unable to find currency with gameBackendID '{gameBackendID}'");
        return false;
    }

    /// <summary>What the player has of the currencies that a server knows, by its ids.</summary>
    public Dictionary<string, int> GetAllCurrenciesForGameBackendSync()
    {
        var values = new Dictionary<string, int>();
        // A currency without an int pocket is left out rather than reported as 0. Ids must be
        // unique among those reported, because Add throws on a second one.
        foreach (var currency in GlobalData.Get<CurrencyDefinitions>().Definitions)
            if (currency is IGameBackendSyncCurrency synced && GlobalWallet.TryGetCurrencyPocket<int>(currency, out var pocket))
                values.Add(synced.GameBackendCurrencyID, pocket.Value);
        return values;
    }

    public override void RegisterCurrency(ICurrencyPocketRegen currencyPocket)
    {
        // MakePocket sets the changes of an energy to 0 when it builds the pocket. Registering
        // applies the present list at once, so modifiers added before this moment count too.
        base.RegisterCurrency(currencyPocket);
        if (currencyPocket is CurrencyPocketRegenInt { Definition: HexCurrencyDefinitionOverridableRegenInt energy })
            energy.RegisterOnRegenModifierChanged(this);
    }

    protected override void RegisterAsService()
    {
        base.RegisterAsService();
        AGame.RegisterService(this);
    }

    protected override void UnregisterService()
    {
        // Undoes RegisterAsService in reverse order.
        AGame.UnregisterService(this);
        base.UnregisterService();
    }

    protected override void Initialize()
    {
        base.Initialize();
        StartRoutine(CheckWalletAvailability());
    }

    /// <summary>Nothing comes back while the game still loads.</summary>
    protected override IEnumerator RegenCoroutine()
    {
        // Set by the event and polled once a frame; only then does the regeneration of the base
        // class begin.
        var gameIsLoaded = false;
        AGame.AddOnServiceCallback<EventAggregator>(events => events.RegisterOnce<OnGameLoadedEvent>(_ => gameIsLoaded = true));
        while (!gameIsLoaded)
            yield return null;
        yield return base.RegenCoroutine();
    }

    /// <summary>
    /// The server sends whole numbers, so a currency kept as double needs the cast to be set with
    /// its own type. A definition that is neither double nor int throws.
    /// </summary>
    private bool Set(ABaseCurrencyDefinition currencyDefinition, int value) => currencyDefinition switch
    {
        ACurrencyDefinition<double> => GlobalWallet.SetCurrency(currencyDefinition, (double)value, DirtyFlag.OnEndOfFrame),
        ACurrencyDefinition<int> => GlobalWallet.SetCurrency(currencyDefinition, value, DirtyFlag.OnEndOfFrame),
        _ => throw new ArgumentOutOfRangeException(nameof(currencyDefinition), currencyDefinition, null),
    };

    private IEnumerator CheckWalletAvailability()
    {
        // Until this wait is over GlobalRewardClaimer stays null, so callers must be ready for
        // that.
        while (!Initialized)
            yield return null;
        GlobalRewardClaimer = SceneObject.Add<GlobalRewardClaimer>();
        // Mind the order of the flags: the real wallet claimers go loud, then silent, the fake
        // ones silent, then loud. The compiler would not notice a swap within a pair.
        GlobalRewardClaimer.Initialize(new WalletRewardClaimer(GlobalWallet, claimSilently: false), new WalletRewardClaimer(GlobalWallet, claimSilently: true),
            new ItemRewardClaimer(), new ExperiencePointsRewardClaimer(),
            new FakeWalletRewardClaimer(GlobalWallet, claimSilently: true), new FakeWalletRewardClaimer(GlobalWallet, claimSilently: false), new FakeItemRewardClaimer());
    }
}
