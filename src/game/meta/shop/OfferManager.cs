using Tavu.Offers;

namespace Shop;

/// <summary>All offers of the game. What comes from outside replaces them once it is there.</summary>
public sealed class OfferManager : BaseOfferManager
{
    protected override void WhenCreated()
    {
        base.WhenCreated();
        RemoteConfigFetcher.DoWhenFetchFinished(TryRemoteUpdateGenerators);
    }
}
