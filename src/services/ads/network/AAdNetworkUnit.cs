namespace Tavu.Adverts.AdNetworkAds;

/// <summary>One kind of the network's adverts. The network calls the members "On…", from any thread.</summary>
public abstract class AAdNetworkUnit(AdUnit unit) : Component
{
    private IAdNetwork? _network;

    public AdUnit Unit => unit;

    protected IAdNetwork Network => _network ??= Require<IAdNetwork>();

    public virtual void Initialize(string appID) => Network.Start(appID, this);

    /// <summary>It can be shown, or cannot any more.</summary>
    public virtual void OnAvailabilityChange(bool isReady) { }
    public virtual void OnLoadFailed(AdNetworkError error) { }

    /// <summary>It covers the whole screen.</summary>
    public virtual void OnOpened() { }
    public virtual void OnShowFailed(AdNetworkError error) { }
    public virtual void OnClosed() { }

    /// <summary>The player was shown what the network is paid for.</summary>
    public void OnImpression(AdImpression impression) => Get<AAdverts>()?.OnImpressionSignal.DispatchGuarded(impression);

    /// <summary>A video was watched to its end.</summary>
    public virtual void OnRewarded() { }

    /// <summary>What the player has earned at the wall, by the keys of the network.</summary>
    public virtual void OnCredits(IReadOnlyDictionary<string, string> credits) { }
    public virtual void OnCreditsFailed(AdNetworkError error) { }

    protected override void WhenDestroyed()
    {
        _network?.Forget(this);
        base.WhenDestroyed();
    }
}
