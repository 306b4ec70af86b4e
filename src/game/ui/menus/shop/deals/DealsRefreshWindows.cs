using UI.Menu;
using UI.Shared;

namespace Shop;

/// <summary>Brings other deals of today for a song.</summary>
public abstract class ADealsRefreshWindow<T> : WindowControllerExtended where T : AShopDealsManager<T>
{
    [Authored] private protected VideoButton adButton = null!;

    private protected static T Deals => AGame.Service<T>();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        adButton.SignalVideoWatched.AddListener(RefreshOffersByAdd);
    }

    private protected void RefreshOffers()
    {
        Deals.ManualRefreshOffers();
        CloseWindow();
    }

    private void RefreshOffersByAdd()
    {
        Deals.AdRefreshCountLeft--;
        RefreshOffers();
    }
}

/// <summary>Other deals cost gems once the bard has no song left for them.</summary>
public sealed class DailyDealsRefreshWindow : ADealsRefreshWindow<DailyDealsManager>
{
    [Authored] private PurchaseWithIngameCurrencyButton currencyButton = null!;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        var isForSong = Deals.IsAvailableAdRefresh && !adButton.IsRewardedVideoTurnedOff;
        adButton.SceneObject.SetActive(isForSong);
        currencyButton.SceneObject.SetActive(!isForSong);
        currencyButton.SetPurchaseCost(Deals.CurrentRefreshPrice);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        currencyButton.SignalOnPurchaseSuccess.AddListener(RefreshOffers);
    }
}

/// <summary>Other gifts of the bard.</summary>
public sealed class AdvertisingCornerRefreshWindow : ADealsRefreshWindow<AdvertisingCornerManager>;
