using Tavu.Consent;

namespace Tavu.Adverts.AdNetworkAds;

/// <summary>Starts the network beside it, which first hears what it may know of the player. So it comes into being when he has answered that.</summary>
[Requires(typeof(AdNetworkAdverts))]
public sealed class AdNetworkInitializeWithConsent : Component
{
    protected override void WhenCreated()
    {
        base.WhenCreated();
        Require<AdNetworkAdverts>().SetConsent(ConsentManager.PersonalizedAdsConsentReceived);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (Require<AdNetworkAdverts>() is { Initialized: false } adverts)
            adverts.Initialize();
    }
}
