namespace Shop;

/// <summary>What the bard gives, each for a song.</summary>
public sealed class AdvertisingTabViewController : ShopDealsTabViewController<AdvertisingCornerManager>
{
    /// <summary>Brings other gifts, while he has a song left for that.</summary>
    [Authored] private SceneObject refreshButton = null!;

    protected override void UpdateOffers()
    {
        base.UpdateOffers();
        refreshButton.SetActive(Manager is { IsAvailableAdRefresh: true });
    }
}
