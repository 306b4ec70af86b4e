using Tavu.DataStructures.MinMax;

namespace Tavu.Adverts.MockAds;

/// <summary>The place of a provider for tests. It leaves as soon as it has come: this game tries things out with the bard.</summary>
public sealed class MockAdverts : AAdverts
{
    protected override void WhenCreated()
    {
        base.WhenCreated();
        Destroy(SceneObject);
    }
}

/// <summary>Switches itself off, so that providers do not offer it.</summary>
public abstract class AMockAds : Component
{
    [Authored] public bool AutoPreload = true;
    /// <summary>Seconds.</summary>
    [Authored] public int AutoPreloadDelay = 5;
    [Authored] public bool ReloadAfterShown = true;
    /// <summary>Seconds.</summary>
    [Authored] public MinMaxPair VirtualLoadTime;

    public bool IsLoaded(string? adTag = null) => false;
    public void Load(string? adTag = null) { }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        IsEnabled = false;
    }
}

public sealed class MockInterstitialAds : AMockAds, IInterstitialAds
{
    public MockInterstitialAds() => VirtualLoadTime = new MinMaxPair(2, 10);

    public Signal<bool> OnInterstitialLoadedChangeSignal { get; } = new();
    public Signal OnInterstitialClosedSignal { get; } = new();

    public bool ShowIfReady(string? adTag = null) => false;
    public void LoadAndShow(string? adTag = null) { }
}

public sealed class MockRewardedVideoAds : AMockAds, IRewardedVideoAds
{
    public MockRewardedVideoAds() => VirtualLoadTime = new MinMaxPair(1, 3);

    public Signal<bool> OnVideoLoadedChangeSignal { get; } = new();
    public Signal<string, bool> OnVideoWatchResultSignal { get; } = new();
    public Signal OnVideoClosedSignal { get; } = new();

    public bool ShowIfReady(string uniqueVideoID, string? adTag = null) => false;
}
