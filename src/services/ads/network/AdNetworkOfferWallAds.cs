/*
 * Shows the offer wall and turns the network's credit reports into currency updates. ShowIfReady
 * asks for the wall, and OnOpened and OnClosed then keep OfferWallOpened in step with it.
 * GetCurrencyUpdate hands out one shared promise and requests credits; OnCredits or
 * OnCreditsFailed settles it through Answer, which empties the field so that the next request
 * starts a new promise. Credits that can be read also go out on a signal, whether or not anybody
 * asked.
 */
using System.Globalization;
using System.Threading;

namespace Tavu.Adverts.AdNetworkAds;

/// <summary>The network's wall of offers, and what the player has earned there.</summary>
public sealed class AdNetworkOfferWallAds() : AAdNetworkUnit(AdUnit.OfferWall), IOfferWallAds
{
    /// <summary>The wall tells the game, and not a server, what was earned.</summary>
    [Authored] private bool ClientSideCallbacks;

    private bool _initialized;
    private Promise<OfferWallCurrencyUpdate[]>? _currencyUpdatePromise;

    public string? CurrentPlacementID { get; private set; }
    public bool OfferWallOpened { get; private set; }
    /// <summary>
    /// True from GetCurrencyUpdate until Answer takes the promise out, which is slightly before the
    /// promise is settled on the main thread.
    /// </summary>
    public bool IsCurrencyUpdateRequested => _currencyUpdatePromise != null;

    public Signal<bool> OnOfferWallLoadedChangeSignal { get; } = new();
    public Signal<bool> OnOfferWallVisibleChangeSignal { get; } = new();
    public Signal<OfferWallCurrencyUpdate[]> OnOfferWallCurrencyChangeSignal { get; } = new();

    public override void Initialize(string appID)
    {
        base.Initialize(appID);
        _initialized = true;
    }

    public bool IsLoaded() => _initialized && Network.IsReady(AdUnit.OfferWall);

    public bool ShowIfReady(string? placementID)
    {
        if (OfferWallOpened || !IsLoaded())
            return false;
        CurrentPlacementID = placementID;
        // An empty placement becomes null, the network's usual one, while CurrentPlacementID keeps
        // what the caller gave.
        Network.Show(AdUnit.OfferWall, string.IsNullOrEmpty(placementID) ? null : placementID);
        return true;
    }

    /// <summary>Who asks before the answer is there gets the same one.</summary>
    public Promise<OfferWallCurrencyUpdate[]> GetCurrencyUpdate()
    {
        // Kept in a local because the answer may arrive during the request or from another thread
        // and empty the field; returning the field could then give null.
        var promise = _currencyUpdatePromise ??= new();
        Network.RequestCredits();
        return promise;
    }

    /// <summary>As in "[credits-Change:5 Total:40]".</summary>
    public static string PrintCurrencyUpdates(IEnumerable<OfferWallCurrencyUpdate> currencyUpdates) =>
        $"[{string.Join(',', currencyUpdates.Select(update => $"{update.CurrencyID}-Change:{update.Change} Total:{update.Total}"))}]";

    public override void OnAvailabilityChange(bool isReady) => OnOfferWallLoadedChangeSignal.Dispatch(isReady);

    public override void OnOpened() => SetOpened(true);

    public override void OnShowFailed(AdNetworkError error)
    {
        Debug.LogWarning($"[{nameof(AdNetworkOfferWallAds)}] Offer wall '{CurrentPlacementID}' ShowFailed! Error: {error.Code}: {error.Description}");
        // A failed show ends like a closed wall. This comes after the warning, because OnClosed
        // clears the placement that the warning names.
        OnClosed();
    }

    public override void OnClosed()
    {
        CurrentPlacementID = null;
        SetOpened(false);
    }

    public override void OnCredits(IReadOnlyDictionary<string, string> credits)
    {
        try
        {
            // Parsed before anything is dispatched, so a number that can't be read reaches no
            // listener and fails the waiting promise instead.
            var updates = ProcessCurrencies(credits);
            OnOfferWallCurrencyChangeSignal.Dispatch(updates);
            Answer(promise => promise.Resolve(updates));
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            Debug.LogException(error);
            Answer(promise => promise.Fail(error));
        }
    }

    public override void OnCreditsFailed(AdNetworkError error) => Answer(promise => promise.Fail(new InvalidOperationException(error.Description)));

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Network.SetClientSideCallbacks(ClientSideCallbacks);
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        OnOfferWallLoadedChangeSignal.RemoveAllListeners();
        OnOfferWallVisibleChangeSignal.RemoveAllListeners();
        OnOfferWallCurrencyChangeSignal.RemoveAllListeners();
        _initialized = false;
    }

    private static OfferWallCurrencyUpdate[] ProcessCurrencies(IReadOnlyDictionary<string, string> credits)
    {
        return [new("credits", Read("credits"), Read("totalCredits"))];

        // A missing key counts as 0. "5" gives 5, but "5.5" throws a FormatException and a number
        // beyond the range of long an OverflowException; OnCredits catches both.
        long Read(string key) => credits.TryGetValue(key, out var number) ? long.Parse(number, CultureInfo.InvariantCulture) : 0;
    }

    private void SetOpened(bool isOpened)
    {
        OfferWallOpened = isOpened;
        OnOfferWallVisibleChangeSignal.Dispatch(isOpened);
    }

    /// <summary>Who has asked for it wants to show it.</summary>
    private void Answer(Action<Promise<OfferWallCurrencyUpdate[]>> answer)
    {
        // The exchange takes the promise and empties the field in one step, so of two answers that
        // race only one settles it. With nobody waiting nothing happens.
        if (Interlocked.Exchange(ref _currencyUpdatePromise, null) is { } promise)
            AGame.CallOnMainThread(() => answer(promise));
    }
}
