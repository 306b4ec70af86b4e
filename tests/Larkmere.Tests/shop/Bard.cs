/*
 * Replaces the video service with one that notes each request and answers with the readiness set
 * by the test; a result comes only when the test fires the signal itself.
 */
using Tavu.Adverts;

namespace Larkmere.Tests.ShopTests;

/// <summary>Sings when the test says so.</summary>
public sealed class Bard : IAds
{
    public List<string> Asked { get; } = [];
    public Signal<bool> OnRewardedVideoAvailabilityChangeSignal { get; } = new();
    public Signal<string, bool> OnRewardedVideoResultSignal { get; } = new();
    public bool IsRewardedVideoReady { get; set; } = true;
    public bool IsVideoPlaying { get; set; }
    public bool IsRewardedVideoTurnedOff => false;

    public bool ShowRewardedVideoIfReady(string uniqueVideoID)
    {
        // Noted before the answer, so refused requests are listed as well.
        Asked.Add(uniqueVideoID);
        return IsRewardedVideoReady;
    }

    public bool ShowInterstitialIfReady(string source) => false;
    public void HideBanner(BannerPosition position) { }
}
