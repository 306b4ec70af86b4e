using Tavu.Adverts.AdNetworkAds;

namespace Tavu.Adverts;

/// <summary>
/// Stands in for an outside network: the strolling bard is always there, sings for one at a time in place of a video, and has nothing else with him.
/// Whoever sends him away early gets nothing.
/// </summary>
public sealed class BardNetwork : Component, IAdNetwork
{
    /// <summary>Its context names the song. Answers with true when it was heard to its end.</summary>
    [Authored] private WindowDefinition Window = null!;

    private readonly Dictionary<AdUnit, AAdNetworkUnit> _started = [];
    private bool _isSinging;
    private bool _knowsPlayer;

    /// <summary>For who lets him choose by how he plays; for all others any song will do.</summary>
    private string? Song => !_knowsPlayer ? null : LevelManager.WonLastPlayedLevelInSession ? "Bold" : "Calm";

    private AAdNetworkUnit? Listener => _started.GetValueOrDefault(AdUnit.RewardedVideo);

    public void Start(string appKey, AAdNetworkUnit unit) => _started[unit.Unit] = unit;
    public void Forget(AAdNetworkUnit unit) => _started.Remove(unit.Unit);

    public void SetConsent(bool isGranted) => _knowsPlayer = isGranted;

    public bool IsReady(AdUnit unit) => unit == AdUnit.RewardedVideo && !_isSinging && AGame.IsServiceRegistered<WindowManager>();

    public void Show(AdUnit unit, string? placement = null)
    {
        _isSinging = true;
        if (VevIvaz.WindowManager.OpenWindowOnRoot(Window, Song, OnClosed) != null)
        {
            Listener?.OnImpression(new AdImpression("Bard", $"{unit}", "Song"));
            return;
        }
        _isSinging = false;
        Listener?.OnShowFailed(new AdNetworkError(0, "There is no place for him"));
    }

    private void OnClosed(WindowReturnData answer)
    {
        _isSinging = false;
        if (answer.TryCastResult<bool>(out var isHeard) && isHeard)
            Listener?.OnRewarded();
        Listener?.OnClosed();
    }

    // He needs no time, no key and no pause.

    public void SetPaused(bool isPaused) { }
    public void LoadInterstitial() { }
    public void LoadBanner(AdNetworkBannerSize size, bool isOnTop) { }
    public void HideBanner() { }
    public void DestroyBanner() { }
    public void SetClientSideCallbacks(bool areWanted) { }
    public void RequestCredits() => _started.GetValueOrDefault(AdUnit.OfferWall)?.OnCreditsFailed(new AdNetworkError(0, "There is no wall"));
}
