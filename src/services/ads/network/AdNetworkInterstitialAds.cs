/*
 * Drives full-screen adverts through Network: Load asks for one, ShowIfReady shows it, and the
 * callbacks turn the network's answers into signals. _loadingInterstitial is set from a request
 * until a callback answers it, so a second Load in between does nothing. Closing an advert leads
 * back to Load while ReloadAfterShown is set, which keeps the cycle going.
 */
namespace Tavu.Adverts.AdNetworkAds;

/// <summary>The network's adverts over the whole screen. The next one is loaded as soon as one was closed.</summary>
public sealed class AdNetworkInterstitialAds() : AAdNetworkUnit(AdUnit.Interstitial), IInterstitialAds
{
    /// <summary>Loads the first one before anybody asks.</summary>
    [Authored] private bool AutoPreload = true;
    /// <summary>Seconds before that.</summary>
    [Authored] private int AutoPreloadDelay = 5;
    [Authored] private bool TryLoadOnFailedShowRequest = true;
    [Authored] private bool ReloadAfterShown = true;

    /// <summary>
    /// Volatile because the network may answer from any thread, and a Load on another thread has to
    /// see the flag cleared.
    /// </summary>
    private volatile bool _loadingInterstitial;

    public Signal<bool> OnInterstitialLoadedChangeSignal { get; } = new();
    public Signal OnInterstitialClosedSignal { get; } = new();

    public override void Initialize(string appID)
    {
        base.Initialize(appID);
        if (AutoPreload)
            StartRoutine(Preload());
    }

    public bool IsLoaded(string? adTag = null) => Network.IsReady(AdUnit.Interstitial);

    public void Load(string? adTag = null)
    {
        if (_loadingInterstitial)
            return;
        if (IsLoaded())
        {
            Debug.LogWarning($"[{nameof(AdNetworkInterstitialAds)}] Interstitial already loaded");
            return;
        }
        // Set before the request goes out. Were it set afterwards, an answer that came during the
        // call would be overwritten, and later loads would be turned away.
        _loadingInterstitial = true;
        Network.LoadInterstitial();
    }

    public bool ShowIfReady(string? adTag = null)
    {
        if (IsLoaded())
        {
            Network.Show(AdUnit.Interstitial);
            return true;
        }
        // The caller still gets false; this load only helps a later attempt.
        if (TryLoadOnFailedShowRequest)
            Load();
        return false;
    }

    public void LoadAndShow(string? adTag = null) { }

    public override void OnAvailabilityChange(bool isReady)
    {
        _loadingInterstitial = false;
        OnInterstitialLoadedChangeSignal.Dispatch(IsLoaded());
    }

    public override void OnLoadFailed(AdNetworkError error)
    {
        _loadingInterstitial = false;
        Debug.LogWarning($"[{nameof(AdNetworkInterstitialAds)}] Interstitial On Fetch Failed {error.Code}: {error.Description}");
    }

    public override void OnShowFailed(AdNetworkError error) =>
        Debug.LogWarning($"[{nameof(AdNetworkInterstitialAds)}] Interstitial Ad Show Failed {error.Code}: {error.Description}");

    public override void OnClosed()
    {
        // Listeners hear of the closing before the next load begins.
        OnInterstitialClosedSignal.Dispatch();
        if (ReloadAfterShown)
            Load();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        OnInterstitialLoadedChangeSignal.RemoveAllListeners();
        OnInterstitialClosedSignal.RemoveAllListeners();
    }

    private IEnumerator Preload()
    {
        yield return Wait.RealSeconds(AutoPreloadDelay);
        Load();
    }
}
