using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;

namespace Tavu.Adverts.OfferWallUtils;

/// <param name="ID">What the network calls its currency.</param>
public readonly record struct CurrencyIDToDefinition(string ID, ABaseCurrencyDefinition CurrencyDefinition);

/// <summary>Pays in the game what the player has earned on the wall of offers.</summary>
public interface IOfferWallManager
{
    ABaseCurrencyDefinition? TranslateId(string currencyID);

    /// <summary>What has not been paid yet. False unless each entry of the report brings something.</summary>
    bool TryGetRewardDifference(OfferWallCurrencyUpdate[]? offerWallCurrencyUpdate, out IRewardInstance? rewardInstance);

    /// <summary>Pays, remembers it, and shows it to the player.</summary>
    bool TryClaimReward(IRewardInstance rewardInstance);

    /// <summary>Remembers that it was paid.</summary>
    bool ConfirmRewardsAsClaimed(IRewardInstance rewardInstance);
}

/// <summary>
/// The network tells totals and does not know what the game has paid of them. A wallet of its own remembers that, so whatever is reported
/// again, or comes late, is paid once.
/// </summary>
public sealed class OfferWallManager : AService<IOfferWallManager>, IOfferWallManager
{
    private static readonly Vector3 FlyInPlace = new(0, 0, 30);

    [Authored] public List<CurrencyIDToDefinition> TranslationEntries = [];
    [Authored] public string CustomWalletID = "OfferWallW";
    /// <summary>Pays as soon as the network reports something; otherwise the player asks for it.</summary>
    [Authored] private bool _allowAsyncCreditUpdates;
    /// <summary>Shows what was paid. Without it the money flies to its counters.</summary>
    [Authored] private WindowDefinition? ClaimRewardWindow;

    public bool AllowAsyncCreditUpdates
    {
        get => _allowAsyncCreditUpdates;
        set
        {
            _allowAsyncCreditUpdates = value;
            Listen(value);
        }
    }

    public ABaseCurrencyDefinition? TranslateId(string currencyID) => TranslationEntries.Find(entry => entry.ID == currencyID).CurrencyDefinition;

    public bool TryGetRewardDifference(OfferWallCurrencyUpdate[]? offerWallCurrencyUpdate, out IRewardInstance? rewardInstance)
    {
        rewardInstance = null;
        if (offerWallCurrencyUpdate == null || !TryGetCurrencies(out var currencies))
            return false;
        var wallet = GetWallet(currencies, offerWallCurrencyUpdate);
        var unpaid = offerWallCurrencyUpdate.Select(update => update.GetCurrencyRewardInstance(this, update.Total - GetPaid(update, wallet)));
        return OfferWallCurrencyExtensions.ToReward(unpaid, out rewardInstance);
    }

    public bool TryClaimReward(IRewardInstance rewardInstance)
    {
        if (!AGame.TryGetService(out IGlobalCurrencyClaimer? claimer))
        {
            Debug.LogError($"[{GetType().Name}] OnCurrencyUpdateReceived() - IGlobalCurrencyClaimer Service not found");
            return false;
        }
        if (!claimer.TryClaimSilently(rewardInstance, claimAllCondition: true, out _))
            return false;
        rewardInstance.ResetClaimedState();
        ConfirmRewardsAsClaimed(rewardInstance);
        if (ClaimRewardWindow.Exists() && AGame.TryGetService(out WindowManager? windows))
            windows.OpenWindowOnRoot(ClaimRewardWindow, rewardInstance);
        else
            rewardInstance.AnimateClaimedCurrencies(FlyInPlace);
        return true;
    }

    public bool ConfirmRewardsAsClaimed(IRewardInstance rewardInstance)
    {
        if (!TryGetCurrencies(out var currencies))
            return false;
        if (!currencies.TryGetCustomWallet(CustomWalletID, out var wallet))
        {
            Debug.LogError($"[{GetType().Name}] OfferWall CustomWallet does not exist. Call TryGetRewardDifference first");
            return false;
        }
        using var claimer = new MultiRewardClaimer(new WalletRewardClaimer(wallet, claimSilently: false));
        return claimer.TryClaim(rewardInstance);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (_allowAsyncCreditUpdates)
            Listen(true);
    }

    protected override void WhenDestroyed()
    {
        if (AGame.HasInstance)
            Listen(false);
        base.WhenDestroyed();
    }

    private bool TryGetCurrencies([NotNullWhen(true)] out ICurrencyManager? currencies, [System.Runtime.CompilerServices.CallerMemberName] string caller = "")
    {
        if (!AGame.TryGetService(out currencies))
            Debug.LogError($"[{GetType().Name}] {caller} - ICurrencyManager service not found");
        return currencies != null;
    }

    /// <summary>Of the first report, only what is new in it is paid.</summary>
    private Wallet GetWallet(ICurrencyManager currencies, OfferWallCurrencyUpdate[] updates)
    {
        if (currencies.TryGetCustomWallet(CustomWalletID, out var known))
            return known;
        var wallet = currencies.GetOrCreateCustomWallet(CustomWalletID);
        foreach (var update in updates)
        {
            var paid = ToInt(Math.Max(0, update.Total - update.Change));
            if (TranslateId(update.CurrencyID) is ACurrencyDefinition<double> real)
                wallet.SetCurrency(real, (double)paid, DirtyFlag.OnEndOfFrame);
            else if (TranslateId(update.CurrencyID) is { } whole)
                wallet.SetCurrency(whole, paid, DirtyFlag.OnEndOfFrame);
        }
        return wallet;
    }

    /// <summary>All there is, for money that cannot be paid.</summary>
    private long GetPaid(OfferWallCurrencyUpdate update, Wallet wallet) => TranslateId(update.CurrencyID) is { } currency
        ? wallet.GetCurrencyPocket(currency) switch
        {
            ACurrencyPocket<int> whole => whole.Value,
            ACurrencyPocket<double> real => (long)real.Value,
            _ => update.Total,
        }
        : 0;

    private static int ToInt(long amount) => (int)Math.Min(amount, int.MaxValue);

    private void Listen(bool isWanted)
    {
        AGame.RemoveOnServiceCallback<IAds>(Listen);
        if (isWanted)
            AGame.AddOnServiceCallback<IAds>(Listen);
        else if (AGame.TryGetService(out IAds? ads))
            ads.OnOfferWallCurrencyChangeSignal.RemoveListener(OnCurrencyChange);
    }

    private void Listen(IAds ads) => ads.OnOfferWallCurrencyChangeSignal.AddListener(OnCurrencyChange);

    private void OnCurrencyChange(OfferWallCurrencyUpdate[] updates)
    {
        if (TryGetRewardDifference(updates, out var reward))
            TryClaimReward(reward!);
    }
}
